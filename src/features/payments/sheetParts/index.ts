export { BeginEquity } from './BeginEquity';
export { ContactService } from './ContactService';
export { Countdown } from './Countdown';
export { AstrolabeEquity, HighEquity } from './equities';
export { PayAgreement } from './PayAgreement';
