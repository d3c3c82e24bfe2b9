export * from './drawer';
export * from './hooks';
export * from './navigation';
export type * from './params';
export type * from './route';
export { routesPart } from './store';
