import { useEffect, useState } from 'react';

/** `useLatestCall` for outside a component. */
export function latestCall() {
  let count = 0;
  const calls = {
    /** Tells afterwards whether no call has begun, and none was dropped, since now. */
    watch() {
      const mine = count;
      return () => mine === count;
    },
    /** The calls under way count no more. */
    drop() {
      count += 1;
    },
    /** Outdates the calls before. The answer tells afterwards whether this one is still the latest. */
    begin() {
      calls.drop();
      return calls.watch();
    },
  };
  return calls;
}

/**
 * For calls that may overtake each other: only the latest counts, and none once its page has gone.
 * Without it the slow reply for the tab before replaces the list of the tab that is open now.
 *
 *     const calls = useLatestCall();
 *     const isLatest = calls.begin(); // each time, before it asks
 *     const { content } = await getPosts(tab);
 *     if (isLatest()) setPosts(content);
 */
export function useLatestCall() {
  const [calls] = useState(latestCall);
  useEffect(() => calls.drop, []);
  return calls;
}
