/*
 * Shows one bought report about a pair as a card, titled with the pair's name; a tap opens the
 * report, and onMore is left to the list.
 */
import { reportBuryingPoint } from '#/analytics';
import type { CompositeHistoryEntry } from '#/api/reports';
import { HistoryCard } from '#/features/reports/HistoryCard';
import { useWording } from '#/features/settings/useWording';
import { navigate } from '#/navigation/service';
import { pairName } from './pairName';

interface Props {
  entry: CompositeHistoryEntry;
  onMore: () => void;
}

export function MyHistoryReport({ entry, onMore }: Props) {
  const { comment } = useWording();
  const name = pairName(entry.defaultCompositeProfileList);

  // Two events are reported for one tap. The pictures travel as a JSON string, so the page that
  // opens has to parse them.
  function open() {
    reportBuryingPoint('astrolabe_history_click', { name: '缘分历史报告' });
    reportBuryingPoint('view_history_click', { name: '查看缘分深度解读' });
    navigate('FateReport', { id: entry.compositeDetailId, imgs: JSON.stringify(entry.imgs) });
  }
  return (
    <HistoryCard
      title={`${name}的${comment.compatibility}报告`}
      lines={[entry.reportTime]}
      onOpen={open}
      onMore={onMore}
    />
  );
}
