import { useEffect, useState } from 'react';
import { store } from '#/store';
import { fetchGreetingList } from '#/store/greetings';
import { Empty, ErrorState, Loading } from '#/ui/states';

/** Stands where phrases should. There may be some all the same, so it asks; they then replace it. */
export function NoPhrases({ isLow }: { isLow?: boolean }) {
  const [status, setStatus] = useState<'pending' | 'fulfilled' | 'rejected'>('pending');

  async function load() {
    setStatus('pending');
    const { meta } = await store.dispatch(fetchGreetingList());
    setStatus(meta.requestStatus);
  }
  useEffect(() => void load(), []);

  if (status === 'pending') return <Loading />;
  if (status === 'rejected') return <ErrorState onRetry={load} isLow={isLow} />;
  return <Empty text="还没有常用语" />;
}
