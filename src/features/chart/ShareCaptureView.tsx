import { type ReactNode, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { EvaluateType, useEvaluate } from '#/features/rating';
import { onSharePlane, PopupType } from '#/features/sharing/Share';
import { capture } from '#/platform/capture';
import { size } from '#/platform/windowSize';
import { hideLoading, showLoading } from '#/shell/loading';
import { logger } from '#/shell/logger';
import { showToast } from '#/shell/toast';
import { FunctionWrap } from '#/ui/FunctionWrap';
import { useLook } from './controls';
import type { Look } from './controls/types';
import { ShareBottom } from './ShareBottom';

interface Props {
  /** Whoever invokes this on the command bus shares the poster. */
  funcKey: string;
  /** Whether what is in here is finished. */
  isReady: boolean;
  /** Shows the children and nothing else. */
  hide?: boolean;
  style?: Look;
  /** The footer's own look. */
  theme?: Look;
  children?: ReactNode;
}

/** Makes a poster of what is in here. Its footer is on the poster, but not in sight on the page. */
export function ShareCaptureView({ funcKey, isReady, hide, style, theme, children }: Props) {
  const look = useLook(style);
  const ground = { backgroundColor: look.ground };
  const poster = useRef<View>(null);
  const { onEvaluateInit } = useEvaluate();

  async function onShare() {
    if (!isReady) return showToast('星盘画好后才能分享');
    showLoading();
    try {
      const posterUrl = await capture(poster, { format: 'jpg', quality: 0.9 });
      onSharePlane({
        type: PopupType.IMAGE,
        posterUrl,
        useProvider: false,
        onShare: () => onEvaluateInit(EvaluateType.StarChartShare),
      });
    } catch (error) {
      logger.error('[星盘海报]', error);
      showToast('海报没有生成，请重试');
    } finally {
      hideLoading();
    }
  }

  if (hide) return children;
  return (
    <FunctionWrap funcKey={funcKey} func={onShare}>
      <View ref={poster} collapsable={false} style={[styles.poster, ground]}>
        {children}
        <View aria-hidden>
          <ShareBottom theme={theme} />
        </View>
      </View>
      <View style={[styles.cover, ground]} />
    </FunctionWrap>
  );
}

const FOOTER = size(116);

const styles = StyleSheet.create({
  // The poster has some room above; on the page what is over it lies there.
  poster: { paddingTop: size(20), marginTop: -size(20) },
  cover: { height: FOOTER, marginVertical: -FOOTER },
});
