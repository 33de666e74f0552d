/*
 * Shows the astrolabe on a page of its own, under a title taken from the wording settings. Whether
 * it is free is loaded once on mount and handed down.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Astrolabe } from '#/features/explore/Astrolabe';
import { CustomNavigation } from '#/features/explore/CustomNavigation';
import { ExplorePage } from '#/features/explore/ExplorePage';
import { loadFreeUse } from '#/features/explore/freeUse';
import { useWording } from '#/features/settings/useWording';
import { size } from '#/platform/windowSize';

export default function SingleAstrolabePage() {
  const { comment } = useWording();
  // Not free until the reply says otherwise; a reply without the value leaves it so.
  const [astrolabeFreeState, setFree] = useState(false);
  // The void keeps the promise from being returned, since React takes an effect's return value for
  // its cleanup.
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
