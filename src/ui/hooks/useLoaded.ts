import { type DependencyList, useEffect, useState } from 'react';
import { afterDrawing } from '../afterDrawing';
import { useLatestCall } from './useLatestCall';

export interface Reply<Content> {
  success?: boolean;
  content?: Content | null;
}

interface Options<Content> {
  /** What the question is about: when one of these changes, it is asked anew. */
  about?: DependencyList;
  /** Gets each answer as it comes, for a form that starts from it. */
  take?: (content: Content | null) => void;
}

/**
 * What a page cannot do without, asked after the first drawing. `content` is undefined until then;
 * `hasFailed` calls for an `ErrorState`, whose button is `load`. A refusal is a failure too.
 *
 *     const { content, hasFailed, load } = useLoaded(() => getPostDetail(id), { about: [id] });
 *     if (hasFailed) return <ErrorState onRetry={load} />;
 */
export function useLoaded<Content>(
  ask: () => Promise<Reply<Content>>,
  { about = [], take }: Options<Content> = {},
) {
  const [content, setContent] = useState<Content | null>();
  const [hasFailed, setFailed] = useState(false);
  const calls = useLatestCall();

  async function load() {
    const isCurrent = calls.begin();
    setFailed(false);
    // Of a call without a reply the client has told the user.
    const reply = await ask().catch(() => undefined);
    if (!isCurrent()) return;
    if (!reply || reply.success === false) return setFailed(true);
    const answer = reply.content ?? null;
    setContent(answer);
    take?.(answer);
  }
  useEffect(() => {
    setContent(undefined);
    const cancel = afterDrawing(() => void load());
    return () => {
      cancel();
      calls.drop();
    };
  }, about);

  return { content, hasFailed, load };
}
