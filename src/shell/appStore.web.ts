export { appStore } from './browser/appStore';
