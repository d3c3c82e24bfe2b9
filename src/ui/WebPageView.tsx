import { useState } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { WebView } from 'react-native-webview';

export interface WebPageViewProps {
  uri: string;
  /** Called when the page has loaded or has failed to load. */
  onLoadEnd: () => void;
}

/** Ends above the phone's lower safe area, so that system buttons do not cover the buttons of the page. */
export function WebPageView({ uri, onLoadEnd }: WebPageViewProps) {
  const { bottom } = useSafeAreaInsets();
  // A phone that is short of memory ends the process of a page, which then stays blank. The page is reloaded
  // only once, since the page itself may use too much memory.
  const [isReloaded, setReloaded] = useState(false);
  const reloadOnce = () => setReloaded(true);
  return (
    <WebView
      key={String(isReloaded)}
      source={{ uri }}
      onLoadEnd={() => onLoadEnd()}
      onContentProcessDidTerminate={reloadOnce}
      onRenderProcessGone={reloadOnce}
      containerStyle={{ marginBottom: bottom }}
    />
  );
}
