export type Vector = [x: number, y: number, z: number];

/**
 * One solid piece of a scene. One unit is about the height of a refrigerator. The y axis points up, and the z
 * axis towards the viewer.
 */
export interface Part {
  /** For a ring, `size` contains the diameter of the circle and the thickness of the wire. */
  shape: 'box' | 'cylinder' | 'ball' | 'ring' | 'roof';
  at: Vector;
  size: Vector;
  colour: string;
  /** Degrees around x, y and z. */
  turn?: Vector;
  round?: number;
  /** The fraction by which a cylinder is narrower at the top than at the bottom. */
  taper?: number;
  /** Adds a mirrored copy of the part on the other side, where x has the opposite sign. */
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
