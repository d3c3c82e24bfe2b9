import { useState } from 'react';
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
  // A phone that is short of memory ends the process of a page, which then stays blank. It is made anew only once, as a
  // page can cause that itself.
  const [isAnew, setAnew] = useState(false);
  const makeAnew = () => setAnew(true);
  return (
    <WebView
      key={String(isAnew)}
      source={{ uri }}
      onLoadEnd={() => onLoadEnd()}
      onContentProcessDidTerminate={makeAnew}
      onRenderProcessGone={makeAnew}
      containerStyle={{ marginBottom: bottom }}
    />
  );
}
