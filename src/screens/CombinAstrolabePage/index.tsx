import { StyleSheet, View } from 'react-native';
import { CustomNavigation } from '#/explore/CustomNavigation';
import { ExplorePage } from '#/explore/ExplorePage';
import { TabCombin } from '#/explore/TabCombin';
import { size } from '#/platform/windowSize';
import { useWording } from '#/settings/useWording';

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

const styles = StyleSheet.create({ section: { flex: 1, marginTop: size(10) } });
