/*
 * Shows either the chosen topic or the ways to choose one, depending on whether the record has a
 * `topic`. Tapping a suggestion or removing the topic rewrites that one field, and the next render
 * switches to the other view. The first pill only raises `topicVisible`, leaving the full choice
 * to a panel.
 */
import Hash from 'lucide-react-native/icons/hash';
import { StyleSheet, View } from 'react-native';
import { topicText } from '#/features/community/records';
import { size } from '#/platform/windowSize';
import { Glyph } from '#/ui/Glyph';
import { Touch } from '#/ui/Touch';
import { day } from '#/ui/tokens';
import type { EditorProps } from '../record';
import { styles } from '../styles';
import { Pill, PillFace, Strip } from './controls';

export const TopicMark = ({ color = day.action }: { color?: string }) => (
  <Hash size={size(14)} color={color} strokeWidth={2.2} />
);

/** The post's topic, or the ways to one. */
export function TipsView({ state: { topic, listTips }, updateState }: EditorProps) {
  // Uses the bare face instead of `Pill`, so the chip itself does not react and the cross is the
  // only thing to tap.
  if (topic)
    return (
      <View style={styles.row}>
        <PillFace
          selected
          title={topicText(topic.title)}
          before={<TopicMark />}
          after={
            <Touch
              label="移除话题"
              onPress={() => updateState({ topic: undefined })}
              style={[styles.target, own.close]}
            >
              <Glyph name="close" size={size(14)} width={2} color={day.action} />
            </Touch>
          }
        />
      </View>
    );

  // A suggestion is stored whole as the topic. While `listTips` is undefined the strip is empty,
  // but the way to the panel is already there.
  return (
    <View style={styles.row}>
      <Pill
        title="加入话题"
        after={<Glyph name="forward" size={size(14)} width={2} color={day.second} />}
        onPress={() => updateState({ topicVisible: true })}
      />
      <Strip style={styles.fill}>
        {listTips?.map((tip) => (
          <Pill
            key={tip.topicId}
            title={topicText(tip.title)}
            before={<TopicMark color={day.third} />}
            onPress={() => updateState({ topic: tip })}
          />
        ))}
      </Strip>
    </View>
  );
}

/**
 * Takes back size(13) on either side of the cross, so its wide touch area overlaps the pill's
 * padding and does not stretch the pill.
 */
const own = StyleSheet.create({ close: { marginHorizontal: size(-13) } });
