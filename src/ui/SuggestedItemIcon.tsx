import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { svgIconText } from './pictures';
import { fetchSvg } from './remoteSvg';
import { SvgFromMarkup } from './SvgFromMarkup';
import { colors } from './theme';
import { useRetryOnReconnect } from './useRetryOnReconnect';

export interface SuggestedItemIconProps {
  link?: string | null;
  /** A name such as "lawn-mower.svg". Most icons are part of the app, and only the others are downloaded. */
  fileName?: string | null;
  width: number;
  height: number;
}

/** The icon of an item that the app suggests adding. If there is no icon, its space stays empty. */
export function SuggestedItemIcon({ link, fileName, width, height }: SuggestedItemIconProps) {
  const own = svgIconText(`suggested-asset/${fileName?.split('.')[0]}`);
  const remote = useRemoteSvg(own ? undefined : link, fileName ?? '');
  const svg = own ?? remote.svg;
  if (svg) return <SvgFromMarkup svg={svg} width={width} height={height} />;
  return (
    <View style={[{ width, height }, styles.middle]}>
      {remote.isLoading && <ActivityIndicator color={colors.black} />}
    </View>
  );
}

function useRemoteSvg(link: string | null | undefined, fileName: string) {
  const [loaded, setLoaded] = useState<{ link: string; svg?: string }>();
  const isCurrent = loaded?.link === link;
  const svg = isCurrent ? loaded?.svg : undefined;
  const isLoading = Boolean(link) && !isCurrent;
  useEffect(() => {
    if (!link || !isLoading) return;
    let isShown = true;
    const show = (svg?: string) => isShown && setLoaded({ link, svg });
    fetchSvg(link, fileName).then(show, () => show());
    return () => {
      isShown = false;
    };
  }, [link, fileName, isLoading]);
  useRetryOnReconnect(Boolean(link) && !isLoading && !svg, () => setLoaded(undefined));
  return { svg, isLoading };
}

const styles = StyleSheet.create({ middle: { alignItems: 'center', justifyContent: 'center' } });
