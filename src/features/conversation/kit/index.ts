// Joining here: renderComponents(items, shared), chatBubbleMap, SessionNavigation, CustomTextInput,
// ReadTarotBtn and PullDownViewHistoryTips. Bubbles bring their own margins.
export { lookOf } from './look';
export type * from './types';
export { useBubbleMenu } from './useBubbleMenu';
