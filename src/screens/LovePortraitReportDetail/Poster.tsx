/*
 * Draws the report a second time as a poster of fixed size, and turns that drawing into a shared
 * picture. `Poster` and `sharePoster` are tied only by `CaptureKeys.TureLove`, so the poster must
 * be mounted before sharing. From there the path is capture, upload, then the share panel with the
 * uploaded address.
 */
import { StyleSheet, View } from 'react-native';
import { UploadManager } from '#/api/uploadManager';
import { FileBizType } from '#/api/uploads';
import { portraitPicture } from '#/features/reports/lovePortrait/codes';
import { PopupType, ShareType } from '#/features/sharing/options';
import { onSharePlane } from '#/features/sharing/Share';
import { FunctionUtils } from '#/navigation/functionUtils';
import { rememberPage } from '#/navigation/rememberPage';
import { inert } from '#/platform/inert';
import { Picture } from '#/platform/picture';
import { size } from '#/platform/windowSize';
import { hideLoading, showLoading } from '#/shell/loading';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';
import { imgUrl } from '#/ui/ImgSquare';
import { CaptureKeys, ScreenshotView } from '#/ui/ScreenshotView';
import { Theme } from '#/ui/theme';
import { night } from '#/ui/tokens';
import { Overview } from './Overview';
import type { ReportDetail } from './useReportDetail';

/** Lies beneath the page: what is not drawn cannot be captured. */
export const Poster = ({ report }: { report: ReportDetail }) => (
  <View style={styles.place} {...inert(true)}>
    <Theme mode="night">
      <ScreenshotView
        captureKey={CaptureKeys.TureLove}
        format="jpg"
        quality={0.5}
        style={styles.poster}
      >
        <View style={styles.backdrop}>
          <Picture uri={portraitPicture('poster')} fit="fill" />
        </View>
        <View style={styles.foot}>
          <Picture uri={imgUrl(31)} fit="fill" />
        </View>
        <View style={styles.content}>
          <Overview report={report} />
        </View>
      </ScreenshotView>
    </Theme>
  </View>
);

/**
 * Failures end here in the log, so a caller can await this without a catch of its own.
 */
export async function sharePoster() {
  // Taken before the first wait, so that it remembers the page on which sharing began.
  const isSamePage = rememberPage();
  showLoading('截图中...');
  try {
    const file = await FunctionUtils.invoke<Promise<string>>(CaptureKeys.TureLove);
    // Capturing takes time; whoever has left the page meanwhile gets no upload.
    if (!file || !isSamePage()) return;
    const picture = await UploadManager.uploadSingle(file, FileBizType.COMMUNITY);
    // Asked again after the upload, or the panel would open over another page.
    if (!picture?.url || !isSamePage()) return;
    onSharePlane({
      type: PopupType.IMAGE,
      posterUrl: picture.url,
      hideTypes: [ShareType.XIAO_HONG_SHU, ShareType.WE_BO, ShareType.QQ],
      onShare: () => showToast('分享成功'),
    });
  } catch (error) {
    logger.error('真爱画像海报生成失败', error);
  } finally {
    // Also runs after the early returns above, which would otherwise leave the wheel turning.
    hideLoading();
  }
}

/**
 * The backdrop is 375 wide on a poster of 360, so -7.5 on the left centres it; what sticks out at
 * the sides and below 710 is cut off by `overflow`.
 */
const styles = StyleSheet.create({
  place: { position: 'absolute', top: 0, right: 0 },
  poster: { width: size(360), height: size(710), overflow: 'hidden', backgroundColor: night.page },
  backdrop: { position: 'absolute', left: size(-7.5), width: size(375), height: size(812) },
  foot: { position: 'absolute', bottom: 0, width: size(360), height: size(140) },
  content: { paddingTop: size(20), paddingHorizontal: size(12) },
});
