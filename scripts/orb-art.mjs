// Draws the assistant's orb, into renderer/mark/orb/pictures: the recordings of light that it plays, each look at rest, and
// the product's pictures for glass tiles. The gloss of all orbs goes beside `OrbPicture`.
import { mkdirSync } from "node:fs";
import { chromium } from "playwright-core";
import sharp from "sharp";
import { createServer } from "vite";
import { ATLAS, drawLightFields } from "./art/light-fields.mjs";
import { findBrowser } from "./browser.mjs";
import { ROOT } from "./setup.mjs";

const PICTURES = `${ROOT}renderer/mark/orb/pictures`;
const GLOSS = `${ROOT}renderer/design/foundation/brand/orb-gloss.png`;
const REST_PX = 384;
/** Its blocks would show in light this smooth. */
const FINE = { quality: 95, smartSubsample: true, effort: 6 };

/** As `LiveOrb` shows it. */
const GLOSS_SHARE = 0.4;

/** Across, and the left and top edges of each, in the units in which the product's glass tile is laid out. */
const WINDOW = 90.864;
const WINDOWS = /** @type {const} */ ([
  [0, 0],
  [45.61, 79.78],
  [91.2, 0],
  [136.79, 79.78],
  [182.39, 0],
]);

mkdirSync(PICTURES, { recursive: true });
await sharp(drawLightFields(), { raw: { ...ATLAS, channels: 3 } })
  .webp(FINE)
  .toFile(`${PICTURES}/light-fields.webp`);
await sharp(`${ROOT}scripts/art/orb-gloss.svg`).png({ compressionLevel: 9 }).toFile(GLOSS);
const looks = await drawAtRest();
for (const [look, drawn] of Object.entries(looks)) {
  await (await squareOf(drawn)).webp(FINE).toFile(`${PICTURES}/rest-${look}.webp`);
}
await drawProduct();

/** With the orb's own shader, so that a picture and the drawing that takes its place are the same. */
async function drawAtRest() {
  const server = await createServer({ configFile: `${ROOT}vite.config.ts`, server: { host: "127.0.0.1" } });
  await server.listen();
  const { SOFTWARE_GPU_SWITCHES, SOFTWARE_GPU_FEATURE, presentAsHardware } = await server.ssrLoadModule(
    `${ROOT}stand-ins/desktop/software-gpu.ts`,
  );
  const browser = await chromium.launch({
    executablePath: findBrowser(),
    args: [...SOFTWARE_GPU_SWITCHES, `--enable-features=${SOFTWARE_GPU_FEATURE}`],
  });
  try {
    const page = await browser.newPage();
    await page.addInitScript(presentAsHardware);
    // A page of the server's own origin, without the client.
    const address = `${server.resolvedUrls?.local[0]}art`;
    await page.route(address, (route) => route.fulfill({ contentType: "text/html", body: "" }));
    await page.goto(address);
    return await page.evaluate(drawLooks, { sources: `/@fs${ROOT}renderer`, side: REST_PX });
  } finally {
    await browser.close();
    await server.close();
  }
}

/**
 * Runs in the page. Answers each look's picture as an address.
 * @param {{ sources: string, side: number }} options @returns {Promise<Record<string, string>>}
 */
async function drawLooks({ sources, side }) {
  const load = (/** @type {string} */ path) => import(`${sources}/${path}`);
  const [{ gpuRoot }, { prepareOrbDrawing }, { orbMaterialFrame }, { EasedLevel }, { THEME_HUES }] =
    await Promise.all([
      load("gpu/gpu-root.ts"),
      load("mark/orb/orb-drawing.ts"),
      load("mark/orb/orb-material-frame.ts"),
      load("design/composites/sound-level/eased-level.ts"),
      load("platform/chat-colors.ts"),
    ]);
  const atlas = new Image();
  atlas.src = `${sources}/mark/orb/pictures/light-fields.webp`;
  await atlas.decode();
  const drawing = await prepareOrbDrawing(await gpuRoot(), atlas);
  const canvas = document.createElement("canvas");
  canvas.width = canvas.height = side;
  const context = canvas.getContext("2d");
  return Object.fromEntries(
    ["esfera", ...THEME_HUES].map((look) => {
      drawing.draw(context, orbMaterialFrame(look, new EasedLevel(), 0));
      return [look, canvas.toDataURL()];
    }),
  );
}

/**
 * What cuts the picture to a circle needs color on both sides of the edge, so the ball's rim goes on around it.
 * @param {string} address
 */
async function squareOf(address, border = 0) {
  const png = Buffer.from(address.slice(address.indexOf(",") + 1), "base64");
  const ball = await sharp(png).ensureAlpha().raw().toBuffer();
  const side = REST_PX + 2 * border;
  const square = Buffer.alloc(side * side * 3);
  for (let pixel = 0; pixel < side * side; pixel++) {
    const x = (pixel % side) + 0.5 - side / 2;
    const y = Math.floor(pixel / side) + 0.5 - side / 2;
    // The outermost pixels are half transparent.
    const shrink = Math.min(1, (REST_PX / 2 - 2.5) / Math.hypot(x, y));
    const [column, row] = [x, y].map((offset) => Math.floor(offset * shrink + REST_PX / 2));
    const from = 4 * (Number(row) * REST_PX + Number(column));
    ball.copy(square, pixel * 3, from, from + 3);
  }
  return sharp(square, { raw: { width: side, height: side, channels: 3 } });
}

/** The orb as it shows through a window of the product's tile, and the five windows for where there is no glass. */
async function drawProduct() {
  const gloss = await sharp(GLOSS).resize(REST_PX).linear([1, 1, 1, GLOSS_SHARE], [0, 0, 0, 0]).toBuffer();
  const border = REST_PX / 8;
  const orb = await (await squareOf(String(looks.esfera), border))
    .composite([{ input: gloss }])
    .png()
    .toBuffer();
  await sharp(orb).webp(FINE).toFile(`${PICTURES}/product-orb.webp`);

  const side = 128;
  const hole = Buffer.from(`<svg><circle cx="${side / 2}" cy="${side / 2}" r="${side / 2}"/></svg>`);
  const small = await sharp(orb)
    .extract({ left: border, top: border, width: REST_PX, height: REST_PX })
    .resize(side)
    .composite([{ input: hole, blend: "dest-in" }])
    .png()
    .toBuffer();
  const places = WINDOWS.map(([left, top]) => ({
    input: small,
    left: Math.round((left * side) / WINDOW),
    top: Math.round((top * side) / WINDOW),
  }));
  const width = side + Math.max(...places.map(({ left }) => left));
  const height = side + Math.max(...places.map(({ top }) => top));
  await sharp({ create: { width, height, channels: 4, background: "#0000" } })
    .composite(places)
    .webp(FINE)
    .toFile(`${PICTURES}/product-tile.webp`);
}
