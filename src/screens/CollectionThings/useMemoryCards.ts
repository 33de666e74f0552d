import { useEffect, useRef, useState } from 'react';
import type { Id } from '#/api/calls';
import { deleteMemoryEvent, getMemoryEvent, type MemoryEvent } from '#/api/healing';
import { showToast } from '#/shell/toast';

const PAGE_SIZE = 10;
/** So few may not fill the screen, and what cannot be scrolled asks for no more. */
const FEW = 5;

/** The cards that one healer keeps, page by page. */
export function useMemoryCards(masterId: Id) {
  /** Missing until the first page has come. */
  const [cards, setCards] = useState<MemoryEvent[]>();
  const [hasNext, setHasNext] = useState(true);
  const [isLoading, setIsLoading] = useState(true);
  const paging = useRef({
    /** So many places of the server's list are behind us; a deletion moves the rest up by one. */
    passed: 0,
    hasNext: true,
    /** Pages and deletions take turns: crossing on the way, they would lose a card between them. */
    page: undefined as Promise<void> | undefined,
    deletions: new Set<Id>(),
  }).current;

  async function loadPage() {
    const pageNo = Math.floor(paging.passed / PAGE_SIZE) + 1;
    const { success, content } = await getMemoryEvent({ pageNo, pageSize: PAGE_SIZE, masterId });
    if (!success) return;
    paging.hasNext = Boolean(content?.hasNext);
    setHasNext(paging.hasNext);
    const records = content?.records;
    if (records) paging.passed = pageNo * PAGE_SIZE;
    setCards((known = []) => [
      ...known,
      ...(records ?? []).filter(({ id }) => !known.some((card) => card.id === id)),
    ]);
  }

  function handleGetMemoryEvent() {
    if (paging.page || paging.deletions.size || !paging.hasNext) return;
    setIsLoading(true);
    paging.page = loadPage()
      // The client has told the person; the next scroll asks for the same page.
      .catch(() => {})
      .finally(() => {
        paging.page = undefined;
        setIsLoading(false);
      });
  }
  useEffect(handleGetMemoryEvent, []);

  /** Whether the server has let the card go. */
  async function remove(eventId: Id) {
    if (paging.deletions.has(eventId)) return false;
    paging.deletions.add(eventId);
    await paging.page;
    // Of a request that got no reply the client has told the person.
    const reply = await deleteMemoryEvent({ eventId }).catch(() => undefined);
    paging.deletions.delete(eventId);
    if (!reply?.success) {
      if (reply) showToast(reply.errorMsg || '删除失败，请重试');
      return false;
    }
    paging.passed -= 1;
    setCards((known) => known?.filter(({ id }) => id !== eventId));
    if (paging.passed <= FEW) handleGetMemoryEvent();
    return true;
  }

  return { cards, hasNext, isLoading, handleGetMemoryEvent, remove };
}
