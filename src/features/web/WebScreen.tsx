/*
 * Shows a web page below a header with a share button. `WebScreen` feeds route parameters into
 * `WebPageScreen`, which other screens can also render with fixed values. The orientation decides
 * whether the header appears, and the sharing state decides whether a spinner covers the page.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { buildAppName } from '@/config';
import { addOrientationListener } from '@/device/orientation';
import { shareContentItem, shareLinkOrFile } from '@/device/sharing';
import { isWebAddress } from '@/lib/uri';
import { useRouteParams, type WebPage } from '@/routes';
import { absoluteFillStyle, IconButton, Picture, ScreenHeader, useFreeOrientation, useSharing } from '@/ui';
import { WebPageView } from '@/ui/WebPageView';

/**
 * One component serves three routes, so the parameters are read under whichever of these names is
 * open.
 */
export function WebScreen() {
  return <WebPageScreen {...useRouteParams('web', 'asset-webview', 'support-web')} />;
}

/**
 * A web page inside the app. In landscape it fills the whole screen. The address can come from other people,
 * so only web addresses are loaded, never scripts or files.
 */
export function WebPageScreen({ uri, screenTitle, content, hideShare }: WebPage) {
  const sharing = useSharing();
  useFreeOrientation();
  const isLandscape = useLandscape();

  // A content item takes precedence over the address. Either way `onReady` must be handed on, as
  // it is how the sharing function reports back to `sharing`.
  const share = () =>
    sharing.start(onReady =>
      content
        ? shareContentItem({ content, onReady })
        : shareLinkOrFile({
            message: `Content from ${buildAppName}`,
            url: uri,
            title: screenTitle ?? 'Sharing',
            onReady,
          }),
    );

  // The spinner comes after the page because later siblings are drawn on top.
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
      <WebPageView uri={isWebAddress(uri) ? uri : 'about:blank'} onLoadEnd={sharing.end} />
      {sharing.isPreparing && (
        <View style={styles.busy}>
          <Picture name="spinner-large" />
        </View>
      )}
    </View>
  );
}

/**
 * Counts as portrait until the listener reports a name that contains LANDSCAPE. The effect returns
 * the result of `addOrientationListener`, which React uses as the cleanup on unmount.
 */
function useLandscape(): boolean {
  const [isLandscape, setLandscape] = useState(false);
  useEffect(() => addOrientationListener(orientation => setLandscape(orientation.includes('LANDSCAPE'))), []);
  return isLandscape;
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  busy: { ...absoluteFillStyle, alignItems: 'center', justifyContent: 'center' },
});
