import { MathUtils, Vector3 } from "three";
import { artOffset, PIXELS_PER_UNIT } from "./pixel-camera";

/** Where the camera looks while it follows nobody. */
export type HomeView = Readonly<{ focus: Readonly<Vector3>; zoom: number }>;

const ZOOM = { usual: 2, widest: 1 } as const;
const CSS_PIXELS_PER_ART_PIXEL = 2;
/** A car's name reaches so far to each side of it and above it, in CSS pixels at every zoom. */
const NAME = { aside: 46, above: 40 } as const;

/**
 * As near to the city's middle as shows everybody's neighbourhood, and from farther away where that needs it. `radius` is a
 * neighbourhood's, in map units, and `free` what the call's controls leave of the room, in CSS pixels.
 */
export function homeView(
  middle: Readonly<Vector3>,
  neighbourhoods: readonly Readonly<Vector3>[],
  radius: number,
  free: Readonly<{ width: number; height: number }>,
): HomeView {
  const from = artOffset(middle);
  const places = neighbourhoods.map(artOffset);
  const reach = radius * PIXELS_PER_UNIT;
  const across = places.map(({ x }) => x - from.x);
  const up = places.map(({ y }) => y - from.y);

  function viewAt(zoom: number) {
    const scale = CSS_PIXELS_PER_ART_PIXEL * zoom;
    const aside = reach + NAME.aside / scale;
    return {
      zoom,
      x: shiftToShow(Math.min(...across) - aside, Math.max(...across) + aside, free.width / scale),
      // From so high above, a circle looks half as high as it is wide.
      y: shiftToShow(
        Math.min(...up) - reach / 2,
        Math.max(...up) + reach / 2 + NAME.above / scale,
        free.height / scale,
      ),
    };
  }

  const usual = viewAt(ZOOM.usual);
  const { zoom, x, y } = usual.x.fits && usual.y.fits ? usual : viewAt(ZOOM.widest);
  // A step east goes 8 art pixels right and 4 up, a step south 8 right and 4 down.
  const [both, apart] = [x.by / 8, y.by / 4];
  return { zoom, focus: new Vector3((both + apart) / 2, 0, (both - apart) / 2).add(middle) };
}

/** How far a view of this length has to move from 0 to show what lies between two places, or its middle. */
function shiftToShow(
  least: number,
  greatest: number,
  length: number,
): Readonly<{ by: number; fits: boolean }> {
  const [from, to] = [greatest - length / 2, least + length / 2];
  const fits = from <= to;
  return { fits, by: fits ? MathUtils.clamp(0, from, to) : (from + to) / 2 };
}
