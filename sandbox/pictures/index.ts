/*
 * Serves every address under /pictures/ by finding a function in one table and sending the text it
 * returns. The handler drops the extension, looks for the whole path and then for its folder, and
 * passes the last part on as the name. Results are kept in `drawn`, so a drawing has to depend on
 * its name alone. The table is spread together from many modules, and where two share a key the
 * later one wins.
 */
import type { FastifyInstance } from 'fastify';
import type { Control } from '../server/control';
import { blessingPicture, blessingPoster } from './blessing';
import { breathing } from './breathing';
import { catalogue, gift } from './catalogue';
import { chartPictures } from './charts';
import { avatar, banner, blank, defaultAvatar, ground, splash } from './common';
import { conversationIcons } from './conversation';
import { counsellorPictures } from './counsellors';
import { healerEmblem, subjectIcon, toolIcon } from './emblems';
import { aliasPicture } from './faces';
import { fortunePictures } from './fortune';
import { handPicture, threeCardsPicture } from './hand';
import { healingPictures } from './healing';
import { helpPictures } from './help';
import { homeBanner } from './homeBanners';
import { level } from './levels';
import { lovePortraitPictures } from './lovePortrait';
import { matchingPictures } from './matching';
import { memoryPoster } from './memoryPoster';
import { minePictures } from './mine';
import { checkInPoster } from './nightScene';
import { mindfulWeek } from './noticeBanner';
import { notifyPictures } from './notifyIcons';
import { noLive } from './online';
import { orderCorner } from './orderCorner';
import { pairReportPictures } from './pairReport';
import { emptyList, qrCode } from './payments';
import { portrait } from './portraits';
import { postPicture } from './posts';
import { publishIcon } from './publishIcons';
import { ratingHeader } from './rating';
import { readingKind, readingPoster } from './readingPoster';
import { reportPictures } from './reports';
import { roomGuidePictures } from './roomGuide';
import { invitation, liveShare, postShare } from './sharing';
import { stagePictures } from './stage';
import { swatch } from './swatches';
import { tarotPictures } from './tarot';
import { updateHeader } from './update';
import { wheelPicture } from './wheel';
import { workbenchPictures } from './workbench';

/** Draws from the last part of an address, without its extension. */
type Draw = (name: string) => string;

/** By folder, or by a whole path where there is one picture only; one line each. */
const drawings: Record<string, Draw> = {
  'user/avatar/default_avatar': defaultAvatar,
  avatar,
  'avatar/man': (name) => portrait(name, '男'),
  'avatar/woman': (name) => portrait(name, '女'),
  'avatar/healer': healerEmblem,
  subject: subjectIcon,
  tool: toolIcon,
  publish: publishIcon,
  'astrolabe/profileavatar': avatar,
  cloud: avatar,
  splash,
  banner,
  'home/banner': homeBanner,
  'notice/mindful-week': mindfulWeek,
  room: ground,
  gift,
  ...catalogue,
  ...conversationIcons,
  ...counsellorPictures,
  ...matchingPictures,
  ...minePictures,
  ...workbenchPictures,
  ...notifyPictures,
  ...tarotPictures,
  ...chartPictures,
  ...fortunePictures,
  ...reportPictures,
  ...lovePortraitPictures,
  ...pairReportPictures,
  ...stagePictures,
  ...roomGuidePictures,
  ...healingPictures,
  ...helpPictures,
  'memory/poster': memoryPoster,
  'reading/poster': readingPoster,
  'reading/kind': readingKind,
  'tarot/hand': handPicture,
  'chart/wheel': wheelPicture,
  blessing: blessingPicture,
  'blessing/poster': blessingPoster,
  level,
  post: postPicture,
  'post/cards': threeCardsPicture,
  alias: aliasPicture,
  'tarot/home/erweima': qrCode,
  empty: emptyList,
  'online/no-live': noLive,
  swatch,
  'order/corner': orderCorner,
  'rating/header': ratingHeader,
  'update/header': updateHeader,
  'mindfulness/poster': checkInPoster,
  'mindfulness/punch-qr': qrCode,
  'share/live': liveShare,
  'share/post': postShare,
  'share/invite': invitation,
  'mindfulness/theme': breathing,
};

/** Drawn once: people turn through cards faster than we draw them. */
const drawn = new Map<string, string>();

/**
 * The key is the whole path, not the name, because the same name in two folders can mean two
 * pictures: "avatar/man/3" and "avatar/woman/3". Addresses that differ only in their extension
 * share an entry. If `draw` throws, nothing is stored and the next request tries again.
 */
function picture(path: string, draw: Draw, name: string) {
  const text = drawn.get(path) ?? draw(name);
  drawn.set(path, text);
  return text;
}

/** Every picture is an SVG, whatever its address ends in; an animation is JSON. */
export function servePictures(server: FastifyInstance, control: Control) {
  server.get<{ Params: { '*': string } }>('/pictures/*', async (request, reply) => {
    // Only the last extension goes: "healing/badge/x.svg" becomes "healing/badge/x".
    const path = request.params['*'].replace(/\.\w+$/, '');
    // The first group is greedy, so the split is at the last slash: "avatar/man/3" gives the
    // folder "avatar/man" and the name "3". Without a slash nothing matches, and the defaults make
    // the folder empty and the name the whole path.
    const [, folder = '', name = path] = /^(.*)\/([^/]*)$/.exec(path) ?? [];
    // The whole path goes first, so "love-portrait/frame" finds its single picture, while
    // "love-portrait/partner/2-6-0-11" is found by its folder.
    const draw = drawings[path] ?? drawings[folder];
    // An address without a drawing is reported to `control`, and the reply below then carries a
    // blank picture. That one is marked `no-store`, so that a browser does not hold on to it.
    if (!draw) control.missing(request);
    // The type is read from the request's own address, since `path` has lost its extension by now.
    // The policy stops a picture that is opened as a page from running scripts or loading
    // anything, but leaves its inline styles working.
    return reply
      .type(request.url.endsWith('.json') ? 'application/json' : 'image/svg+xml')
      .header('content-security-policy', "default-src 'none'; style-src 'unsafe-inline'")
      .header('cache-control', draw ? 'max-age=3600' : 'no-store')
      .send(draw ? picture(path, draw, name) : blank());
  });
}
