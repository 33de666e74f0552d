/*
 * Shows the banners of the user's page in a strip, with a spinner while they load and nothing when
 * there are none to show.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { getMineBanners } from '#/api/mine';
import { handleAppMessage } from '#/features/links';
import { useConfigSettings } from '#/features/settings/configSettings';
import { size } from '#/platform/windowSize';
import { BannerStrip } from '#/ui/BannerStrip';
import { useContent } from '#/ui/hooks/useContent';
import { day, space } from '#/ui/tokens';

export function MineRecommendSwiper() {
  const { hideTarotAndAstroOnline } = useConfigSettings();
  const banners = useContent(getMineBanners);

  // The strip reports a position, which is looked up in the same list its pictures came from. A
  // banner without a link ignores the tap.
  function open(index: number) {
    const activityName = banners?.[index]?.linkUrl;
    if (activityName) handleAppMessage({ activityName });
  }

  // Undefined passes through to the spinner; null and an empty list remove the whole place, margin
  // included.
  if (hideTarotAndAstroOnline || banners === null || banners?.length === 0) return null;
  return (
    <View style={styles.place}>
      {banners ? (
        <BannerStrip
          pictures={banners.map(({ imageUrl }) => imageUrl)}
          pause={8000}
          onPress={open}
        />
      ) : (
        <ActivityIndicator size="large" color={day.action} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  place: { height: size(80), marginTop: space.gap, justifyContent: 'center' },
});
