/*
 * Cuts the middle out of a picture by drawing it onto a canvas of the wanted size, and gives an
 * object URL of the JPEG.
 */
import { middleOf, type PictureSize } from '#/lib/pictures';

export async function cutPicture(uri: string, size: PictureSize): Promise<string> {
  const whole = new Image();
  whole.src = uri;
  // The picture has no width or height to measure before this.
  await whole.decode();

  const canvas = Object.assign(document.createElement('canvas'), size);
  const pen = canvas.getContext('2d');
  if (!pen) throw new Error('No canvas to cut the picture on');
  // What is see-through would turn black in a JPEG.
  pen.fillStyle = '#FFF';
  pen.fillRect(0, 0, size.width, size.height);
  pen.imageSmoothingQuality = 'high';
  const { originX, originY, width, height } = middleOf(whole, size);
  pen.drawImage(whole, originX, originY, width, height, 0, 0, size.width, size.height);

  const cut = await new Promise<Blob | null>((done) => canvas.toBlob(done, 'image/jpeg', 0.9));
  if (!cut) throw new Error('The picture cannot be cut');
  // The blob stays in memory until the address is revoked or the page goes.
  return URL.createObjectURL(cut);
}
