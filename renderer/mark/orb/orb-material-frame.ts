import type { d } from "typegpu";
import { EasedLevel } from "@/renderer/design/composites/sound-level/eased-level";
import { channelsOf } from "@/renderer/design/foundation/tokens/channels-of";
import { HUE_PALETTES } from "@/renderer/design/foundation/tokens/hue-palettes";
import type { ThemeHue } from "@/renderer/platform/chat-colors";
import type { OrbFrame } from "./orb-layout";

/** The assistant's own look, or the one of a chat with that theme. */
export type OrbLook = "esfera" | ThemeHue;

/** What a drawing needs to know of an orb besides its size. */
export type OrbMaterialFrame = Readonly<Omit<d.InferInput<typeof OrbFrame>, "side">>;

/**
 * When each look rests, where it starts to move, and how long a lap is, in seconds. Esfera's laps change their pace: at
 * its `loopTime` they show the picture of its `sampleTime`, so that a start doesn't jump.
 */
export const ORB_LOOPS = {
  esfera: { sampleTime: 1.95, loopTime: 2.4106290893537308, loopDuration: 5, speed: 1 },
  sunset: { sampleTime: 4.5, loopTime: 4.5, loopDuration: 10, speed: 1.5 },
  "sunset-original": { sampleTime: 4.75, loopTime: 4.75, loopDuration: 10, speed: 1.5 },
};

export function orbMaterialFrame(
  look: OrbLook,
  motion: EasedLevel,
  now: number,
  warmth = new EasedLevel(),
): OrbMaterialFrame {
  const isSunset = look !== "esfera";
  const { sampleTime, loopTime, loopDuration, speed } = ORB_LOOPS[loopOf(look)];
  const isStill = motion.target === 0 && motion.isSettled(now);
  const tint = isSunset ? HUE_PALETTES[look].tint : undefined;
  return {
    seconds: isStill ? loopTime : (loopTime + motion.playbackElapsed(now) * speed) % loopDuration,
    restTime: sampleTime,
    resting: 1 - motion.value(now),
    warm: isSunset ? 0 : warmth.value(now),
    warmAccent: 0,
    sunset: Number(isSunset),
    themed: Number(tint !== undefined),
    tint: tint ? channelsOf(tint) : [0, 0, 0],
  };
}

function loopOf(look: OrbLook): keyof typeof ORB_LOOPS {
  if (look === "esfera") return look;
  return look === "original" ? "sunset-original" : "sunset";
}
