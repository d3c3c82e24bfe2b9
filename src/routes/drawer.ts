import { createContext, useContext } from 'react';

export interface Drawer {
  open: () => void;
  close: () => void;
}

export const DrawerContext = createContext<Drawer>({ open() {}, close() {} });

/** The drawer of this screen. It stays open or closed while another screen lies on top. */
export const useDrawer = () => useContext(DrawerContext);
