import { vi } from 'vitest';

// Every unit test gets the shell of `testShell.ts`. One that needs the browser's says
// `vi.unmock('#/shell/nativeModule')`, one that needs yet another mocks the module itself.
vi.mock('#/shell/nativeModule', () => import('./testShell'));
