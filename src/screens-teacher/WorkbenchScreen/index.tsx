import { ComingPage } from '#/ui/ComingPage';

export default function WorkbenchScreen() {
  return <ComingPage title="工作台" text="今日数据和常用功能正在准备中" />;
}
