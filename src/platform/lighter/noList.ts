/**
 * Stands for `Animated.FlatList` and `Animated.SectionList`, which would bring the lists' code to
 * whatever moves. A list that needs it gets it from `Animated.createAnimatedComponent`.
 */
export default undefined;
