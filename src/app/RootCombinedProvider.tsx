import type { ReactNode } from 'react';
import { GestureRoot } from '#/platform/gestures';
import { EvaluateProvider } from '#/rating';
import { ConfigSettingsProvider } from '#/settings/configSettings';
import { MusicPlayerProvider } from '#/settings/music';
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
