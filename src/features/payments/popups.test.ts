/*
 * Follows a request for a follow-up question from the server's check to the popup that opens. The
 * fake server names the counsellor, `opened` records which popup got which options, and the dialog
 * is replaced by a spy, so a test confirms by calling `onConfirm` itself.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { refuse, server } from '#/api/testClient';
import { DialogUtils } from '#/ui/Dialog';
import {
  cardPopup,
  followSuggestionsPopup,
  handleGoAppendPay,
  onPackageExchangePopup,
  textBuyPopup,
} from './popups';

vi.mock('#/api/client', () => import('#/api/testClient'));
const reported = vi.hoisted(() => vi.fn());
vi.mock('#/analytics', async (original) => ({
  ...(await original<object>()),
  reportBuryingPoint: reported,
}));

const check = '/lumi-master/live-question/counselor/check';
const opened = vi.fn();
const showDialog = vi.spyOn(DialogUtils, 'showDialog').mockImplementation(() => {});

// Registers the popups anew each time, as the last test removes one. Clearing the mocks drops
// their calls but keeps the empty `showDialog`.
beforeEach(() => {
  server.reset();
  vi.clearAllMocks();
  const popups = { card: cardPopup, text: textBuyPopup, suggestions: followSuggestionsPopup };
  for (const [name, popup] of Object.entries(popups))
    popup.register((options) => opened(name, options));
});

// The kind is compared strictly, so the string '1' ends at the suggestions and not at the card.
// The text popup gets no `content`.
it.each([
  [1, 'card', { content: '我是谁' }],
  [100, 'text', {}],
  [3, 'suggestions', { content: '我是谁' }],
  ['1' as unknown as number, 'suggestions', { content: '我是谁' }],
])('follows up a question of the kind %j with the popup "%s"', async (kind, name, more) => {
  // The number 7 and the string '7' count as the same counsellor, so no dialog comes between.
  server.on(check, () => ({ counselorUserId: 7 }));
  await handleGoAppendPay('7', 'q1', kind);
  const options = { visible: true, userId: 7, questionId: 'q1', successCb: undefined, ...more };
  expect(opened.mock.calls).toEqual([[name, options]]);
});

it('asks before another counsellor takes over', async () => {
  server.on(check, () => ({ counselorUserId: 8 }));
  await handleGoAppendPay('7', 'q1', 1, '何时');
  expect(opened).not.toHaveBeenCalled();
  showDialog.mock.calls[0]![0].onConfirm?.();
  expect(opened.mock.calls[0]).toEqual([
    'card',
    expect.objectContaining({ userId: 8, content: '何时' }),
  ]);
});

it('opens nothing when the server refuses', async () => {
  server.on(check, () => refuse('忙'));
  await handleGoAppendPay('7', 'q1', 1);
  expect([opened.mock.calls, showDialog.mock.calls]).toEqual([[], []]);
});

// The gift popup was made without an event name. The card popup is reported although its handler
// is gone.
it('reports every opening but that of a gift, with or without a popup', () => {
  cardPopup.unRegister();
  cardPopup.open({ visible: true });
  onPackageExchangePopup({ visible: true });
  expect(reported.mock.calls).toEqual([['card_popup']]);
});
