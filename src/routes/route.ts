import type { ComponentType, ReactNode } from 'react';
import type { RouteName, RouteParams } from './params';

/** The parts of the bar above a screen. The default is a Back button on the left and nothing on the right. */
interface HeaderParts<P> {
  title?: string | ((params: P) => string);
  /** If omitted, a Back button. If null, nothing. */
  left?: ReactNode;
  right?: ReactNode;
  /** Shows or hides the loading bar. If omitted, the bar shows while the app loads its content. */
  loading?: boolean;
  accessibilityLabel?: string;
}

/** A screen, with its header and the way it opens and closes. */
export interface Route<N extends RouteName = RouteName> {
  /**
   * Returns the screen's component. As this is a function, the component's module is loaded when the screen
   * first opens, not at launch. Do not create the component inside the function: each new component would
   * lose the screen's state. The component gets no props; it calls `useRouteParams`.
   */
  screen: () => ComponentType;
  /**
   * The title, the parts of the bar, or a component that renders the bar. If the bar depends on the screen's
   * state, omit this, and render a `ScreenHeader` at the top of the screen.
   */
  header?: string | HeaderParts<RouteParams[N]> | (() => ReactNode);
  /** Runs once when the screen opens. If it returns a function, that function runs when the screen closes. */
  // biome-ignore lint/suspicious/noConfusingVoidType: most have nothing to undo
  onEnter?: (params: RouteParams[N]) => void | (() => void);
  /**
   * false: in a browser, the address of this screen does not open it. Only the app itself opens the screen,
   * and a reload of the page shows it again. Set this for a screen that
   * - acts as soon as it opens,
   * - sends or shows texts from its address, or
   * - needs data from the previous screen.
   */
  byAddress?: false;
  /** false: the user cannot leave the screen by swiping. */
  swipeBack?: boolean;
  /** false: the screen appears at once, without sliding in. */
  animated?: boolean;
}

/**
 * The routes of a feature, in its `routes.tsx`:
 *
 *   export const taskRoutes = {
 *     'task-history': { screen: () => TaskHistoryScreen, header: 'TASK HISTORY' },
 *     'task-edit-duration': {
 *       screen: () => TaskDurationScreen,
 *       header: {
 *         title: 'TASK DURATION',
 *         right: <CloseButton accessibilityLabel="close-task-edit-duration" />,
 *       },
 *     },
 *   } satisfies Routes;
 *
 * Write `satisfies Routes`, not `: Routes`. The compiler then knows which routes the feature defines, and
 * reports any route that no feature defines.
 */
export type Routes = { [N in RouteName]?: Route<N> };
