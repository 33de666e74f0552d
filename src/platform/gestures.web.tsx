import type { ReactNode } from 'react';

/** A browser needs neither: pages with gestures bring the gesture library along. */
export const GestureRoot = ({ children }: { children: ReactNode }) => children;
