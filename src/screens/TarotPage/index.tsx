import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomNavigation } from '#/explore/CustomNavigation';
import { ExplorePage } from '#/explore/ExplorePage';
import { loadFreeUse } from '#/explore/freeUse';
import { size } from '#/platform/windowSize';
import { useWording } from '#/settings/useWording';
import { Tarot } from '#/tarot/Tarot';
import { useInsets } from '#/ui/Screen';

export default function TarotPage() {
  const { comment } = useWording();
  const [tarotFreeState, setFree] = useState(false);
  useEffect(() => void loadFreeUse().then((free) => setFree(free?.tarot ?? false)), []);

  return (
    <ExplorePage>
      <CustomNavigation title={comment.tarot} showSwitchCard />
      <View style={[styles.section, { marginBottom: useInsets().bottom }]}>
        <Tarot tarotFreeState={tarotFreeState} />
      </View>
    </ExplorePage>
  );
}

const styles = StyleSheet.create({ section: { flex: 1, marginTop: size(8) } });
