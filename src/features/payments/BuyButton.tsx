import type { ComponentProps } from 'react';
import { Button } from '#/ui/Button';
import { useFirstLook } from './useFirstLook';
import { usePaying } from './usePaying';

interface Props extends Omit<ComponentProps<typeof Button>, 'loading'> {
  /** Given while what is sold is not known: a press then only loads it. */
  load?: false | (() => Promise<unknown>);
}

/** Pays. It waits, with a wheel, while any payment is under way or a lost one is looked for. */
export function BuyButton({ load, onPress, ...face }: Props) {
  const { isPaying } = usePaying();
  const { isLooking, look } = useFirstLook();
  return (
    <Button
      loading={isPaying || isLooking}
      onPress={load ? () => void look(load) : onPress}
      {...face}
    />
  );
}
