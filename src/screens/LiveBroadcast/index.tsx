import { ComingPage } from '#/ui/ComingPage';
import { GivenParams } from '#/ui/GivenParams';

export default function LiveBroadcast() {
  return (
    <ComingPage title="在线" text="直播和 1v1 咨询正在准备中">
      <GivenParams />
    </ComingPage>
  );
}
