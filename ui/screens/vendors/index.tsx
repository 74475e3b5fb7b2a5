export { ShipForSaleRow, type ShipForSaleRowProps } from './ShipForSaleRow';
export { VendorBuyRow, type VendorBuyRowProps } from './VendorBuyRow';
export { VendorPanel, type VendorPanelProps } from './VendorPanel';
export { VendorSellRow, type VendorSellRowProps } from './VendorSellRow';
export { VendorsTab, type VendorsTabProps } from './VendorsTab';
