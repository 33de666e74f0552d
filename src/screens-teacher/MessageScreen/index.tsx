import { ComingPage } from '#/ui/ComingPage';

export default function MessageScreen() {
  return <ComingPage title="消息" text="与用户的会话会出现在这里，正在准备中" />;
}
