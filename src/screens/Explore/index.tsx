import { ComingPage } from '#/ui/ComingPage';
import { useChosenMode } from '#/ui/useChosenMode';

export default function Explore() {
  return <ComingPage title="探索" text="卡牌、星图和生辰正在准备中" mode={useChosenMode()} />;
}
