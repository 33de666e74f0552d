/*
 * Checks a posting request field by field and gives back a copy whose pictures have gone through
 * ownPicture. The first broken rule ends it through refuse, so later checks may rely on the
 * earlier ones.
 */
import type { PostReleaseRequest } from '#/api/community';
import { PostType, VisibilityState } from '#/api/postCodes';
import { refuse } from '../server/area';
import { ownPicture } from '../server/uploads';

/**
 * The limit itself is allowed. Length counts UTF-16 units, so many emoji take two.
 */
const isText = (value: unknown, most: number): value is string =>
  typeof value === 'string' && value.length <= most;

const isFilled = (value: unknown, most: number) => isText(value, most) && value.trim() !== '';

/**
 * Compares strictly: the text "1" does not match the code 1, which is why consultType is converted
 * before it comes here.
 */
const isOneOf = (codes: object, value: unknown) => Object.values(codes).includes(value);

/**
 * Options must be numbered 1, 2, 3 in their order. A null option fails on its text before its id
 * is read.
 */
const isVote = ({ title, options }: NonNullable<PostReleaseRequest['vote']>) =>
  isFilled(title, 15) &&
  Array.isArray(options) &&
  options.length >= 2 &&
  options.length <= 5 &&
  options.every((option, place) => isFilled(option?.desc, 14) && option.optionId === place + 1);

/** Refuses what no editor would have let through. The pictures lose their host: every reader loads them. */
export function checkedRelease(wish: Partial<PostReleaseRequest>) {
  const { type, title = '', content = '', imageUrls = [], vote, visibility, tool } = wish;
  if (!isOneOf([PostType.ANONYMOUS, PostType.QUESTION, PostType.DYNAMIC], type))
    refuse('没有这种帖子');
  if (!isText(title, 20)) refuse('标题最多20个字');
  if (!isText(content, 1000)) refuse('正文最多1000个字');
  if (!Array.isArray(imageUrls) || imageUrls.length > 9) refuse('最多添加9张图片');
  if (!isText(wish.anonymousName ?? '', 20)) refuse('化名有误，请重新进入');
  if (vote && !isVote(vote)) refuse('投票有误，请重新填写');
  if (visibility && !isOneOf(VisibilityState, visibility)) refuse('请重新选择可见范围');
  if (tool && (typeof tool !== 'string' || !isOneOf([1, 2, 3, 4], Number(wish.consultType))))
    refuse('请重新选择工具');
  // A question needs a title and may lack a text. Other posts need a text or a picture; a title
  // alone is not enough.
  if (type === PostType.QUESTION ? !title.trim() : !content.trim() && !imageUrls.length)
    refuse('写点什么再发布吧');
  return {
    ...wish,
    imageUrls: imageUrls.map(ownPicture),
    anonymousAvatar: wish.anonymousAvatar && ownPicture(wish.anonymousAvatar),
  };
}
