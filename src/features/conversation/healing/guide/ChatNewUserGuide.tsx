/*
 * Draws the newcomer's guide in the night theme: the sky behind, and over it the one screen that
 * fits the current stage. Stage, answers and countdown live in useGuide, and the screens call its
 * handlers. The sky stands outside the fading part, so it stays while welcome and questions change
 * places.
 */
import { StatusBar, StyleSheet, View } from 'react-native';
import type { MasterInfo } from '#/api/masters';
import { size } from '#/platform/windowSize';
import { type Frame, Moving } from '#/ui/Moving';
import { useInsets } from '#/ui/Screen';
import { Theme } from '#/ui/theme';
import { fade } from '#/ui/tokens';
import { Dusk } from './Dusk';
import { Matched, Matching } from './Match';
import { Questions } from './Questions';
import { FADE, useGuide } from './useGuide';
import { Welcome } from './Welcome';

interface Props {
  master?: MasterInfo;
  /** Within a tab, which keeps clear of the phone's own bars already. */
  isSection?: boolean;
}

/**
 * Run towards 1 to appear and towards 0 to vanish. It takes FADE, the same delay after which
 * useGuide swaps the stage, so the swap comes when the old content has gone.
 */
const appearing: Frame[] = [
  { at: 0, opacity: 0 },
  { at: 1, opacity: 1 },
];

/** What a newcomer goes through before the first healing talk. */
export function ChatNewUserGuide({ master, isSection }: Props) {
  const guide = useGuide(master);
  const { stage, isFading } = guide;
  const { top, bottom } = useInsets();
  // Within a tab this is false, which a style array skips, so the bottom padding from content
  // remains. Otherwise it comes later in the array and replaces that padding.
  const edges = !isSection && { paddingTop: top, paddingBottom: bottom + size(32) };

  return (
    <Theme mode="night">
      <View style={styles.fill}>
        {!isSection && <StatusBar barStyle="light-content" />}
        <Dusk />
        <Moving
          frames={appearing}
          to={isFading ? 0 : 1}
          ms={FADE}
          style={[styles.fill, styles.content, edges, stage !== 'welcome' && styles.veil]}
        >
          {stage === 'welcome' && <Welcome onStart={guide.bindNextCue} />}
          {stage === 'questions' && <Questions guide={guide} />}
          {stage === 'matching' && <Matching />}
          {stage === 'matched' && <Matched guide={guide} />}
        </Moving>
      </View>
    </Theme>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { overflow: 'hidden', paddingBottom: size(24) },
  veil: { backgroundColor: fade('#2A1D68', 0.62) },
});
