export { mdRNEventEmitter, onChannelEvent } from './browser';
