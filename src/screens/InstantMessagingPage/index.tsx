import { ComingPage } from '#/ui/ComingPage';

export default function InstantMessagingPage() {
  return <ComingPage title="消息" text="你的会话会出现在这里，正在准备中" />;
}
