/*
 * Shows the summary of a fortune and, when there are topics, a list of them in a block that can be
 * folded. One piece of state decides the block's height, the arrow, the label and the fading mask
 * together. Each topic draws its own row and offers a link to openMaster unless the settings hide
 * it.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { FateIndex, LuckTopic } from '#/api/luck';
import { openMaster } from '#/features/counsellors/masterTalk';
import { useConfigSettings } from '#/features/settings/configSettings';
import { navigate } from '#/navigation/service';
import { Picture } from '#/platform/picture';
import { size } from '#/platform/windowSize';
import { Glyph } from '#/ui/Glyph';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { fade, touch } from '#/ui/tokens';
import { useDrawerColors } from '../colors';
import { Divider, usePanelStyle } from './Panel';
import { PayUnlockCover } from './PayUnlockCover';

/** What the score means: a summary, and a few words each on love, work and money. */
export function FateTopics({ todaySummarize, luckyInfo }: FateIndex) {
  const colors = useDrawerColors();
  // Kept in the component, so the choice outlasts a new index for as long as the panel stays
  // mounted.
  const [isExpanded, setExpanded] = useState(true);
  const Arrow = isExpanded ? ChevronUp : ChevronDown;
  // Runs from the panel's colour at zero opacity to the solid colour at 62% of the strip's height.
  // It is laid on only when folded, so the cut text fades into the panel behind the arrow.
  const mask = gradient(`linear-gradient(${fade(colors.panel, 0)}, ${colors.panel} 62%)`);
  // Built once because both branches below use it, inside the block and alone.
  const summary = (
    <Text size={15} style={styles.summary}>
      {todaySummarize ?? '--'}
    </Text>
  );

  // Topics that are null, missing or an empty list leave just the summary, with no arrow and no
  // fixed height. The strip at the bottom lies over the text, and box-none lets touches through it
  // to what is beneath, while the arrow still takes its own.
  return (
    <PayUnlockCover limitHeight={88} wrapperStyle={usePanelStyle()}>
      {luckyInfo?.length ? (
        <View style={[styles.block, isExpanded ? styles.expanded : styles.collapsed]}>
          {summary}
          <Divider />
          <View style={styles.topics}>
            {luckyInfo.map((topic, place) => (
              <AskAboutFate key={place} {...topic} />
            ))}
          </View>
          <View style={[styles.bottom, !isExpanded && mask]} pointerEvents="box-none">
            <Touch
              label={isExpanded ? '收起' : '展开'}
              onPress={() => setExpanded(!isExpanded)}
              style={styles.toggle}
            >
              <View style={[styles.pill, { backgroundColor: colors.faint }]}>
                <Arrow size={size(16)} color={colors.actionText} />
              </View>
            </Touch>
          </View>
        </View>
      ) : (
        summary
      )}
    </PayUnlockCover>
  );
}

function AskAboutFate({ icon, title, content, question, hotTopicId, masterInfo }: LuckTopic) {
  const colors = useDrawerColors();
  const flags = useConfigSettings();
  // Any one of the three flags is enough to remove the link; icon, title and text stay.
  const canAsk = !(
    flags.hideTarot ||
    flags.hideTarotAndAstroOnline ||
    flags.hideTarotAndAstroAndHeal
  );
  // The topic's hotTopicId travels as topicId, so the receiver can tell which topic was asked
  // about.
  const ask = () => openMaster(navigate, masterInfo, { topicId: hotTopicId }, 12);

  // The icon's box is drawn even without an icon, so titles line up from row to row. The title
  // takes the spare width, and a long question shrinks and is cut to one line.
  return (
    <View>
      <View style={styles.row}>
        <View style={styles.icon}>{icon ? <Picture uri={icon} /> : null}</View>
        <Text size={16} serif bold style={styles.title}>
          {title}
        </Text>
        {canAsk && (
          <Touch onPress={ask} style={styles.link}>
            <Text size={12} tone="action" numberOfLines={1}>
              {question}
            </Text>
            <Glyph name="forward" size={size(14)} color={colors.actionText} />
          </Touch>
        )}
      </View>
      <Text style={[styles.text, { color: colors.body }]}>{content}</Text>
    </View>
  );
}

/**
 * Folding clips the block at size(190) and unmounts nothing, so topics beyond that height are
 * still rendered. Unfolded, the bottom padding keeps the last topic clear of the arrow, which is
 * placed absolutely and takes no room itself.
 */
const styles = StyleSheet.create({
  /** Down to the panel's edge, where the bar lies. */
  block: { marginBottom: -size(16) },
  expanded: { paddingBottom: size(56) },
  collapsed: { height: size(190), overflow: 'hidden' },
  summary: { lineHeight: size(25) },
  topics: { gap: size(16) },
  bottom: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    paddingTop: size(36),
    alignItems: 'center',
  },
  toggle: { height: touch, paddingHorizontal: size(24), justifyContent: 'center' },
  pill: { paddingHorizontal: size(14), paddingVertical: size(3), borderRadius: size(11) },
  row: { height: size(30), flexDirection: 'row', alignItems: 'center', gap: size(8) },
  icon: { width: size(22), height: size(22) },
  title: { flexGrow: 1 },
  link: { height: touch, flexShrink: 1, flexDirection: 'row', alignItems: 'center' },
  text: { marginTop: size(2), lineHeight: size(23) },
});
