/*
 * Draws the background pictures as tiles, followed by a spinner for each upload under way and a
 * tile for adding. It holds no state: adding and deleting are reported to the parent, a deletion
 * by the picture's place in the list.
 */
import { Image } from 'expo-image';
import Plus from 'lucide-react-native/icons/plus';
import X from 'lucide-react-native/icons/x';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { SettingCard } from '#/features/counsellors/SettingCard';
import { size } from '#/platform/windowSize';
import { Touch } from '#/ui/Touch';
import { day, touch } from '#/ui/tokens';
import { MOST_PICTURES } from './useIntroduction';

interface Props {
  pictures: string[];
  /** How many more are on their way; each holds its place. */
  uploading: number;
  /**
   * Offered only while pictures and uploads together stay below MOST_PICTURES. Two pictures and
   * one upload count as three here, though the note in the title counts just the two.
   */
  onAdd: () => void;
  /** Absent while they are saved. */
  onDelete?: (place: number) => void;
}

/**
 * The key of a tile joins place and address, because the same address may occur twice and would
 * not be unique alone.
 */
export const PicturesCard = ({ pictures, uploading, onAdd, onDelete }: Props) => (
  <SettingCard
    title="主页背景图"
    note={` (${pictures.length}/${MOST_PICTURES})`}
    hint="图片上传后将被裁剪为16:9的横版形式展示在个人主页"
  >
    <View style={styles.tiles}>
      {pictures.map((picture, place) => (
        <View key={`${place} ${picture}`}>
          <Image source={picture} accessibilityLabel={`背景图${place + 1}`} style={styles.tile} />
          {onDelete && (
            <Touch
              label={`删除背景图${place + 1}`}
              onPress={() => onDelete(place)}
              style={styles.corner}
            >
              <View style={styles.mark}>
                <X size={size(11)} color={day.onAction} strokeWidth={2.5} />
              </View>
            </Touch>
          )}
        </View>
      ))}
      {Array.from({ length: uploading }, (_, place) => (
        <ActivityIndicator key={place} aria-label="上传中" color={day.action} style={styles.tile} />
      ))}
      {pictures.length + uploading < MOST_PICTURES && (
        <Touch label="添加背景图" onPress={onAdd} style={[styles.tile, styles.add]}>
          <Plus size={size(22)} color={day.third} strokeWidth={1.6} />
        </Touch>
      )}
    </View>
  </SettingCard>
);

/**
 * Three tiles and two gaps take 3 × 98 + 2 × 8 = 310 units of width before rounding. The corner is
 * a full touch target laid over the tile, and its padding and alignment keep the small visible
 * mark at the top right.
 */
const styles = StyleSheet.create({
  // The margin gives rounding some room, so that three always fit into a line.
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: size(8), marginRight: size(-8) },
  tile: { width: size(98), height: size(57), borderRadius: size(8), backgroundColor: day.raised },
  add: { alignItems: 'center', justifyContent: 'center' },
  corner: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: touch,
    height: touch,
    padding: size(3),
    alignItems: 'flex-end',
  },
  mark: { padding: size(3), borderRadius: size(10), backgroundColor: '#00000080' },
});
