import { useEffect, useState } from 'react';
import { afterDrawing } from '../afterDrawing';

/**
 * What a wrapper answers, asked once, after the first drawing. Undefined until then; null when
 * there is nothing, be it for a failure, of which the client has told the user.
 */
export function useContent<Content>(ask: () => Promise<{ content?: Content | null }>) {
  const [content, setContent] = useState<Content | null>();
  useEffect(
    () =>
      afterDrawing(() =>
        ask().then(
          (reply) => setContent(reply.content ?? null),
          () => setContent(null),
        ),
      ),
    [],
  );
  return content;
}
