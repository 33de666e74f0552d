/*
 * Shows the brand above a panel that tells whether the server answers. The page asks once when it
 * is mounted and again at each press of the button; the outcome is kept in `answer` and handed
 * down to the panel, which turns it into a sentence, a colour and a button title. A second button
 * puts the gallery in place of all this.
 */
import { lazy, Suspense, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { request } from '#/api/request';
import type { ApiEnvelope } from '#/api/types';
import { size } from '#/platform/windowSize';
import { Button } from '#/ui/Button';
import { DialogProvider } from '#/ui/Dialog';
import { Screen } from '#/ui/Screen';
import { StarRing } from '#/ui/StarRing';
import { gradient } from '#/ui/styling';
import { Text } from '#/ui/Text';
import { Theme, useTheme } from '#/ui/theme';
import { radius, space } from '#/ui/tokens';

/**
 * The module is fetched when the gallery is first drawn. Until it is there, the Suspense around
 * it, having no fallback, shows nothing.
 */
const Gallery = lazy(() => import('#/ui/Gallery'));

/**
 * One value instead of several flags, so that loading and failed can't both hold. "failed" means
 * the request was rejected; an envelope without success is still an answer, for the server was
 * reached.
 */
type Answer = 'loading' | 'failed' | ApiEnvelope;

export default function FirstPage() {
  const [answer, setAnswer] = useState<Answer>('loading');
  const [gallery, setGallery] = useState(false);

  // Both outcomes are handled in the one `then`, so a rejected request still ends in a fulfilled
  // promise and callers need no catch. Going back to "loading" first takes the old answer off the
  // screen.
  const ask = () => {
    setAnswer('loading');
    return request({ path: '/mini/getSplashScreenAd' }).then(setAnswer, () => setAnswer('failed'));
  };
  useEffect(() => {
    void ask();
  }, []);

  // Only what is drawn changes: the page stays mounted, so coming back from the gallery shows the
  // earlier answer without a new request.
  if (gallery) {
    return (
      <DialogProvider>
        <Suspense>
          <Gallery onBack={() => setGallery(false)} />
        </Suspense>
      </DialogProvider>
    );
  }
  return (
    <Screen mode="night">
      <View
        style={[styles.sky, gradient('radial-gradient(100% 80% at 50% 10%, #462693, #191822 75%)')]}
      >
        <StarRing size={size(430)} turn={240} style={styles.ring} />
        <Text size={34} serif bold tone="gold" style={styles.brand}>
          澄观璐米
        </Text>
        <Text tone="second" style={styles.motto}>
          看见自己
        </Text>
      </View>
      <Theme mode="day">
        <Panel answer={answer} onAsk={ask} onGallery={() => setGallery(true)} />
      </Theme>
    </Screen>
  );
}

interface PanelProps {
  answer: Answer;
  onAsk: () => Promise<void>;
  onGallery: () => void;
}

/**
 * A component of its own so that useTheme is called below the day theme; called in FirstPage, it
 * would be outside of it.
 */
function Panel({ answer, onAsk, onGallery }: PanelProps) {
  const theme = useTheme();
  return (
    <View style={[styles.panel, { backgroundColor: theme.card }]}>
      <Text size={12} tone={answer === 'failed' ? 'danger' : 'second'} center role="status">
        {sentence(answer)}
      </Text>
      <Button title={answer === 'failed' ? '重试' : '再问一次'} onPress={onAsk} />
      <Button title="看看界面" look="quiet" onPress={onGallery} />
    </View>
  );
}

function sentence(answer: Answer) {
  if (answer === 'loading') return '正在连接服务器...';
  if (answer === 'failed') return '连不上服务器，请检查网络后重试';
  // An empty errorMsg falls through to the last sentence too, so the line is not left blank.
  return answer.success ? '服务器已连接' : answer.errorMsg || '服务器没有回答这个问题';
}

const styles = StyleSheet.create({
  sky: { flex: 1, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  ring: { position: 'absolute', top: 0, opacity: 0.34 },
  // Every letter is followed by its space, the last one too.
  brand: { letterSpacing: size(8), marginRight: size(-8) },
  motto: { letterSpacing: size(6), marginRight: size(-6), marginTop: size(8) },
  panel: {
    borderTopLeftRadius: radius.sheet,
    borderTopRightRadius: radius.sheet,
    padding: size(24),
    paddingBottom: size(40),
    gap: space.gap,
  },
});
