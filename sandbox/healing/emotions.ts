/*
 * Reads a feeling out of a text by its words, and gives a feeling its picture.
 */
import type { HealingEmotion } from '#/api/healing';

/** The first that fits; "不开心" must be read before "开心". */
const table = [
  ['焦虑', /焦虑|紧张|担心|不安|压力|心慌|失眠|睡不着/],
  ['委屈', /委屈|误会|误解|不公平|冤枉|不理解/],
  ['难过', /难过|伤心|难受|哭|失落|分手|不开心|不高兴|不快乐/],
  ['生气', /生气|愤怒|(?<!麻|自己.{0,2})烦|吵架|讨厌(?!自己)/],
  ['害怕', /怕|恐惧|不敢/],
  ['孤独', /孤独|孤单|寂寞|一个人|没人/],
  ['疲惫', /累|疲惫|加班|撑不住|没力气/],
  ['迷茫', /迷茫|不知道|纠结|犹豫|怎么办/],
  ['平静', /平静|放松|安心|踏实|好多了|释然/],
  ['开心', /开心|高兴|快乐|幸福|期待/],
] as const;

export type Emotion = (typeof table)[number][0];

/**
 * The table's order settles a text with several feelings: '又累又开心' gives '疲惫', which stands before
 * '开心'.
 */
export const emotionOf = (text: string): Emotion | undefined =>
  table.find(([, words]) => words.test(text))?.[0];

/**
 * Without a feeling the address stays empty too, instead of pointing to a picture with no name.
 */
export const pictured = (emotion = '') =>
  ({
    emotion,
    emotionUrl: emotion && `/pictures/emotion/${emotion}.svg`,
  }) satisfies HealingEmotion;
