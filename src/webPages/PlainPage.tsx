import { WebView } from 'react-native-webview';

export interface PlainPageProps {
  uri: string;
  onLoad: () => void;
  onError: (description?: string) => void;
}

/** A web page without ties to the application. */
export const PlainPage = ({ uri, onLoad, onError }: PlainPageProps) => (
  <WebView
    source={{ uri }}
    style={{ flex: 1 }}
    onLoad={onLoad}
    onError={({ nativeEvent }) => onError(nativeEvent.description)}
  />
);
