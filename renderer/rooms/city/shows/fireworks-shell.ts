import { Vector3 } from "three";
import { towardViewer } from "@/renderer/rooms/city/sprites/screen-offsets";
import { SHELL_KINDS, type Shell, type ShellKind } from "./fireworks-programme";
import type { FIREWORK_SPRITES } from "./fireworks-sprites";
import type { ShowSprites } from "./show-sprites";

export type FireworkSprites = ShowSprites<keyof typeof FIREWORK_SPRITES>;

export type FireworkShell = Readonly<{
  /** Decides where its stars will fly. */
  load(): void;
  /** `age` in seconds since it left its barge, `time` since the room opened. */
  draw(age: number, time: number, night: number): void;
}>;

const RISE_S = 1;
const ECHO_S = 0.07;
const FLASH_S = 0.1;
const MUZZLE_SMOKE_S = 0.5;
const DAY_BELOW_NIGHT = 0.6;

/** The burst's light on the water: until when it shows, and how many art pixels before the barge. */
const GLINT = { until: 0.6, ahead: 3, aboveNight: 0.5 } as const;

const SMOKE_FROM_S = 0.2;
/** When a puff turns into the next one, in seconds since the first. */
const SMOKE_ENDS = [0.6, 1.6, 3.2, 4.6] as const;
/** Art pixels from where the shell burst. */
const PUFFS = [
  { right: -4, up: 1 },
  { right: 3, up: -2 },
  { right: 0, up: 3 },
] as const;
/** Art pixels a second. */
const DRIFT = { right: 2.2, up: 0.6 } as const;

export function createShell(
  { kind, hue, height, lean }: Shell,
  barge: Readonly<Vector3>,
  sprites: FireworkSprites,
): FireworkShell {
  const { stars, speed, spread, drag, fall, life, trail }: ShellKind = SHELL_KINDS[kind];
  const { cells } = sprites;
  const shades = [cells[`${hue}0`], cells[`${hue}1`], cells[`${hue}2`]] as const;
  const smoke = [cells.smoke0, cells.smoke1, cells.smoke2, cells.smoke3] as const;
  const water = towardViewer(new Vector3().copy(barge), GLINT.ahead);
  const angles = new Float32Array(stars);
  const paces = new Float32Array(stars);

  function drawRise(age: number, night: number): void {
    const climb = height - 3;
    sprites.put(cells.spark, barge, lean * age, 3 + climb * slowing(age));
    for (const behind of TAIL) {
      const part = Math.max(0, age - behind);
      sprites.put(cells.sparkTail, barge, lean * part, 2 + climb * slowing(part));
    }
    if (night < DAY_BELOW_NIGHT && age < MUZZLE_SMOKE_S) sprites.put(cells.smoke0, barge, 0, 4);
  }

  function drawStar(star: number, since: number, echo: number, time: number): void {
    const age = since - ECHO_S * echo;
    if (age < 0 || age >= life) return;
    const part = age / life;
    if (part > 0.8 && (7 * star + Math.floor(14 * time)) % 3 === 0) return;
    const stage = (part >= 0.55 ? 1 : 0) + (part >= 0.8 ? 1 : 0) + (echo > 0 ? 1 : 0);
    const angle = angles[star] ?? 0;
    const reach = (speed * (paces[star] ?? 0) * (1 - Math.exp(-drag * age))) / drag;
    sprites.put(
      age < FLASH_S ? cells.white0 : shades[Math.min(2, stage)],
      barge,
      lean + Math.cos(angle) * reach,
      height + Math.sin(angle) * reach - (fall * age * age) / 2,
    );
  }

  function drawBurst(since: number, time: number): void {
    if (since >= life + trail * ECHO_S) return;
    for (let star = 0; star < stars; star++) {
      for (let echo = trail; echo >= 0; echo--) drawStar(star, since, echo, time);
    }
  }

  function drawSmoke(since: number): void {
    if (since < 0) return;
    let stage = 0;
    for (const end of SMOKE_ENDS) if (since >= end) stage++;
    for (const { right, up } of PUFFS) {
      sprites.put(smoke[stage], barge, lean + right + DRIFT.right * since, height + up + DRIFT.up * since);
    }
  }

  return {
    load() {
      const first = Math.random() * 2 * Math.PI;
      for (let star = 0; star < stars; star++) {
        angles[star] = first + (2 * Math.PI * star) / stars + (Math.random() - 0.5) * 2 * spread;
        // As if flung over a sphere and seen from the side; a ring is seen from the front.
        const depth = kind === "ring" ? 0 : 0.85 * Math.random();
        paces[star] = Math.sqrt(1 - depth * depth) * (1 + (Math.random() - 0.5) * spread);
      }
    },
    draw(age, time, night) {
      if (age < 0) return;
      if (age < RISE_S) return drawRise(age, night);
      const since = age - RISE_S;
      drawBurst(since, time);
      if (since < FLASH_S) sprites.put(cells.flash, barge, lean, height);
      if (night > GLINT.aboveNight && since < GLINT.until) sprites.put(cells[`${hue}Glint`], water, lean / 2);
      if (night < DAY_BELOW_NIGHT) drawSmoke(since - SMOKE_FROM_S);
    },
  };
}

/** How many seconds the tail's embers fly behind the spark. */
const TAIL = [0.08, 0.16] as const;

/** How high a shell is after a share of its rise. */
const slowing = (part: number): number => 1 - (1 - part) ** 2;
