import { Empty } from '#/ui/states';

/** Will show the chart of two people. */
export const TabCombin = () => <Empty text="缘分正在准备中" />;
