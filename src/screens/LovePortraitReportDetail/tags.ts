import type { Id } from '#/api/calls';
import { type LovePortraitReport, updateTagStyle } from '#/api/lovePortrait';
import { type PortraitTag, portraitPicture } from '#/features/reports/lovePortrait/codes';
import { shuffled } from '#/lib/shuffled';
import { logger } from '#/shell/logger';

// A layout is saved and shown on other phones, so none of its lengths follows this one's width.

const slots = [
  { place: { left: 0, top: 72 }, rotate: '0deg' },
  { place: { right: 0, top: 12 }, rotate: '8deg' },
  { place: { right: 0, bottom: 65 }, rotate: '0deg' },
  { place: { left: 12, bottom: 36 }, rotate: '0deg' },
];

/** Each group of frames comes in four colours. */
const groups = [
  { width: 108, height: 56 },
  { width: 88, height: 88 },
  { width: 100, height: 58 },
  { width: 100, height: 58 },
];

const SCALES = [1.04, 1, 0.92, 0.84];

/** A frame for each slot, no two of one group, colour or scale. */
export function getPortraitTagBgSourceData(): Omit<PortraitTag, 'text'>[] {
  const groupOrder = shuffled([0, 1, 2, 3]);
  const variants = shuffled([0, 1, 2, 3]);
  const scales = shuffled(SCALES);
  return slots.map(({ place, rotate }, slot) => {
    const group = groupOrder[slot]!;
    return {
      uri: portraitPicture(`tag/${group}-${variants[slot]}`),
      style: { ...groups[group], ...place, transform: [{ scale: scales[slot]! }, { rotate }] },
    };
  });
}

function inTwoLines(tag: string) {
  const half = Math.floor(tag.length / 2);
  return tag.length > 2 ? `${tag.slice(0, half)}\n${tag.slice(half)}` : tag;
}

export function formatPortraitTagData(tagList?: string[] | null): PortraitTag[] {
  if (!Array.isArray(tagList) || !tagList.length) return [];
  try {
    return getPortraitTagBgSourceData().map((frame, slot) => {
      const tag = tagList[slot] ?? '';
      const isSquare = frame.style.width === frame.style.height;
      return { text: isSquare ? inTwoLines(tag) : tag, ...frame };
    });
  } catch (error) {
    logger.error('获取画像标签背景图失败', error);
    return [];
  }
}

function saveTagInfo(reportId: Id, tags: PortraitTag[]) {
  if (!tags.length) return;
  // The next opening then makes a new layout.
  updateTagStyle(reportId, JSON.stringify(tags)).catch((error) =>
    logger.error('保存标签样式失败', error),
  );
}

const isTag = (tag?: Partial<PortraitTag> | null) =>
  typeof tag?.text === 'string' && typeof tag.uri === 'string' && typeof tag.style === 'object';

/** The saved layout, or a new one that is saved: a report keeps its first look. */
export function settleTags(reportId: Id, { tagStyle, tagList }: LovePortraitReport): PortraitTag[] {
  if (tagStyle) {
    try {
      const saved = JSON.parse(tagStyle);
      // Another version of the application may understand it, so it is not saved over.
      return Array.isArray(saved) && saved.every(isTag) ? saved : [];
    } catch (error) {
      logger.error('解析标签样式失败，使用默认样式', error);
    }
  }
  const tags = formatPortraitTagData(tagList);
  saveTagInfo(reportId, tags);
  return tags;
}
