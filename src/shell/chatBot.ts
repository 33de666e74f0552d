/*
 * Sends an alert to a chat webhook; a timeout, a network failure or an HTTP error status rejects
 * the call.
 */
import { recordServiceCall } from './serviceCalls';
import { settings } from './settings';

const TIMEOUT = 10_000;

/** Posts an alert, one line a field, to the chat that the webhook belongs to. */
export async function postToChatBot(title: string, lines: string[]) {
  const message = {
    msg_type: 'post',
    content: {
      post: { zh_cn: { title, content: [lines.map((text) => ({ tag: 'text', text }))] } },
    },
  };
  // Comes before the request, so an alert that fails to arrive is recorded too.
  recordServiceCall('chatBot', message);

  const late = new AbortController();
  // Aborting makes the pending fetch reject, which ends the wait for a silent server after 10
  // seconds.
  const timer = setTimeout(() => late.abort(), TIMEOUT);
  try {
    const hook = `${settings.CHAT_BOT_HOST}/open-apis/bot/v2/hook/${settings.CHAT_BOT_TOKEN}`;
    const reply = await fetch(hook, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify(message),
      signal: late.signal,
    });
    if (!reply.ok) throw new Error(`The chat bot answered ${reply.status}`);
  } finally {
    clearTimeout(timer);
  }
}
