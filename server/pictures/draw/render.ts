/*
 * Translates a scene's parts into GLSL distance functions and material lookups, which `shader`
 * joins into one fragment shader. `openStudio` starts the browser and returns methods that share a
 * single page. For a still, `photograph` sends the shader text to `drawInPage`, which paints a
 * canvas, and then takes a screenshot. For a video, `film` sends the text of a drawing function to
 * `filmInPage`, which returns the recording as base64. Because the page is shared, await each call
 * before starting the next.
 */
import { writeFile } from 'node:fs/promises';
import { chromium } from 'playwright-core';
import type { Part, Scene, Vector } from './scene';

/** This file turns scenes into pictures. Each scene becomes a shader that a headless browser runs. */

const float = (value: number) => value.toFixed(4);
/**
 * GLSL ES doesn't turn integers into floats by itself, so the fixed decimals matter: [1, 0.5, 0]
 * becomes `vec3(1.0000,0.5000,0.0000)`. Anything smaller than 0.00005 is rounded to zero.
 */
const vector = (values: Vector) => `vec3(${values.map(float).join(',')})`;

/**
 * Converts `#rrggbb` to linear light, in which the shader adds up its lamps; the end of its `main`
 * applies the inverse power. For example, `#808080` gives 128 / 255 = 0.502, and 0.502 ** 2.2 is
 * about 0.22. All six digits are required: `#fff` leaves nothing to parse for blue, and the
 * resulting NaN doesn't compile in the shader.
 */
const colour = (hex: string): Vector => {
  const [red = 0, green = 0, blue = 0] = [1, 3, 5].map(
    at => (Number.parseInt(hex.slice(at, at + 2), 16) / 255) ** 2.2,
  );
  return [red, green, blue];
};

/**
 * Gives the GLSL call that measures how far `q`, a point relative to the part's centre, is from
 * its surface. Sizes are full extents, but the GLSL shapes are centred and expect halves: a box of
 * [2, 1, 1] passes (1, 0.5, 0.5). A cylinder takes its diameter from x and its height from y, and
 * ignores z. Only boxes and cylinders use `round`, and only cylinders use `taper`.
 */
function distance({ shape, size: [x, y, z], round = 0.01, taper = 0 }: Part) {
  switch (shape) {
    case 'box':
      return `box(q, ${vector([x / 2, y / 2, z / 2])}, ${float(round)})`;
    case 'cylinder':
      return `cylinder(q, ${float(x / 2)}, ${float(y / 2)}, ${float(round)}, ${float(taper)})`;
    case 'ball':
      return `ball(q, ${vector([x / 2, y / 2, z / 2])})`;
    case 'ring':
      return `ring(q, ${float(x / 2)}, ${float(y / 2)})`;
    // The ridge runs along z at the top of the height, and the slopes reach the full width at the
    // bottom.
    case 'roof':
      return `roof(q, ${vector([x / 2, y / 2, z / 2])})`;
  }
}

const radians = (degrees: number) => (degrees * Math.PI) / 180;

/**
 * Moves the sample point instead of the part, so the order matters. Mirroring comes before the
 * shift, to fold space at the scene's x = 0, and turning comes after it, to rotate the part around
 * its own centre. A mirrored part belongs at positive x, because no folded point reaches a centre
 * at x = -1.
 */
function partCode(part: Part, index: number) {
  const [turnX = 0, turnY = 0, turnZ = 0] = (part.turn ?? []).map(radians);
  // Since the point is turned by y, x and z in that order, the part itself appears turned around z
  // first, then x, then y. Zero angles drop out in the filter.
  const turns = [
    turnY && `q.xz = turned(q.xz, ${float(turnY)});`,
    turnX && `q.yz = turned(q.yz, ${float(turnX)});`,
    turnZ && `q.xy = turned(q.xy, ${float(turnZ)});`,
  ]
    .filter(Boolean)
    .join(' ');
  const mirror = part.mirror ? 'q.x = abs(q.x);' : '';
  // On equal distances the earlier part wins. The index is stored beside the distance and later
  // selects the surface.
  return `q = p; ${mirror} q -= ${vector(part.at)}; ${turns} d = ${distance(part)}; if (d < best.x) best = vec2(d, ${index}.0);`;
}

function shader({ parts, ground, wall, camera, target, zoom }: Scene) {
  // These tests must stay in ascending order, with the same indexes as in `partCode`. Part 2
  // arrives as m = 2.0, fails `m < 0.5` and `m < 1.5`, and matches `m < 2.5`.
  const surfaces = parts
    .map(
      ({ colour: hex, gloss = 0.3, glow = 0 }, index) =>
        `if (m < ${index}.5) return Surface(${vector(colour(hex))}, ${float(gloss)}, ${float(glow)});`,
    )
    .join('\n');
  // `#version` has to be the very first text of the shader, so nothing may precede it in the
  // template. `march` steps along a ray by the distance to the nearest surface; the factors 0.8
  // and 0.9 shorten the steps for tapered cylinders and uneven balls, whose distances are
  // estimates. Reflections go through `lit` rather than `look`, because GLSL forbids recursion, so
  // they stop after one bounce.
  return `#version 300 es
precision highp float;
out vec4 result;
uniform vec2 size;
struct Surface { vec3 colour; float gloss; float glow; };

vec2 turned(vec2 p, float a) { return mat2(cos(a), sin(a), -sin(a), cos(a)) * p; }
float box(vec3 p, vec3 s, float r) { r = min(r, min(s.x, min(s.y, s.z))); vec3 q = abs(p) - s + r; return length(max(q, 0.0)) + min(max(q.x, max(q.y, q.z)), 0.0) - r; }
float cylinder(vec3 p, float radius, float h, float r, float taper) {
  float across = radius * (1.0 - taper * (p.y / h * 0.5 + 0.5));
  vec2 d = vec2(length(p.xz) - across, abs(p.y) - h) + r;
  return (min(max(d.x, d.y), 0.0) + length(max(d, 0.0)) - r) * (taper == 0.0 ? 1.0 : 0.8);
}
float ball(vec3 p, vec3 s) { float k = length(p / s); return s.x == s.y && s.y == s.z ? length(p) - s.x : k * (k - 1.0) / length(p / (s * s)) * 0.9; }
float ring(vec3 p, float radius, float thickness) { return length(vec2(length(p.xy) - radius, p.z)) - thickness; }
float roof(vec3 p, vec3 s) {
  vec2 slope = normalize(vec2(s.y * 2.0, s.x));
  return max(max(dot(vec2(abs(p.x), p.y - s.y), slope), -p.y - s.y), abs(p.z) - s.z);
}

vec2 scene(vec3 p) {
  vec2 best = vec2(1e3, -1.0); vec3 q; float d;
  ${parts.map(partCode).join('\n  ')}
  return best;
}
Surface surface(float m) {
  ${surfaces}
  return Surface(vec3(1.0), 0.0, 0.0);
}

// The studio: a floor that bends up into a wall.
float studio(vec3 p) {
  float bend = 1.2;
  vec2 q = vec2(p.z + 2.6, p.y);
  if (q.x < bend && q.y < bend) return bend - length(q - bend);
  return min(p.y, p.z + 2.6);
}
float nearest(vec3 p) { return min(scene(p).x, studio(p)); }

vec3 normalAt(vec3 p) {
  vec2 e = vec2(0.0006, -0.0006);
  return normalize(e.xyy * nearest(p + e.xyy) + e.yyx * nearest(p + e.yyx) + e.yxy * nearest(p + e.yxy) + e.xxx * nearest(p + e.xxx));
}
float march(vec3 from, vec3 way, float far) {
  float t = 0.01;
  for (int i = 0; i < 160; i++) {
    float d = nearest(from + way * t);
    if (d < 0.0004 * t) return t;
    t += d; if (t > far) break;
  }
  return -1.0;
}
float shade(vec3 from, vec3 way, float softness) {
  float light = 1.0, t = 0.02;
  for (int i = 0; i < 48; i++) {
    float d = nearest(from + way * t);
    light = min(light, softness * d / t + 0.5 * step(0.0, d) * 0.0);
    t += clamp(d, 0.015, 0.25);
    if (light < 0.005 || t > 5.0) break;
  }
  light = clamp(light, 0.0, 1.0);
  return light * light * (3.0 - 2.0 * light);
}
float corners(vec3 p, vec3 n) {
  float dark = 0.0, weight = 1.0;
  for (int i = 1; i < 7; i++) { float h = 0.035 * float(i); dark += (h - nearest(p + n * h)) * weight; weight *= 0.8; }
  return clamp(1.0 - 1.6 * dark, 0.0, 1.0);
}
vec3 lamps(vec3 way) {
  float window = smoothstep(0.25, 0.0, abs(way.x + 0.55)) * smoothstep(0.55, 0.2, abs(way.y - 0.5)) * step(0.0, way.z);
  return mix(vec3(0.35), vec3(0.95), smoothstep(-0.2, 1.0, way.y)) + window * 1.6;
}
vec3 lit(vec3 from, vec3 way, float t, out vec3 p, out vec3 n, out Surface s) {
  p = from + way * t; n = normalAt(p);
  vec2 hit = scene(p);
  if (hit.x < studio(p)) s = surface(hit.y);
  else s = Surface(mix(${vector(colour(ground))}, ${vector(colour(wall))}, smoothstep(0.0, 1.6, p.y)), 0.04, 0.0);
  vec3 sun = normalize(vec3(-0.55, 0.9, 0.65));
  float ao = corners(p, n);
  float direct = max(dot(n, sun), 0.0);
  if (direct > 0.0) direct *= shade(p + n * 0.002, sun, 9.0);
  vec3 light = vec3(1.0, 0.96, 0.9) * direct * 1.55 + vec3(0.75, 0.82, 0.95) * (0.5 + 0.5 * n.y) * 0.5 * ao + vec3(0.9, 0.85, 0.8) * max(dot(n, normalize(vec3(0.8, 0.2, 0.6))), 0.0) * 0.3 * ao;
  vec3 c = s.colour * (light + s.glow * 1.5);
  vec3 halfway = normalize(sun - way);
  return c + s.gloss * pow(max(dot(n, halfway), 0.0), 60.0) * direct * 0.8;
}
vec3 look(vec2 at) {
  vec3 eye = ${vector(camera)}, to = ${vector(target)};
  vec3 f = normalize(to - eye), r = normalize(cross(f, vec3(0, 1, 0))), u = cross(r, f);
  vec3 way = normalize(f * ${float(zoom)} + r * at.x + u * at.y);
  float t = march(eye, way, 30.0);
  if (t < 0.0) return ${vector(colour(wall))};
  vec3 p, n; Surface s;
  vec3 c = lit(eye, way, t, p, n, s);
  if (s.gloss > 0.05) {
    vec3 back = reflect(way, n);
    float fresnel = s.gloss * (0.12 + 0.88 * pow(1.0 - max(dot(-way, n), 0.0), 4.0));
    float t2 = march(p + n * 0.004, back, 4.0);
    vec3 mirrored = lamps(back);
    if (t2 > 0.0) { vec3 p2, n2; Surface s2; mirrored = mix(lit(p + n * 0.004, back, t2, p2, n2, s2), mirrored, smoothstep(1.0, 4.0, t2)); }
    c = mix(c, mirrored, clamp(fresnel, 0.0, 0.9));
  }
  return c;
}
void main() {
  vec3 c = vec3(0.0);
  for (int y = 0; y < 2; y++) for (int x = 0; x < 2; x++) {
    vec2 at = (2.0 * (gl_FragCoord.xy + vec2(x, y) * 0.5) - size) / size.y;
    c += look(at);
  }
  c *= 0.25;
  c = c * (2.51 * c + 0.03) / (c * (2.43 * c + 0.59) + 0.14);
  vec2 edge = gl_FragCoord.xy / size - 0.5;
  c *= 1.0 - dot(edge, edge) * 0.25;
  result = vec4(pow(clamp(c, 0.0, 1.0), vec3(1.0 / 2.2)), 1.0);
}`;
}

/** Renders the picture in strips, because the browser aborts a draw call that takes too long. */
function drawInPage({ source, width, height }: { source: string; width: number; height: number }) {
  // Playwright sends this function to the page as text, so it can use only its argument and
  // browser globals.
  const canvas = document.createElement('canvas');
  Object.assign(canvas, { width, height });
  document.body.replaceChildren(canvas);
  // Keeps the finished strips in the buffer until the screenshot. The shader already averages four
  // samples per pixel.
  const gl = canvas.getContext('webgl2', { preserveDrawingBuffer: true, antialias: false });
  if (!gl) throw new Error('This browser has no WebGL 2');
  const program = gl.createProgram();
  const corner = '#version 300 es\nin vec2 p; void main() { gl_Position = vec4(p, 0, 1); }';
  for (const [type, code] of [
    [gl.VERTEX_SHADER, corner],
    [gl.FRAGMENT_SHADER, source],
  ] as const) {
    const part = gl.createShader(type) as WebGLShader;
    gl.shaderSource(part, code);
    gl.compileShader(part);
    if (!gl.getShaderParameter(part, gl.COMPILE_STATUS)) throw new Error(gl.getShaderInfoLog(part) ?? '');
    gl.attachShader(program, part);
  }
  gl.linkProgram(program);
  // biome-ignore lint/correctness/useHookAtTopLevel: a WebGL method, not a React hook
  gl.useProgram(program);
  gl.bindBuffer(gl.ARRAY_BUFFER, gl.createBuffer());
  // One oversized triangle covers the whole picture, without a diagonal seam.
  gl.bufferData(gl.ARRAY_BUFFER, new Float32Array([-1, -1, 3, -1, -1, 3]), gl.STATIC_DRAW);
  gl.enableVertexAttribArray(0);
  gl.vertexAttribPointer(0, 2, gl.FLOAT, false, 0, 0);
  gl.uniform2f(gl.getUniformLocation(program, 'size'), width, height);
  gl.enable(gl.SCISSOR_TEST);
  // The last strip may reach past the edge: with a height of 610 it starts at 600 and paints ten
  // rows.
  for (let y = 0; y < height; y += 40) {
    gl.scissor(0, y, width, 40);
    gl.drawArrays(gl.TRIANGLES, 0, 3);
    gl.finish();
  }
}

/**
 * `source` is the text of a function, so variables from around its definition don't come along.
 */
async function filmInPage({ source, seconds }: { source: string; seconds: number }) {
  // The compiler wraps inner functions in calls of `__name`, which the page does not have.
  const draw = new Function(`const __name = f => f; return ${source}`)();
  const canvas = document.querySelector('canvas') as HTMLCanvasElement;
  const context = canvas.getContext('2d');
  const recorder = new MediaRecorder(canvas.captureStream(25), {
    mimeType: 'video/mp4;codecs=avc1.42E01E',
    videoBitsPerSecond: 500_000,
  });
  const parts: Blob[] = [];
  recorder.ondataavailable = ({ data }) => parts.push(data);
  // The handler is set before `stop` is called, and the last data arrives before the stop event,
  // so `parts` is complete after the wait.
  const ended = new Promise(resolve => {
    recorder.onstop = resolve;
  });
  const start = performance.now();
  recorder.start();
  // Time follows the real clock, so recording takes about `seconds`, and slow drawing lowers the
  // frame rate instead of slowing the motion.
  for (let at = 0; at < seconds; at = (performance.now() - start) / 1000) {
    draw(at, context);
    await new Promise(requestAnimationFrame);
  }
  recorder.stop();
  await ended;
  const bytes = new Uint8Array(await new Blob(parts).arrayBuffer());
  // `btoa` needs one character per byte. The arrow function keeps the index, which `Array.from`
  // also passes, out of `fromCharCode`.
  return btoa(Array.from(bytes, byte => String.fromCharCode(byte)).join(''));
}

export async function openStudio() {
  // SwiftShader renders in software, so no graphics card is needed.
  const browser = await chromium.launch({
    executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium',
    args: [
      '--use-gl=angle',
      '--use-angle=swiftshader',
      '--enable-unsafe-swiftshader',
      '--ignore-gpu-blocklist',
    ],
  });
  const page = await browser.newPage();
  await page.setContent('<style>body { margin: 0 } canvas { display: block }</style>');
  return {
    async photograph(scene: Scene, file: string, [width, height]: [number, number] = [600, 600]) {
      // The viewport matches the canvas, so the screenshot contains exactly the picture.
      await page.setViewportSize({ width, height });
      await page.evaluate(drawInPage, { source: shader(scene), width, height });
      await page.screenshot({ path: file, type: 'jpeg', quality: 80 });
    },
    async photographPage(html: string, file: string, [width, height]: [number, number] = [600, 800]) {
      await page.setViewportSize({ width, height });
      await page.setContent(html);
      await page.screenshot({ path: file, type: 'jpeg', quality: 80 });
      // Removes the styles of the photographed page, which would otherwise affect the next canvas.
      await page.setContent('<style>body { margin: 0 } canvas { display: block }</style>');
    },
    /** Records a video of what `draw` paints. `draw` gets the time in seconds for each frame. */
    async film(draw: (at: number, context: CanvasRenderingContext2D) => void, seconds: number, file: string) {
      await page.setContent('<canvas width=640 height=480></canvas>');
      const film = await page.evaluate(filmInPage, { source: String(draw), seconds });
      await writeFile(file, Buffer.from(film, 'base64'));
    },
    close: () => browser.close(),
  };
}
