/*
 * Frames `TabCombin` as a page of its own, below a bar whose title comes from the user's wording.
 */
import { StyleSheet, View } from 'react-native';
import { CustomNavigation } from '#/features/explore/CustomNavigation';
import { ExplorePage } from '#/features/explore/ExplorePage';
import { TabCombin } from '#/features/explore/TabCombin';
import { useWording } from '#/features/settings/useWording';
import { size } from '#/platform/windowSize';

export default function CombinAstrolabePage() {
  const { comment } = useWording();
  return (
    <ExplorePage>
      <CustomNavigation title={comment.compatibility} />
      <View style={styles.section}>
        <TabCombin />
      </View>
    </ExplorePage>
  );
}

/**
 * The section takes the height that is left over, so the tab can fill it.
 */
const styles = StyleSheet.create({ section: { flex: 1, marginTop: size(10) } });
