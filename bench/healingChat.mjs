import { measureConversation, question } from './conversation.mjs';

const healingChat = {
  name: 'healing chats',
  async ask(page) {
    const check = page.waitForResponse(/judgeBeforeStartTalk/);
    await page.evaluate(() => window.phone.open('ChatSession', { masterId: 12 }));
    const { content } = await (await check).json();
    if (content.lastTalk?.messageList?.length) await page.getByText('新的对话').click();
    await page.getByText(/剩余: [1-9]/).waitFor();
    // The second greeting would come below the answer.
    await page.waitForTimeout(1000);
    await page.getByRole('textbox').fill(question);
    await page.getByRole('button', { name: '发送' }).click();
  },
  /** A healer's answer goes on after its page was left. A socket that stays open is counted. */
  untilAnswered: (page) =>
    page
      .waitForFunction(() =>
        globalThis.conversation.sockets.every(({ readyState }) => readyState > 1),
      )
      .catch(() => {}),
  allowed: 0,
  aim: 65,
};

/** The measurements of a reading, for the chat with a healer. */
export const measureHealingChat = (browser, setting) =>
  measureConversation(browser, setting, healingChat);
