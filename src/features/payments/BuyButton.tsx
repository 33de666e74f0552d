import { type ComponentProps, useRef } from 'react';
import { timeout } from '#/lib/timing';
import { Button } from '#/ui/Button';
import { usePaying } from './usePaying';

interface Props extends ComponentProps<typeof Button> {
  /** Given while what is sold is not known: a press then only loads it. */
  load?: false | (() => Promise<unknown>);
}

/** In ms: the second half of a double tap comes sooner. */
const DOUBLE_TAP = 300;

/** Pays. It waits, with a wheel, while any payment is under way or a lost one is looked for. */
export function BuyButton({ load, loading, onPress, ...face }: Props) {
  const { isPaying } = usePaying();
  /** The price may come between the finger's touch and its leaving. */
  const atTouch = useRef<Props['load']>(undefined);

  function press() {
    const ask = load || atTouch.current;
    atTouch.current = undefined;
    // The button waits for the promise: what has come stands there for a moment before a tap buys it.
    return ask ? ask().then(() => timeout(DOUBLE_TAP)) : onPress?.();
  }
  return (
    <Button
      loading={loading || isPaying}
      onPressIn={() => {
        atTouch.current = load;
      }}
      onPress={press}
      {...face}
    />
  );
}
