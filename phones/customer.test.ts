/*
 * Takes the shared walk in the part of the customer.
 */
import { walk } from './walk';

walk('customer');
