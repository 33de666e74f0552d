import { type ComponentType, useEffect, useState } from 'react';
import { logger } from '#/shell/logger';
import { whenIdle } from './whenIdle';

/** Between two attempts to fetch the code. */
const PAUSE = 5000;

/**
 * A part that its page can do without at first. Its code is fetched once the page is on the
 * screen and idle, and until then it draws nothing; unlike a `lazy` one it never takes the page down.
 */
export function later<Props extends object>(load: () => Promise<ComponentType<Props>>) {
  return function Later(props: Props) {
    const [Part, setPart] = useState<ComponentType<Props>>();
    const [failures, setFailures] = useState(0);

    useEffect(() => {
      const fetchCode = () =>
        load().then(
          (loaded) => setPart(() => loaded),
          (error) => {
            logger.error('[later]', error);
            setFailures(failures + 1);
          },
        );
      if (!failures) return whenIdle(fetchCode);
      const timer = setTimeout(fetchCode, PAUSE * failures);
      return () => clearTimeout(timer);
    }, [failures]);

    return Part && <Part {...props} />;
  };
}
