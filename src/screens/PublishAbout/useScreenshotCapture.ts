import { useEffect } from 'react';
import {
  FUNCTION_KEY_CAPTURE_BIRTHDAY_PUBLISH,
  FUNCTION_KEY_PUBLISH_ABOUT_SCROLL_RESET,
  FunctionUtils,
} from '#/navigation/functionUtils';
import { runAfter } from '#/platform/backgroundTimer';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';
import { CaptureKeys } from '#/ui/ScreenshotView';
import { type Change, type Editor, wantedPicture, withoutReading, withToolPicture } from './record';

/** After so long without a picture the page is given back. */
const PATIENCE = 30_000;

/**
 * Takes the picture of a hidden view once it is drawn, and puts it first among the post's. Gives
 * what a view calls that has nothing to show.
 */
export function useScreenshotCapture({ state, latest, updateState }: Editor) {
  const { toolData, dataUrl, captureImg } = state;
  const wanted = wantedPicture(state);
  /** The picture of one reading must not travel with the data of the next. */
  const isCurrent = () => latest().toolData === toolData && !latest().isClose;

  function finish(change: (now: Editor['state']) => Change) {
    updateState(change);
    FunctionUtils.invoke(FUNCTION_KEY_PUBLISH_ABOUT_SCROLL_RESET);
  }
  const refreshImg = (url: string) => finish((now) => withToolPicture(now, url));

  function giveUp(text?: string) {
    if (!isCurrent()) return;
    finish(withoutReading);
    showToast(text || '图片没有做好，请重试');
  }

  async function capture(key: CaptureKeys) {
    try {
      const url = await FunctionUtils.get<Promise<string>>(key)?.();
      if (url && isCurrent()) return refreshImg(url);
    } catch (error) {
      logger.error('The picture of a reading failed:', error);
    }
    giveUp();
  }

  useEffect(() => {
    if (wanted) return runAfter(PATIENCE, giveUp);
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

  return giveUp;
}
