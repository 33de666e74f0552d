import Ellipsis from 'lucide-react-native/icons/ellipsis';
import { StyleSheet, View } from 'react-native';
import type { MasterInfo } from '#/api/masters';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { useTheme } from '#/ui/theme';

type Feature = NonNullable<MasterInfo['featureListWithColor']>[number];

/** The room for a row of features; a wider window has more of it. */
const ROOM = size(176);

/** The features that fit, from the front. Their widths are guessed from their names, not measured. */
export function getShowTagCount(features?: Feature[] | null) {
  if (!Array.isArray(features)) return [];
  let taken = 0;
  const tooMuch = features.findIndex(({ name }) => {
    taken += 8 + 10 * (name?.length ?? 0) + 4;
    return taken > ROOM;
  });
  return tooMuch < 0 ? features : features.slice(0, tooMuch);
}

/** What a master is known for, in one row. */
export function FeatureList({ featureList }: { featureList?: Feature[] | null }) {
  const theme = useTheme();
  if (!featureList?.length) return null;
  const fitting = getShowTagCount(featureList);
  return (
    <View style={styles.row}>
      {fitting.map(({ name, color, backgroundColor }, index) => (
        <View key={index} style={[styles.feature, { backgroundColor }]}>
          <Text size={12} bold style={{ color, lineHeight: size(20) }}>
            {name}
          </Text>
        </View>
      ))}
      {fitting.length < featureList.length && (
        <View role="img" aria-label="更多" style={[styles.more, { backgroundColor: theme.field }]}>
          <Ellipsis size={size(12)} color={theme.second} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  feature: {
    height: size(20),
    borderRadius: size(4),
    paddingHorizontal: size(4),
    marginRight: size(4),
  },
  more: {
    width: size(18),
    height: size(20),
    borderRadius: size(4),
    alignItems: 'center',
    justifyContent: 'center',
  },
});
