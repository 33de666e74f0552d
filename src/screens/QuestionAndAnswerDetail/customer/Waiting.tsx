/*
 * Draws an hourglass, some lines of text and at most one offer for a customer whose question has
 * no answer yet. The words and the offer come from `waitingNews`, which chooses them by question
 * type and complaint state, so nothing is decided here but how a tap is carried out. An offer of
 * kind `others` leads to the list of questions, and one of kind `complaint` opens the complaint
 * page for the given counsellor.
 */
import { StackActions, useNavigation } from '@react-navigation/native';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Hourglass from 'lucide-react-native/icons/hourglass';
import { StyleSheet, View } from 'react-native';
import type { Id } from '#/api/calls';
import { NavigationService } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { useClosePage } from '#/ui/hooks/useClosePage';
import { type Frame, Moving } from '#/ui/Moving';
import { StarRing } from '#/ui/StarRing';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, touch } from '#/ui/tokens';
import type { QuestionPage } from './page';
import { complaintType, waitingNews } from './waitingNews';

interface Props {
  page: QuestionPage;
  showComplaint?: number | null;
  /** Whom a complaint would be about. */
  counsellorId?: Id | null;
}

const appearing: Frame[] = [
  { at: 0, opacity: 0 },
  { at: 1, opacity: 1 },
];

export function Waiting({ page: { questionType, isBack }, showComplaint, counsellorId }: Props) {
  const navigation = useNavigation();
  const closePage = useClosePage();
  // The default in `waitingNews` stands in for undefined but not for null, so both become 0 here,
  // with which none of its complaint cases fits.
  const { lines, offer } = waitingNews(questionType, showComplaint ?? 0);

  // With `isBack` the list already lies below, and closing this page uncovers it. Otherwise the
  // list takes this page's place in the stack, so that going back from it does not end here again.
  const seeOthers = () =>
    isBack ? closePage() : navigation.dispatch(StackActions.replace('QuestionHistory'));
  // An undirected question with a complaint gets the offer `others`, so a tap here comes from
  // another type and `complaintType` gives 2.
  const complain = () =>
    NavigationService.navigate('ConsultantComplaint', {
      masterUserId: counsellorId,
      type: complaintType(questionType),
    });

  return (
    <Moving frames={appearing} from={0} to={1} ms={100} style={styles.block}>
      <View style={styles.picture} aria-hidden>
        <StarRing size={size(80)} color={day.action} style={styles.ring} />
        <Hourglass size={size(26)} color={day.action} strokeWidth={1.6} />
      </View>
      {lines.map((line) => (
        <Text key={line} tone="second" center>
          {line}
        </Text>
      ))}
      {offer?.kind === 'others' && (
        <Touch onPress={seeOthers} style={styles.offer}>
          <Text tone="action">去查看</Text>
          <ChevronRight size={size(16)} color={day.action} />
        </Touch>
      )}
      {offer?.kind === 'complaint' && (
        <View style={styles.offer}>
          <Text tone="second">{offer.lead}</Text>
          <Touch onPress={complain} style={styles.offer}>
            <Text tone="action">投诉咨询师</Text>
          </Touch>
        </View>
      )}
    </Moving>
  );
}

const styles = StyleSheet.create({
  block: { alignItems: 'center', paddingHorizontal: size(32) },
  picture: {
    width: size(80),
    height: size(80),
    marginBottom: size(12),
    alignItems: 'center',
    justifyContent: 'center',
  },
  ring: { position: 'absolute', opacity: 0.3 },
  offer: { minHeight: touch, flexDirection: 'row', alignItems: 'center' },
});
