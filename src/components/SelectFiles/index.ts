export { ApproverNameCard, SelectedFileCard, WatcherNameCard } from './chips';
export * from './rows';
export { SelectFiles } from './SelectFiles';
