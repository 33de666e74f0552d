/*
 * Shows two lists of tarot spreads in a sheet and hands the chosen one to the page. Both lists are
 * fetched once when the component mounts, whether or not the sheet is visible, and kept in its
 * state. A tap runs the handler that `entries` was given for that list: a choice closes the sheet
 * and then reports the spread, while a locked senior entry just brings up a toast. The page owns
 * visibility and the current spread; nothing here remembers a choice.
 */
import { Image } from 'expo-image';
import Bookmark from 'lucide-react-native/icons/bookmark';
import Lock from 'lucide-react-native/icons/lock';
import { memo, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { getSpreadListApi, type SpreadInfo } from '#/api/tarot';
import { useWording } from '#/features/settings/useWording';
import { size } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { afterDrawing } from '#/ui/afterDrawing';
import { ProBadge } from '#/ui/ProBadge';
import { SheetPanel } from '#/ui/Sheet';
import { SheetFrame } from '#/ui/SheetFrame';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { Theme } from '#/ui/theme';
import { day, fade, radius } from '#/ui/tokens';
import { MasterType } from './masterType';

/**
 * The component is memoised and its props are compared by reference, so a page has to pass the
 * same `onClose` and `onChange` from one drawing to the next. A callback made anew each time would
 * draw the sheet again with every piece of a streaming answer.
 */
interface Props {
  visible: boolean;
  /** The type of the master who reads. */
  type?: number;
  /** The name of the spread in use. */
  cardStyle?: string | null;
  onClose: () => void;
  onChange: (spread: SpreadInfo) => void;
}

/** The two lists of spreads. */
const JUNIOR = 1;
/**
 * These numbers go to the server as the argument of `getSpreadListApi`, so they can't be
 * renumbered here alone.
 */
const SENIOR = 2;

/** Loaded with the conversation, so that they are there when the sheet opens. */
function useSpreadLists() {
  const [junior, setJunior] = useState<SpreadInfo[]>([]);
  const [senior, setSenior] = useState<SpreadInfo[]>([]);
  // What `afterDrawing` returns becomes the cleanup of the effect, and the empty dependencies make
  // it run once per mount.
  useEffect(() => {
    async function load() {
      // The requests go one after the other, and each list is drawn as soon as it is there. If the
      // second one rejects, the junior spreads stay usable; if the first one does, the second is
      // not sent. A reply without content gives an empty list.
      setJunior((await getSpreadListApi(JUNIOR)).content ?? []);
      setSenior((await getSpreadListApi(SENIOR)).content ?? []);
    }
    // The client has told the user of a failure.
    return afterDrawing(() => void load().catch(() => {}));
  }, []);
  return { junior, senior };
}

/**
 * Offers the other spreads for a reading. Only its cross and a choice close it. Each drawing reaches
 * the host of all popups, so it must not follow the page through a streaming answer.
 */
export const CardSelectionModal = memo(({ visible, type, cardStyle, onClose, onChange }: Props) => {
  const { junior, senior } = useSpreadLists();
  const { comment } = useWording();
  // Only this one type locks the senior list; with a missing type the senior spreads can be
  // chosen.
  const isSeniorLocked = type === MasterType.juniorTarot;

  // Asks for the sheet to close before the page hears of the spread, so whatever `onChange` starts
  // comes after the close.
  function choose(spread: SpreadInfo) {
    onClose();
    onChange(spread);
  }

  function chooseJunior(spread: SpreadInfo) {
    choose(spread);
    reportBuryingPoint('card_list_component', { spreadName: spread.spreadName });
  }

  // Calls neither `onClose` nor `onChange`: the sheet stays open and the spread in use stays as it
  // is.
  const refuse = () => showToast(`初阶${comment.tarot}师不支持高阶牌阵的解读`);

  // The current entry is found by name, since `cardStyle` carries no id, while the key is the id.
  // Two spreads of the same name would both be marked.
  const entries = (spreads: SpreadInfo[], onPress: Props['onChange'], isLocked = false) =>
    spreads.map((spread) => (
      <Entry
        key={spread.spreadId}
        spread={spread}
        isCurrent={spread.spreadName === cardStyle}
        isLocked={isLocked}
        onPress={() => onPress(spread)}
      />
    ));

  return (
    <SheetFrame isVisible={visible} useProvider>
      <Theme mode="day">
        <SheetPanel tall title="选择牌阵" onClose={onClose}>
          <View style={styles.heading}>
            <Text size={16} bold role="heading">
              初阶牌阵
            </Text>
          </View>
          {entries(junior, chooseJunior)}
          <View style={[styles.heading, styles.further]}>
            <Text size={16} bold role="heading">
              高阶牌阵
            </Text>
            <ProBadge />
          </View>
          {entries(senior, isSeniorLocked ? refuse : choose, isSeniorLocked)}
        </SheetPanel>
      </Theme>
    </SheetFrame>
  );
});

interface EntryProps {
  spread: SpreadInfo;
  isCurrent: boolean;
  isLocked: boolean;
  onPress: () => void;
}

/**
 * `isLocked` draws the lock but doesn't disable the touch: the tap still has to reach `onPress`,
 * which then explains the refusal.
 */
const Entry = ({ spread, isCurrent, isLocked, onPress }: EntryProps) => (
  <Touch
    onPress={onPress}
    aria-selected={isCurrent}
    style={[styles.entry, isCurrent && styles.current]}
  >
    <Image source={spread.spreadImage} cachePolicy="memory-disk" style={styles.picture} />
    <Text size={16} bold numberOfLines={1} tone={isCurrent ? 'action' : 'text'} style={styles.name}>
      {spread.spreadName}
    </Text>
    {spread.isCollection === 1 && (
      <View style={styles.kept}>
        <Bookmark size={size(11)} color={day.goldText} fill={day.goldText} />
        <Text size={11} tone="gold">
          已收藏
        </Text>
      </View>
    )}
    {isLocked && (
      <View role="img" aria-label="未解锁" style={styles.lock}>
        <Lock size={size(18)} color={day.third} strokeWidth={1.6} />
      </View>
    )}
  </Touch>
);

/**
 * Each entry has a border of the same width, transparent until it is the current one, so marking
 * it doesn't shift the row. A long name shrinks to leave room for the badge and the lock, and the
 * automatic margin pushes the lock to the far end.
 */
const styles = StyleSheet.create({
  heading: { flexDirection: 'row', alignItems: 'center', gap: size(6), marginBottom: size(10) },
  further: { marginTop: size(12) },
  entry: {
    flexDirection: 'row',
    alignItems: 'center',
    marginBottom: size(10),
    padding: size(7),
    borderRadius: radius.card,
    borderWidth: 1.5,
    borderColor: 'transparent',
    backgroundColor: day.page,
  },
  current: { borderColor: day.action, backgroundColor: day.chosen },
  picture: { width: size(52), height: size(52), borderRadius: size(10) },
  name: { flexShrink: 1, marginLeft: size(12), marginRight: size(8) },
  kept: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(2),
    paddingHorizontal: size(6),
    borderRadius: size(6),
    backgroundColor: fade(day.gold, 0.22),
  },
  lock: { marginLeft: 'auto', marginRight: size(8) },
});
