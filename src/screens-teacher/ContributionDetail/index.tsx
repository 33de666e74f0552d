/*
 * Loads and shows the contribution for one kind of work. A tap on a tab sets asked, the effect
 * sends the request, and the reply clears asked and fills summary. The mark on the tabs follows
 * asked first and summary after it, while the figures come from summary alone. The months share
 * one openMonth, so at most one is open.
 */
import Info from 'lucide-react-native/icons/info';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { type ContributionSummary, getContributionDetail } from '#/api/live';
import { openTransformRules } from '#/features/workbench/counsellorPages';
import { size } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { useAppSelector } from '#/store';
import { ServiceCategory } from '#/store/consultantInfo';
import { Card } from '#/ui/Card';
import { Hero } from '#/ui/Hero';
import { useAskingEffect } from '#/ui/hooks/useAskingEffect';
import { Screen } from '#/ui/Screen';
import { Empty, ErrorState } from '#/ui/states';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { night, space, touch } from '#/ui/tokens';
import { UnderlineTabs } from '#/ui/UnderlineTabs';
import { Month } from './Month';

const tabs = [
  { value: 'lianmai', title: '连麦' },
  { value: 'tiwen', title: '提问' },
  { value: 'yuyin', title: '聊天' },
] as const;
type Kind = (typeof tabs)[number]['value'];
/**
 * The number each tab sends as type. Record makes a tab without a number a type error.
 */
const types: Record<Kind, number> = { lianmai: 1, tiwen: 2, yuyin: 3 };

/** 贡献详情: what a counsellor has earned with one kind of work, month by month. */
export default function ContributionDetail() {
  // The tabs are shown for Metaphysics only; everyone else stays with the first request,
  // "lianmai".
  const category = useAppSelector((state) => state.consultantInfo.serviceCategory);
  // The tab whose figures are on their way. A new record at every tap: the open tab loads again too.
  const [asked, setAsked] = useState<{ kind: Kind } | undefined>({ kind: 'lianmai' });
  // The kind is stored with its figures. If "tiwen" is tapped over shown "lianmai" figures, the
  // mark moves at once; if the request fails, it returns to "lianmai".
  const [summary, setSummary] = useState<ContributionSummary & { kind: Kind }>();
  // A position in months, not an id, so it means nothing once other figures are in.
  const [openMonth, setOpenMonth] = useState<number>();
  const months = summary?.monthlyRecords ?? [];

  useAskingEffect(
    (isCurrent) => {
      // Clearing asked runs this effect once more; that run ends here without a request.
      if (!asked) return;
      void getContributionDetail({ type: types[asked.kind] })
        .catch(() => undefined) // The client has told the user.
        .then((reply) => {
          // A reply that has been overtaken by a later tap must neither clear the newer asked nor
          // replace its figures.
          if (!isCurrent()) return;
          // Without new figures the mark goes back to the tab that the shown ones belong to.
          setAsked(undefined);
          if (reply && !reply.success) showToast(reply.errorMsg || '加载失败');
          if (!reply?.content) return;
          setSummary({ ...reply.content, kind: asked.kind });
          // Otherwise the month at the same position in the new list would stand open.
          setOpenMonth(undefined);
        });
    },
    [asked],
  );

  // Without a summary, asked tells the two cases apart: while it is set the request is under way
  // and neither the empty nor the error sign shows; once it is cleared, the error with its retry
  // appears.
  return (
    <Screen title="贡献详情" scroll>
      <Hero style={styles.band} ringStyle={styles.ring}>
        <Text tone="second">总贡献</Text>
        <Text size={40} number bold tone="gold" style={styles.total}>
          {summary?.totalContribution}
        </Text>
        <Touch onPress={openTransformRules} style={styles.rules}>
          <Text size={12} tone="second">
            贡献值-收益转化规则
          </Text>
          <Info size={size(13)} color={night.second} />
        </Touch>
      </Hero>
      {category === ServiceCategory.Metaphysics && (
        <UnderlineTabs
          items={tabs}
          value={(asked ?? summary)?.kind ?? 'lianmai'}
          onPress={(kind) => setAsked({ kind })}
          style={styles.tabs}
        />
      )}
      {months.length > 0 && (
        <Card rows>
          {months.map((month, index) => (
            <Month
              key={index}
              month={month}
              isOpen={index === openMonth}
              onPress={() => setOpenMonth(index === openMonth ? undefined : index)}
            />
          ))}
        </Card>
      )}
      {summary && !months.length && <Empty />}
      {!summary && !asked && <ErrorState onRetry={() => setAsked({ kind: 'lianmai' })} />}
    </Screen>
  );
}

const styles = StyleSheet.create({
  band: {
    alignItems: 'center',
    marginTop: size(8),
    marginBottom: space.gap,
    paddingTop: size(24),
    paddingBottom: size(6),
  },
  ring: { opacity: 0.3 },
  total: { height: size(48), marginTop: size(4) },
  rules: { height: touch, flexDirection: 'row', alignItems: 'center', gap: size(4) },
  tabs: { marginTop: size(-6), marginBottom: size(8) },
});
