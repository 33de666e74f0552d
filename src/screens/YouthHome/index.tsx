import { ComingPage } from '#/ui/ComingPage';

export default function YouthHome() {
  return <ComingPage title="首页" text="青少年模式的内容正在准备中" />;
}
