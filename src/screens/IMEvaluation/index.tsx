/*
 * Turns the route's params into a complete service, shows its summary and collects a rating for
 * it. `useService` supplies tags, link and order, `useEvaluationEntry` holds what the customer
 * enters, and `submit` has the text checked before it sends the rating. A successful rating sets
 * `isSent`, which starts the timer that closes the page.
 */
import { useRoute } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { addEvaluate } from '#/api/counsellors';
import { checkTextNewV2 } from '#/api/moderation';
import { EvaluationFields, useEvaluationEntry } from '#/features/questions/EvaluationFields';
import { size } from '#/platform/windowSize';
import { rememberUser } from '#/session/user';
import { showToast } from '#/shell/toast';
import { store } from '#/store';
import { fetchLumiCoinBalance } from '#/store/lumiCoin';
import { Button } from '#/ui/Button';
import { Card } from '#/ui/Card';
import { Checkbox } from '#/ui/Checkbox';
import { useClosePage } from '#/ui/hooks/useClosePage';
import { Screen } from '#/ui/Screen';
import { Text } from '#/ui/Text';
import { space } from '#/ui/tokens';
import { LinkSummary, OrderSummary } from './Summary';
import { LINK, type Service, useService } from './useService';

/** Stands for the counsellor of the platform's own services. */
const PLATFORM = 'lu_mi';
/**
 * In milliseconds, which leaves the toast about the success a moment to be read.
 */
const LEAVE_AFTER = 1000;

/** A customer rates a link or a counsellor's product. */
export default function IMEvaluation() {
  const params = (useRoute().params ?? {}) as Partial<Service>;
  const service = {
    // A link from outside gives it as text.
    evaluateType: Number(params.evaluateType ?? LINK),
    liveId: params.liveId ?? '',
    userId: params.userId ?? '',
    masterUserId: params.masterUserId ?? '',
    outTradeNo: params.outTradeNo ?? '',
  };
  // Other params give another key and so a fresh Evaluation. Without it the entry for one service
  // would stay for the next, and `useService`, which asks only on mounting, would keep the old
  // data.
  return <Evaluation key={JSON.stringify(service)} {...service} />;
}

function Evaluation(service: Service) {
  const isLink = service.evaluateType === LINK;
  const { tagList, link, order } = useService(service);
  // A link starts at 5 and can be sent as it is. A product starts at 0, which `submit` refuses
  // until a rating is chosen.
  const { entry, change } = useEvaluationEntry(isLink ? 5 : 0);
  const [isSent, setIsSent] = useState(false);
  const closePage = useClosePage();

  useEffect(() => {
    const isSameUser = rememberUser();
    // The balance is fetched on leaving the page, unless another user has come since it opened.
    return () => {
      if (isSameUser()) store.dispatch(fetchLumiCoinBalance());
    };
  }, []);

  useEffect(() => {
    if (!isSent) return;
    const timer = setTimeout(closePage, LEAVE_AFTER);
    // Leaving by hand within that second stops the timer, so `closePage` does not run once more.
    return () => clearTimeout(timer);
  }, [isSent]);

  async function submit() {
    // After a success the page stays for another second, in which the button must not send the
    // rating again.
    if (isSent) return;
    if (!entry.rating) return showToast('请先选择评分');
    const isSameUser = rememberUser();
    const check = await checkTextNewV2(entry.reason);
    // The user may have changed during the check, and this rating belongs to the one who wrote it.
    if (!isSameUser()) return;
    if (!check.success) return showToast('内容包含违规词汇，请修改后再提交');
    // Either a tag or a text will do: no tags with a text passes, no tags with an empty
    // `check.content` does not. What is sent is the text as the check returned it, not
    // `entry.reason`.
    if (!entry.tags.length && !check.content) return showToast('请至少选择一个投诉问题');
    // The counsellor comes from the params, or from the order when these name none.
    const { success, errorMsg } = await addEvaluate({
      anonymousState: entry.isAnonymous ? 1 : 2,
      score: entry.rating,
      evaluationTags: entry.tags,
      evaluationContent: check.content ?? '',
      counselorUserId: service.masterUserId || (order.masterId ?? ''),
      liveId: service.liveId,
      liveMicrophoneId: link.liveMicrophoneId ?? '',
      outTradeNo: service.outTradeNo,
    });
    if (!isSameUser()) return;
    // After a refusal this stays false, so the page remains open and the customer can try again.
    setIsSent(success);
    showToast(success ? '评价成功' : errorMsg || '评价失败');
  }

  return (
    <Screen title={isLink ? '连麦咨询评价' : ''} scroll>
      {isLink ? <LinkSummary link={link} /> : <OrderSummary order={order} />}
      <Card style={styles.form}>
        <Text size={16} bold center>
          {order.masterId === PLATFORM
            ? '您对本次服务满意吗？'
            : '您对本次与咨询师连麦的服务满意吗?'}
        </Text>
        <EvaluationFields
          entry={entry}
          change={change}
          evaluateType={service.evaluateType}
          tagList={tagList}
          maxLength={isLink ? 60 : 200}
        />
      </Card>
      <Checkbox
        label="匿名提交评价"
        checked={entry.isAnonymous}
        onChange={(isAnonymous) => change({ isAnonymous })}
      />
      <Button
        title="提交评价"
        color={entry.rating ? undefined : '#e7defb'}
        // Of a call without a reply the client has told the user.
        onPress={() => submit().catch(() => {})}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({
  form: { marginTop: space.gap, marginBottom: size(8), padding: space.margin, gap: space.gap },
});
