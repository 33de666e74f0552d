import {
  Image,
  type ImageProps,
  type ImageStyle,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

const corners = [
  'borderTopLeftRadius',
  'borderTopRightRadius',
  'borderBottomLeftRadius',
  'borderBottomRightRadius',
] as const;

/** What places the picture among its neighbours goes with the frame. */
const placing = [
  'margin',
  'marginVertical',
  'marginHorizontal',
  'marginTop',
  'marginBottom',
  'marginLeft',
  'marginRight',
  'top',
  'bottom',
  'left',
  'right',
  'position',
] as const;

/** A picture whose corners are cut by a frame around it, which holds for every kind of picture. */
export function BorderRadiusImage({ style, ...rest }: ImageProps) {
  const { borderRadius, ...flat }: ImageStyle = StyleSheet.flatten(style) ?? {};
  const radii = corners.map((corner) => [corner, flat[corner] ?? borderRadius ?? 0] as const);
  if (!borderRadius && !corners.some((corner) => flat[corner])) {
    return <Image style={style} {...rest} />;
  }

  const picture: ImageStyle = { ...flat, borderRadius: 0 };
  for (const corner of corners) picture[corner] = 0;
  const place = placing.flatMap((name) => (name in flat ? [[name, flat[name]] as const] : []));
  for (const [name] of place) delete picture[name];
  const frame: ViewStyle = { overflow: 'hidden', ...Object.fromEntries([...radii, ...place]) };
  return (
    <View style={frame}>
      <Image style={picture} {...rest} />
    </View>
  );
}
