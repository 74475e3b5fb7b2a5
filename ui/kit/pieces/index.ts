import './pieces.css';

export * from './Bar';
export * from './Confirmation';
export * from './CountButtons';
export * from './ItemPick';
export * from './ListRow';
export * from './ModalCard';
export * from './outsidePress';
export * from './Pager';
export * from './Panel';
export * from './PickRow';
export * from './Popover';
export * from './RecruitName';
export * from './RenameField';
export * from './ReviveButton';
export * from './Segmented';
export * from './SocketMarks';
