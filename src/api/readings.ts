import { LUMEN_HUB_AI_URL } from '#/shell/environment';
import { get, type Id, post } from './calls';
import { type HttpReply, send } from './http';
import type { TalkContentRecord } from './masters';
import type { SelectedProfile } from './profiles';

/** What is read: cards, a chart of the stars, or the four pillars. */
export type ReadingKind = 'tarot' | 'astro' | 'birth';

/** "pre": the question is settled; "read": the reading waits for its start; "post": it streams. */
export type AiStage = `${'pre' | 'read' | 'post'}-${ReadingKind}`;

/** An item of the conversation. It travels whole; the service reads these two. */
interface AiMessage {
  role?: 'user' | 'assistant';
  content?: unknown;
}

export interface ReadingRequest {
  astroJson: Record<string, never>;
  /** In the order of the draw. */
  cardList: string[];
  /** The spread in use. */
  cardStyle: string;
  /** JSON text of `{ postTarotQuestion }`. */
  extra: string;
  masterInfoId: number;
  masterNickname: string;
  sessionId: string;
  /** The spread that the user asked for, if any. */
  spreadName: string;
  /** One: the question, with the user's name in front. */
  messages: AiMessage[];
  stage: AiStage;
  userInfo: object;
  chart_type?: string;
  /** Whole records, or from the birthday reading their ids. */
  profileId?: SelectedProfile[] | number[];
}

export interface HealingRequest {
  masterInfoId: number;
  masterNickname: string;
  sessionId: string;
  messages: AiMessage[];
  stage: 'heal';
  openId?: Id;
}

/** All that a connection to the AI service says. The empty one asks for the rest of an answer. */
export type AiChatRequest = ReadingRequest | HealingRequest | Record<string, never>;

export interface AiChatFrame {
  /** "ping": only keeps the connection alive. */
  type?: string | null;
  /** The next piece of the answer; "\n\n" ends a paragraph. */
  message?: string | null;
  /** Set on the last frame of an answer. */
  finish_reason?: unknown;
  newStage?: AiStage | null;
  /** The `englishName` of the chart that suits the question, for one person and for two. */
  chart_type?: string | null;
  chart_type_combined?: string | null;
}

export interface AiConfig {
  /** At which frame of an answer it is reported for charging. */
  aiMessageNumber?: number | null;
  /** Seconds that the first frame may take. */
  aiTime?: number | null;
}

export const queryAiConfig = () => get<AiConfig | null>('/audit/ai-info');

/** Keeps an entry of a reading, or with `messageIdStr` changes it. */
export const saveSession = (record: Partial<TalkContentRecord>) =>
  post<{ messageIdStr?: string | null } | null>('/mini/addTalkContentReturnString', record);

export const bindSessionIdAndProfileId = (talk: { sessionId: string; profileId: Id[] }) =>
  post<boolean>('/mini/bindSessionIdAndProfileId', talk);

/** What the master says about the other spread. */
export const switchCard = (choice: { spreadId: Id; sessionId: string }) =>
  get<string | null>('/tarot/spread/switch', choice);

export const getCardImage = (spreadName: string) =>
  get<{ spreadImage?: string | null } | null>(
    '/tarot/spread/name',
    { spreadName },
    { quiet: true },
  );

/** The address of a picture of the chart. */
export const getAstroImage = (chart: { profileIds: Id[]; chartEnglishName?: string }) =>
  post<string | null>('/astrolabe/chart/picture', chart);

export interface AstroTypeInfo {
  /** Descriptions by the name of the chart type. */
  data?: { astro_type_info?: Record<string, string> | null } | null;
}

/** From the AI service itself: no envelope, and nobody is told of a failure. */
export const getAstroListText = () =>
  send(LUMEN_HUB_AI_URL, { url: '/astro/type-info', timeout: 30_000 }) as Promise<
    HttpReply<AstroTypeInfo>
  >;
