// Written by scripts/draw-pictures.ts.
export * from './icons';
export * from './pictures';
