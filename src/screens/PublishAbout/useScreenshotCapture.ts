import { useEffect, useRef } from 'react';
import {
  FUNCTION_KEY_CAPTURE_BIRTHDAY_PUBLISH,
  FUNCTION_KEY_PUBLISH_ABOUT_SCROLL_RESET,
  FunctionUtils,
} from '#/navigation/functionUtils';
import { runAfter } from '#/platform/backgroundTimer';
import { hideLoading, showLoading } from '#/shell/loading';
import { logger } from '#/shell/logger';
import { CaptureKeys } from '#/ui/ScreenshotView';
import { type Editor, wantedPicture, withToolPicture } from './record';

/** After so long without a picture the page is given back. */
const PATIENCE = 30_000;

/** Takes the picture of a hidden view once it is drawn, and puts it first among the post's. */
export function useScreenshotCapture({ state, latest, updateState }: Editor) {
  const { toolData, dataUrl, captureImg } = state;
  const wanted = wantedPicture(state);
  const uploadImgLoading = useRef<() => void>(undefined);

  function endWaiting() {
    if (!uploadImgLoading.current) return;
    uploadImgLoading.current();
    uploadImgLoading.current = undefined;
    hideLoading();
  }

  function refreshImg(url?: string) {
    if (url) updateState((now) => withToolPicture(now, url));
    FunctionUtils.invoke(FUNCTION_KEY_PUBLISH_ABOUT_SCROLL_RESET);
    endWaiting();
  }

  async function capture(key: CaptureKeys) {
    try {
      const url = await FunctionUtils.get<Promise<string>>(key)?.();
      // The picture of one reading must not travel with the data of the next.
      if (latest().toolData === toolData) refreshImg(url);
    } catch (error) {
      logger.error('The picture of a reading failed:', error);
    }
  }

  useEffect(() => {
    if (!wanted) return;
    showLoading('图片制作中...');
    uploadImgLoading.current = runAfter(PATIENCE, endWaiting);
    return endWaiting;
  }, [wanted, toolData]);

  // The table of the pillars takes its own picture.
  useEffect(() => FunctionUtils.register(FUNCTION_KEY_CAPTURE_BIRTHDAY_PUBLISH, refreshImg), []);

  useEffect(() => {
    if (wanted === 'chart' && dataUrl)
      return runAfter(300, () => capture(CaptureKeys.PublishAboutXing));
  }, [wanted, toolData, dataUrl]);

  const showsAllCards = wanted === 'cards' && captureImg?.every(Boolean);
  useEffect(() => {
    if (showsAllCards) return runAfter(500, () => capture(CaptureKeys.PublishAboutTaLuo));
  }, [showsAllCards, toolData]);
}
