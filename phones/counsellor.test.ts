/*
 * Takes the shared walk in the part of the counsellor.
 */
import { walk } from './walk';

walk('counsellor');
