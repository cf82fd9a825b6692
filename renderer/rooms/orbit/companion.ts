import { Color, MathUtils, type Scene, Vector3 } from "three";
import type { RoomCompanion, RoomFrame } from "@/renderer/rooms/engine/room";
import { springMaker } from "@/renderer/rooms/engine/spring-maker";
import type { ToonKit } from "@/renderer/rooms/engine/toon-kit";
import { buildCompanion } from "./companion-figure";
import { fade } from "./fade";
import { ORBIT_PALETTE } from "./palette";

export type Companion = Readonly<{
  setCompanion(companion: RoomCompanion | undefined): void;
  /** Where its name belongs, once it has come. */
  at(point: Vector3): boolean;
  frame(path: CompanionPath, moment: CompanionMoment): void;
  dispose(): void;
}>;

type CompanionPath = Readonly<{ home: Vector3; entry: Vector3; exit: Vector3 }>;

type CompanionMoment = Pick<RoomFrame, "time" | "dt" | "level"> &
  Readonly<{
    /** What drifts past it, if anything does. */
    curious: Vector3 | undefined;
  }>;

const COMPANION_SPRINGS = {
  glide: { duration: 3.2, bounce: 0.04 },
  mood: { duration: 0.9, bounce: 0.15 },
  look: { duration: 0.6, bounce: 0.2 },
  settle: { duration: 1.6, bounce: 0.1 },
  voice: { duration: 0.25, bounce: 0.2 },
};
/** For one somersault. */
const SPIN_SECONDS = 4.5;
const SPARKLE_PASS = { every: 15, passing: 4.5 };
const COMPANION_DRIFT = 0.12;
const HOME_REACH = 1.2;
const LEAVING_SECONDS = 1.4 * COMPANION_SPRINGS.glide.duration;
const FULL_TURN = 2 * Math.PI;

const CALM_GLASS = new Color(ORBIT_PALETTE.veskLavender);
const WARM_GLASS = new Color(ORBIT_PALETTE.veskWarm);

/** The assistant as a cat in a glass helmet. It somersaults as it works, and sleeps when it is silenced. */
export function createCompanion(scene: Scene, toon: ToonKit, reducedMotion: boolean): Companion {
  const figure = buildCompanion(toon);
  const { root, bob, spin, body, legs, tail, head, sides, orb, sparkle, letters } = figure;
  scene.add(root);
  const phase = 100 * Math.random();
  const make = springMaker(reducedMotion);
  const spring = (kind: keyof typeof COMPANION_SPRINGS) => make.spring(COMPANION_SPRINGS[kind]);
  const place = { x: spring("glide"), y: spring("glide"), z: spring("glide") };
  const mood = { working: spring("mood"), asleep: spring("mood"), speaking: spring("mood") };
  const look = { turn: spring("look"), nod: spring("look"), paw: spring("look") };
  const settle = spring("settle");
  const voice = spring("voice");
  const seen = new Vector3();
  /** What it looks at: how far aside, and whether a paw reaches for it. */
  const interest = { aside: 0, reach: 0 };

  let companion: RoomCompanion | undefined;
  let leftAt: number | undefined;
  let isHome = false;
  let angle = 0;

  const wave = (time: number, pace: number, offset: number) =>
    reducedMotion ? 0 : Math.sin(time * pace + phase * offset);

  function comeAndGo({ entry }: CompanionPath, time: number): void {
    if (companion) {
      leftAt = undefined;
      if (root.visible) return;
      root.visible = true;
      for (const axis of ["x", "y", "z"] as const) {
        place[axis].value = entry[axis];
        place[axis].velocity = 0;
      }
      root.position.copy(entry);
    } else if (root.visible) {
      leftAt ??= time;
      if (time - leftAt <= LEAVING_SECONDS) return;
      root.visible = false;
      leftAt = undefined;
    }
  }

  function glide({ home, exit }: CompanionPath, time: number, dt: number): void {
    const target = companion ? home : exit;
    root.position.set(
      place.x.step(target.x + COMPANION_DRIFT * wave(time, 0.13, 1.1), dt),
      place.y.step(target.y + COMPANION_DRIFT * 0.8 * wave(time, 0.1, 1.9), dt),
      place.z.step(target.z + COMPANION_DRIFT * 0.6 * wave(time, 0.08, 2.7), dt),
    );
    isHome = companion !== undefined && root.position.distanceTo(home) < HOME_REACH;
  }

  function somersault(isWorking: boolean, working: number, time: number, dt: number): void {
    if (isWorking && !reducedMotion) {
      const pace = (FULL_TURN * working) / SPIN_SECONDS;
      angle += dt * pace;
      settle.value = angle;
      settle.velocity = pace;
    } else {
      angle = settle.step(Math.round(angle / FULL_TURN) * FULL_TURN, dt);
    }
    spin.rotation.z = angle;
    orb.visible = working > 0.02;
    const away = 0.34 * working;
    orb.position.set(away * Math.cos(angle + 1.25), away * Math.sin(angle + 1.25) + 0.04, 0.06);
    orb.scale.setScalar(0.045 * working * (1 + 0.15 * wave(time, 6, 0.5)));
  }

  function watchSparkle(canWatch: boolean, time: number): void {
    const passed = ((time + phase) % SPARKLE_PASS.every) / SPARKLE_PASS.passing;
    sparkle.visible = passed < 1 && canWatch && !reducedMotion;
    interest.aside = 0;
    interest.reach = 0;
    if (!sparkle.visible) return;
    const x = 0.55 - 1.1 * passed;
    sparkle.position.set(x, 0.34 - 0.12 * passed + 0.04 * Math.sin(9 * passed), 0.3);
    sparkle.material.opacity = Math.sin(Math.PI * passed);
    interest.aside = x;
    interest.reach = 1 - fade(0.06, 0.2, Math.abs(x - 0.15));
  }

  function watchVisitor(visitor: Vector3): void {
    const { x, y } = root.worldToLocal(seen.copy(visitor));
    const away = Math.hypot(x, y);
    if (away >= 1.4) return;
    interest.aside = MathUtils.clamp(0.5 * x, -0.6, 0.6) * fade(1.4, 0.8, away);
    interest.reach = Math.max(interest.reach, 1 - fade(0.35, 0.6, away));
  }

  function moveHead(time: number, dt: number, asleep: number, speaking: number, loudness: number): void {
    const awake = 1 - asleep;
    const nodding = reducedMotion ? 0 : 0.06 * loudness * Math.sin(9 * time);
    const ahead = 0.55 - 0.25 * wave(time, 0.09, 2.2) * awake;
    head.rotation.set(
      look.nod.step(0.8 * asleep - 0.12 * speaking + nodding, dt),
      look.turn.step(ahead + 0.9 * interest.aside, dt),
      0.12 * wave(time, 0.3, 4.2) * awake + 0.2 * asleep,
    );
    const closing = reducedMotion ? 0 : fade(0.94, 0.97, ((time + phase) / 4.3) % 1);
    for (const { side, ear, eye } of sides) {
      ear.rotation.x = -0.15 * speaking + 0.4 * asleep;
      ear.rotation.z = side * (-0.38 + 0.22 * speaking + 0.35 * asleep);
      eye.scale.y = 0.022 * Math.max(0.2, (1 - closing) * (1 - 0.8 * asleep));
    }
  }

  function moveLimbs(time: number, dt: number, working: number, asleep: number, speaking: number): void {
    const awake = 1 - asleep;
    const paddle = Math.max(fade(0.55, 0.8, wave(time, 0.6, 5.3)) * awake, working);
    const paw = look.paw.step(1.8 * interest.reach + 0.6 * working, dt);
    legs.forEach((leg, index) => {
      const isFront = index < 2;
      const swing = reducedMotion ? 0 : Math.sin(time * (isFront ? 9 : 7) + 1.7 * index);
      const curled = (isFront ? 0.35 : -0.35) * 2.2 * asleep;
      leg.rotation.x = (index % 2 === 0 ? 0.15 : -0.15) * awake;
      leg.rotation.z = curled + 0.45 * paddle * swing - (index === 0 ? paw : 0);
    });
    tail.forEach((piece, index) => {
      const beat = Math.sin(time * (0.8 + 2.6 * speaking) - 0.7 * index + phase);
      const wag = reducedMotion ? 0 : beat * (0.12 + 0.3 * speaking) * awake;
      piece.rotation.y = -0.9 * asleep;
      piece.rotation.z = (index === 0 ? 0.5 : 0.3) * awake + wag;
    });
  }

  function snore(time: number, asleep: number): void {
    letters.forEach((letter, index) => {
      const rising = reducedMotion ? 0.35 + 0.25 * index : (time / 2.6 + index / 3) % 1;
      letter.visible = asleep > 0.05 && (index === 0 || !reducedMotion);
      // So far apart that each can be read.
      letter.position.set(0.18 + 0.3 * rising, 0.28 + 0.5 * rising, 0.1);
      letter.material.opacity = asleep * Math.sin(Math.PI * Math.min(1, 1.1 * rising));
    });
  }

  return {
    setCompanion(next) {
      companion = next;
      if (!next) isHome = false;
    },
    at(point) {
      if (isHome) body.getWorldPosition(point);
      return isHome;
    },
    frame(path, { time, dt, level, curious }) {
      comeAndGo(path, time);
      if (!root.visible) return;
      glide(path, time, dt);

      const isWorking = companion?.isWorking ?? false;
      const isAsleep = !isWorking && (companion?.isSilenced ?? false);
      const isSpeaking = !isWorking && !isAsleep && (companion?.isSpeaking ?? false);
      const working = mood.working.step(isWorking ? 1 : 0, dt);
      const asleep = mood.asleep.step(isAsleep ? 1 : 0, dt);
      const speaking = mood.speaking.step(isSpeaking ? 1 : 0, dt);
      const loudness = voice.step(companion ? level(companion.id) : 0, dt);
      const awake = 1 - asleep;

      bob.position.y = 0.03 * wave(time, 0.9, 0.4) + 0.02 * loudness;
      bob.rotation.set(
        0.08 * wave(time, 0.21, 1.3),
        -0.55 + 0.25 * wave(time, 0.09, 2.2) * awake,
        0.08 * wave(time, 0.17, 3.1) - 0.35 * asleep,
      );
      somersault(isWorking, working, time, dt);
      const canWatch = awake > 0.9 && !isWorking;
      watchSparkle(canWatch, time);
      if (curious && canWatch) watchVisitor(curious);
      moveHead(time, dt, asleep, speaking, loudness);
      moveLimbs(time, dt, working, asleep, speaking);
      snore(time, asleep);

      const pulse = reducedMotion ? 0.5 : 0.5 + 0.5 * Math.sin(2.4 * time);
      const { tint, glow } = figure.glass.uniforms;
      glow.value = 0.12 * awake + 0.45 * loudness + 0.25 * working * pulse;
      tint.value.lerpColors(CALM_GLASS, WARM_GLASS, Math.min(1, 1.6 * loudness));
    },
    dispose: figure.dispose,
  };
}
