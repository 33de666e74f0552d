/*
 * Shows the order page what is about to be sent, and the rules that apply to it. The question,
 * tool and cards come in as props, while the chosen people are read from the store, so a new
 * choice appears here without the page passing it on. Tarot questions show their cards; tools that
 * need births show a row that leads to the profiles. Nothing here sends or changes the question.
 */
import { Image } from 'expo-image';
import Info from 'lucide-react-native/icons/info';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TYPE_ENUM } from '#/api/questionRecords';
import { cardPicture } from '#/features/tarot/deck';
import { formatDate } from '#/lib/dates';
import { truncateText } from '#/lib/messages';
import { size } from '#/platform/windowSize';
import { useAppSelector } from '#/store';
import { Card } from '#/ui/Card';
import { Glyph } from '#/ui/Glyph';
import { Row } from '#/ui/Row';
import { SectionTitle } from '#/ui/SectionTitle';
import { Text } from '#/ui/Text';
import { day, fade, space } from '#/ui/tokens';
import { chosenFor, profilesNeeded } from './profileRoad';
import type { WrittenQuestion } from './types';

/**
 * Matched to the cards by position, so the order of `cardList` carries meaning: the first card
 * stands for the past. A card after the third would have no label.
 */
const places = ['过去', '现在', '未来'];

interface Props extends WrittenQuestion {
  /**
   * Runs on a press of the people's row, also when enough are chosen already.
   */
  onProfiles: () => void;
}

/** The question as it will be sent, with its cards or its people. */
export function OrderSummary({ toolsObj, question, type, cardList, onProfiles }: Props) {
  // `Date.now` is passed uncalled, so React calls it once on mount. The date and time shown stay
  // the same through later renders and do not tell when the question is sent.
  const [opened] = useState(Date.now);
  return (
    <View style={styles.summary}>
      <View style={styles.warning}>
        <Info size={size(14)} color={day.goldText} />
        <Text size={12} tone="gold" style={styles.grow}>
          提问发出后无法撤回或更改，请确认是否需要补充背景信息。
        </Text>
      </View>
      <Card style={styles.question}>
        <View style={styles.line}>
          {toolsObj?.icon ? <Image source={toolsObj.icon} style={styles.tool} /> : null}
          <Text bold>{toolsObj?.name}</Text>
        </View>
        <Text size={16}>{question}</Text>
        <View style={styles.line}>
          {['yyyy/MM/dd', 'HH:mm'].map((pattern) => (
            <Text key={pattern} size={12} tone="third">
              {formatDate(opened, pattern)}
            </Text>
          ))}
        </View>
        {type === TYPE_ENUM.TAROT && cardList.length > 0 && <Hand cardList={cardList} />}
      </Card>
      {profilesNeeded(type) > 0 && <ProfileRow type={type} onPress={onProfiles} />}
    </View>
  );
}

/**
 * Names serve as keys, so a hand must not hold two cards of the same name.
 */
const Hand = ({ cardList }: Pick<Props, 'cardList'>) => (
  <View style={styles.hand}>
    {cardList.map((card, index) => (
      <View key={card.name} style={styles.place}>
        <Image
          source={cardPicture(card)}
          accessibilityLabel={card.name}
          contentFit="contain"
          style={styles.card}
        />
        <Text size={12} tone="second">
          {places[index]}
        </Text>
      </View>
    ))}
  </View>
);

/**
 * A missing nickname becomes an empty text instead of dropping out, so that person still counts in
 * `ProfileRow`.
 */
const truncateNickname = (nickname?: string | null) => truncateText(nickname ?? '', 4);

function ProfileRow({ type, onPress }: { type: number; onPress: () => void }) {
  const chosen = useAppSelector(({ profiles }) => chosenFor(type, profiles));
  const needed = profilesNeeded(type);
  // Cut to the number needed, so that the comparison below can be exact even if the store holds
  // more people.
  const names = chosen.slice(0, needed).map(({ nickname }) => truncateNickname(nickname));
  // A pair tool needs two: with one person chosen there is one name, 1 is not 2, and the row asks
  // for a choice instead of showing half a pair.
  const isChosen = names.length === needed;
  const right = (
    <>
      <Text tone={isChosen ? 'text' : 'third'}>{isChosen ? names.join(' + ') : '请选择'}</Text>
      <Glyph name="forward" size={16} color={day.third} />
    </>
  );
  return (
    <Card rows>
      <Row title="已选档案" right={right} onPress={onPress} />
    </Card>
  );
}

/**
 * Carries its own number, so the texts in `further` have to count on from 2. Each text is also its
 * key in the list, so no two notes may be equal.
 */
const ONE_QUESTION =
  '1、一次提问仅限1个问题，如果包含多个问题，咨询师有权只回复1个问题，平台不予退款；';

/** The first rule is the same for every question. */
export const OrderNotes = ({ further }: { further: string[] }) => (
  <>
    <SectionTitle title="提问须知" />
    {[ONE_QUESTION, ...further].map((note) => (
      <Text key={note} size={12} tone="second" style={styles.note}>
        {note}
      </Text>
    ))}
  </>
);

const styles = StyleSheet.create({
  summary: { gap: space.gap, marginTop: size(8) },
  warning: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(6),
    paddingHorizontal: size(12),
    paddingVertical: size(8),
    borderRadius: size(12),
    backgroundColor: fade(day.gold, 0.18),
  },
  grow: { flex: 1 },
  question: { gap: size(8) },
  line: { flexDirection: 'row', alignItems: 'center', gap: size(8) },
  tool: { width: size(24), height: size(24) },
  hand: {
    flexDirection: 'row',
    justifyContent: 'space-evenly',
    paddingTop: size(14),
    borderTopWidth: 1,
    borderTopColor: day.line,
  },
  place: { alignItems: 'center', gap: size(6) },
  card: { width: size(80), height: size(124), borderRadius: size(8) },
  note: { marginHorizontal: size(2), marginBottom: size(4) },
});
