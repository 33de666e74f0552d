export { AnimatedTabBar, type GetTabIcon } from './AnimatedTabBar';
export { GradientText } from './GradientText';
export { TabBarContext, TabBarProvider, useTabBar } from './TabBarProvider';
export { TabIcon, tabPictures } from './TabIcon';
