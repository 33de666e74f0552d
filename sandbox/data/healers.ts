/*
 * Describes the three AI listeners as complete MasterInfo records. They share masterType 3, so
 * masterId tells them apart, and each carries a fixed usedCount, which consultants.ts shows as the
 * number of people in place of a computed one.
 */
import type { MasterInfo } from '#/api/masters';

/**
 * Turns names into picture paths: 阿树 gives /pictures/avatar/阿树.svg, so the file has to bear that
 * very name.
 */
const helped = (...names: string[]) => names.map((name) => `/pictures/avatar/${name}.svg`);

/** The AI personas who listen. */
export const healers: Record<'warm' | 'calm' | 'clear', MasterInfo> = {
  warm: {
    masterId: 12,
    masterType: 3,
    nickname: '暖暖',
    avatar: '/pictures/avatar/healer/暖暖.svg',
    gender: 2,
    describes: '不急着给建议，先好好听你说完。开心的、难过的，在我这里都有地方放。',
    featureList: ['温柔倾听', '情绪陪伴'],
    likeUserAvatarList: helped('晚晴', '阿树', '南风'),
    usedCount: 28_613,
  },
  calm: {
    masterId: 13,
    masterType: 3,
    nickname: '安澜',
    avatar: '/pictures/avatar/healer/安澜.svg',
    gender: 1,
    describes: '压力大、睡不着的时候来找我。我们先把呼吸放慢，再一件一件地理。',
    featureList: ['减压', '睡眠', '正念呼吸', '职场倦怠', '焦虑'],
    likeUserAvatarList: helped('木棉', '一舟', '小鹿'),
    usedCount: 17_942,
  },
  clear: {
    masterId: 14,
    masterType: 3,
    nickname: '知予',
    avatar: '/pictures/avatar/healer/知予.svg',
    gender: 2,
    describes: '陪你看清一段关系里发生了什么，也看见那个总在照顾别人的自己。',
    featureList: ['亲密关系', '家庭', '自我成长'],
    likeUserAvatarList: helped('青柠', '远山', '半夏'),
    usedCount: 12_305,
  },
};
