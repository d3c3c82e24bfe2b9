import type { ComponentType, ReactNode } from 'react';
import type { RouteName, RouteParams } from './params';

/** The bar above a screen, in a few words. Left out: the back button on the left, nothing on the right. */
interface HeaderParts<P> {
  title?: string | ((params: P) => string);
  /** null: nothing on the left. */
  left?: ReactNode;
  right?: ReactNode;
  /** Shows or hides the loading bar; left out, it follows the app's own. */
  loading?: boolean;
  accessibilityLabel?: string;
}

/** A screen and what belongs to it. */
export interface Route<N extends RouteName = RouteName> {
  /**
   * Names the component, so that its module runs when the screen first opens and not at launch. Always the same
   * one: a component made in here would lose its state. It gets no props, and reads `useRouteParams`.
   */
  screen: () => ComponentType;
  /**
   * The title, the parts of the bar, or a component that draws it. A bar that depends on what happens in
   * the screen is drawn by the screen itself: leave it out here and put a `ScreenHeader` on top.
   */
  header?: string | HeaderParts<RouteParams[N]> | (() => ReactNode);
  /** Runs once when the screen opens; what it returns runs when the screen closes. */
  // biome-ignore lint/suspicious/noConfusingVoidType: most have nothing to undo
  onEnter?: (params: RouteParams[N]) => void | (() => void);
  /**
   * false: in a browser only a screen of ours opens it; an address does so only where the tab remembers it. For one
   * that acts as soon as it opens, sends or shows what its address says, or has nothing to show without its opener.
   */
  byAddress?: false;
  /** false: no swipe leaves the screen. */
  swipeBack?: boolean;
  /** false: the screen is there at once, without sliding in. */
  animated?: boolean;
}

/**
 * The routes of a feature, in its `routes.tsx`:
 *
 *   export const taskRoutes = {
 *     'task-history': { screen: () => TaskHistoryScreen, header: 'TASK HISTORY' },
 *     'task-edit-duration': {
 *       screen: () => TaskDurationScreen,
 *       header: { title: 'TASK DURATION', right: <CloseButton accessibilityLabel="close-task-edit-duration" /> },
 *     },
 *   } satisfies Routes;
 *
 * With `satisfies` the compiler knows which routes these are, and names any that has no screen.
 */
export type Routes = { [N in RouteName]?: Route<N> };
