/*
 * Sets the tarot feature into the explore page under a bar with a configurable title, and tells it
 * whether a free use is left according to loadFreeUse.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomNavigation } from '#/features/explore/CustomNavigation';
import { ExplorePage } from '#/features/explore/ExplorePage';
import { loadFreeUse } from '#/features/explore/freeUse';
import { Tarot } from '#/features/explore/Tarot';
import { useWording } from '#/features/settings/useWording';
import { size } from '#/platform/windowSize';
import { useInsets } from '#/ui/Screen';

export default function TarotPage() {
  const { comment } = useWording();
  // False until the answer is there, and also when the answer is missing or says nothing about
  // tarot.
  const [tarotFreeState, setFree] = useState(false);
  useEffect(() => void loadFreeUse().then((free) => setFree(free?.tarot ?? false)), []);

  // useInsets is called inside the markup but is still a hook, so this part must not become
  // conditional.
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
