/** Pull to refresh: given to a scrolling view or a list as its `refreshControl`. */
export { RefreshControl } from 'react-native';
