import { type ComponentType, useEffect, useState } from 'react';
import type { CounselorLiveItem } from '#/api/live';
import { getCounselorList, type MasterInfo } from '#/api/masters';
import { logger } from '#/shell/logger';
import { useLiveRecommendList } from './useLiveRecommendList';

export interface MasterCardData {
  list?: MasterInfo[];
  liveList?: CounselorLiveItem[];
  loading?: boolean;
  hasMore?: boolean;
}

type List = ReturnType<typeof useLiveRecommendList>;

interface Source {
  /** Which masters. */
  type: number;
  /** Which counsellors. */
  skills: string[];
  /** Get what refreshes the counsellors, and what brings more of them. */
  updateRef?: (refresh: List['getLiveList']) => void;
  updateLoadMore?: (loadMore: List['loadMore']) => void;
}

/** Gives a component its masters and counsellors; what the host passes itself goes first. */
export function withMasterCardData<Props extends MasterCardData>(Component: ComponentType<Props>) {
  return function WithMasterCardData(props: Props & Source) {
    const [list, setList] = useState<MasterInfo[]>([]);
    const { getLiveList, loadMore, ...live } = useLiveRecommendList(props.skills);

    useEffect(() => {
      getCounselorList(props.type).then(
        ({ content }) => {
          if (Array.isArray(content?.list) && content.list.length) setList(content.list);
        },
        (error) => logger.error('[withMasterCardData:getMasterCard]', error),
      );
      props.updateRef?.(getLiveList);
      props.updateLoadMore?.(loadMore);
    }, []);

    return <Component list={list} {...live} {...props} />;
  };
}
