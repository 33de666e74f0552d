/*
 * Builds the editor's record from the stored draft, keeps it while the editor is open and stores
 * it again at the end. `useInitialState` draws from `firstRecord` at once; an effect then fetches
 * the prefill and checks the draft's pictures, and both merge their results through `updateState`
 * into whatever the record has become. The record lives in a ref, which `latest` reads between
 * renders, and in state, which redraws the page.
 */
import { useEffect, useRef, useState } from 'react';
import { type PostTopic, postAnonymous, postReleaseFirst } from '#/api/community';
import { consultToolsStore } from '#/api/consultTools';
import { VisibilityState } from '#/api/postCodes';
import { UploadManager } from '#/api/uploadManager';
import { NAVIGATION_TYPES } from '#/features/community/navigationTypes';
import { isStillThere } from '#/platform/uploadBody';
import { identityIsTeacher } from '#/session/identity';
import { rememberUser } from '#/session/user';
import { keepDraft, readDraft } from './draft';
import {
  type Change,
  type Editor,
  type PublishEditorState,
  type UpdateState,
  useTools,
  withoutPicture,
  withPeople,
} from './record';

/**
 * The order of the spread matters: what the draft holds replaces the defaults and the given topic,
 * while `tools` comes after it, so that stored tools serve only when the store offers none that
 * fit.
 */
function firstRecord(draftKey: string, topic?: PostTopic): PublishEditorState {
  const { consultTools } = consultToolsStore.getConsultTools();
  const tools = consultTools.filter(({ type }) => useTools.includes(type));
  const draft = readDraft(draftKey);
  return {
    textTitle: '',
    textContent: '',
    toolData: { selectTool: tools[0] },
    topic,
    ...draft,
    tools: tools.length ? tools : (draft.tools ?? []),
  };
}

/** Without a whole prefill nothing of it is taken: a post can be written all the same. */
async function prefill(type: number, updateState: UpdateState) {
  const reply = await postReleaseFirst(type).catch(() => undefined);
  if (!reply?.userPostCiphertext) return;
  const change: Change = {
    title: reply.title,
    newTips: identityIsTeacher() ? undefined : reply.content,
    placeholderTitle: reply.userPostCiphertext.titleCiphertext,
    placeholderContent: reply.userPostCiphertext.contentCiphertext,
    listTips: reply.topics,
  };
  if (type === NAVIGATION_TYPES.TREE_HOLE) {
    if (!reply.topics) return;
    // A failure here costs only the anonymous user: the key is then left out, and one already in
    // the record stays.
    const anonymousUser = await postAnonymous().catch(() => undefined);
    updateState({ ...change, topic: reply.topics[0], ...(anonymousUser && { anonymousUser }) });
  } else if (type === NAVIGATION_TYPES.UPDATES) {
    // Read from the record at the time of writing, so a visibility from the draft or chosen during
    // the request is kept, and the default fills only an undefined one.
    updateState(({ selectedVisibility = VisibilityState.PUBLIC }) => ({
      ...change,
      visibility: reply.visibility ?? undefined,
      selectedVisibility,
    }));
  } else updateState(change);
}

/** A draft's files are temporary, and a single lost one would fail every release. */
async function checkPicture(path: string, updateState: UpdateState) {
  // A check that fails counts as a lost file. A path with a cached URL stays in the list and is
  // only noted in `lostImg`.
  if (await isStillThere(path).catch(() => false)) return;
  updateState((now) => {
    if (UploadManager.getCachedUrl(path)) return { lostImg: [...(now.lostImg ?? []), path] };
    const { url, toolData } = now.cacheData ?? {};
    if (path !== url || !toolData) return withoutPicture(now, path);
    // A reading's picture is made anew from what it showed.
    return { ...withPeople({ ...now, toolData }, toolData.dangan), makeTaLuoUrl: true };
  });
}

/** The editor's record: the draft at once, the server's words when they come. */
export function useInitialState(type: number, draftKey: string, topic?: PostTopic): Editor {
  const [state, setState] = useState(() => firstRecord(draftKey, topic));
  const record = useRef(state);
  // Created once and closing over the ref alone, so effects and callbacks from an early render can
  // use it without going stale.
  const [access] = useState<Omit<Editor, 'state'>>({
    latest: () => record.current,
    updateState(change) {
      const now = record.current;
      // The ref is written before the state, so updates within one tick build on each other: two
      // lost files 'a' and 'b' end as ['a', 'b'], where reading the rendered state would drop 'a'.
      record.current = { ...now, ...(typeof change === 'function' ? change(now) : change) };
      setState(record.current);
    },
  });

  useEffect(() => {
    const isSameUser = rememberUser();
    // The cleanup sets this flag, and React's strict mode runs effect, cleanup and effect again on
    // the same record, which would then start out closed.
    record.current.isClose = undefined;
    void prefill(type, access.updateState);
    for (const path of state.listImg ?? []) void checkPicture(path, access.updateState);
    return () => {
      // A notification that leads to a tab takes the editor away and asks nobody.
      if (!record.current.isClose && isSameUser()) keepDraft(draftKey, record.current, type);
      // Set after the draft is dealt with, since the condition above reads it. Work still under
      // way sees it through `latest` and knows that the editor has gone.
      record.current.isClose = true;
    };
  }, []);

  return { state, ...access };
}
