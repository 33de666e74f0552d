/*
 * Describes the rooms that are on air when the sandbox starts, as plain data for openSeeded and
 * the Director. The inherited settings go into the live itself, while host, listeners and guests
 * are phone numbers whose people are looked up and played.
 */
import { who } from '../../world/people';
import { ANONYMOUS, type LinkType, type LiveSettings, PUBLIC } from '../records';

/** A room that is live from the start. People are named by their phone numbers. */
export interface Seed extends LiveSettings {
  host: string;
  /** Minutes on air. */
  since: number;
  /**
   * Leaving it out means true, which openSeeded fills in.
   */
  takesLinks?: false;
  listeners: string[];
  /** One of them stays on the seat; several take turns. */
  guests?: { type: LinkType; accounts: string[] };
}

const background = (number: number) => `/pictures/live/bg/bg${number}.jpg`;

/**
 * Each number must belong to a known person, as the lookups take the first match unchecked. It
 * must also stand in one room only: Actor.enter passes over whoever is in a room already, so a
 * second room would keep missing them and be filled again every 20 seconds.
 */
export const seeds: Seed[] = [
  {
    host: who.host,
    title: '聊聊你最近放不下的那件事',
    labelOfLive: '情感',
    announcementText: '欢迎来到直播间，想连麦请点右下角申请。',
    backgroundUrl: background(1),
    since: 42,
    listeners: ['13800000031', '13800000032', '13800000033'],
  },
  {
    host: '13800000021',
    title: '三张牌，看清这段关系',
    labelOfLive: '复合',
    announcementText: '今晚人多，按麦序来。排麦时可以先想好最想问的那一句。',
    backgroundUrl: background(3),
    since: 95,
    listeners: ['13800000043'],
    guests: { type: PUBLIC, accounts: ['13800000041', '13800000042'] },
  },
  {
    host: '13800000022',
    title: '难开口的，悄悄说',
    labelOfLive: '婚姻',
    announcementText: '匿名连麦只有你我听得到，其他朋友请听着音乐稍等。',
    backgroundUrl: background(2),
    since: 28,
    listeners: ['13800000045'],
    guests: { type: ANONYMOUS, accounts: ['13800000044'] },
  },
  {
    host: '13800000023',
    title: '从生辰看事业节奏',
    labelOfLive: '事业',
    announcementText: '这一场是公开课，暂不连麦，问题请打在公屏上。',
    backgroundUrl: background(4),
    since: 17,
    takesLinks: false,
    listeners: ['13800000046', '13800000047'],
  },
  {
    host: who.psychologist,
    title: '睡不着的夜里，陪你说说话',
    labelOfLive: '情绪',
    announcementText: '这里不评判，也不催你。想说就说，只听着也很好。',
    backgroundUrl: background(2),
    since: 63,
    listeners: ['13800000048'],
  },
];
