import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { buildAppName } from '@/config';
import { captureException } from '@/device/crash';
import { addOrientationListener } from '@/device/orientation';
import { shareContent, shareContentItem } from '@/device/sharing';
import { useRouteParams, type WebPage } from '@/routes';
import { dispatch } from '@/store';
import { absoluteFillStyle, IconButton, Picture, ScreenHeader, useFreeOrientation } from '@/ui';
import { PageView } from '@/ui/PageView';

export function WebScreen() {
  return <PageScreen {...useRouteParams('web', 'asset-webview', 'support-web')} />;
}

/**
 * A web page inside the app. It may be turned to landscape, where it has the whole screen. A link from outside
 * can open any address here: scripts and files are no pages.
 */
export function PageScreen({ uri, screenTitle, content, hideShare }: WebPage) {
  const [isSharing, setSharing] = useState(false);
  useFreeOrientation();
  const isLandscape = useLandscape();

  async function share() {
    const onComplete = () => setSharing(false);
    setSharing(true);
    try {
      if (content) await shareContentItem({ content, onComplete });
      else
        await shareContent({
          message: `Content from ${buildAppName}`,
          url: uri,
          title: screenTitle ?? 'Sharing',
          onComplete,
        });
    } catch (error) {
      onComplete();
      captureException(error);
      dispatch(['modal', "This couldn't be shared. Please check your connection and try again."]);
    }
  }

  return (
    <View style={styles.screen}>
      {!isLandscape && (
        <ScreenHeader
          title={screenTitle}
          right={
            hideShare ? undefined : (
              <IconButton icon="share" accessibilityLabel="share-content-from-abodely-btn" onPress={share} />
            )
          }
        />
      )}
      <PageView uri={/^https?:/i.test(uri) ? uri : 'about:blank'} onLoadEnd={() => setSharing(false)} />
      {isSharing && (
        <View style={styles.busy}>
          <Picture name="spinner-large" />
        </View>
      )}
    </View>
  );
}

function useLandscape(): boolean {
  const [isLandscape, setLandscape] = useState(false);
  useEffect(() => addOrientationListener(orientation => setLandscape(orientation.includes('LANDSCAPE'))), []);
  return isLandscape;
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  busy: { ...absoluteFillStyle, alignItems: 'center', justifyContent: 'center' },
});
