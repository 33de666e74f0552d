/*
 * Puts together the counsellor's start page: the day's figures, a swiper and the tiles that lead
 * to work. The store decides whether the square is offered, and the count of waiting questions
 * goes down to the tiles. Going live and entering the square pass through the checks in `gates`,
 * which get `isHere` to learn whether this page is still in front. When the square is refused, the
 * rows come back through `showConditions` and open the permission popup.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getQuestionCount } from '#/api/counsellors';
import { navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { store, useAppSelector } from '#/store';
import { ServiceCategory, updateConsultantInfo } from '#/store/consultantInfo';
import { useOnEveryFocus } from '#/ui/hooks/useOnEveryFocus';
import { useOnReturn } from '#/ui/hooks/useOnReturn';
import { useToday } from '#/ui/hooks/useToday';
import { Screen } from '#/ui/Screen';
import { SectionTitle } from '#/ui/SectionTitle';
import { space } from '#/ui/tokens';
import { AnswerPermission } from './AnswerPermission';
import { DayCard } from './DayCard';
import { type ConditionRow, goAnsweringSquare, gotoLivePage } from './gates';
import { ServiceAgreement } from './ServiceAgreement';
import { SwiperWrapper } from './SwiperWrapper';
import { Tiles } from './Tiles';

/**
 * A reply without content or without a quantity counts as 0, which shows no badge.
 */
const initQuestionCount = async () => (await getQuestionCount()).content?.pendingQuantity ?? 0;

const openContribution = () => navigate('ContributionDetail');

/** 工作台: a counsellor's day so far, and the ways to work. */
export default function WorkbenchScreen() {
  const navigation = useNavigation();
  const { serviceCategory, showGrab, isKnown } = useAppSelector((state) => state.consultantInfo);
  const today = useToday();
  const pending = useOnEveryFocus(initQuestionCount);
  // The way to the square must not be missing until the next start.
  useOnReturn(() => isKnown || store.dispatch(updateConsultantInfo()));
  const [conditions, setConditions] = useState<ConditionRow[]>([]);
  // Kept apart from `conditions`, so closing the popup only hides it and leaves its rows in place.
  const [isRefused, setRefused] = useState(false);

  // A function and not a value: the checks call it after their request, and it must tell the focus
  // at that moment, not at the press.
  const isHere = () => navigation.isFocused();
  function showConditions(rows: ConditionRow[]) {
    setConditions(rows);
    setRefused(true);
  }

  // `today` is the key of `DayCard`, so a new day mounts the card afresh and its own state starts
  // over. `onSquare` is `undefined` while `showGrab` is false, and that takes the tile away
  // altogether.
  return (
    <Screen>
      <View style={styles.page}>
        <SectionTitle title="今日数据" more="贡献详情" onMore={openContribution} />
        <DayCard key={today} hasQuestions={serviceCategory === ServiceCategory.Metaphysics} />
        <SwiperWrapper />
        <SectionTitle title="常用功能" />
        <Tiles
          pending={pending}
          onLive={() => gotoLivePage(isHere)}
          onSquare={showGrab ? () => goAnsweringSquare(isHere, showConditions) : undefined}
          onContribution={openContribution}
          onOrders={() => navigate('MineOrder')}
        />
      </View>
      <ServiceAgreement />
      <AnswerPermission
        isVisible={isRefused}
        conditions={conditions}
        onClose={() => setRefused(false)}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: space.margin, paddingBottom: size(12) },
});
