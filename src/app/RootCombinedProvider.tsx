import type { ReactNode } from 'react';
import { EvaluateProvider } from '#/features/rating';
import { ConfigSettingsProvider } from '#/features/settings/configSettings';
import { MusicPlayerProvider } from '#/features/settings/music';
import { GestureRoot } from '#/platform/gestures';
import { HotUpdateView } from './HotUpdateView';

/** What every page may count on, outermost first. */
export const RootCombinedProvider = ({ children }: { children: ReactNode }) => (
  <HotUpdateView>
    <GestureRoot>
      <MusicPlayerProvider>
        <ConfigSettingsProvider>
          <EvaluateProvider>{children}</EvaluateProvider>
        </ConfigSettingsProvider>
      </MusicPlayerProvider>
    </GestureRoot>
  </HotUpdateView>
);
