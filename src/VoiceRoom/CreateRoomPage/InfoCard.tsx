/*
 * Draws the card at the head of the room form from `settings` and keeps no state of its own.
 * Typing, the switch between reading and editing the title, and the taps on tag and announcement
 * all go up through callbacks, and the result comes back as new props. The title is either a text
 * field or a tappable line, by `isEditing`; the two small buttons change their look once their
 * value is filled in.
 */
import CircleCheck from 'lucide-react-native/icons/circle-check';
import PencilLine from 'lucide-react-native/icons/pencil-line';
import Plus from 'lucide-react-native/icons/plus';
import { StyleSheet, TextInput, View } from 'react-native';
import type { RoomSettings } from '#/api/live';
import { truncateText } from '#/lib/messages';
import { Picture } from '#/platform/picture';
import { size } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { fonts } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { fade, night, radius, space, touch } from '#/ui/tokens';

/**
 * `onEditing` is asked for true by a tap on the title and for false by the keyboard's done key.
 * `onTag` and `onAnnouncement` carry no value: they only ask the parent to open the matching
 * editor.
 */
interface Props {
  settings: RoomSettings;
  isEditing: boolean;
  onEditing: (isEditing: boolean) => void;
  onTitle: (title: string) => void;
  onTag: () => void;
  onAnnouncement: () => void;
}

/**
 * Serves the empty field and the empty title line alike, so both states read the same.
 */
const TITLE_PLACEHOLDER = '请输入直播间标题';

/** Cover, title, tag and announcement of the room to be. */
export function InfoCard({ settings, isEditing, onEditing, onTitle, ...open }: Props) {
  // A title of 15 is passed on and one of 16 is refused whole: `onTitle` is not called, so the
  // field's `value` stays the last accepted title. The count is `length`, in which an emoji such
  // as 😀 takes two.
  const { coverUrl, title, labelOfLive, announcementText } = settings;
  // No `maxLength`: it would cut a pasted title, and in silence.
  const type = (typed: string) =>
    typed.length > 15 ? showToast('标题字数限制为15个字符') : onTitle(typed);

  return (
    // A touch beside the controls is for the page, which then ends the editing.
    <View style={styles.card} pointerEvents="box-none">
      {coverUrl ? (
        <View style={styles.cover} pointerEvents="none">
          <Picture uri={coverUrl} fit="cover" />
        </View>
      ) : null}
      <View style={styles.texts} pointerEvents="box-none">
        {isEditing ? (
          <TextInput
            autoFocus
            aria-label="直播间标题"
            placeholder={TITLE_PLACEHOLDER}
            placeholderTextColor={night.third}
            selectionColor={night.actionText}
            returnKeyType="done"
            value={title}
            onChangeText={type}
            onSubmitEditing={() => onEditing(false)}
            style={[fonts.plain, styles.field]}
          />
        ) : (
          <Touch onPress={() => onEditing(true)} style={styles.titleRow}>
            <RoomTitle title={title} />
            <PencilLine size={size(15)} color={night.second} strokeWidth={1.6} />
          </Touch>
        )}
        <View style={styles.buttons} pointerEvents="box-none">
          <MiniBtn text="标签" val={labelOfLive} onPress={open.onTag} />
          {announcementText ? (
            <MiniBtnAnnouncement onPress={open.onAnnouncement} />
          ) : (
            <MiniBtn text="公告" onPress={open.onAnnouncement} />
          )}
        </View>
      </View>
    </View>
  );
}

/**
 * Shortens the title for display only; editing starts from the full one in `settings`. An empty
 * result gives way to the placeholder, in the paler tone.
 */
const RoomTitle = ({ title }: { title: string }) => (
  <Text size={16} bold tone={title ? 'text' : 'second'} numberOfLines={1} style={styles.title}>
    {truncateText(title, 12) || TITLE_PLACEHOLDER}
  </Text>
);

/**
 * Without a `val`, or with an empty one, it shows a plus and the name of what is to be added; with
 * one, the value itself in gold on the `chosen` ground.
 */
const MiniBtn = ({ text, val, onPress }: { text: string; val?: string; onPress(): void }) => (
  <Touch onPress={onPress} style={styles.target}>
    <View style={[styles.mini, Boolean(val) && styles.chosen]}>
      {val ? null : <Plus size={size(13)} color={night.text} />}
      <Text size={12} tone={val ? 'gold' : 'text'} numberOfLines={1}>
        {val || text}
      </Text>
    </View>
  </Touch>
);

/**
 * Tells only that an announcement exists, as its text may be far too long for a button. It stays
 * tappable, so that the text can be changed.
 */
const MiniBtnAnnouncement = ({ onPress }: { onPress(): void }) => (
  <Touch onPress={onPress} style={styles.target}>
    <View style={styles.mini}>
      <CircleCheck size={size(13)} color={night.good} />
      <Text size={12}>公告已添加</Text>
    </View>
  </Touch>
);

/**
 * `titleRow` and `field` share the height `touch`, so the card does not jump when editing starts
 * or ends. `target` is likewise at least `touch` high around a pill of size(28), which gives the
 * finger more room than the eye sees.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.gap,
    marginHorizontal: space.margin,
    marginTop: size(8),
    paddingHorizontal: size(12),
    paddingVertical: size(6),
    borderRadius: radius.hero,
    borderWidth: 1,
    borderColor: fade(night.onAction, 0.1),
    backgroundColor: fade(night.page, 0.55),
  },
  cover: { width: size(76), height: size(76), borderRadius: size(14), overflow: 'hidden' },
  texts: { flex: 1 },
  titleRow: { height: touch, flexDirection: 'row', alignItems: 'center', gap: size(6) },
  title: { flexShrink: 1 },
  field: {
    height: touch,
    padding: 0,
    color: night.text,
    // Smaller letters make a phone's browser zoom into the field.
    fontSize: Math.max(16, size(16)),
    fontWeight: '600',
    outlineWidth: 0,
    outlineStyle: 'solid',
  },
  buttons: { flexDirection: 'row', gap: size(8) },
  target: { minHeight: touch, flexShrink: 1, justifyContent: 'center' },
  mini: {
    height: size(28),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(4),
    paddingHorizontal: size(11),
    borderRadius: size(14),
    backgroundColor: fade(night.onAction, 0.12),
  },
  chosen: { backgroundColor: fade(night.gold, 0.2) },
});
