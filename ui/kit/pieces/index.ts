import './pieces.css';

export * from './Bar';
export * from './Confirmation';
export * from './CountButtons';
export * from './ListRow';
export * from './ModalCard';
export * from './outsidePress';
export * from './Pager';
export * from './Panel';
export * from './RenameField';
export * from './ReviveButton';
export * from './Segmented';
export * from './SocketMarks';
