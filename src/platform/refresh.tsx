/** Pull to refresh, for the `refreshControl` of every list. A browser has its own. */
export { RefreshControl } from 'react-native';
