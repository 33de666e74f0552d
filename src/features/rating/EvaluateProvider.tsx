import { createContext, type ReactNode, type RefObject, useContext, useMemo, useRef } from 'react';
import { type EvaluateHandle, EvaluateModal } from './EvaluateModal';

/** The pleasant moments after which a rating may be asked for, as the server numbers them. */
export enum EvaluateType {
  HealReply = 1,
  CommentLike = 2,
  FortuneShare = 3,
  CardShare = 4,
  StarChartShare = 5,
  OldUserShare = 6,
  HealShare = 7,
  NewUserShare = 8,
  ChatRecordShare = 9,
  MinePage = 10,
  SecondTarotRoom = 11,
  ConstellationSecondQuestion = 12,
  ConstellationMasterSecondQuestion = 13,
  CheckinSuccessful = 14,
  LikeCardArray = 15,
  CollectCardArray = 16,
  ShareProverbs = 17,
  ExchangeCodeSuccessfully = 18,
  InviteFriends = 19,
}

interface Evaluate {
  evaluateModalRef: RefObject<EvaluateHandle | null>;
  /** Tell this whenever one of the moments has come; whether to ask is decided here. */
  onEvaluateInit(scene: EvaluateType): void;
}

export const EvaluateModalContext = createContext<Evaluate | undefined>(undefined);

export function useEvaluate() {
  const evaluate = useContext(EvaluateModalContext);
  if (!evaluate) throw new Error('useEvaluate must be used within a EvaluateProvider');
  return evaluate;
}

/** Stands outside store, dialogs and pages, so that every one of them can ask for a rating. */
export function EvaluateProvider({ children }: { children?: ReactNode }) {
  const evaluateModalRef = useRef<EvaluateHandle>(null);
  const evaluate = useMemo(
    () => ({
      evaluateModalRef,
      onEvaluateInit: (scene: EvaluateType) => evaluateModalRef.current?.show(scene),
    }),
    [],
  );
  return (
    <EvaluateModalContext value={evaluate}>
      {children}
      <EvaluateModal ref={evaluateModalRef} />
    </EvaluateModalContext>
  );
}
