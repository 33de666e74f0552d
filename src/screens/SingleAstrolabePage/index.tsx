import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Astrolabe } from '#/explore/Astrolabe';
import { CustomNavigation } from '#/explore/CustomNavigation';
import { ExplorePage } from '#/explore/ExplorePage';
import { loadFreeUse } from '#/explore/freeUse';
import { size } from '#/platform/windowSize';
import { useWording } from '#/settings/useWording';

export default function SingleAstrolabePage() {
  const { comment } = useWording();
  const [astrolabeFreeState, setFree] = useState(false);
  useEffect(() => void loadFreeUse().then((free) => setFree(free?.astrolabe ?? false)), []);

  return (
    <ExplorePage>
      <CustomNavigation title={comment.astrology} />
      <View style={styles.section}>
        <Astrolabe astrolabeFreeState={astrolabeFreeState} />
      </View>
    </ExplorePage>
  );
}

const styles = StyleSheet.create({ section: { flex: 1, marginTop: size(10) } });
