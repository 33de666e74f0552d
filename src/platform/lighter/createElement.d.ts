declare module 'react-native-web/dist/exports/createElement' {
  /** Like React's own, and understands the `style` and `testID` of a view. */
  export default function createElement(tag: string, props: object): import('react').ReactElement;
}
