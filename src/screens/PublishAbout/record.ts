import type {
  AnonymousIdentity,
  PostReleaseRequest,
  PostTopic,
  VisibilityChoice,
} from '#/api/community';
import type { ConsultTool } from '#/api/consultTools';
import type { ArchiveProfile } from '#/api/profiles';
import type { TarotCard } from '#/features/tarot/deck';

export const ToolType = { tarot: 1, StingPan: 2, HePan: 3, Birthday: 4, ZIWei: 5 } as const;

/** The tools whose picture is made from birth profiles. */
export const haveImgTools: number[] = [ToolType.StingPan, ToolType.HePan, ToolType.Birthday];
/** The tools that the editor offers. */
export const useTools = [ToolType.tarot, ...haveImgTools];

export const isToolTarot = (tool?: ConsultTool) => tool?.type === ToolType.tarot;
export const isToolBirthday = (tool?: ConsultTool) => tool?.type === ToolType.Birthday;
export const isToolPan = (tool?: ConsultTool) =>
  tool?.type === ToolType.StingPan || tool?.type === ToolType.HePan;

export const limits = { title: 20, content: 1000, pictures: 9 };

export type PostVote = NonNullable<PostReleaseRequest['vote']>;

/** The reading that goes with a question. */
export interface ConsultToolData {
  selectTool?: ConsultTool;
  dangan?: ArchiveProfile[];
  card?: TarotCard[];
}

/** All that is being written. A draft is this record as JSON. */
export interface PublishEditorState {
  textTitle: string;
  textContent: string;
  /** Local files; the reading's picture stands first. */
  listImg?: string[];
  /** Those of a draft whose file is gone, but which were uploaded in time. */
  lostImg?: string[];
  topic?: PostTopic;
  voteData?: PostVote;
  selectedVisibility?: number;

  /** The page's heading, and what else the server words or offers. */
  title?: string;
  newTips?: string;
  placeholderTitle?: string;
  placeholderContent?: string;
  listTips?: PostTopic[];
  visibility?: VisibilityChoice[];
  anonymousUser?: AnonymousIdentity;

  tools: ConsultTool[];
  /** What is selected now. */
  toolData: ConsultToolData;
  /** The reading's picture and what it shows. `shownReading` says whether it is sent. */
  cacheData?: { url?: string; toolData?: ConsultToolData };
  /** A picture of a chart or of the pillars is wanted. */
  makeDataUrl?: boolean;
  /** A picture of the cards is wanted. */
  makeTaLuoUrl?: boolean;
  /** The drawn wheel, while its picture is being made. */
  dataUrl?: string;
  /** Which of the drawn cards have loaded. */
  captureImg?: boolean[];
  /** Cards are being drawn. */
  isAnim?: boolean;

  voteVisible?: boolean;
  topicVisible?: boolean;
  rangeVisible?: boolean;
  /** The post is on its way. */
  isSending?: boolean;
  /** The editor is being left. */
  isClose?: boolean;
  /** By its own way back: its author knows that nothing was published. */
  isDropped?: boolean;
}

export type Change = Partial<PublishEditorState>;

/** What comes late hands in a function, and so works on the record as it is then. */
export type UpdateState = (change: Change | ((now: PublishEditorState) => Change)) => void;

export interface EditorProps {
  state: PublishEditorState;
  updateState: UpdateState;
}

export interface Editor extends EditorProps {
  /** The record of this moment, where `state` is that of the last drawing. */
  latest(): PublishEditorState;
}

/** The reading that is sent: its picture is there, or what it shows is still chosen. */
export function shownReading({ cacheData, listImg, toolData }: PublishEditorState) {
  const reading = cacheData?.toolData;
  const isShown =
    listImg?.some((picture) => picture === cacheData?.url) ||
    JSON.stringify(reading) === JSON.stringify(toolData);
  return isShown ? reading : undefined;
}

export const withoutPicture = ({ listImg = [] }: PublishEditorState, picture?: string) => ({
  listImg: listImg.filter((other) => other !== picture),
});

/** The reading's picture takes the place of the one before, or of the earliest of nine. */
export function withToolPicture(state: PublishEditorState, url: string): Change {
  const own = withoutPicture(state, state.cacheData?.url).listImg;
  return {
    listImg: [url, ...own.slice(1 - limits.pictures)],
    cacheData: { url, toolData: state.toolData },
    makeDataUrl: false,
    makeTaLuoUrl: false,
    dataUrl: undefined,
  };
}

/** Of a profile: whom a reading is about, and what it is made from. */
const subject = [
  'id',
  'nickname',
  'gender',
  'birthdayStr',
  'birthTimeStr',
  'birthplace',
  'birthplaceTz',
  'summerTimeState',
] as const;
const subjectsOf = (people: ArchiveProfile[]) =>
  people.map((profile) => subject.map((fact) => profile[fact]).join()).sort();

/** In any order. Somebody whose profile has been corrected since has another reading. */
export const areSamePeople = (some: ArchiveProfile[], others: ArchiveProfile[]) =>
  String(subjectsOf(some)) === String(subjectsOf(others));

/** Other people, or nobody: the picture of those before goes. */
export function withPeople(state: PublishEditorState, dangan?: ArchiveProfile[]): Change {
  const toolData = { ...state.toolData, dangan };
  return {
    ...withoutPicture(state, state.cacheData?.url),
    toolData,
    cacheData: { toolData },
    makeDataUrl: Boolean(dangan) && haveImgTools.includes(toolData.selectTool?.type ?? 0),
    dataUrl: undefined,
  };
}

/** No picture came: nobody is chosen, and the cards lie face down again. */
export function withoutReading(state: PublishEditorState): Change {
  const { selectTool } = state.toolData;
  if (!isToolTarot(selectTool)) return { ...withPeople(state), cacheData: undefined };
  return { toolData: { selectTool }, makeTaLuoUrl: false, isAnim: false };
}

/** Which of the hidden views has a picture to make. */
export function wantedPicture({ toolData, makeDataUrl, makeTaLuoUrl }: PublishEditorState) {
  const { selectTool, dangan, card } = toolData;
  if (isToolTarot(selectTool)) return card && makeTaLuoUrl ? 'cards' : undefined;
  if (!dangan || !makeDataUrl) return undefined;
  if (isToolPan(selectTool)) return 'chart';
  return isToolBirthday(selectTool) ? 'pillars' : undefined;
}
