/*
 * Renders a wall through the real film and reads back its middle pixel, to check brightness,
 * colour and the size of the pixel grid. `wallIn` wraps film settings into a minimal room,
 * `drawRoom` puts it on a renderer, and `readCentre` samples the drawing buffer. Each such room
 * also holds a spot of NaN light away from the middle, so a NaN that spreads would show in the
 * sampled pixel.
 */
import { Mesh, MeshBasicMaterial, PerspectiveCamera, PlaneGeometry, ShaderMaterial } from "three";
import { expect, test } from "vitest";
import { keepDarkTones } from "./keep-dark-tones";
import type { FilmSettings, RoomBuilder } from "./room";
import { drawRoom } from "./testing/draw-room";

const PLAIN: FilmSettings = {
  bloom: { threshold: 0.5, intensity: 1, radius: 0.5 },
  toneMapping: "neutral",
  exposure: 1,
  grade: { brightness: 0, contrast: 0, hue: 0, saturation: 0 },
  vignette: { offset: 0, darkness: 0 },
  grain: 0,
};

test.each<[string, Partial<FilmSettings>]>([
  [
    "with every effect",
    { occlusion: { radius: 1, intensity: 2 }, fringe: 0.002, grain: 0.1, toneMapping: "agx" },
  ],
  ["in large pixels", { pixel: { size: 4, painted: false }, grain: 0.1, toneMapping: "aces" }],
])("a film %s shows the scene, in spite of a pixel without a number", async (_, settings) => {
  const bright = await centreOf({ ...PLAIN, ...settings });
  // A quarter of the exposure must come out darker yet not black, so neither a blank nor a
  // constant picture passes.
  const dark = await centreOf({ ...PLAIN, ...settings, exposure: 0.25 });
  expect(dark).toBeGreaterThan(20);
  expect(bright).toBeGreaterThan(dark + 20);
});

test("a dark face keeps its colour on the neutral film", async () => {
  const skin = keepDarkTones(new MeshBasicMaterial({ color: "#5d3a28" }));
  const { countColors, renderer } = await drawRoom(wallIn(PLAIN, skin));
  countColors();
  const shown = readCentre(renderer().getContext());
  for (const [channel, value] of [0x5d, 0x3a, 0x28].entries()) {
    // Each channel may be off by at most 3 of 255.
    expect(Math.abs((shown[channel] ?? 0) - value)).toBeLessThan(4);
  }
});

test("a painted room keeps its own colours, in whole large pixels that cover the host", async () => {
  const { draw, renderer } = await drawRoom(
    wallIn({ ...PLAIN, exposure: 9, pixel: { size: 3, painted: true } }),
    { width: 301, height: 200 },
  );
  draw();
  const { drawingBufferWidth: columns, drawingBufferHeight: rows } = renderer().getContext();
  const { width, height } = renderer().domElement.style;
  // 301 / 3 rounds up to 101 columns and 200 / 3 to 67 rows, so the canvas is 303 by 201 pixels,
  // slightly more than its host.
  expect({ columns, rows, width, height }).toEqual({
    columns: 101,
    rows: 67,
    width: "303px",
    height: "201px",
  });
  // A painted film adds no effect passes, so even exposure 9 leaves the grey at 0x80.
  expect(readCentre(renderer().getContext())[0]).toBe(0x80);
});

async function centreOf(settings: FilmSettings): Promise<number> {
  const { countColors, renderer } = await drawRoom(wallIn(settings));
  countColors();
  return readCentre(renderer().getContext())[0] as number;
}

function readCentre(gl: WebGLRenderingContext | WebGL2RenderingContext): Uint8Array {
  const pixel = new Uint8Array(4);
  const { drawingBufferWidth: width, drawingBufferHeight: height } = gl;
  gl.readPixels(width >> 1, height >> 1, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, pixel);
  return pixel;
}

/** A wall, grey if not said otherwise, with a spot in a corner whose light is no number. */
function wallIn(film: FilmSettings, paint = new MeshBasicMaterial({ color: "#808080" })): RoomBuilder {
  return async ({ scene }) => {
    const camera = new PerspectiveCamera(50, 1.6, 0.1, 20);
    camera.position.z = 5;
    const spot = new Mesh(new PlaneGeometry(0.3, 0.3), new ShaderMaterial({ fragmentShader: NOT_A_NUMBER }));
    // In view but off centre, and just in front of the wall, which would otherwise hide it.
    spot.position.set(-2, 1, 0.1);
    scene.add(new Mesh(new PlaneGeometry(30, 30), paint), spot);
    return {
      camera,
      film,
      resize() {},
      frame() {},
      labelAt: () => false,
      headHeight: () => 0,
      setPeople() {},
      dispose() {},
    };
  };
}

/**
 * All exponent bits and one more are set, which makes a NaN; `vec4` puts it into all four
 * channels.
 */
const NOT_A_NUMBER = "void main() { gl_FragColor = vec4(uintBitsToFloat(0x7fc00000u)); }";
