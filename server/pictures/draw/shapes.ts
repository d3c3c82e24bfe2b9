import type { Part, Vector } from './scene';

// One function for each shape, so that a scene reads like a list of parts: position, size, colour.

type More = Omit<Part, 'shape' | 'at' | 'size' | 'colour'>;
const piece =
  (shape: Part['shape']) =>
  (at: Vector, size: Vector, colour: string, more: More = {}): Part => ({ shape, at, size, colour, ...more });

export const box = piece('box');
export const tube = piece('cylinder');
export const ball = piece('ball');
export const ring = piece('ring');
export const roof = piece('roof');

export const lying: Vector = [0, 0, 90];
export const facing: Vector = [90, 0, 0];

/** Copies an object, which consists of parts, to another position and scales it. */
export const placed = (parts: Part[], [x, y, z]: Vector, scale = 1): Part[] =>
  parts
    .flatMap(part => (part.mirror ? [part, mirrored(part)] : part))
    .map(part => ({
      ...part,
      mirror: false,
      at: [part.at[0] * scale + x, part.at[1] * scale + y, part.at[2] * scale + z],
      size: part.size.map(length => length * scale) as Vector,
      round: (part.round ?? 0.01) * scale,
    }));

const mirrored = (part: Part): Part => {
  const [turnX, turnY, turnZ] = part.turn ?? [0, 0, 0];
  return { ...part, at: [-part.at[0], part.at[1], part.at[2]], turn: [turnX, -turnY, -turnZ] };
};
