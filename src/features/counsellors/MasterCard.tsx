/*
 * Draws one AI master as a card whose whole surface opens their public page, with a separate
 * button for a talk. The page is reached from here through `navigate`, while what the button does
 * is left to the caller through `onTalk`. The tappable layer is drawn first and fills the card;
 * the rows above it let touches through, apart from the button. The card keeps no state of its
 * own, so what it shows follows from its props and the theme.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { MasterInfo } from '#/api/masters';
import { navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { Avatar } from '#/ui/Avatar';
import { Button } from '#/ui/Button';
import { Card } from '#/ui/Card';
import { ProBadge } from '#/ui/ProBadge';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { useTheme } from '#/ui/theme';
import { AlwaysOnline } from './AlwaysOnline';
import { FeatureList } from './FeatureList';

interface Props {
  master: MasterInfo;
  isPro?: boolean;
  /** In place of the usual words for being online, and for what others think. */
  onlineText?: string;
  /**
   * Null or undefined brings back the usual line, in which a missing count or score leaves a gap
   * and not a zero. An empty string still replaces that line, because the fallback is made with
   * `??`. It is drawn inside a `Text`, so it should be words or nested text.
   */
  figures?: ReactNode;
  onTalk: () => void;
}

/** An AI master at length: what they know, and what others think of them. */
export function MasterCard({ master, isPro, onlineText, figures, onTalk }: Props) {
  const theme = useTheme();
  const { nickname, avatar, counselorUserId, describes, featureListWithColor } = master;
  // The public page is found by the master's user id, not by `masterId`, which is the key of their
  // conversation.
  const openPublicPage = () => navigate('TalentIndex', { masterUserId: counselorUserId });
  return (
    <Card style={styles.card}>
      {/* Behind the rest, because a button may not hold others. */}
      <Touch label={nickname} onPress={openPublicPage} style={StyleSheet.absoluteFill} />
      <View style={styles.row} pointerEvents="none">
        <View>
          <Avatar uri={avatar} name={nickname} size={80} />
          <View style={[styles.tag, { backgroundColor: theme.action }]}>
            <Text size={10} bold tone="onAction">
              AI
            </Text>
          </View>
        </View>
        <View style={styles.about}>
          <View style={styles.line}>
            <Text size={16} bold numberOfLines={1} style={styles.shrink}>
              {nickname}
            </Text>
            {isPro && <ProBadge />}
            <View style={styles.fill} />
            <AlwaysOnline text={onlineText} />
          </View>
          <FeatureList featureList={featureListWithColor} />
          <Text size={12} tone="second" numberOfLines={2}>
            {describes}
          </Text>
        </View>
      </View>
      <View style={styles.line} pointerEvents="box-none">
        <View style={styles.fill} pointerEvents="none">
          <Text size={12} tone="third">
            {figures ?? `${master.numberOfPeople ?? ''}人觉得准 · 评分${master.score ?? ''}`}
          </Text>
        </View>
        <Button title="私聊" small look="outline" onPress={onTalk} />
      </View>
    </Card>
  );
}

/**
 * `shrink` lets a long nickname give way to the badge beside it. `fill` takes up the spare width,
 * on the name's line as an empty spacer and below as the wrapper of the figures, and so pushes
 * what follows to the right edge.
 */
const styles = StyleSheet.create({
  card: { gap: size(4) },
  row: { flexDirection: 'row', gap: size(12) },
  tag: {
    position: 'absolute',
    left: 0,
    top: 0,
    paddingHorizontal: size(6),
    borderTopLeftRadius: size(12),
    borderBottomRightRadius: size(8),
  },
  about: { flex: 1, gap: size(4) },
  line: { flexDirection: 'row', alignItems: 'center', gap: size(6) },
  shrink: { flexShrink: 1 },
  fill: { flex: 1 },
});
