import { StyleSheet, View } from 'react-native';
import { Picture } from '#/platform/picture';
import { size } from '#/platform/windowSize';
import { Carousel } from './Carousel';
import { gradient } from './styling';
import { Touch } from './Touch';
import { radius } from './tokens';

interface Props {
  /** Absent while they are on their way: the strip keeps its place. Without any it takes none. */
  pictures?: string[];
  /** How long each one stays, in ms. */
  pause: number;
  onPress: (index: number) => void;
}

/** The server's banners, one after the other, as wide as a page between its margins. */
export function BannerStrip({ pictures, pause, onPress }: Props) {
  if (pictures?.length === 0) return null;
  const pages = pictures?.map((uri, index) => (
    <Touch
      key={index}
      label={`推荐 ${index + 1}`}
      onPress={() => onPress(index)}
      style={styles.page}
    >
      <Picture uri={uri} fit="cover" />
    </Touch>
  ));
  return (
    <View style={styles.strip}>
      {pages && (
        <Carousel key={pages.length} pages={pages} width={width} pause={pause} dots="inside" />
      )}
    </View>
  );
}

const width = size(343);
const height = size(80);

const styles = StyleSheet.create({
  strip: {
    width,
    height,
    alignSelf: 'center',
    borderRadius: radius.card,
    overflow: 'hidden',
    ...gradient('linear-gradient(120deg, #212036, #462693)'),
  },
  page: { height },
});
