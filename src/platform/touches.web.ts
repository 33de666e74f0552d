import type { ViewProps } from 'react-native';

export const watchTouches = (onTouch: (label: string) => void) =>
  ({
    onClickCapture({ target }: MouseEvent) {
      const labelled = (target as Element).closest('[aria-label]');
      if (labelled) onTouch(labelled.getAttribute('aria-label') ?? '');
    },
  }) as ViewProps;
