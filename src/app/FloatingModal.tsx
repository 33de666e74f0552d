import { type ComponentType, useEffect, useState } from 'react';
import { TagSelectionPopup } from '#/features/account/interestTags/TagSelectionPopup';
import { CouponPromotion } from '#/features/payments/CouponPromotion';
import { LianMaiCouponExchangePopup } from '#/features/payments/LianMaiCouponExchangePopup';
import { PackageExchangeModal } from '#/features/payments/PackageExchangeModal';
import { NotificationPermissionModal } from '#/features/permissions/NotificationPermissionModal';
import { UpdatePrompt } from '#/features/update/UpdatePrompt';
import { FullScreenImageViewer } from '#/features/viewer/FullScreenImageViewer';
import { onLogout } from '#/session/logout';
import { AppStateListener } from './AppStateListener';

/**
 * Popups and listeners that outlive the page that asked for them. Each decides by itself whether it
 * shows; of two, the later one lies on top. The names without one are places for what is to come.
 */
const popups: Record<string, ComponentType | undefined> = {
  LianMaiCouponExchangePopup,
  PackageExchangeModal,
  AppStateListener,
  CancelledQueueComponent: undefined,
  CloseModal: undefined,
  ConsultantOnlineReminderModal: undefined,
  XIaMai: undefined,
  RtcWarnModal: undefined,
  MicrophoneModal: undefined,
  WriteNote: undefined,
  BeiZhu: undefined,
  FullScreenImageViewer,
  QuestionReminder: undefined,
  OrderListModal: undefined,
  OrderInfoModal: undefined,
  AccountInfoModal: undefined,
  JoinInfoModal: undefined,
  MatchSuccessModal: undefined,
  MicroQuestionModalWrapper: undefined,
  AnswerCompleteModal: undefined,
  BroadcasterOfflineModal: undefined,
  InsufficientTimeModal: undefined,
  UserFollowUpCompleteModal: undefined,
  VoiceDeliveryStatusListener: undefined,
  InvitationModalComponent: undefined,
  ShenQingShangmai: undefined,
  Reload: undefined,
  CouponPromotion,
  TagSelectionPopup,
  MatchConsultantPopup: undefined,
  NotificationPermissionModal,
  UpdatePrompt,
  Dev: undefined,
};

/** What the others show is for one user: it goes when that user logs out. */
const forEverybody = ['AppStateListener', 'UpdatePrompt'];

export function FloatingModal() {
  const [logouts, setLogouts] = useState(0);
  useEffect(() => onLogout(() => setLogouts((count) => count + 1)), []);

  return Object.entries(popups).map(([name, Popup]) => {
    const key = forEverybody.includes(name) ? name : `${name} ${logouts}`;
    return Popup && <Popup key={key} />;
  });
}
