import { Empty } from '#/ui/states';

interface Props {
  astrolabeFreeState?: boolean;
  subTab?: string;
}

/** Will show the chart of one person. */
export const Astrolabe = (_: Props) => <Empty text="星图正在准备中" />;
