/*
 * Paints a layer of buttes as a raster of shade numbers and edge bits, and supplies the colours
 * that the numbers stand for. One random stream, seeded by the layer, first places the forms and
 * then shades them, so one draw more or less changes what is painted after it. A map of owners
 * settles which form holds a pixel; shading comes first, then cracks, then haze on top. Rows count
 * upwards from the foot throughout and are turned over when they are put into the raster.
 */
import { type Colour, mixColour } from "@/renderer/rooms/frontier/sprites/colours";
import { PixelRaster } from "@/renderer/rooms/frontier/sprites/pixel-raster";
import { mulberry32 } from "@/renderer/rooms/frontier/sprites/random";
import { BUTTE_FORMS, type ButteForm, halfWidth } from "./butte-forms";
import type { ButteLayer } from "./butte-layers";

/** What a pixel of rock is, as an index of its layer's colours. */
export const CLIFF_SHADES = {
  cliff: 0,
  strataDark: 1,
  strataLight: 2,
  varnish: 3,
  talus: 4,
  talusBand: 5,
  hazeHigh: 6,
  haze: 7,
  hazeLow: 8,
  cap: 9,
  crack: 10,
  flute: 11,
  boulder: 12,
  scree: 13,
} as const;
/**
 * The numbers 0 to 8 are places in a layer's own palette; 9 to 13 are mixed from it in
 * cliffPalette, in this same order.
 */
type CliffShade = keyof typeof CLIFF_SHADES;

/** Where the rock ends near a pixel. To the sides it is multiplied by how many columns away that is, from 1 to 3. */
const EDGE_BITS = { top: 1, left: 2, right: 8 } as const;

/** One colour for each of the shades. */
export function cliffPalette({ palette }: ButteLayer): Colour[] {
  const own = (shade: CliffShade) => palette[CLIFF_SHADES[shade]] as Colour;
  return [
    ...palette,
    mixColour(own("strataLight"), own("cliff"), 0.25),
    mixColour(own("varnish"), 0x120c1c, 0.45),
    mixColour(own("cliff"), own("strataLight"), 0.6),
    mixColour(own("talusBand"), 0xe8b49a, 0.22),
    mixColour(own("talus"), 0x140e20, 0.35),
  ];
}

/** Red is the shade and green the edges. It repeats sideways. */
export function paintButteLayer(layer: ButteLayer): PixelRaster {
  const { width, height, haze } = layer;
  const draw = mulberry32(layer.seed);
  const forms = BUTTE_FORMS[layer.forms](draw, width);
  const owners = ownersOf(forms, width, height);
  // The second remainder is for columns left of 0, as % keeps the sign: with a width of 720, -1
  // becomes 719.
  const column = (x: number) => ((x % width) + width) % width;
  const isRock = (x: number, y: number) => y >= 0 && y < height && owners[y * width + column(x)] !== 0;
  // Gives the distance to the nearest gap, or 0 if the next three columns are rock.
  const sideAt = (x: number, y: number, direction: 1 | -1) => {
    for (let away = 1; away <= 3; away++) if (!isRock(x + away * direction, y)) return away;
    return 0;
  };

  const picture = new PixelRaster(width, height);
  const put = (x: number, y: number, shade: CliffShade, edges = 0) =>
    picture.put(column(x), height - 1 - y, (CLIFF_SHADES[shade] << 16) | (edges << 8));

  // Drawn before the pixels, so that a whole column shares one streak.
  const streaks = Array.from({ length: width }, () => streakOf(draw));
  const bend = 10 * draw();
  for (let x = 0; x < width; x++) {
    // Lies between -2 and 2 rows, and bends the bands of rock and rubble alike.
    const wobble = Math.round(1.2 * Math.sin(0.07 * x + bend) + 0.6 * Math.sin(0.23 * x));
    for (let y = 0; y < height; y++) {
      // An owner of 0 looks up place -1, finds no form and leaves the pixel empty.
      const form = forms[(owners[y * width + x] as number) - 1];
      if (!form) continue;
      const shade =
        y < form.talus ? rubbleShade(y + wobble, draw) : rockShade(layer, form, y, wobble, streaks[x]);
      // With open air above, a gap 1 to the left and 3 to the right, this is 1 + 2 + 24 = 27. The
      // most it can be is 31, which fits the green byte.
      const edges =
        (isRock(x, y + 1) ? 0 : EDGE_BITS.top) +
        EDGE_BITS.left * sideAt(x, y, -1) +
        EDGE_BITS.right * sideAt(x, y, 1);
      put(x, y, shade, edges);
    }
  }

  for (const form of forms) {
    // A spire's top is at most 2.5, so it gets no cracks.
    const cracks = form.top >= 4 ? 1 + Math.floor(2 * draw()) : 0;
    for (let crack = 0; crack < cracks; crack++) {
      let x = Math.round(form.centre + (draw() - 0.5) * form.top * 1.4);
      const length = 6 + Math.floor(draw() * (form.height - form.talus) * 0.6);
      for (let y = form.height - 2; y > form.height - 2 - length; y--) {
        // Ends the crack at the rubble, or where its wandering has led it out of the rock.
        if (y <= form.talus || !isRock(x, y)) break;
        put(x, y, "crack");
        if (isRock(x + 1, y)) put(x + 1, y, "flute");
        if (draw() < 0.18) x += draw() < 0.5 ? -1 : 1;
      }
    }
  }

  for (let x = 0; x < width; x++) {
    for (let y = 0; y < haze; y++) {
      // The two lowest rows are filled even between the buttes. Above them only rock is veiled,
      // ever more thinly: with a haze of 8, row 4 has a chance of 0.25.
      const isHazy = y < 2 || (isRock(x, y) && draw() < (1 - y / haze) ** 2);
      if (isHazy) put(x, y, y === 0 ? "hazeLow" : y < 3 ? "haze" : "hazeHigh");
    }
  }
  // These wisps don't ask for rock, so they also cross the open gaps.
  for (let band = 0; band < width / 40; band++) {
    const start = Math.floor(width * draw());
    const length = 12 + 70 * draw();
    const y = 2 + Math.floor(draw() * (haze + 2));
    for (let x = 0; x < length; x++) put(start + x, y, y < 4 ? "haze" : "hazeHigh");
  }
  return picture;
}

/** Which form each pixel belongs to, counted from 1. The higher one stands in front. */
function ownersOf(forms: readonly ButteForm[], width: number, height: number): Uint8Array {
  // A byte holds up to 255, which limits how many forms a layer can have.
  const owners = new Uint8Array(width * height);
  forms.forEach((form, index) => {
    const centre = Math.round(form.centre);
    for (let y = 0; y < Math.min(form.height, height); y++) {
      const reach = Math.floor(halfWidth(form, y) ?? -1);
      for (let away = -reach; away <= reach; away++) {
        const at = y * width + ((((centre + away) % width) + width) % width);
        const owner = forms[(owners[at] as number) - 1];
        // Of two equally high forms the earlier one keeps the pixel.
        if (!owner || owner.height < form.height) owners[at] = index + 1;
      }
    }
  });
  return owners;
}

type Streak = Readonly<{ shade: CliffShade; reach: number }>;

/** What has run down from the top in a column. */
function streakOf(draw: () => number): Streak | undefined {
  const kind = draw();
  if (kind < 0.2) return { shade: "varnish", reach: 3 + 18 * draw() };
  if (kind < 0.32) return { shade: "flute", reach: 5 + 22 * draw() };
  return undefined;
}

function rubbleShade(row: number, draw: () => number): CliffShade {
  const stone = draw();
  if (stone < 0.05) return "boulder";
  if (stone < 0.12) return "scree";
  return row % 3 === 0 ? "talusBand" : "talus";
}

function rockShade(
  { strata }: ButteLayer,
  { top, height, talus }: ButteForm,
  y: number,
  wobble: number,
  streak: Streak | undefined,
): CliffShade {
  // Is 1 in the topmost row, so the cap covers the same two rows that halfWidth lets stand out.
  const below = height - y;
  if (top > 3 && below <= 2) return "cap";
  if (streak && below <= streak.reach && y > talus + 2) return streak.shade;
  // With strata of 6 and no wobble, row 30 is dark, row 32 light and row 33 plain.
  const band = (y + wobble) % strata;
  return band === 0 ? "strataDark" : band === 2 ? "strataLight" : "cliff";
}
