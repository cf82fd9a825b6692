// Draws what rises behind the lens of the sign-in page, into renderer/pages/sign-in/intro/hero/pictures: glass balls, each
// around an everyday thing, and the reflections on the lens.
import { mkdirSync, rmSync } from "node:fs";
import { icons as NOTO } from "@iconify-json/noto";
import sharp from "sharp";
import { drawGlassBall, drawGlassRim } from "./art/glass-ball.mjs";
import { rgbOf, toLinear } from "./art/oklab.mjs";
import { ROOT } from "./setup.mjs";

/** @typedef {import("./art/glass-ball.mjs").Triple} Triple */

const PICTURES = `${ROOT}renderer/pages/sign-in/intro/hero/pictures`;
/** Twice the size to which a ball grows. */
const BALL_PX = 208;
const LENS_PX = 640;
/** The picture is wider than the lens, as the page lays it over it. */
const LENS_ROOM = 1.25;

/** By their names in the collection, in the order in which they rise. Each has the hue of the glass around it. */
const THINGS = `
  strawberry 270, bicycle 30, light-bulb 200, teapot 130, lemon 330, headphone 270, cactus 40, old-key 200,
  cupcake 130, umbrella 80, books 330, guitar 260, pineapple 200, sailboat 140, camera 40, croissant 330,
  yarn 260, hourglass-done 200, watermelon 130, scissors 60, sunflower 330, radio 260, cherries 200,
  skateboard 130, candle 40, hot-beverage 330, globe-showing-europe-africa 0, doughnut 230, paintbrush 150,
  avocado 280, drum 80, alarm-clock 350, tangerine 220, hammer 150, tulip 280, telescope 60, popcorn 350,
  running-shoe 100, violin 210, grapes 150, package 280, watch 350, mushroom 250, kite 200, toothbrush 130,
  cheese-wedge 300, locomotive 10, balloon 250, carrot 190, magnet 120, potted-plant 310, game-die 50,
  peach 250, envelope 0, scarf 180, trumpet 300, pear 330, safety-pin 70, teddy-bear 240, pretzel 170,
  anchor 20, crayon 310, honey-pot 270, compass 220, eggplant 150, soccer-ball 50, pizza 340, top-hat 280,
  basket 220, microphone 120, soft-ice-cream 170, toolbox 250, backpack 320, banana 210, maracas 280,
  puzzle-piece 30, blueberries 100, roller-skate 340, sushi 210, film-projector 280, maple-leaf 160, chair 240,
  lollipop 90, thread 0, glasses 300, kiwi-fruit 270, television 160, broom 220, cookie 190, parachute 90,
  red-apple 290, saxophone 0, socks 140, bubble-tea 220, notebook-with-decorative-cover 250, tent 300,
  broccoli 10, yo-yo 150, telephone 200, pancakes 250, artist-palette 310, spiral-shell 20, automobile 130,
  fortune-cookie 190, soap 250, accordion 310, hiking-boot 20, tomato 120, wrapped-gift 190, screwdriver 250,
  birthday-cake 310, sunglasses 40, four-leaf-clover 350, luggage 110, musical-keyboard 180, ear-of-corn 280,
  paperclip 50, canoe 230, feather 340, nesting-dolls 160`;

/** Of the ball's radius. */
const THING_SIZE = 0.47;
const THING_PX = 512;

rmSync(PICTURES, { recursive: true, force: true });
mkdirSync(PICTURES, { recursive: true });
for (const [index, entry] of THINGS.split(",").entries()) {
  const [name = "", hue] = entry.trim().split(" ");
  const pixels = drawGlassBall(await readThing(name), glassOf(Number(hue), index), BALL_PX);
  await sharp(pixels, { raw: { width: BALL_PX, height: BALL_PX, channels: 4 } })
    .webp({ quality: 82, smartSubsample: true, effort: 6 })
    .toFile(`${PICTURES}/${String(index + 1).padStart(3, "0")}.webp`);
}
await sharp(drawGlassRim(LENS_PX, LENS_ROOM), { raw: { width: LENS_PX, height: LENS_PX, channels: 4 } })
  .flatten({ background: "#000" })
  .webp({ quality: 90, effort: 6 })
  .toFile(`${PICTURES}/lens.webp`);

/** @param {string} name @returns {Promise<import("./art/glass-ball.mjs").Thing>} */
async function readThing(name) {
  const { width, height, icons } = NOTO;
  const thing = icons[name];
  if (!thing) throw new Error(`There is no thing “${name}”`);
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="${THING_PX}" height="${THING_PX}" viewBox="0 0 ${width} ${height}">${thing.body}</svg>`;
  const picture = sharp(Buffer.from(drawing)).ensureAlpha();
  const bytes = await picture.clone().raw().toBuffer();
  const shade = await picture
    .extractChannel("alpha")
    .blur(THING_PX / 26)
    .raw()
    .toBuffer();

  /** Nothing outside the picture. @param {number} x @param {number} y */
  function pixelAt(x, y) {
    const [column, row] = [x, -y].map((offset) => Math.floor((offset / THING_SIZE + 1) * 0.5 * THING_PX));
    const isInside =
      Math.min(Number(column), Number(row)) >= 0 && Math.max(Number(column), Number(row)) < THING_PX;
    return isInside ? Number(row) * THING_PX + Number(column) : Number.NaN;
  }
  return {
    colorAt(x, y) {
      const at = 4 * pixelAt(x, y);
      const cover = (bytes[at + 3] ?? 0) / 255;
      const [r, g, b] = [0, 1, 2].map((channel) => cover * toLinear((bytes[at + channel] ?? 0) / 255));
      return [Number(r), Number(g), Number(b), cover];
    },
    shadeAt: (x, y) => (shade[pixelAt(x, y)] ?? 0) / 255,
  };
}

/**
 * No two are alike: the light at the bottom has another color each time.
 * @param {number} hue @param {number} index @returns {import("./art/glass-ball.mjs").Glass}
 */
function glassOf(hue, index) {
  const share = (index * 0.618) % 1;
  // Dark yellow is brown, so yellow glass turns orange instead.
  const yellow = Math.exp(-(((hue - 92) / 34) ** 2));
  return {
    deep: colorOf(0.38 + 0.1 * share + 0.14 * yellow, 0.17, hue - 12 - 34 * yellow),
    middle: colorOf(0.66 + 0.06 * share + 0.08 * yellow, 0.17, hue + 4 - 14 * yellow),
    light: colorOf(0.92, 0.1, hue + 110 * share - 40),
  };
}

/** @param {number} lightness @param {number} strength @param {number} hue @returns {Triple} */
function colorOf(lightness, strength, hue) {
  const angle = (hue * Math.PI) / 180;
  const [r, g, b] = rgbOf([lightness, strength * Math.cos(angle), strength * Math.sin(angle)]);
  return [toLinear(r), toLinear(g), toLinear(b)];
}
