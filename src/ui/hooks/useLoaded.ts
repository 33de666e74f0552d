import { useEffect, useState } from 'react';
import { afterDrawing } from '../afterDrawing';
import { useIsMounted } from './useIsMounted';

interface Reply<Content> {
  success?: boolean;
  content?: Content | null;
}

/**
 * What a page cannot do without, asked after the first drawing. `content` is undefined until then;
 * `hasFailed` calls for an `ErrorState`, whose button is `load`.
 */
export function useLoaded<Content>(ask: () => Promise<Reply<Content>>) {
  const [content, setContent] = useState<Content | null>();
  const [hasFailed, setFailed] = useState(false);
  const isOpen = useIsMounted();

  async function load() {
    setFailed(false);
    // Of a call without a reply the client has told the user.
    const reply = await ask().catch(() => undefined);
    if (!isOpen()) return;
    if (reply && reply.success !== false) setContent(reply.content ?? null);
    else setFailed(true);
  }
  useEffect(() => afterDrawing(() => void load()), []);

  return { content, hasFailed, load };
}
