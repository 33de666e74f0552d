export { AccountInfoModal } from './AccountInfoModal';
export { JoinInfoModal } from './JoinInfoModal';
export { OrderInfoModal } from './OrderInfoModal';
export { OrderListModal } from './OrderListModal';
