import { useState } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { WebView } from 'react-native-webview';

export interface WebPageViewProps {
  uri: string;
  /** The page is there, or will not come. */
  onLoadEnd: () => void;
}

/** Clear of the phone's lower edge: a page cannot know that buttons may lie over its own. */
export function WebPageView({ uri, onLoadEnd }: WebPageViewProps) {
  const { bottom } = useSafeAreaInsets();
  // A phone that is short of memory ends the process of a page, which then stays blank. It is made anew only once, as a
  // page can cause that itself.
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
