import { sandboxOrigin } from '#/platform/origin';

/** Hands a file of this device to the sandbox, and gives the address it is kept at. */
export async function upload(path: string) {
  const form = new FormData();
  form.append('file', await (await fetch(path)).blob());
  const reply = await fetch(`${sandboxOrigin()}/lumi-live/file/upload`, {
    method: 'POST',
    body: form,
  });
  const { success, content, errorMsg } = await reply.json();
  if (!success) throw new Error(errorMsg);
  return content as string;
}
