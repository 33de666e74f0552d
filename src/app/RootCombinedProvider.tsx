import type { ReactNode } from 'react';
import { EvaluateProvider } from '#/features/rating';
import { ConfigSettingsProvider } from '#/features/settings/configSettings';
import { GestureRoot } from '#/platform/gestures';
import { HotUpdateView } from './HotUpdateView';
import { MusicPlayerProvider } from './MusicPlayerProvider';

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
