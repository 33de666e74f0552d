import { useState } from 'react';
import { type ExchangeRight, exchangeTake } from '#/api/coupons';
import { queryUserRight } from '#/api/masters';
import { EvaluateType, useEvaluate } from '#/features/rating';
import { rememberUser } from '#/session/user';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';
import { useAppDispatch } from '#/store';
import { fetchCouponCount } from '#/store/lumiCoin';
import { useOneAtATime } from '#/ui/hooks/useOneAtATime';

const FAILED = '兑换失败，请重试';

/** All that an activity code is made of. */
export const onlyCode = (text: string) => text.replace(/[^a-z\d]/gi, '');

/** Redeeming an activity code: first the sheet that takes it, then what it has granted. */
export function useExchange() {
  const dispatch = useAppDispatch();
  const { onEvaluateInit } = useEvaluate();
  const [shown, setShown] = useState<'sheet' | 'result'>();
  const [code, setCode] = useState('');
  const [rights, setRights] = useState<ExchangeRight[]>([]);
  const oneAtATime = useOneAtATime();

  async function redeem(exchangeCode: string) {
    const isSameUser = rememberUser();

    const reply = await exchangeTake({ exchangeCode }).catch(() => undefined);
    if (!isSameUser()) return;
    if (!reply?.success || !reply.content) return showToast(reply?.errorMsg || FAILED);

    void dispatch(fetchCouponCount());
    // The code is spent, whatever becomes of this: no word of a failure.
    await queryUserRight(undefined, { quiet: true }).catch(() => {});
    if (!isSameUser()) return;
    setRights(reply.content.rightList ?? []);
    setShown('result');
    onEvaluateInit(EvaluateType.ExchangeCodeSuccessfully);
    logger.debug('[应用内评分] 活动兑换码');
  }

  async function handleExchange() {
    // The field may still hold what an input method is composing.
    const exchangeCode = onlyCode(code);
    if (exchangeCode && shown === 'sheet') await oneAtATime(() => redeem(exchangeCode));
  }

  return {
    shown,
    code,
    rights,
    setCode,
    handleExchange,
    open: () => setShown('sheet'),
    close: () => setShown(undefined),
  };
}
