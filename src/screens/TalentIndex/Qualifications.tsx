/*
 * Draws two lists for a counsellor's page, certificates as small plates and fields as picture
 * tiles. Both share one wrapping style, and both leave an empty wrapper when their list is
 * missing.
 */
import BadgeCheck from 'lucide-react-native/icons/badge-check';
import { StyleSheet, View } from 'react-native';
import type { CounselorDetail } from '#/api/counsellorPage';
import { Picture } from '#/platform/picture';
import { size } from '#/platform/windowSize';
import { Text } from '#/ui/Text';
import { day } from '#/ui/tokens';

/**
 * Array.isArray also turns away a value that is present but not a list, which ?. would let through
 * to map. The names are the keys, so they must differ.
 */
export const Certificates = ({ names }: { names?: string[] | null }) => (
  <View style={styles.wrapping}>
    {Array.isArray(names) &&
      names.map((name) => (
        <View key={name} style={styles.certificate}>
          <BadgeCheck size={size(14)} color={day.goldText} strokeWidth={1.8} />
          <Text size={12} style={styles.name}>
            {name}
          </Text>
        </View>
      ))}
  </View>
);

export const Fields = ({ fields }: { fields: CounselorDetail['fieldInfos'] }) => (
  <View style={styles.wrapping}>
    {fields?.map(({ field, fieldPic }) => (
      <View key={field} style={styles.tile}>
        <View style={styles.icon}>
          <Picture uri={fieldPic} />
        </View>
        <Text numberOfLines={1}>{field}</Text>
      </View>
    ))}
  </View>
);

/**
 * Three tiles of 109 with two gaps come to 342.6, where gaps of 8 would need 343. A long
 * certificate name shrinks to the row's width and wraps, and the plate grows with it, as 30 is
 * only its least height.
 */
const styles = StyleSheet.create({
  // A hair less than 8, lest rounding push the third tile into the next row.
  wrapping: { flexDirection: 'row', flexWrap: 'wrap', gap: size(7.8) },
  certificate: {
    minHeight: size(30),
    maxWidth: '100%',
    paddingVertical: size(4),
    paddingHorizontal: size(10),
    borderRadius: size(8),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(4),
    backgroundColor: day.raised,
  },
  name: { flexShrink: 1 },
  tile: {
    width: size(109),
    height: size(94),
    borderRadius: size(14),
    alignItems: 'center',
    justifyContent: 'center',
    gap: size(8),
    backgroundColor: day.raised,
  },
  icon: { width: size(32), height: size(32) },
});
