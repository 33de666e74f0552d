/*
 * Shows picked pictures as square tiles, each with a mark to delete it, and an add tile after them
 * while there is room. It holds no state: the parent owns `paths` and changes it in answer to the
 * two callbacks.
 */
import { Image } from 'expo-image';
import Plus from 'lucide-react-native/icons/plus';
import { StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Glyph } from '#/ui/Glyph';
import { IconButton } from '#/ui/IconButton';
import { Touch } from '#/ui/Touch';
import { day, touch } from '#/ui/tokens';

/**
 * Reaching it only hides the add tile. Longer lists are still drawn in full, so the parent has to
 * keep to the limit.
 */
export const MOST_PICTURES = 6;

interface Props {
  paths: string[];
  onAdd: () => void;
  onDelete: (position: number) => void;
}

/**
 * The position serves as key because a path may occur twice. `onDelete` reports the position too,
 * which refers to the `paths` of this render.
 */
export const Screenshots = ({ paths, onAdd, onDelete }: Props) => (
  <View style={styles.grid}>
    {paths.map((path, position) => (
      <View key={position}>
        <Image source={path} contentFit="cover" style={styles.tile} />
        <Touch label="删除图片" onPress={() => onDelete(position)} style={styles.corner}>
          <View style={styles.badge}>
            <Glyph name="close" size={12} width={2.4} color={day.onAction} />
          </View>
        </Touch>
      </View>
    ))}
    {paths.length < MOST_PICTURES && (
      <IconButton
        icon={Plus}
        label="添加图片"
        size={26}
        color={day.third}
        onPress={onAdd}
        style={styles.tile}
      />
    )}
  </View>
);

/**
 * `corner` is a full press area around the much smaller `badge`, which `flex-end` holds at the
 * right edge of the tile.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: size(8) },
  tile: { width: size(79), height: size(79), borderRadius: size(12), backgroundColor: day.field },
  corner: { position: 'absolute', right: 0, width: touch, height: touch, alignItems: 'flex-end' },
  badge: {
    margin: size(4),
    padding: size(3),
    borderRadius: 99,
    backgroundColor: 'rgba(0, 0, 0, 0.55)',
  },
});
