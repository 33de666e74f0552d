import { memo } from 'react';
import { View } from 'react-native';
import { reportBuryingPoint } from '#/analytics';
import { getHomeBanners } from '#/api/home';
import { handleAppMessage } from '#/features/links';
import { useConfigSettings } from '#/features/settings/configSettings';
import { BannerStrip } from '#/ui/BannerStrip';
import { useContent } from '#/ui/hooks/useContent';
import { space } from '#/ui/tokens';

/** The banners at the top of the feed. */
export const RecommendSwiper = memo(function RecommendSwiper({
  goCombin,
}: {
  goCombin?: () => void;
}) {
  const { hideExplore, hideTarotAndAstroAndHeal, hideTarotAndAstroOnline } = useConfigSettings();
  const reply = useContent(getHomeBanners);
  const banners = reply === undefined ? undefined : (reply?.recommendTopicList ?? []);

  function open(index: number) {
    const path = banners?.[index]?.jumpUrl;
    if (!path) return;
    reportBuryingPoint('home_click_banner', { path });
    // Two people's charts need their profiles first, which a plain link would not ask for.
    if (path.includes('combin') && path.includes('activeTab')) goCombin?.();
    else handleAppMessage({ activityName: path });
  }

  const isHidden = hideExplore || hideTarotAndAstroAndHeal || hideTarotAndAstroOnline;
  return (
    // Also without banners: the feed's rounded corners are drawn on this block.
    <View style={{ paddingTop: space.margin }}>
      {!isHidden && (
        <BannerStrip pictures={banners?.map(({ pic }) => pic)} pause={10_000} onPress={open} />
      )}
    </View>
  );
});
