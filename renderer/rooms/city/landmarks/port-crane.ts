/*
 * Builds one crane out of boxes and beams in the given kit, with its seaward side at `x` and its
 * body reaching inland. The legs and frame are the same for each pose, and only the boom differs,
 * lying flat over the water or pointing up. The stays all meet at the apex.
 */
import type { CityKit, KitStyle } from "@/renderer/rooms/city/kit/city-kit";
import { LampKind, type StrandKit } from "@/renderer/rooms/city/kit/strand-kit";
import type { Corner } from "@/renderer/rooms/city/kit/triangle-buffer";
import { STEP } from "./shores-grid";

/** The wharves' deck, in art pixels as all heights here. */
export const WHARF_HEIGHT = 3;

/**
 * Heights count from zero and not from the deck: legs begin at 3 and end at 14, so they are 11
 * tall.
 */
const PORTAL_TOP = 14;
const FRAME_TOP = 17;
const APEX = 26;
const RAISED_TIP = 30;

const MACHINERY: KitStyle = { colour: "#C9C7BE" };

type CranePose = Readonly<{
  /** The wharf's edge, over which the boom reaches. */
  x: number;
  z: number;
  isBoomDown: boolean;
}>;

/** A container crane, which looks like a grazing animal. Without strands its stays are girders, and it has no beacon. */
export function buildCrane(
  kit: CityKit,
  strands: StrandKit | undefined,
  { x, z, isBoomDown }: CranePose,
  style: KitStyle,
): void {
  // The boom fills one step from `z - STEP` to `z`, so its middle line, and that of the stays, is
  // half a step off `z`.
  const middle = z - STEP / 2;
  const apex: Corner = [x + 3 * STEP, APEX, middle];
  const stay = (from: Corner, to: Corner): void => {
    if (strands) strands.line(from, to, "#B8B6AE");
    else kit.beam(from, to, 1, style);
  };

  for (const row of [z - 2 * STEP, z + STEP]) {
    for (const leg of [x + STEP, x + 5 * STEP]) {
      kit.box(leg, row, WHARF_HEIGHT, leg + STEP, row + STEP, PORTAL_TOP, style);
    }
    kit.box(x + STEP, row, 12, x + 6 * STEP, row + STEP, PORTAL_TOP, style);
  }
  kit.box(x + STEP, z - 2 * STEP, 5, x + 2 * STEP, z + 2 * STEP, 6, MACHINERY);
  kit.box(x, z - 2 * STEP, PORTAL_TOP, x + 6 * STEP, z + 2 * STEP, FRAME_TOP, style);
  stay([x + STEP, FRAME_TOP, middle], apex);
  stay([x + 5 * STEP, FRAME_TOP, middle], apex);

  const back = x + 1.25;
  if (isBoomDown) {
    const tip = x - 1.75;
    kit.box(tip, z - STEP, 15, back, z, FRAME_TOP, MACHINERY);
    stay(apex, [tip, FRAME_TOP, middle]);
  } else {
    // Raised, the boom reaches 0.625 past the edge instead of 1.75. Its rear part stays level
    // behind the frame.
    const tip: Corner = [x - 0.625, RAISED_TIP, middle];
    kit.beam([x, 15, middle], tip, 2, style);
    stay(apex, tip);
    kit.box(x + 6 * STEP, z - STEP, 15, back, z, FRAME_TOP, MACHINERY);
  }
  stay(apex, [back, FRAME_TOP, middle]);
  strands?.light(apex, LampKind.Beacon, 0xff3020, z * 0.37);
}
