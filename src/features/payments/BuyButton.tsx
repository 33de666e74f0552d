import type { ComponentProps } from 'react';
import { Button } from '#/ui/Button';
import { usePaying } from './usePaying';

/** Pays. It waits, with a wheel, while any payment is under way or a lost one is looked for. */
export function BuyButton({ loading, ...rest }: ComponentProps<typeof Button>) {
  const { isPaying } = usePaying();
  return <Button loading={isPaying || loading} {...rest} />;
}
