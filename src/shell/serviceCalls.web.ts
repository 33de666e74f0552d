export { recordCall as recordServiceCall } from './browser/calls';
