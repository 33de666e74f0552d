/*
 * Lets the counsellor pick one tag in a sheet and see it on a sample room card before confirming.
 * The list is fetched at each opening; a tap changes only the local `selection`, and the button at
 * the bottom passes its code to `onSuccess`. Closing the sheet is left to the parent.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type LiveTag, liveTagList } from '#/api/live';
import { LiveStreamCard } from '#/features/room/LiveStreamCard';
import { size, windowSize } from '#/platform/windowSize';
import { showToast } from '#/shell/toast';
import { useAppSelector } from '#/store';
import { ServiceCategory } from '#/store/consultantInfo';
import { Button } from '#/ui/Button';
import { Glyph } from '#/ui/Glyph';
import { Sheet } from '#/ui/Sheet';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { day, radius } from '#/ui/tokens';

/**
 * `defaultTag` and the argument of `onSuccess` are compared or passed as a tag's `code`, not its
 * label.
 */
interface Props {
  isVisible: boolean;
  defaultTag: string;
  onClose: () => void;
  onSuccess: (code: string) => void;
}

export function TagPicker({ isVisible, defaultTag, onClose, onSuccess }: Props) {
  // Tags from an earlier opening stay on show while the next list loads, and also when that load
  // fails.
  const [tags, setTags] = useState<LiveTag[]>([]);
  // Holds a code; the empty string means that nothing is chosen yet.
  const [selection, setSelection] = useState('');

  // An answer without `content` empties the list. A failure only shows a toast, and the next
  // opening asks again.
  useEffect(() => {
    if (!isVisible) return;
    liveTagList().then(
      ({ content }) => setTags(content ?? []),
      () => showToast('获取标签列表失败'),
    );
  }, [isVisible]);

  // An empty `defaultTag` is passed over, so it does not clear a choice already made here.
  useEffect(() => {
    if (defaultTag) setSelection(defaultTag);
  }, [defaultTag]);

  // With nothing chosen the sheet stays as it is and a toast asks for a tag.
  const confirm = () => (selection ? onSuccess(selection) : showToast('请选择标签'));

  return (
    <Sheet
      visible={isVisible}
      title="添加标签"
      onClose={onClose}
      height={windowSize.height * 0.8}
      bottom={<Button title="确定" onPress={confirm} />}
    >
      <View style={styles.tags} role="radiogroup">
        {tags.map(({ code, label }) => (
          <Btn
            key={code}
            title={label}
            selected={code === selection}
            onPress={() => setSelection(code)}
          />
        ))}
      </View>
      <Text size={12} tone="second" style={styles.caption}>
        标签展示图示
      </Text>
      <Sample label={tags.find(({ code }) => code === selection)?.label ?? '标签'} />
    </Sheet>
  );
}

/**
 * One radio of the group. The chosen state is told by colour, bold letters and a check in the
 * corner, and by `aria-checked` to screen readers.
 */
function Btn({ selected, title, onPress }: { selected: boolean; title: string; onPress(): void }) {
  return (
    <Touch
      role="radio"
      aria-checked={selected}
      onPress={onPress}
      style={[styles.tag, selected && styles.selected]}
    >
      <Text tone={selected ? 'action' : 'text'} bold={selected}>
        {title}
      </Text>
      {selected && (
        <View style={styles.mark}>
          <Glyph name="check" size={10} width={3.5} color={day.onAction} />
        </View>
      )}
    </Touch>
  );
}

/** The room's card as users will see it, with the tag that is chosen. */
function Sample({ label }: { label: string }) {
  // The card takes one of two types here: any category other than `Metaphysics`, an unset one
  // included, is shown as `Psychology`.
  const category = useAppSelector((state) => state.consultantInfo.serviceCategory);
  const { Metaphysics, Psychology } = ServiceCategory;
  return (
    <View style={styles.sample} pointerEvents="none" aria-hidden>
      <LiveStreamCard
        labelOfLive={label}
        context="您的直播间标题会显示在这里"
        talentName="咨询师"
        numberInRoom={128}
        professionalType={category === Metaphysics ? Metaphysics : Psychology}
      />
    </View>
  );
}

/**
 * `overflow: 'hidden'` on `tag` cuts the corner mark to the tag's rounding. The border has the
 * ground's colour until the tag is chosen, so its width is there from the start.
 */
const styles = StyleSheet.create({
  tags: { minHeight: size(44), flexDirection: 'row', flexWrap: 'wrap', gap: size(7.5) },
  tag: {
    minWidth: size(109),
    height: size(44),
    paddingHorizontal: size(12),
    borderRadius: size(12),
    borderWidth: 1,
    borderColor: day.raised,
    backgroundColor: day.raised,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
  selected: { borderColor: day.action, backgroundColor: day.chosen },
  mark: {
    position: 'absolute',
    top: 0,
    right: 0,
    paddingHorizontal: size(5),
    paddingVertical: size(3),
    borderBottomLeftRadius: size(9),
    backgroundColor: day.action,
  },
  caption: { marginTop: size(20), marginBottom: size(8) },
  sample: {
    alignItems: 'center',
    paddingTop: size(12),
    paddingBottom: size(8),
    borderRadius: radius.card,
    borderWidth: 1,
    borderColor: day.line,
  },
});
