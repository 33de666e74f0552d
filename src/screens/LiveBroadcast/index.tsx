import { ComingPage } from '#/ui/ComingPage';

export default function LiveBroadcast() {
  return <ComingPage title="在线" text="直播和 1v1 咨询正在准备中" />;
}
