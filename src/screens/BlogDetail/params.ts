import { useRoute } from '@react-navigation/native';
import type { Id } from '#/api/calls';

export interface DetailParams {
  postId: Id;
  /** "comment": the page scrolls to its comments. */
  fromType?: string;
  /** A comment to stand first, and a reply to stand first under it. */
  topFirstLevelId?: Id;
  topSecondLevelId?: Id;
}

export const useDetailParams = (): DetailParams => ({ postId: 0, ...useRoute().params });
