import { useState } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { WebView } from 'react-native-webview';

export interface WebPageViewProps {
  uri: string;
  /** Called when the page has loaded or has failed to load. */
  onLoadEnd: () => void;
}

/**
 * Shows a web page. The view ends above the phone's lower safe area, so that system buttons do not cover the
 * buttons of the page.
 */
export function WebPageView({ uri, onLoadEnd }: WebPageViewProps) {
  const { bottom } = useSafeAreaInsets();
  // If the phone runs out of memory, it may end the page's process, and the page turns blank. The app then
  // reloads the page, but only once: the page itself may use too much memory.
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
