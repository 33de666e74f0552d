/*
 * Draws the strip that closes a shared poster: a star ring on a gradient tile, a name with a line
 * under it, a column of single characters and a picture to scan. One dark-or-light decision sets
 * both the bar's ground and the text colour, while the tile keeps its gradient in either look.
 */
import { StyleSheet, View } from 'react-native';
import { Picture } from '#/platform/picture';
import { size } from '#/platform/windowSize';
import { settings } from '#/shell/settings';
import { StarRing } from '#/ui/StarRing';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { useTheme } from '#/ui/theme';
import type { Look } from './controls/types';

const downloadCode = `${settings.PICTURE_HOST}/share/download.png`;

/** Ends a poster: whose it is, and where to get the application. */
export function ShareBottom({ theme }: { theme?: Look }) {
  const { night } = useTheme();
  // A given theme wins over the application's own: with 'light' at night the bar is still white.
  // Only without one does `night` decide.
  const isDark = theme ? theme === 'dark' : night;
  const color = isDark ? '#FFFFFF' : '#212036';
  return (
    <View style={styles.space}>
      <View style={[styles.bar, { backgroundColor: isDark ? '#14142B' : '#FFFFFF' }]}>
        <View style={styles.icon}>
          <StarRing size={size(36)} />
        </View>
        <View style={styles.grow}>
          <Text size={17} serif bold style={{ color }}>
            澄观璐米
          </Text>
          <Text size={12} style={{ color }}>
            一起探索自我，遇见美好！
          </Text>
        </View>
        <View>
          {[...'扫码下载'].map((letter) => (
            <Text key={letter} size={10} style={{ color }}>
              {letter}
            </Text>
          ))}
        </View>
        <View style={styles.code}>
          <Picture uri={downloadCode} />
        </View>
      </View>
    </View>
  );
}

/**
 * The padding of 16 and the bar of 100 make up the 116 that ShareCaptureView reckons with for its
 * cover, so these heights change together.
 */
const styles = StyleSheet.create({
  space: { paddingTop: size(16) },
  bar: {
    height: size(100),
    paddingHorizontal: size(20),
    flexDirection: 'row',
    alignItems: 'center',
    gap: size(10),
  },
  icon: {
    width: size(48),
    height: size(48),
    borderRadius: size(12),
    alignItems: 'center',
    justifyContent: 'center',
    ...gradient('linear-gradient(160deg, #462693, #191822)'),
  },
  grow: { flex: 1 },
  code: { width: size(68), height: size(68) },
});
