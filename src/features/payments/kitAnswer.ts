import { onInFront } from '#/platform/appState';
import { rememberUser } from '#/session/user';
import { store } from '#/store';
import { fetchLumiCoinBalance } from '#/store/lumiCoin';
import { type DialogOptions, DialogUtils } from '#/ui/Dialog';
import { Unsettled, unsettle } from './unsettled';

/** How long after a return to the application its user is asked, and how long until the next time. */
const PATIENCE = 5000;
const FURTHER_PATIENCE = 15_000;

/**
 * Waits for the answer of WeChat or Alipay. Whoever comes back from there by the app switcher often
 * gets none, and until then no other payment can begin. So they are asked, and may stop waiting:
 * this rejects, as it does when the call itself fails, with an `Unsettled`.
 */
export function kitAnswer<Answer>(answer: Promise<Answer>): Promise<Answer> {
  const isSameUser = rememberUser();
  const refreshBalance = () => {
    if (isSameUser()) void store.dispatch(fetchLumiCoinBalance());
  };

  return new Promise((resolve, reject) => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const question: DialogOptions = {
      title: '还没有收到支付结果',
      description:
        '如果您已经付款，请稍等片刻，购买的内容会自动到账，不需要再次支付。\n如果您没有付款，可以停止等待。',
      cancelText: '停止等待',
      confirmText: '继续等待',
      onCancel: stop,
      onConfirm: () => askIn(FURTHER_PATIENCE),
    };
    function askIn(ms: number) {
      clearTimeout(timer);
      timer = setTimeout(ask, ms);
    }
    function ask() {
      // The next user of this phone knows nothing of the payment.
      if (!isSameUser()) return stop();
      DialogUtils.showDialog(question);
      // Another dialog may take its place before anybody answers.
      askIn(FURTHER_PATIENCE);
    }
    const unwatch = onInFront((inFront) => {
      clearTimeout(timer);
      if (inFront) askIn(PATIENCE);
    });

    function end() {
      clearTimeout(timer);
      unwatch();
      DialogUtils.closeDialog(question);
    }
    function stop() {
      end();
      answer.then(refreshBalance, () => {});
      reject(new Unsettled('The payment service has not answered'));
    }
    answer.finally(end).catch(unsettle).then(resolve, reject);
  });
}
