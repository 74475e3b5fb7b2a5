/** What the online screens and the arcade's boards share. */
import './online.css';

export * from './account';
export * from './BoardRows';
export * from './fields';
export * from './lastingState';
export * from './Note';
export * from './ReportPlayerDialog';
export * from './work';
