/**
 * Draws one frame of a video that shows a running dryer from the front. `at` is the time in seconds. The
 * function runs inside a browser page, so it cannot use anything that is defined outside of it.
 */
export function dryer(at: number, context: CanvasRenderingContext2D) {
  const disc = (radius: number, colour: string, x = 0, y = 0) => {
    context.beginPath();
    context.arc(x, y, radius, 0, 7);
    context.fillStyle = colour;
    context.fill();
  };
  context.resetTransform();
  context.fillStyle = '#dfe6ea';
  context.fillRect(0, 0, 640, 480);
  context.translate(320 + Math.sin(at * 40) * 1.5, 250);
  context.fillStyle = '#f7f8f8';
  context.fillRect(-210, -230, 420, 460);
  context.fillStyle = '#20262d';
  context.fillRect(-190, -215, 380, 46);
  disc(12, '#35a199', 150, -192);
  disc(165, '#c4c9ce', 0, 30);
  disc(145, '#39434b', 0, 30);
  for (const [index, colour] of ['#e0813a', '#2f8f88', '#f2c35c', '#d6604a'].entries()) {
    // The clothes, drawn as discs, ride up with the dryer's turning drum and fall down again.
    const way = (at * 2.4 + index * 1.3) % 5;
    const [x, y] =
      way < 3
        ? [Math.cos(1.6 - way) * 95, 30 + Math.sin(1.6 - way) * 95]
        : [-60 + (way - 3) * 55, -50 + (way - 3) ** 2 * 45];
    disc(38, colour, x, y);
  }
  disc(145, '#ffffff22', 0, 30);
}
