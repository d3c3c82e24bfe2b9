import { createContext, useContext } from 'react';

export interface Drawer {
  open: () => void;
  close: () => void;
}

export const DrawerContext = createContext<Drawer>({ open() {}, close() {} });

/** The drawer of this screen. If it is open, it stays open below any other screen that opens on top. */
export const useDrawer = () => useContext(DrawerContext);
