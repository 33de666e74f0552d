/*
 * Loads the banners when mounted and hands their pictures to a strip. Pressing one opens its
 * address as a web page, if it has one.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type CounsellorBanner, getTeacherBanner } from '#/api/counsellors';
import { openWebPage } from '#/features/workbench/counsellorPages';
import { timeout } from '#/lib/timing';
import { size } from '#/platform/windowSize';
import { BannerStrip } from '#/ui/BannerStrip';
import { space } from '#/ui/tokens';

/** The platform's announcements, asked for once. The tiles below never move for them. */
export function SwiperWrapper() {
  const [banners, setBanners] = useState<CounsellorBanner[]>();
  // The banners are set only after the reply and a further timeout(1000). A reply without content
  // becomes an empty list, so undefined keeps meaning that none has arrived.
  useEffect(() => {
    getTeacherBanner().then(
      ({ content }) => timeout(1000).then(() => setBanners(content ?? [])),
      () => {}, // The placeholder stays.
    );
  }, []);

  return (
    <View style={styles.place}>
      <BannerStrip
        pictures={banners?.map(({ imageUrl }) => imageUrl)}
        pause={3000}
        onPress={(index) => {
          // The strip reports only an index, which fits because its pictures are mapped from
          // banners in the same order.
          const address = banners?.[index]?.jumpUrl;
          if (address) openWebPage(address, '重要公告');
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ place: { height: size(80), marginTop: space.gap } });
