/*
 * Lays out the pictures, then a waiting tile for each upload, then the tile for adding, all of the
 * same size and wrapping into rows. It keeps no state: adding and removing are left to the caller,
 * who passes the new list back in.
 */
import { Image } from 'expo-image';
import Plus from 'lucide-react-native/icons/plus';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { size } from '#/platform/windowSize';
import { Glyph } from './Glyph';
import { IconButton } from './IconButton';
import { Touch } from './Touch';
import { day, touch } from './tokens';

/**
 * Only `pictures` is measured against this. Uploads under way are not counted, so a caller who
 * wants them to count leaves out `onAdd`.
 */
export const MOST_PICTURES = 6;

interface Props {
  pictures: string[];
  /** How many more are on their way. */
  uploading?: number;
  /** Without it there is no tile for adding, as with a full grid. */
  onAdd?: () => void;
  /**
   * Gets the index in `pictures`, which tells apart two entries with the same path.
   */
  onRemove: (position: number) => void;
  /** Of a tile. */
  side?: number;
}

/** The screenshots of a form. */
export const PictureGrid = ({ pictures, uploading = 0, onAdd, onRemove, side = 99 }: Props) => (
  <View style={styles.grid}>
    {pictures.map((path, position) => (
      <View key={position}>
        <Image source={path} contentFit="cover" style={[styles.tile, square(side)]} />
        <Touch label="删除图片" onPress={() => onRemove(position)} style={styles.corner}>
          <View style={styles.badge}>
            <Glyph name="close" size={12} width={2.4} color={day.onAction} />
          </View>
        </Touch>
      </View>
    ))}
    {Array.from({ length: uploading }, (_, each) => (
      <View
        key={`uploading${each}`}
        role="progressbar"
        aria-label="上传中"
        style={[styles.tile, styles.waiting, square(side)]}
      >
        <ActivityIndicator color={day.third} />
      </View>
    ))}
    {onAdd && pictures.length < MOST_PICTURES && (
      <IconButton
        icon={Plus}
        label="添加图片"
        size={26}
        color={day.third}
        onPress={onAdd}
        style={[styles.tile, square(side)]}
      />
    )}
  </View>
);

/**
 * Scales the side itself, so callers pass it unscaled.
 */
const square = (side: number) => ({ width: size(side), height: size(side) });

/**
 * The corner is the area that reacts, and its extent comes from `touch`. The badge in it is only
 * what is seen, pushed to the right edge.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: size(8) },
  tile: { borderRadius: size(12), backgroundColor: day.field },
  waiting: { justifyContent: 'center' },
  corner: { position: 'absolute', right: 0, width: touch, height: touch, alignItems: 'flex-end' },
  badge: {
    margin: size(4),
    padding: size(3),
    borderRadius: 99,
    backgroundColor: 'rgba(0, 0, 0, 0.55)',
  },
});
