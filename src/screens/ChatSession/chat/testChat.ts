/*
 * Opens a chat with two mocked page functions and adds what tests need to talk to it and read it.
 * The replies set before each test are enough for it to find its healer, greet and have minutes
 * left; a test replaces those that it is about.
 */
import { beforeEach, vi } from 'vitest';
import type { TalkContentRecord } from '#/api/masters';
import { closers, on, pass, sent } from '#/features/conversation/testTalks';
import { createHealingChat } from '.';
import { type ChatParams, chatSetup } from './setup';

// A chat without a page. Its tests replace the shell, the client, the socket and the navigation.

export const healer = { masterId: 12, masterType: 3, nickname: '暖暖', avatar: '' };
export const saves = () => sent<TalkContentRecord>('/mini/addTalkContent');
export const stop = { message: '', finish_reason: 'stop' };
export const minutes = (rightNum: number) => [{ masterInfoId: 12, rightType: 3, rightNum }];
/**
 * One message in the list is enough to count as unfinished.
 */
export const unfinished = { sessionId: 'old', lastTalk: { messageList: [{ content: '昨天' }] } };
export const lost = () => Promise.reject(new Error('offline'));

export async function openChat(params: ChatParams = { masterId: 12, master: healer }) {
  const host = { scrollToEnd: vi.fn(), closeMenu: vi.fn() };
  const chat = createHealingChat(chatSetup(params), host);
  const close = chat.open();
  closers.push(close);
  await pass();

  return {
    ...chat,
    host,
    close,
    // Bubbles without a text, such as `TopHistoryMessageTips`, appear by their name.
    texts: () => chat.view().bubbles.map(({ content, name }) => content ?? name),
    /** Up to the answer's socket. */
    async say(text = '我很焦虑') {
      // Not awaited before `pass`, because sending waits for replies that arrive only as the time
      // moves on. A failure still reaches the caller through the returned promise.
      const result = chat.handleSend(text);
      await pass();
      return result;
    },
  };
}

beforeEach(() => {
  on('/mini/queryMaster', () => [healer]);
  on('/mini/getTalkConfig', () => ({ greetingNew: ['你好'] }));
  on('/mini/queryUserRight', () => minutes(20));
  on('/mini/addTalkContent', () => ({ messageId: 100 + saves().length }));
});
