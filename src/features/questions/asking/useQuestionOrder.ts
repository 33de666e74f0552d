import { StackActions, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import type { Id } from '#/api/calls';
import type { ArchiveProfile } from '#/api/profiles';
import { TYPE_ENUM } from '#/api/questionRecords';
import type { AskQuestionRequest } from '#/api/questions';
import { isInDoubt, payUnlessBought, Refused } from '#/features/payments/unsettled';
import { useLumiCoinPopup } from '#/features/payments/useLumiCoinPopup';
import { payOnce } from '#/features/payments/usePaying';
import { timeout } from '#/lib/timing';
import { NavigationService } from '#/navigation/service';
import { rememberUser } from '#/session/user';
import StorageKeys, { PayType } from '#/shell/constants';
import { hideLoading, showLoading } from '#/shell/loading';
import { logger } from '#/shell/logger';
import { setDataSync } from '#/shell/storage';
import { showToast } from '#/shell/toast';
import { store } from '#/store';
import { whenProfilesKnown } from '#/store/known';
import { fetchLumiCoinBalance } from '#/store/lumiCoin';
import { type AskReply, askedBefore, findAsked } from './findAsked';
import { profilesNeeded, useProfileRoad } from './profileRoad';
import type { WrittenQuestion } from './types';

/** The store takes up the picker's choice a moment after the picker has closed. */
const SETTLING = 200;

interface Purchase {
  /** In coins. */
  price: number;
  /** Covers the page meanwhile, where `pay` does not do that itself. */
  loadingText?: string;
  /** What the server is told beside what was written. */
  request: Pick<AskQuestionRequest, 'questionType' | 'counselorUserId' | 'parentQuestionId'>;
  pay: (question: AskQuestionRequest) => Promise<AskReply>;
  /** Runs once it is paid, unless the user has left the page. `isNew`: by this very press. */
  onAsked: (question: AskReply, isNew: boolean) => void;
}

/** What both order pages know and do. `askRoute` is the page on which the question was written. */
export function useQuestionOrder(askRoute: string) {
  const navigation = useNavigation();
  const { key, params } = useRoute();
  const given: Partial<WrittenQuestion & { masterId: Id }> = params ?? {};
  const { cardList = [], type = TYPE_ENUM.TAROT, question = '', toolsObj, masterId } = given;
  /** The same words may be put to several counsellors, and with several tools. */
  const order = `question ${masterId} ${type} ${question}`;
  const road = useProfileRoad();
  const coins = useLumiCoinPopup();
  /** Stays set after a success: the page takes taps for as long as it slides away. */
  const hasBegun = useRef(false);

  /** What had been asked when this page opened. */
  const before = useRef<ReturnType<typeof askedBefore>>(undefined);
  useEffect(() => {
    before.current = askedBefore();
  }, [order]);
  // A press does not wait for whom its tool only takes along: this makes good a load that has failed.
  useEffect(() => void whenProfilesKnown(), []);

  /** Offers a recharge when the coins do not suffice. */
  async function canAfford(price: number) {
    if (!(await coins.waitForBalance(price, PayType.LUMI_PAY))) return false;
    if (coins.judgeCoinPay(price, PayType.LUMI_PAY)) return true;
    showToast('璐米币余额不足请充值');
    return false;
  }

  /** Alipay's web page stays on top after a payment, until the user leaves it. */
  function whenInFront(act: () => void) {
    if (navigation.isFocused()) return act();
    const stop = navigation.addListener('focus', () => {
      stop();
      act();
    });
  }

  async function settledProfiles() {
    await timeout(SETTLING);
    return navigation.isFocused() ? road.collect(type) : undefined;
  }

  /** Answers whether the question has been paid. */
  async function send({ price, request, pay, onAsked }: Purchase) {
    const isSameUser = rememberUser();
    const profiles = await settledProfiles();
    if (!profiles) return false;
    if (profiles.length < profilesNeeded(type)) {
      showToast('操作太快了，请重试');
      return false;
    }
    const asked: AskQuestionRequest = {
      ...request,
      content: question,
      consultType: type,
      questionParam: JSON.stringify({ cardList, profiles, consultType: type }),
    };
    const askedSoFar = before.current;
    let isNew = false;
    const paid = await payUnlessBought(
      order,
      async (keep: (ids?: Id[]) => void) => {
        void askedSoFar?.then(keep);
        if (!(await canAfford(price))) return;
        isNew = true;
        const reply = await pay(asked);
        if (reply.success) return reply;
        if (isSameUser()) showToast(reply.errorMsg || '提问失败');
        throw new Refused('The question was refused');
      },
      async (tries) => {
        // First, or `request` would give this very reply to the look.
        await askedSoFar;
        return findAsked(asked, tries().find(Boolean));
      },
    );
    if (!paid || !isSameUser()) return Boolean(paid);
    void store.dispatch(fetchLumiCoinBalance());
    setDataSync(StorageKeys.ASK_DRAFT, '{}');
    showToast('提问已发出');
    if (NavigationService.getState()?.routes.some((route) => route.key === key))
      onAsked(paid, isNew);
    return true;
  }

  async function sendOnce(purchase: Purchase) {
    if (hasBegun.current) return;
    hasBegun.current = true;
    const isPaid = await payOnce(async () => {
      if (purchase.loadingText) showLoading(purchase.loadingText);
      try {
        return await send(purchase);
      } catch (error) {
        // The user has been told. The coins may be gone: without a reply, or spent on another phone.
        logger.error('[提问]支付失败', error);
        void store.dispatch(fetchLumiCoinBalance());
      } finally {
        if (purchase.loadingText) hideLoading();
      }
    });
    hasBegun.current = Boolean(isPaid);
  }

  /** Puts a page where this one and its ask page stand, whatever has opened above them. */
  function leaveFor(name: string, pageParams: object) {
    const state = NavigationService.getState();
    if (!state) return;
    const below = state.routes[state.routes.findIndex((route) => route.key === key) - 1];
    const target = state.key;
    if (below?.name === askRoute)
      NavigationService.dispatch({ ...StackActions.pop(), source: below.key, target });
    NavigationService.dispatch({ ...StackActions.replace(name, pageParams), source: key, target });
  }

  return {
    written: { cardList, type, question, toolsObj },
    promptRef: road.promptRef,
    handleFiles: () => road.handleFiles(type),
    recharge: {
      visible: coins.coinPayVisible,
      setVisible: coins.setCoinPayVisible,
      paySuccessHandle: () => showToast('支付成功'),
    },
    /** For a press, before anything else is asked of the user. */
    canBegin: async (price: number) =>
      !hasBegun.current && (isInDoubt(order) || (await canAfford(price))),
    leaveFor,
    /** Pays for counsellors' answers, once the tool has its profiles. */
    buy(purchase: Purchase) {
      road.ensure(type, () => void sendOnce(purchase));
    },
    /** The same way to the profiles for what costs nothing here. */
    gather(goOn: (profiles: ArchiveProfile[]) => void) {
      whenInFront(() =>
        road.ensure(type, async () => {
          const profiles = await settledProfiles();
          if (profiles) goOn(profiles);
        }),
      );
    },
  };
}
