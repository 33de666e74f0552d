/** All that the stack of pages takes from the toolkit as a whole. */
export { InteractionManager } from 'react-native';
