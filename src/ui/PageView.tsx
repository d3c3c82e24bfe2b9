import { WebView } from 'react-native-webview';

export interface PageViewProps {
  uri: string;
  /** The page is there, or will not come. */
  onLoadEnd: () => void;
}

export const PageView = ({ uri, onLoadEnd }: PageViewProps) => (
  <WebView source={{ uri }} onLoadEnd={() => onLoadEnd()} />
);
