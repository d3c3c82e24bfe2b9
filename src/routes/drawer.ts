import { createContext, useContext } from 'react';

export interface Drawer {
  open: () => void;
  close: () => void;
}

export const DrawerContext = createContext<Drawer>({ open() {}, close() {} });

/** The drawer over this screen. It stays as it is while another screen lies on top. */
export const useDrawer = () => useContext(DrawerContext);
