export { type AppMessage, fromOutside, handleAppMessage, readAppMessage } from './appMessage';
export { invokeMethod } from './inAppMethods';
export { getPageNameFromPath, navigateToPage, WidgetUtils } from './pagePath';
