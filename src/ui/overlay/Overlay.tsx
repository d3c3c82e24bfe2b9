import { createContext, Fragment, type ReactNode, use, useId, useLayoutEffect, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useIsScreenInFront } from '@/routes';
import { ErrorBoundary } from '../ErrorBoundary';
import { DialogErrorFallback } from './DialogErrorFallback';
import { useInertWhenCovered } from './useInertWhenCovered';

interface Host {
  show(id: string, layer: ReactNode): void;
  hide(id: string): void;
}
const HostContext = createContext<Host | null>(null);

/**
 * Shows everything that lies over the screens and their headers. The app's root contains one host. The
 * platform's own modals are not used, because iOS shows only one of them at a time: an error message would
 * stay hidden behind an open dialog.
 */
export function OverlayHost({ children }: { children: ReactNode }) {
  const [layers, setLayers] = useState<ReadonlyMap<string, ReactNode>>(new Map());
  const [host] = useState<Host>(() => ({
    show: (id, layer) => setLayers(now => new Map(now).set(id, layer)),
    hide: id =>
      setLayers(now => {
        if (!now.has(id)) return now;
        const left = new Map(now);
        left.delete(id);
        return left;
      }),
  }));
  const isCovered = layers.size > 0;
  return (
    <HostContext value={host}>
      <View ref={useInertWhenCovered(isCovered)} style={styles.app} aria-hidden={isCovered}>
        {children}
      </View>
      {[...layers].map(([id, layer]) => (
        <Fragment key={id}>{layer}</Fragment>
      ))}
    </HostContext>
  );
}

interface OverlayProps {
  /**
   * If the children throw an error, a message replaces them. When the user closes the message, `onClose` is
   * called. Without `onClose`, the children are rendered again.
   */
  onClose?: () => void;
  children: ReactNode;
}

/**
 * Shows its children over the whole app, as long as the screen that contains this component is in front. A
 * later overlay lies above an earlier one. The children cannot read the React contexts of the screen. In
 * tests without an `OverlayHost`, the children render in place.
 */
export function Overlay({ onClose, children }: OverlayProps) {
  const host = use(HostContext);
  const isShown = useIsScreenInFront();
  const id = useId();
  const layer = (
    <ErrorBoundary fallback={retry => <DialogErrorFallback onClose={onClose ?? retry} />}>
      {children}
    </ErrorBoundary>
  );
  useLayoutEffect(() => Keyboard.dismiss(), []);
  useLayoutEffect(() => {
    if (isShown) host?.show(id, layer);
    else host?.hide(id);
  }, [host, id, isShown, layer]);
  useLayoutEffect(() => () => host?.hide(id), [host, id]);
  return host || !isShown ? null : layer;
}

const styles = StyleSheet.create({ app: { flex: 1 } });
