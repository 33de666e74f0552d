import { useEffect, useRef, useState } from 'react';
import { request } from '#/api/request';
import type { RequestOptions } from '#/api/types';
import { useLatestCall } from '#/ui/hooks/useLatestCall';

interface Fetched<Content> {
  /** Of the last reply, also after a later failure. */
  content?: Content | null;
  error?: unknown;
  loading: boolean;
}

interface Runnable<Content> extends Fetched<Content> {
  run(): void;
}

/**
 * One request with its state, for one screen: made when the screen first shows, or with `manual`
 * whenever `run` is called. It goes out as the screen describes it at that moment.
 */
export function useHttp<Content = unknown>(
  description: RequestOptions,
  options: { manual: true },
): Runnable<Content>;
export function useHttp<Content = unknown>(
  description: RequestOptions,
  options?: { manual?: false },
): Fetched<Content>;
export function useHttp<Content = unknown>(
  description: RequestOptions,
  { manual = false } = {},
): Fetched<Content> {
  const [state, setState] = useState<Fetched<Content>>({ loading: false });
  const latest = useRef(description);
  latest.current = description;
  const calls = useLatestCall();

  async function fetch() {
    const isLatest = calls.begin();
    // An answer to an earlier question must not replace the newest one.
    const change = (fields: Partial<Fetched<Content>>) => {
      if (isLatest()) setState((before) => ({ ...before, ...fields }));
    };
    change({ loading: true });
    try {
      const { content } = await request<Content>(latest.current);
      change({ content, loading: false });
    } catch (error) {
      change({ error, loading: false });
    }
  }
  const run = () => {
    requestAnimationFrame(() => void fetch());
  };

  useEffect(() => {
    if (!manual) run();
  }, []);

  return manual ? ({ ...state, run } as Runnable<Content>) : state;
}
