/*
 * Serves a customer's calls and questions page by page through one shared hook. `useRecords` gives
 * `usePages` a fetcher and drops repeated rows; `useLinks` and `useQuestions` supply the request,
 * the id of a row and the text for the console. A reply without its list is thrown, so it takes
 * the same path as a failed request.
 */
import { useRef } from 'react';
import type { Id } from '#/api/calls';
import { queryUserMicrophoneInfos, queryUserQuestionInfo } from '#/api/userQueries';
import { usePages } from '#/ui/usePages';

const pageSize = 10;

interface Source<Row> {
  fetch: (pageNum: number) => Promise<{ rows: Row[]; lastPage: number }>;
  idOf: (row: Row) => Id;
  /** Goes before an error in the console. */
  failure: string;
}

/** Rows that come page by page. A refresh asks again for every page that is held. */
function useRecords<Row>({ fetch, idOf, failure }: Source<Row>) {
  // The highest page loaded so far. A ref will do, because no output depends on it directly.
  const held = useRef(1);
  const { items, state, more, refresh } = usePages(async (from?: number) => {
    const upTo = from ?? held.current;
    // `from` 3 asks for page 3 alone; without it and with three pages held, pages 1, 2 and 3 are
    // asked for together.
    const numbers = from ? [from] : Array.from({ length: upTo }, (_, index) => index + 1);
    const pages = await Promise.all(numbers.map(fetch)).catch((error) => {
      console.warn(failure, error);
      throw error;
    });
    // Set only after all pages have arrived, so a failed request does not change what a refresh
    // asks for.
    held.current = upTo;
    const hasNext = pages.some(({ lastPage }) => upTo < lastPage);
    return { items: pages.flatMap(({ rows }) => rows), next: hasNext ? upTo + 1 : undefined };
  });
  // A new record pushes the last row of one page onto the next.
  const rows = [...new Map(items.map((row) => [idOf(row), row])).values()];
  // An error while rows are held is no failure of the list: they stay on show.
  const hasFailed = state === 'error' && !rows.length;
  return { rows, isLoadingMore: state === 'more', hasFailed, more, refresh };
}

export const useLinks = (userId: Id) =>
  useRecords({
    async fetch(pageNum) {
      const { content, errorMsg } = await queryUserMicrophoneInfos({ userId, pageNum, pageSize });
      if (!content?.microphoneList) throw new Error(errorMsg);
      return { rows: content.microphoneList, lastPage: content.maxPageNum };
    },
    idOf: (link) => link.liveMicrophoneId,
    failure: '获取连麦记录失败:',
  });

export const useQuestions = (userId: Id) =>
  useRecords({
    async fetch(pageNum) {
      const { content, errorMsg } = await queryUserQuestionInfo({ userId, pageNum, pageSize });
      if (!content?.records) throw new Error(errorMsg);
      // This reply has no page count: 21 records at 10 a page make 3.
      return { rows: content.records, lastPage: Math.ceil(content.total / content.pageSize) };
    },
    idOf: (question) => question.questionId,
    failure: '获取提问记录失败:',
  });
