/*
 * Draws one profile as a row that can be swiped aside to uncover an edit and a delete button. A
 * press on the row calls `onSelect`, or `onSelectSingle` when `disabled` is set, with the whole
 * profile. Once mounted, the row hands its swipe handle to the parent under the profile's id, and
 * takes it back when the id changes or the row goes away. It holds no selection of its own: the
 * tick follows `isSelect`.
 */
import Pencil from 'lucide-react-native/icons/pencil';
import Trash from 'lucide-react-native/icons/trash-2';
import { memo, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ArchiveProfile } from '#/api/profiles';
import { size } from '#/platform/windowSize';
import { Avatar } from '#/ui/Avatar';
import { Chip } from '#/ui/Chip';
import { Drawing } from '#/ui/Drawing';
import { Glyph } from '#/ui/Glyph';
import { IconButton } from '#/ui/IconButton';
import { SlowTouch } from '#/ui/SlowTouch';
import { SwipeCell, type SwipeCellHandle } from '#/ui/SwipeCell';
import { Text } from '#/ui/Text';
import { useTheme } from '#/ui/theme';
import { fade, radius } from '#/ui/tokens';

/**
 * A missing callback makes its press do nothing; the edit and delete buttons are drawn all the
 * same.
 */
interface ProfileActions {
  onSelect?: (profile: ArchiveProfile) => unknown;
  /** In place of `onSelect` where nothing is ticked. */
  onSelectSingle?: (profile: ArchiveProfile) => unknown;
  onEdit?: (profile: ArchiveProfile) => void;
  onDelete?: (profile: ArchiveProfile) => void;
  /**
   * Gets the handle after mounting and after a change of id, and null for the id that is given up,
   * so a parent can keep the handles by id.
   */
  swipeableRefCb?: (id: number, handle: SwipeCellHandle | null) => void;
  /** The row's actions are in sight now. */
  handleOpen?: (id: number) => void;
}

interface Props extends ProfileActions {
  /**
   * `memo` compares this by identity: a profile changed in place would not be drawn anew.
   */
  detail: ArchiveProfile;
  isSelect?: boolean;
  /**
   * Does not block presses: the row becomes a button instead of a checkbox, and `onSelectSingle`
   * takes the press.
   */
  disabled?: boolean;
  /**
   * Governs just the drawn tick; the role and the press still go by `disabled`.
   */
  isShowCheckbox?: boolean;
}

/**
 * The card is drawn with this very height, so a change here moves `ROW_HEIGHT` along with it.
 */
const CARD = size(80);
const GAP = size(8);
/** With the room below it. */
export const ROW_HEIGHT = CARD + GAP;

/** "99999" stands for what nobody knows. */
const known = (text?: string | null) => (text === '99999' ? '' : (text ?? ''));

/** "1998/06/21 08:30   上海市-徐汇区" */
function birthLine({ birthdayStr, birthTimeStr, birthplace }: ArchiveProfile) {
  // Keeps the first two parts: "浙江省-杭州市-西湖区" gives "浙江省-杭州市". An unknown place splits into one
  // empty part and stays empty.
  const place = known(birthplace).split('-').slice(0, 2).join('-');
  // "2000-01-01" becomes "2000/01/01". With date and time unknown a lone blank is left, and the
  // final `trim` takes it away together with the no-break ones.
  const birth = `${known(birthdayStr).replaceAll('-', '/')} ${known(birthTimeStr)}`;
  // A browser draws ordinary blanks together.
  return `${birth}\u00A0\u00A0 ${place}`.trim();
}

/** One profile of the list; a swipe uncovers what can be done with it. */
export const SwipeCellContent = memo(function SwipeCellContent({
  detail,
  isSelect = false,
  disabled = false,
  isShowCheckbox = true,
  onSelect,
  onSelectSingle,
  onEdit,
  onDelete,
  swipeableRefCb,
  handleOpen,
}: Props) {
  const theme = useTheme();
  const { id, nickname, gender, profileAvatar, profileRelationName } = detail;
  const cell = useRef<SwipeCellHandle>(null);
  // Refs are filled before effects run, so the handle can be passed on here. With the id as the
  // only dependency, a new `swipeableRefCb` for the same profile is not called until the id
  // changes.
  useEffect(() => {
    swipeableRefCb?.(id, cell.current);
    return () => {
      // A long list shows the next profile in the same row.
      cell.current?.closeCell();
      // The cleanup still sees the id of its own render, so the earlier profile is signed off
      // before the effect signs on the next one.
      swipeableRefCb?.(id, null);
    };
  }, [id]);

  return (
    <SwipeCell
      ref={cell}
      rightDistance={140}
      containerWrapStyle={styles.row}
      onOpen={() => handleOpen?.(id)}
      deleteButton={
        <View style={styles.actions}>
          <IconButton
            icon={Pencil}
            label="编辑"
            color={theme.actionText}
            onPress={() => onEdit?.(detail)}
            style={[styles.action, { backgroundColor: fade(theme.action, 0.14) }]}
          />
          <IconButton
            icon={Trash}
            label="删除"
            color={theme.danger}
            onPress={() => onDelete?.(detail)}
            style={[styles.action, { backgroundColor: fade(theme.danger, 0.12) }]}
          />
        </View>
      }
      content={
        <SlowTouch
          role={disabled ? 'button' : 'checkbox'}
          aria-checked={disabled ? undefined : isSelect}
          onPress={() => (disabled ? onSelectSingle : onSelect)?.(detail)}
          style={styles.body}
        >
          {isShowCheckbox && <Tick on={isSelect} />}
          <View style={[styles.card, { backgroundColor: theme.card, borderColor: theme.line }]}>
            <Face uri={profileAvatar} name={nickname} />
            <View style={styles.texts}>
              <View style={styles.names}>
                <Text size={16} bold numberOfLines={1} style={styles.name}>
                  {nickname}
                </Text>
                <Gender male={gender === 1} />
                {profileRelationName ? <Chip title={profileRelationName} /> : null}
              </View>
              <Text size={12} tone="second" numberOfLines={1}>
                {birthLine(detail)}
              </Text>
            </View>
          </View>
        </SlowTouch>
      }
    />
  );
});

/**
 * A row that scrolls by is soon another profile's: pictures are fetched only for those that stay,
 * which a list draws well before they come into sight.
 */
function Face({ uri, name }: { uri?: string | null; name: string }) {
  const theme = useTheme();
  // Starts as the first `uri`, so a newly mounted row shows its picture without waiting.
  const [settled, setSettled] = useState(uri);
  useEffect(() => {
    // After a change `uri` and `settled` differ for 300 ms and just the background is seen. If the
    // row changes again after 100 ms, the timer is cleared and the picture in between is never
    // asked for.
    const timer = setTimeout(setSettled, 300, uri);
    return () => clearTimeout(timer);
  }, [uri]);
  return (
    <View style={[styles.face, { backgroundColor: theme.field }]}>
      {(!uri || uri === settled) && <Avatar uri={uri} name={name} size={48} round />}
    </View>
  );
}

function Tick({ on }: { on: boolean }) {
  const theme = useTheme();
  return (
    <View
      style={[
        styles.tick,
        on ? { backgroundColor: theme.action } : { borderWidth: 1.5, borderColor: theme.third },
      ]}
    >
      {on && <Glyph name="check" size={size(14)} width={3} color={theme.onAction} />}
    </View>
  );
}

/**
 * The paths are laid out for the box of 24 that `Gender` passes to `Drawing`; the two must change
 * together.
 */
const signs = {
  male: [{ d: 'M16 3h5v5M21 3l-6.75 6.75M16 14a6 6 0 1 1-12 0 6 6 0 0 1 12 0' }],
  female: [{ d: 'M12 15v7M9 19h6M18 9a6 6 0 1 1-12 0 6 6 0 0 1 12 0' }],
};

/**
 * The row passes `gender === 1`, so any other value arrives as false and is drawn and read out as
 * "女".
 */
function Gender({ male }: { male: boolean }) {
  const theme = useTheme();
  return (
    <View role="img" aria-label={male ? '男' : '女'}>
      <Drawing
        size={size(14)}
        box={24}
        width={2.4}
        color={male ? theme.cool : '#E8829A'}
        shapes={male ? signs.male : signs.female}
      />
    </View>
  );
}

/**
 * `face` has a fixed size of its own, so the texts do not shift while `Face` leaves the picture
 * out.
 */
const styles = StyleSheet.create({
  row: { marginBottom: GAP },
  body: { flexDirection: 'row', alignItems: 'center', gap: size(12) },
  tick: {
    width: size(24),
    height: size(24),
    borderRadius: size(12),
    alignItems: 'center',
    justifyContent: 'center',
  },
  card: {
    flex: 1,
    height: CARD,
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(12),
    paddingHorizontal: size(14),
    borderWidth: 1,
    borderRadius: radius.card,
  },
  face: { width: size(48), height: size(48), borderRadius: size(24) },
  texts: { flex: 1, gap: size(2) },
  names: { flexDirection: 'row', alignItems: 'center', gap: size(6) },
  name: { maxWidth: size(100) },
  actions: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end' },
  action: { width: size(52), height: size(52), marginRight: size(8), borderRadius: size(26) },
});
