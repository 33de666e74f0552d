import { InteractionManager } from 'react-native';

/**
 * Without a deadline a list waits until the browser is idle, which a slow one with moving cards
 * never is: the list would end after its first ten rows. It has to be set before the first
 * movement, whose wait would hold up all later ones.
 */
export const drawListsWhileBusy = () => InteractionManager.setDeadline(100);
