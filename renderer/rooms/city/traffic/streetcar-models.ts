/*
 * Builds the two streetcar bodies out of boxes, with x along the car, z across it and the height
 * last in each corner. Both builders stack layers from the running gear up to the roof, then send
 * the same kit through addPosts and addFittings, which add to it and hand it back. Paintwork uses
 * primaryStyle and secondaryStyle instead of fixed colours.
 */
import {
  BodyKit,
  BodyShine,
  bodyStyle,
  primaryStyle,
  secondaryStyle,
} from "@/renderer/rooms/city/kit/body-kit";

const PANES = bodyStyle(0x9fb4c8, BodyShine.Window);
const RUNNING_GEAR = bodyStyle(0x33302f);

/** The streamlined car of the forties, with narrow rounded ends. */
export function streamlinedCar(): BodyKit {
  const kit = new BodyKit()
    .box(-0.56, -0.13, 0, 0.56, 0.13, 1.3, RUNNING_GEAR)
    .box(-0.56, -0.16, 1.2, 0.56, 0.16, 4, primaryStyle())
    .box(-0.54, -0.162, 4, 0.54, 0.162, 6.6, PANES)
    .box(-0.56, -0.16, 6.6, 0.56, 0.16, 7.4, secondaryStyle())
    .box(-0.54, -0.13, 7.4, 0.54, 0.13, 8.2, secondaryStyle());
  // The panes are one unbroken box, and these posts divide it into windows.
  addPosts(kit, [-0.42, -0.24, -0.06, 0.12, 0.3, 0.48], 0.04, 4, 6.6);
  // The ends are narrower than the body, 0.12 and then 0.11 to each side instead of 0.16, which
  // makes the rounding in steps.
  for (const [x0, x1] of [
    [0.56, 0.66],
    [-0.66, -0.56],
  ] as const) {
    kit
      .box(x0, -0.12, 1.2, x1, 0.12, 4, primaryStyle())
      .box(x0, -0.11, 4, x1, 0.11, 6.6, PANES)
      .box(x0, -0.11, 6.6, x1, 0.11, 7.4, secondaryStyle());
  }
  return addFittings(kit);
}

/** The older, longer car with a raised roof. */
export function classicCar(): BodyKit {
  const kit = new BodyKit()
    .box(-0.6, -0.13, 0, 0.6, 0.13, 1.3, RUNNING_GEAR)
    .box(-0.66, -0.16, 1.2, 0.66, 0.16, 3.8, primaryStyle())
    .box(-0.64, -0.162, 3.8, 0.64, 0.162, 6.2, PANES)
    .box(-0.66, -0.16, 6.2, 0.66, 0.16, 7, primaryStyle())
    .box(-0.68, -0.17, 7, 0.68, 0.17, 7.5, bodyStyle(0x55565a))
    .box(-0.5, -0.08, 7.5, 0.5, 0.08, 8.3, bodyStyle(0x6a6b70));
  // Nine posts 0.155 apart run from -0.62 to 0.62, the same at both ends.
  const posts = Array.from({ length: 9 }, (_, post) => -0.62 + 0.155 * post);
  return addFittings(addPosts(kit, posts, 0.036, 3.8, 6.2));
}

/**
 * Posts reach 0.165 to each side and the panes 0.162, so the posts stand out in front of the
 * glass.
 */
function addPosts(kit: BodyKit, xs: readonly number[], width: number, y0: number, y1: number): BodyKit {
  for (const x of xs) kit.box(x - width / 2, -0.165, y0, x + width / 2, 0.165, y1, secondaryStyle());
  return kit;
}

/**
 * Both bodies end here, so one set of fittings suits them both. A body of another length would
 * leave the lamps buried or floating.
 */
const HALF_LENGTH = 0.66;

/** At each end a headlamp, the route's sign and a bumper, and the pole that takes power from the wire. */
function addFittings(kit: BodyKit): BodyKit {
  // Sorts the two x values, because outwards is negative at the rear: from -0.66 to -0.68 becomes
  // a box from -0.68 to -0.66.
  const across = (from: number, to: number, half: number, y0: number, y1: number, style = RUNNING_GEAR) =>
    kit.box(Math.min(from, to), -half, y0, Math.max(from, to), half, y1, style);
  for (const end of [HALF_LENGTH, -HALF_LENGTH]) {
    const outwards = 0.02 * Math.sign(end);
    across(end, end + outwards, 0.035, 2.2, 3.2, bodyStyle(0xfff3c4, BodyShine.Lamp));
    across(end, end + outwards, 0.07, 6.4, 7, bodyStyle(0xffe4a8, BodyShine.Lamp));
    across(end, end + 2 * outwards, 0.1, 1, 1.5);
  }
  const [foot, tip] = [-0.1, -0.62];
  return kit.quad([foot, 8.2, -0.012], [foot, 8.2, 0.012], [tip, 12, 0.012], [tip, 12, -0.012], RUNNING_GEAR);
}
