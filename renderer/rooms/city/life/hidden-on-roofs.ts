/*
 * Makes the small scenes that play on roofs and at a window. Each maker returns a function that
 * picks sprites and offsets from the time it is given, and `isStill` holds the motion or leaves
 * the moving parts out. Only the news board remembers something between calls, namely when its
 * last trace began; the disco also needs to know how dark it is.
 */
import { seededRandom } from "@/renderer/gpu/kit/seeded-random";
import type { ShowStage } from "@/renderer/rooms/city/show-stage";
import type { SpriteCell } from "@/renderer/rooms/city/sprites/sprite-atlas";
import { hashText } from "@/renderer/rooms/engine/hash-text";
import { BOARD_WINDOW, WORDS_LOOP } from "./hidden-board";
import type { SecretSpot } from "./hidden-places";
import type { SecretScene, SecretStage } from "./hidden-stage";

const BOB_FRAMES = ["bob0", "bob1", "bob2", "bob3"] as const;
const BOB_RATE = 5;
/** Art pixels over the roof. */
const BOB_LIFT = 5;

export function hoveringJewel(stage: SecretStage, spot: SecretSpot, isStill: boolean): SecretScene {
  return (time) => {
    const frame = isStill ? 0 : Math.floor(time * BOB_RATE) % BOB_FRAMES.length;
    // Rounded to -1, 0 or 1, so the jewel moves by whole art pixels.
    const sway = isStill ? 0 : Math.round(Math.sin(1.3 * time));
    stage.draw(BOB_FRAMES[frame] ?? "bob0", spot, 0, BOB_LIFT + sway);
  };
}

/** How hard the ground has to shake for the needle to write. */
const BOARD_TREMOR = 0.2;
/** Half art pixels per second. */
const TRACE_SPEED = 14;
const WORDS_SPEED = 9;
const TRACE_LENGTH = 150;

/** A board with the city's news. While the ground shakes it shows what a seismograph writes, even where nothing moves. */
export function newsBoard(
  stage: SecretStage,
  spot: SecretSpot,
  show: ShowStage,
  isStill: boolean,
): SecretScene {
  const { words, trace } = stage.cells;
  // A copy of the words' cell cut down to the board's size. Moving its x and y slides this window
  // over a strip in the atlas, and the copy keeps the shared cell unchanged.
  const window: { -readonly [Key in keyof SpriteCell]: SpriteCell[Key] } = {
    ...words,
    ...BOARD_WINDOW,
    footX: 10,
    footY: -5,
  };
  // Lets the first tremor start a trace at once, and until then makes `written` infinite, so the
  // words show.
  let began = Number.NEGATIVE_INFINITY;
  return (time) => {
    // A new trace waits until 150 / 14, about 10.7 s, have passed, so lasting tremor doesn't
    // restart it on every frame. Once begun, it runs on even if the ground calms down.
    if (show.tremor > BOARD_TREMOR && time - began > TRACE_LENGTH / TRACE_SPEED) began = time;
    const written = Math.floor((time - began) * TRACE_SPEED);
    // Stops while the window still lies wholly on the trace: the last offset is 128, and 128 + 21
    // is less than 150.
    const isWriting = written < TRACE_LENGTH - BOARD_WINDOW.width;
    const strip = isWriting ? trace : words;
    const read = isStill ? 0 : Math.floor(time * WORDS_SPEED) % WORDS_LOOP;
    window.x = strip.x + (isWriting ? written : read);
    window.y = strip.y;
    stage.draw("board", spot);
    stage.drawCell(window, spot);
  };
}

const SIMOLEON_EVERY = 13;
const SIMOLEON_SHOWN = 3.5;
const SIMOLEON_RISE = 9;

/** Now and then a coin rises from one of the tall roofs. */
export function risingMoney(stage: SecretStage, roofs: readonly SecretSpot[], isStill: boolean): SecretScene {
  return (time) => {
    if (isStill) return;
    const cycle = Math.floor(time / SIMOLEON_EVERY);
    // The cycle's number decides the delay, so it stays the same through the cycle. The delay is
    // under 5 s and the coin shows for 3.5 s, which fits into the 13 s.
    const shown = (time % SIMOLEON_EVERY) - (hashText("", cycle) % 5);
    const part = shown / SIMOLEON_SHOWN;
    const roof = roofs[hashText("", cycle + 7919) % roofs.length];
    // This also covers an empty list of roofs.
    if (!roof || part < 0 || part >= 1) return;
    // In its last fifth, from 2.8 s on, the coin flickers every tenth of a second before it goes.
    const isBlinkedAway = part >= 0.8 && Math.floor(10 * shown) % 2 === 0;
    if (!isBlinkedAway) stage.draw("simoleon", roof, 0, 1.5 + SIMOLEON_RISE * (1 - (1 - part) ** 2));
  };
}

export function roofCat(stage: SecretStage, spot: SecretSpot, isStill: boolean): SecretScene {
  const mood = (time: number) => {
    if (isStill) return "catSit";
    // The order counts: for the last 30 of every 90 s the cat lies as a loaf and neither blinks
    // nor swishes, and a blink goes before a swish.
    if (Math.floor(time / 30) % 3 === 2) return "catLoaf";
    if (time % 4 < 0.2) return "catBlink";
    return Math.floor(time / 0.6) % 9 === 0 ? "catSwish" : "catSit";
  };
  return (time) => stage.draw(mood(time), spot, 0, 0, true);
}

const WAVE_EVERY = 17;
const WAVE_FOR = 3;

export function wavingWindow(stage: SecretStage, spot: SecretSpot, isStill: boolean): SecretScene {
  return (time) => {
    // For the first 3 of every 17 s the two pictures alternate every 0.3 s.
    const isWaving = !isStill && time % WAVE_EVERY < WAVE_FOR && Math.floor(time / 0.3) % 2 === 0;
    stage.draw(isWaving ? "windowWave" : "window", spot);
  };
}

const FLECKS = ["fleckPink", "fleckBlue", "fleckGold"] as const;
const FLECK_COUNT = 7;
const DISCO_NIGHT = 0.5;

/** A party that starts when it gets dark. */
export function roofDisco(stage: SecretStage, spot: SecretSpot, isStill: boolean): SecretScene {
  // A fixed seed, so the flecks fly alike each time. Adding or reordering `random()` calls below
  // changes them all.
  const random = seededRandom(hashText("san francisco secrets"));
  const flecks = Array.from({ length: FLECK_COUNT }, (_, index) => ({
    sprite: FLECKS[index % FLECKS.length] ?? "fleckPink",
    angle: 2 * Math.PI * random(),
    reach: 2.5 + 3 * random(),
    speed: (random() < 0.5 ? -1 : 1) * (0.6 + 0.6 * random()),
  }));
  return (time, night) => {
    const isLit = night > DISCO_NIGHT && !isStill;
    stage.draw(isLit && Math.floor(3 * time) % 2 === 0 ? "discoB" : "discoA", spot);
    if (!isLit) return;
    for (const { sprite, angle, reach, speed } of flecks) {
      const now = angle + time * speed;
      // Half the height makes each circle a flat ellipse.
      stage.draw(sprite, spot, Math.cos(now) * reach, 2.5 + Math.sin(now) * reach * 0.5);
    }
  };
}
