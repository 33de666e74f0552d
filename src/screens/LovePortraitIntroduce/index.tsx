/*
 * Presents the love portrait with a locked picture, sample star signs and a sample score, and
 * leads on to the purchase. A tap on the locked picture and one on the pinned button both call
 * `road.onSelectArchive`, and `PurchaseRoad` draws from the same `road` object. One hook call
 * therefore has to serve all three.
 */
import { StyleSheet, View } from 'react-native';
import { EnName, Portrait_Type } from '#/features/reports/lovePortrait/codes';
import { PageWrapper } from '#/features/reports/lovePortrait/PageWrapper';
import { Portrait } from '#/features/reports/lovePortrait/Portrait';
import { PurchaseRoad } from '#/features/reports/lovePortrait/PurchaseRoad';
import {
  CompatibilityBar,
  StarSigns,
  TrueLovePortrait,
} from '#/features/reports/lovePortrait/summary';
import { DescriptionSection, NoticeSection } from '#/features/reports/lovePortrait/texts';
import { useSelectArchive } from '#/features/reports/lovePortrait/useSelectArchive';
import { navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { useAppSelector } from '#/store';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { touch } from '#/ui/tokens';
import { FloatingBottomButton } from './FloatingBottomButton';

/**
 * Fixed examples, not read from anyone's chart.
 */
const samples = [
  { name: '水瓶', type: '太阳星座', enName: EnName.Aquarius },
  { name: '巨蟹', type: '月亮星座', enName: EnName.Cancer },
  { name: '天秤', type: '上升星座', enName: EnName.Libra },
];

/**
 * The blank line between the entries keeps them apart as paragraphs within one string.
 */
const introduction = [
  '真爱画像从你的星图出发，读出其中的核心能量：你的个人特质、对婚姻的期待、对伴侣的偏好和情感模式，再由此描绘出最适合你的那个人。',
  '你会看到TA的外貌、性格、事业方向、经济状况、生活态度和对感情的投入，也会知道你们怎样相处，又会怎样相遇。',
  '读完还有疑问，可以请真人咨询师结合你的现状，继续为你解答相处中的问题。',
].join('\n\n');

/** Shows what a love portrait looks like, and sells one. */
export default function IntroduceScreen() {
  // Undefined as long as there is no profile of one's own; `Portrait` is drawn all the same.
  const gender = useAppSelector(({ profiles }) => profiles.selfProfile?.gender);
  const road = useSelectArchive();

  // The button and the purchase steps are siblings of the page wrapper, so they do not scroll away
  // with its content.
  return (
    <>
      <PageWrapper
        navRightContent={
          <Touch onPress={() => navigate('LovePortraitReportList')} style={styles.mine}>
            <Text>我的报告</Text>
          </Touch>
        }
      >
        <TrueLovePortrait />
        <Touch label="未解锁的画像" onPress={road.onSelectArchive}>
          <Portrait type={Portrait_Type.Lock} gender={gender} />
        </Touch>
        <StarSigns signs={samples} />
        <CompatibilityBar score={98} />
        <DescriptionSection text={introduction} />
        <NoticeSection />
        <View style={styles.clearance} />
      </PageWrapper>
      <FloatingBottomButton title="解锁查看真爱画像" onPress={road.onSelectArchive} />
      <PurchaseRoad road={road} />
    </>
  );
}

/**
 * `clearance` is empty room at the end of the page: without it the notice would stop beneath the
 * pinned button, which lies over the content and takes no space itself.
 */
const styles = StyleSheet.create({
  mine: { minHeight: touch, paddingHorizontal: size(8), justifyContent: 'center' },
  clearance: { height: size(120) },
});
