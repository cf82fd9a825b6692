/*
 * Plays a wedding in a loop: the party walks out one by one, confetti is thrown, and they go back
 * in the same order. Each frame turns the time into seconds within the cycle, and everything drawn
 * follows from that number alone, so time may jump. The only state kept is whether the last frame
 * showed anything. Places are written in the design's coordinates and go through the placement
 * before use. Under reduced motion a single still picture is drawn at the start and frames do
 * nothing.
 */
import type { Scene } from "three";
import type { CityFeatureHandle } from "@/renderer/rooms/city/city-feature";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import type { DesignPlacement } from "@/renderer/rooms/city/kit/design-placement";
import { buildSpriteAtlas } from "@/renderer/rooms/city/sprites/sprite-atlas";
import { SpriteBatch } from "@/renderer/rooms/city/sprites/sprite-batch";
import type { CityLight } from "@/renderer/rooms/city/view/city-light";
import { WEDDING_SPRITES } from "./wedding-sprites";

/** In the order in which they come out, with where they then stand before City Hall. */
const WEDDING_PARTY = [
  { sprite: "bride", x: 82.17, z: 79.35 },
  { sprite: "groom", x: 82.33, z: 79.35 },
  { sprite: "guestPink", x: 81.91, z: 79.31 },
  { sprite: "guestBlue", x: 82.56, z: 79.37 },
  { sprite: "guestYellow", x: 82.73, z: 79.29 },
  { sprite: "photographer", x: 82.11, z: 79.67 },
] as const;

const COUPLE = { x: 82.25, z: 79.35 } as const;
const DOOR_Z = 79.2;

const FIRST_SECONDS = 25;
const CYCLE_SECONDS = 150;
/**
 * Has to outlast the last return: the sixth guest turns back at 31.9 and is inside at 33.5.
 */
const SHOWN_SECONDS = 34;
/** Into the show, with everybody outside and all confetti down. */
const STILL_SECONDS = 15;

/** A party that comes out of City Hall's south doors every few minutes, and goes back in. */
export function buildWedding(
  scene: Scene,
  light: CityLight,
  plan: CityPlan,
  placement: DesignPlacement,
  reducedMotion: boolean,
): Required<Pick<CityFeatureHandle, "setResolution" | "dispose">> & { frame(time: number): void } {
  const { texture, cells } = buildSpriteAtlas(WEDDING_SPRITES);
  // Room for the most that is ever drawn at once: 6 people and 16 pieces.
  const batch = new SpriteBatch(scene, texture, light, WEDDING_PARTY.length + CONFETTI.length, {
    dynamic: true,
  });
  const party = WEDDING_PARTY.map(({ sprite, x, z }) => ({
    cell: cells[sprite],
    door: placement.point(x, DOOR_Z),
    spot: placement.point(x, z),
    isMirrored: sprite === "photographer",
  }));
  const couple = placement.point(COUPLE.x, COUPLE.z);
  const confetti = CONFETTI.map(({ sprite, dx, dz, rise }) => {
    // Placing the end point and subtracting the placed couple turns the direction with the
    // building but drops its position. The factor 2 makes a half second's way into a speed per
    // second.
    const afterSecond = placement.point(COUPLE.x + 2 * dx, COUPLE.z + 2 * dz);
    return { cell: cells[sprite], dx: afterSecond.x - couple.x, dz: afterSecond.z - couple.z, rise };
  });

  const addParty = (seconds: number): void => {
    for (let index = 0; index < party.length; index++) {
      const share = shareOutside(index, seconds);
      const guest = party[index];
      // A share of 0 means not out yet or back inside, so the figure isn't drawn at the door.
      if (!guest || share <= 0) continue;
      const { cell, door, spot, isMirrored } = guest;
      const [x, z] = [door.x + (spot.x - door.x) * share, door.z + (spot.z - door.z) * share];
      batch.add(cell, x, plan.heightAt(x, z), z, isMirrored);
    }
  };
  const addConfetti = (flight: number): void => {
    for (const { cell, dx, dz, rise } of confetti) {
      // Starts 7 above the ground. The slowest piece, with a rise of 11, is at 9 after one second
      // and lands after about 1.7.
      const lift = 7 + rise * flight - 9 * flight * flight;
      if (lift < 0) continue;
      const [x, z] = [couple.x + dx * flight, couple.z + dz * flight];
      batch.add(cell, x, plan.heightAt(x, z) + lift, z);
    }
  };

  let isShown = false;
  const show = (time: number): void => {
    const seconds = time < FIRST_SECONDS ? -1 : (time - FIRST_SECONDS) % CYCLE_SECONDS;
    const wasShown = isShown;
    isShown = seconds >= 0 && seconds <= SHOWN_SECONDS;
    // The first hidden frame still goes on to send an empty batch, which clears the party away.
    // Later ones have nothing to do.
    if (!isShown && !wasShown) return;
    batch.begin();
    if (isShown) {
      addParty(seconds);
      const flight = seconds - THROWN_AT_SECONDS;
      if (flight > 0 && flight < FLIGHT_SECONDS) addConfetti(flight);
    }
    batch.end();
  };

  show(reducedMotion ? FIRST_SECONDS + STILL_SECONDS : 0);
  return {
    frame(time) {
      if (!reducedMotion) show(time);
    },
    setResolution: (columns, rows) => batch.setResolution(columns, rows),
    dispose() {
      batch.dispose();
      texture.dispose();
    },
  };
}

const WALK_SECONDS = 1.6;

/** From 0 at the doors to 1 on the spot. */
function shareOutside(index: number, seconds: number): number {
  const leaves = 0.9 * index;
  const returns = 32.4 - 0.5 * (WEDDING_PARTY.length - index);
  // One walk out less one walk back gives 0, then 1, then 0 again. The bride leaves at 0 and
  // returns at 29.4, the photographer at 4.5 and 31.9.
  return walked(seconds - leaves) - walked(seconds - returns);
}

function walked(seconds: number): number {
  const share = Math.min(1, Math.max(0, seconds / WALK_SECONDS));
  // Starts and stops gently: a quarter of the way through the time, just 0.16 of the path is
  // covered.
  return share * share * (3 - 2 * share);
}

const THROWN_AT_SECONDS = 7;
/**
 * The fastest piece rises at 19.8 and lands after about 2.51 seconds. A larger rise needs a longer
 * flight, or pieces would vanish in the air.
 */
const FLIGHT_SECONDS = 2.6;
const COLOURS = ["confettiRed", "confettiYellow", "confettiPink", "confettiBlue", "confettiWhite"] as const;

/** Pieces that fly apart evenly, each at its own speed: how far in half a second, and how fast up. */
const CONFETTI = Array.from({ length: 16 }, (_, piece) => {
  // About 137 degrees from one piece to the next, so successive pieces fly to different sides and
  // the 16 spread round the circle.
  const angle = 2.399 * piece;
  return {
    sprite: COLOURS[piece % COLOURS.length] ?? COLOURS[0],
    dx: Math.cos(angle) * (0.06 + 0.03 * (piece % 3)),
    dz: Math.sin(angle) * (0.06 + 0.025 * (piece % 4)),
    rise: 11 + 2.2 * (piece % 5),
  };
});
