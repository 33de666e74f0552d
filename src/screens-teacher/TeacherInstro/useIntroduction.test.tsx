/*
 * Checks that finishing waits for a picture still being cut and then saves it along with the
 * stored one. The server calls, the photo picker and the closing of the page are mocked, while
 * useIntroduction itself runs for real inside an empty component.
 */
import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { queryIntroduce, updatePersonInfo } from '#/api/counsellors';
import { checkTextNew } from '#/api/moderation';
import { uploadImageFile } from '#/api/uploads';
import { pickPhoto } from '#/platform/croppedPicture';
import { setUpDrawing, wait } from '#/ui/testing';
import { useIntroduction } from './useIntroduction';

vi.mock('#/api/counsellors', () => ({ queryIntroduce: vi.fn(), updatePersonInfo: vi.fn() }));
vi.mock('#/api/moderation', () => ({ checkTextNew: vi.fn() }));
vi.mock('#/api/uploads', () => ({ uploadImageFile: vi.fn() }));
vi.mock('#/platform/croppedPicture', () => ({ cropSizes: {}, pickPhoto: vi.fn() }));
// The hook is called once to obtain the closing function, hence the two nested functions.
vi.mock('#/ui/hooks/useClosePage', () => ({ useClosePage: () => () => {} }));

const render = setUpDrawing();

it('saves a picture that was still being cut when the counsellor had finished', async () => {
  const stored = { introduceBrief: '你好', carouselImage: ['a'] };
  vi.mocked(queryIntroduce).mockResolvedValue({ success: true, content: stored } as never);
  vi.mocked(checkTextNew).mockResolvedValue({ success: true, content: false });
  vi.mocked(uploadImageFile).mockResolvedValue({ success: true, content: 'b' });
  vi.mocked(updatePersonInfo).mockResolvedValue({ success: true, content: true });
  // Resolves after 500 ms with the path, which setTimeout passes on to done as its extra argument.
  const cut = () => new Promise((done) => setTimeout(done, 500, { path: 'photo.jpg' }));
  vi.mocked(pickPhoto).mockResolvedValue({ cut } as never);

  let editor: ReturnType<typeof useIntroduction>;
  function Page() {
    // Assigned anew in each drawing, so the calls below reach the functions of the latest one.
    editor = useIntroduction();
    return null;
  }
  render(<Page />);
  await wait(50);
  void editor!.handleImagePick();
  // Lets the mocked pickPhoto resolve, so that the cut is under way before finishing starts.
  await wait(0);
  act(() => void editor!.handleFinish());
  // One millisecond short of the cut's end nothing may be saved yet; the last one lets cut, upload
  // and save follow.
  await wait(499);
  expect(updatePersonInfo).not.toHaveBeenCalled();
  await wait(1);
  // Matching the whole list of calls also proves that there was a single save, with the new
  // picture after the old.
  expect(vi.mocked(updatePersonInfo).mock.calls).toMatchObject([[{ carouselImage: ['a', 'b'] }]]);
});
