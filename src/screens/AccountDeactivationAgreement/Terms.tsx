/*
 * Sets out the terms of deleting an account as fixed text in one card, with a chapter on the
 * conditions and one on the consequences. The periods named, 24 hours and 15 days, are plain words
 * here: no code in this component reads or enforces them, so they must be kept in step with the
 * actual rules by hand.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Card } from '#/ui/Card';
import { Text } from '#/ui/Text';

/**
 * Gives the title the role of a heading, so that a screen reader can announce it as one.
 */
const Chapter = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.chapter}>
    <Text size={16} bold role="heading">
      {title}
    </Text>
    {children}
  </View>
);

/** What the deletion of an account asks for and what follows from it. */
export const Terms = () => (
  <Card style={styles.card}>
    <Text size={16} bold>
      在您注销您的账号之前，请您充分阅读、理解并同意下列事项：
    </Text>
    <Chapter title="一、账号注销的条件">
      <Text tone="second">请您在注销账号前确认以下信息，以保证您的账号和财产安全：</Text>
      <Text tone="second">
        （1）
        您的澄观璐米账号处于正常使用状态，没有异常，没有违反法律法规或平台规则的行为，与第三方也没有纠纷。
      </Text>
      <Text tone="second">（2） 为确认您是账号的持有人，平台可能在注销前请您验证身份。</Text>
      <Text tone="second">
        {'（3） 确保您24小时内不存在注销行为 '}
        <Text tone="danger">（24小时内仅可注销一次）</Text>。
      </Text>
    </Chapter>
    <Chapter title="二、账号注销的后果">
      <Text tone="second">
        （1） 申请注销后澄观璐米将为您保留15天数据，
        <Text tone="danger">如果您在15天内再次登录了账号，则注销失败。</Text>
      </Text>
      <Text tone="second">
        （2） 注销由系统执行，客服无法介入。账号一经注销，将永远无法恢复或使用。
      </Text>
      <Text tone="second">
        （3）
        尚未结清的权益视为您自愿放弃，且不可撤回。即使您用同一手机号或同一第三方账号重新注册，也无法恢复。
      </Text>
      <Text tone="second">
        （4）
        您在账号中添加的以及与账号绑定的内容都将无法找回，请您提前备份。除法律另有规定或双方另有约定外，账号的数据将被删除或匿名化处理。
      </Text>
    </Chapter>
  </Card>
);

/**
 * The wider gap of 20 parts the chapters and the narrower one of 8 the paragraphs within, so the
 * grouping shows without lines.
 */
const styles = StyleSheet.create({
  card: { gap: size(20), marginTop: size(10), padding: size(18) },
  chapter: { gap: size(8) },
});
