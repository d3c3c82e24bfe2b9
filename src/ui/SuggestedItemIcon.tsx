import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { svgIconText } from './pictures';
import { fetchSvg } from './remoteSvg';
import { SvgFromMarkup } from './SvgFromMarkup';
import { colors } from './theme';
import { useRetryOnReconnect } from './useRetryOnReconnect';

export interface SuggestedItemIconProps {
  link?: string | null;
  /** Such as "lawn-mower.svg": the app has a drawing of its own for most. */
  fileName?: string | null;
  width: number;
  height: number;
}

/** The drawing of a suggested item. */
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
