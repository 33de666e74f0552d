/*
 * Asks for the possible responders each time the page gains focus and draws them as one radio
 * group, humans first and the AI masters in a card below. The parent owns the choice: it comes in
 * as `selected` and goes out through `onChange`, both on a tap and after a reply. The `chosen` ref
 * joins the two paths, so that a late reply does not undo a tap made while it was awaited.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Id } from '#/api/calls';
import { queryResponders, type ResponderOption } from '#/api/questions';
import { size } from '#/platform/windowSize';
import { Avatar } from '#/ui/Avatar';
import { Card } from '#/ui/Card';
import { Chip } from '#/ui/Chip';
import { CustomCheckBox } from '#/ui/CustomCheckBox';
import { ProBadge } from '#/ui/ProBadge';
import { SectionTitle } from '#/ui/SectionTitle';
import { ErrorState, Loading } from '#/ui/states';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, radius, space } from '#/ui/tokens';

const AI = 1;
/**
 * The order page uses it too, to decide between a counsellor's packs and a talk with a master.
 */
export const isHuman = ({ aiType }: ResponderOption) => aiType === 2;

interface Props {
  consultType: number;
  selected?: ResponderOption;
  /** Also hears the first human entry, each time that the page comes to the front. */
  onChange: (responder?: ResponderOption) => void;
}

/** Who shall answer: counsellors, or one of the AI masters. */
export function ResponderSelector({ consultType, selected, onChange }: Props) {
  // Undefined until a first reply with content; after that a failed reload leaves the old rows on
  // screen.
  const [responders, setResponders] = useState<ResponderOption[]>();
  // Only matters while there is no list at all: it then turns `Loading` into `ErrorState`.
  const [hasFailed, setFailed] = useState(false);
  /** Since the list was asked for: on a slow line it comes after the choice. */
  const chosen = useRef<Id>(undefined);

  async function getCounselorList() {
    // Cleared before the request, so a choice from an earlier visit does not count and the first
    // human is selected again.
    chosen.current = undefined;
    // A call without a reply has told the user; the list before stays.
    const reply = await queryResponders({ consultType }).catch(() => undefined);
    setFailed(!reply?.content);
    if (!reply?.content) return;
    const { content } = reply;
    setResponders(content);
    // If 'ai1' was tapped during the wait, its fresh entry is passed on. Without a tap, or if the
    // tapped entry is no longer in the list, the first human is. A list without humans then gives
    // undefined, which clears the parent's choice.
    onChange(content.find(({ uniqueId }) => uniqueId === chosen.current) ?? content.find(isHuman));
  }
  // `useFocusEffect` runs again whenever it gets a new callback, so without `useCallback` each
  // render in front would ask for the list. A changed `consultType` asks again on purpose.
  useFocusEffect(useCallback(() => void getCounselorList(), [consultType]));

  const row = (option: ResponderOption) => (
    <Responder
      key={option.uniqueId}
      option={option}
      isSelected={option.uniqueId === selected?.uniqueId}
      onPress={() => {
        // A ref, because the request under way reads it after its `await`, where a state value
        // would still be the one from its own render.
        chosen.current = option.uniqueId;
        onChange(option);
      }}
    />
  );
  // Kept apart so that the card is left out when there are no masters.
  const masters = responders?.filter(({ aiType }) => aiType === AI) ?? [];
  return (
    <>
      <SectionTitle title="选择咨询师类型" />
      {!responders && (hasFailed ? <ErrorState onRetry={getCounselorList} /> : <Loading />)}
      <View role="radiogroup" style={styles.list}>
        {responders?.filter(isHuman).map(row)}
        {masters.length > 0 && <Card rows>{masters.map(row)}</Card>}
      </View>
    </>
  );
}

interface RowProps {
  option: ResponderOption;
  isSelected: boolean;
  onPress: () => void;
}

function Responder({ option, isSelected, onPress }: RowProps) {
  const { name, brief, avatar, proIcon, rightNum } = option;
  // Whatever is not human gets the master's look: the AI badge, the two-line limit and, where the
  // data has them, the pro badge and the remaining turns.
  const isMaster = !isHuman(option);
  // The whole row is the radio. The checkbox only mirrors `isSelected`: it takes no touches and is
  // hidden from screen readers, which would otherwise meet a second control. The chip with the
  // remaining turns shows above 0 only, and a missing `rightNum` counts as 0.
  return (
    <Touch
      role="radio"
      aria-checked={isSelected}
      onPress={onPress}
      style={[styles.row, !isMaster && styles.human]}
    >
      <View aria-hidden>
        <Avatar uri={avatar} name={name} size={46} round />
        {isMaster && (
          <View style={styles.badge}>
            <Text size={9} bold tone="onAction">
              AI
            </Text>
          </View>
        )}
      </View>
      <View style={styles.about}>
        <View style={styles.name}>
          <Text size={15} bold numberOfLines={1} style={styles.shrinks}>
            {name}
          </Text>
          {isMaster && proIcon ? <ProBadge /> : null}
          {isMaster && (rightNum ?? 0) > 0 && <Chip title={`剩余${rightNum}次`} />}
        </View>
        <Text size={12} tone="second" numberOfLines={isMaster ? 2 : undefined}>
          {brief}
        </Text>
      </View>
      <View aria-hidden pointerEvents="none">
        <CustomCheckBox iconSize={16} value={isSelected} />
      </View>
      {!isMaster && (
        <View style={styles.tag}>
          <Text size={10} tone="onAction">
            推荐
          </Text>
        </View>
      )}
    </Touch>
  );
}

/**
 * `shrinks` makes a long name give way, so that the badge and the chip beside it keep their room.
 * `tag` lies over the top right corner and takes the card's radius there.
 */
const styles = StyleSheet.create({
  list: { gap: space.gap },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.gap, paddingVertical: size(12) },
  human: {
    paddingHorizontal: size(16),
    paddingVertical: size(16),
    borderRadius: radius.card,
    ...gradient(`linear-gradient(110deg, #E9DFFD, ${day.card})`),
  },
  about: { flex: 1, gap: size(2) },
  name: { flexDirection: 'row', alignItems: 'center', gap: size(6) },
  shrinks: { flexShrink: 1 },
  badge: {
    position: 'absolute',
    right: size(-2),
    bottom: 0,
    paddingHorizontal: size(4),
    borderRadius: size(7),
    backgroundColor: day.cool,
  },
  tag: {
    position: 'absolute',
    top: 0,
    right: 0,
    paddingHorizontal: size(10),
    paddingVertical: size(1),
    borderTopRightRadius: radius.card,
    borderBottomLeftRadius: size(10),
    backgroundColor: day.action,
  },
});
