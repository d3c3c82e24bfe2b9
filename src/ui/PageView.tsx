import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { WebView } from 'react-native-webview';

export interface PageViewProps {
  uri: string;
  /** The page is there, or will not come. */
  onLoadEnd: () => void;
}

/** Clear of the phone's lower edge: a page cannot know that buttons may lie over its own. */
export function PageView({ uri, onLoadEnd }: PageViewProps) {
  const { bottom } = useSafeAreaInsets();
  return <WebView source={{ uri }} onLoadEnd={() => onLoadEnd()} containerStyle={{ marginBottom: bottom }} />;
}
