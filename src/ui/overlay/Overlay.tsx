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
 * The place for what lies over every screen and its header. The app's root holds one. The platform's own
 * modals are not used, because iOS shows only one of them at a time: an error would stay unseen behind a prompt.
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
  /** Closes it when it has a fault. Without it, it is tried again. */
  onClose?: () => void;
  children: ReactNode;
}

/**
 * Shows its children over the whole app for as long as it is mounted and its screen has the focus; later ones
 * lie above earlier ones. The keyboard goes first. Outside of a host, as in a test of one component, they stand
 * where they are written. They do not see the contexts of the screen.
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
