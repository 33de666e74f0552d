/*
 * Lays out hot topics as a grid of picture cards, each with its name, usage count and a badge, and
 * opens a session with the topic's master on a tap. The list and the free state come from the
 * parent; nothing is kept here. The tap handler checks the ids first, since a topic can arrive
 * without its master.
 */
import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { doHotTopic } from '#/api/masters';
import { useWording } from '#/features/settings/useWording';
import { navigate } from '#/navigation/service';
import { size } from '#/platform/windowSize';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';
import { ProBadge } from '#/ui/ProBadge';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Touch } from '#/ui/Touch';
import { night, radius, space } from '#/ui/tokens';
import { FreeComponent } from './FreeComponent';
import { inTenThousands, type Topic } from './hotTopics';

interface Props {
  list: Topic[];
  /** The first reading is still free. */
  tarotFreeState: boolean;
}

const JUNIOR = 1;

/** While the first pictures are on their way. */
const grounds = [
  'linear-gradient(120deg, #B0488B, #5B2FC4)',
  'linear-gradient(120deg, #6A3FC0, #3B2A76)',
  'linear-gradient(120deg, #3E63B8, #3B2A76)',
  'linear-gradient(120deg, #A56F2B, #5B3474)',
];

/** Ready-made questions; each opens a talk with the master who answers it. */
export function HotTopicList({ list, tarotFreeState }: Props) {
  const { explore } = useWording();
  return (
    <View style={styles.grid}>
      {list.map((topic, index) => {
        // A topic without master info counts as not junior and gets the Pro badge. A junior one
        // shows the free pill while the first reading is free, and no badge after that.
        const isJunior = topic.masterInfoVO?.masterType === JUNIOR;
        // There are four gradients; from the fifth topic on, the card falls back to its plain
        // background colour until the picture is there.
        return (
          <Touch
            key={topic.topicId}
            onPress={() => handleHotTopicPress(topic)}
            style={[styles.card, gradient(grounds[index] ?? 'none')]}
          >
            <Image
              source={topic.iconUrl}
              cachePolicy="memory-disk"
              priority="high"
              style={StyleSheet.absoluteFill}
            />
            <Text size={16} bold style={styles.light} numberOfLines={1}>
              {topic.topicName}
            </Text>
            <Text size={12} style={styles.uses}>
              <Text number>{`${inTenThousands(topic.useCount)} `}</Text>
              万+人{explore.ask}
            </Text>
            <View style={styles.badge}>
              {!isJunior && <ProBadge />}
              {isJunior && tarotFreeState && <FreeComponent />}
            </View>
          </Touch>
        );
      })}
    </View>
  );
}

/**
 * With neither id it asks the user to try later and counts nothing. With a topic but no master the
 * tap is counted and logged, but no session opens. With a master it goes on even if the topic id
 * is missing.
 */
function handleHotTopicPress({ topicId, topicName, masterInfoVO: master }: Topic) {
  const masterId = master?.masterId;
  if (!topicId && !masterId) return showToast('点的太快了，请稍后再试');
  // A tap that is not counted disturbs nobody.
  doHotTopic({ topicId }).catch(() => {});
  if (!masterId) {
    logger.info('大师masterId为空7', masterId);
    return showToast('操作太快了，请重试');
  }
  // The whole master goes along with the ids, so the session screen receives the details the list
  // already has.
  navigate('TarotSession', { masterId, topicId, master });
  reportBuryingPoint('select_master_click', {
    name: topicName,
    type: '卡牌热点话题',
    topicId,
  });
}

/**
 * Two cards of 165.5 share a row, and the space left over falls between them. The card clips its
 * picture to the rounded corners.
 */
const styles = StyleSheet.create({
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: space.gap,
    marginHorizontal: space.margin,
  },
  card: {
    width: size(165.5),
    height: size(80),
    borderRadius: radius.card,
    paddingLeft: size(14),
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: night.raised,
  },
  light: { color: night.onAction },
  uses: { color: 'rgba(255, 255, 255, 0.75)' },
  badge: { position: 'absolute', top: size(4), right: size(4) },
});
