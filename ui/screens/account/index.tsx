export { AccountPanel, AccountTab } from './AccountPanel';
export { accountDateLabel, netErrorText } from './texts';
