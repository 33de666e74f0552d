/*
 * Checks that a tap on the bar leads a customer on exactly once and a teacher nowhere, with
 * navigation, session and settings mocked.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { InquiryType } from '#/api/postCodes';
import { handleAppMessage } from '#/features/links/appMessage';
import { navigate } from '#/navigation/service';
import { press, setUpDrawing } from '#/ui/testing';
import { InquiryBar } from './InquiryBar';

/**
 * Vitest moves the vi.mock calls above the imports, so a value that a factory uses has to be
 * hoisted as well.
 */
const viewer = vi.hoisted(() => ({ isTeacher: false }));
vi.mock('#/session/identity', () => ({ identityIsTeacher: () => viewer.isTeacher }));
vi.mock('#/navigation/service', () => ({ navigate: vi.fn() }));
vi.mock('#/features/links/appMessage', () => ({ handleAppMessage: vi.fn() }));
vi.mock('#/features/settings/configSettings', () => ({ useConfigSettings: () => ({}) }));
vi.mock('expo-image', () => ({ Image: () => null }));
// Hands the bar back unwrapped, so it is drawn without the jumps and without the popup for
// profiles.
vi.mock('./withAstrolabeJump', () => ({ withAstrolabeJump: (Bar: unknown) => Bar }));

const draw = setUpDrawing();
// The cases share their mocks. Without clearing, the second case would already start with one call
// to navigate.
beforeEach(() => vi.clearAllMocks());

it.each([
  { post: { label: InquiryType.TAROT }, opens: () => navigate },
  { post: { label: InquiryType.CONSULTANT, userId: 8 }, opens: () => navigate },
  { post: { label: InquiryType.TAROT, aiUser: 'link' }, opens: () => handleAppMessage },
])('leads customers, and no counsellor, to what the post is about: %o', ({ post, opens }) => {
  // Drawn once for both taps, which shows that the role is read at the tap and not while drawing.
  draw(<InquiryBar labelName="看看" {...post} />);
  viewer.isTeacher = true;
  press('看看');
  expect(opens()).not.toHaveBeenCalled();
  viewer.isTeacher = false;
  press('看看');
  expect(opens()).toHaveBeenCalledOnce();
});
