export type Vector = [x: number, y: number, z: number];

/** One solid piece. A unit is about as long as a refrigerator is high; y points up, z to the viewer. */
export interface Part {
  /** A ring takes its two radii from `size`: of the circle and of the wire, twice each. */
  shape: 'box' | 'cylinder' | 'ball' | 'ring' | 'roof';
  at: Vector;
  size: Vector;
  colour: string;
  /** Degrees around x, y and z. */
  turn?: Vector;
  round?: number;
  /** A cylinder's top is narrower by this part. */
  taper?: number;
  /** A second one on the other side. */
  mirror?: boolean;
  gloss?: number;
  glow?: number;
}

export interface Scene {
  parts: Part[];
  ground: string;
  wall: string;
  camera: Vector;
  target: Vector;
  zoom: number;
}
