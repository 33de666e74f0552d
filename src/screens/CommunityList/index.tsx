import { ComingPage } from '#/ui/ComingPage';

export default function CommunityList() {
  return <ComingPage title="社区" text="社区广场正在准备中" />;
}
