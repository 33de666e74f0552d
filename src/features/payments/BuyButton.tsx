import type { ComponentProps } from 'react';
import { Button } from '#/ui/Button';
import { usePaying } from './usePaying';

/** Pays. It waits, with a wheel, while any payment is under way or a lost one is looked for. */
export const BuyButton = (props: Omit<ComponentProps<typeof Button>, 'loading'>) => (
  <Button loading={usePaying().isPaying} {...props} />
);
