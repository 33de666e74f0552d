/*
 * Serves the requests a web page sends to the application and sends the answers back through
 * `reply`. A raw message enters at `hear`, which checks its origin, reads it and picks the action
 * whose key equals the message type. Actions either change the native side or state kept here, or
 * answer later with a reply type of their own. The hook also returns what pages have set, namely
 * the right-hand data, the close hook and the recording flag, so the container can draw and behave
 * accordingly.
 */
import { type ParamListBase, useNavigation, useRoute } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useRef, useState } from 'react';
import { psychologyRequest } from '#/api/psychology';
import { fromOutside, handleAppMessage } from '#/features/links';
import { onPaymentOption } from '#/features/payments/PaymentOption';
import { roomManager } from '#/features/room/roomManager';
import {
  type PaymentWish,
  type Reply,
  type RightData,
  readMessage,
  withoutCredentials,
} from '#/features/webPages/bridgeMessages';
import { isTrusted } from '#/features/webPages/trust';
import { useSelectImg } from '#/features/webPages/useSelectImg';
import { getMessage } from '#/lib/messages';
import { NavigationService } from '#/navigation/service';
import { getTokenInfo } from '#/session/tokenInfo';
import nativeBridge, { BindPhoneResult } from '#/shell/nativeBridge';
import { store } from '#/store';

interface Options {
  reply: (reply: Reply) => void;
  close: () => void;
  /** One page back, or out of the container. */
  goBack: () => void;
}

/** The page has to be drawn again before it can hear the answer. */
const AFTER_RETURN = 200;

/** Does what pages ask for, and keeps what they have set. */
export function usePageBridge({ reply, close, goBack }: Options) {
  const navigation = useNavigation<StackNavigationProp<ParamListBase>>();
  const { key } = useRoute();
  const { requestImag } = useSelectImg();
  const [rightData, setRightData] = useState<RightData>({});
  const [isRecording, setRecording] = useState(false);
  const [isCloseHooked, setCloseHooked] = useState(false);

  // Finds the container by its route key, so it works however many pages were opened above it.
  // With three routes and this one at place 1, the test 1 < 2 holds and the stack is reset to
  // place 1. A route that is gone gives -1, and one already on top needs no reset.
  function returnHere() {
    const { routes = [] } = NavigationService.getState() ?? {};
    const place = routes.findIndex((route) => route.key === key);
    if (place >= 0 && place < routes.length - 1) NavigationService.reset([...routes], place);
  }

  // Starts as an empty function, so the first request can call it before any listener exists.
  const stopWaiting = useRef(() => {});
  function bindPhoneNumber() {
    // Two quick taps are one question.
    stopWaiting.current();
    stopWaiting.current = nativeBridge.addListener(BindPhoneResult, (isBound: boolean) => {
      // Removes the listener first, so one request gets one answer.
      stopWaiting.current();
      returnHere();
      setTimeout(() => reply({ type: 'BindPhoneResult', payload: isBound }), AFTER_RETURN);
    });
    roomManager.navigate('BindPhoneNumber');
  }

  const askForPayment = ({ skuId, method, extraParams }: PaymentWish) =>
    onPaymentOption({
      skuId: Number(skuId ?? 0),
      payMethod: method ?? '',
      extraParams: extraParams ?? {},
      // The page matches the answer to its request by `cbId`: skuId 7 gives `cb_7`, a missing one
      // `cb_0`.
      successCb: (result) =>
        reply({ type: 'onPaymentOptionResult', payload: { cbId: `cb_${skuId ?? 0}`, ...result } }),
    });

  // The catch stands before the reply, so a failed request is answered too, with `success: false`.
  const askPsychology = (request: Parameters<typeof psychologyRequest>[0]) =>
    psychologyRequest(request)
      .catch((error) => ({ success: false, message: getMessage(error) || 'Unknown error' }))
      .then((payload) => reply({ type: 'psychologyRequestResult', payload }));

  const actions: Record<string, (data: Record<string, unknown>) => void> = {
    lumiAppAlipayH5PayResult: (params) =>
      nativeBridge.handleEvent({ method: 'appAlipayH5PayResult', params }),
    setOptions: (options) => navigation.setOptions(options),
    closeWebView: close,
    webGoBack: goBack,
    setRightData,
    hookClose: ({ hook }) => setCloseHooked(Boolean(hook)),
    startRecord: () => setRecording(true),
    BindPhoneNumber: bindPhoneNumber,
    // Web pages often close themselves next.
    handleAppMessage: (message) => handleAppMessage(message, fromOutside),
    // Token fields win over user fields of the same name, and the merged record is stripped before
    // it leaves.
    getUserInfo: () =>
      reply({
        type: 'getUserInfoResult',
        payload: withoutCredentials({ ...store.getState().userInfo, ...getTokenInfo() }),
      }),
    requestImag: (wish) =>
      requestImag(wish).then((payload) => reply({ type: 'requestImagResult', payload })),
    onPaymentOption: askForPayment,
    PsychologyRequest: askPsychology,
  };

  return {
    rightData,
    isCloseHooked,
    isRecording,
    endRecording: () => setRecording(false),
    hear(raw: unknown, origin: string) {
      const message = isTrusted(origin) && readMessage(raw);
      // Only own keys count, so a type such as "toString" finds no inherited function. Unknown
      // types are dropped without an answer.
      if (message && Object.hasOwn(actions, message.type)) actions[message.type]!(message.data);
    },
  };
}
