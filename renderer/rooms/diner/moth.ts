/*
 * Flies the moth that stands for the room's companion. set() just records who is there and
 * switches between the states away, arriving, here and leaving; frame() does the moving. In each
 * frame three mood springs are stepped first, then aim() blends a target from them, a spring
 * follows that target, and flap() and shine() dress the body to suit. Positions are reckoned from
 * the middle of the sign until SIGN is added.
 */
import { type Color, MathUtils, type Scene, Vector3 } from "three";
import type { RoomCompanion, RoomFrame } from "@/renderer/rooms/engine/room";
import { springMaker } from "@/renderer/rooms/engine/spring-maker";
import { DINER_LAYOUT } from "./layout";
import { createMothBody, MOTH_COLOURS } from "./moth-body";

export type Moth = Readonly<{
  set(companion: RoomCompanion | undefined): void;
  frame(frame: RoomFrame, signDark: boolean): void;
  /** Writes where the moth is. False while its name isn't shown. */
  at(point: Vector3): boolean;
  dispose(): void;
}>;

const { x, y, z, height } = DINER_LAYOUT.sign;
const SIGN = new Vector3(x, y, z);
/** From the sign's middle. */
const HOVER = new Vector3(0, 0.05, 0.28);
/**
 * On the top edge of the sign: half its height of 0.82 plus 0.012 gives 0.422 above the middle.
 */
const REST = new Vector3(0.38, height / 2 + 0.012, 0);
const ARRIVAL = new Vector3(-4.5, 2.6, 2);
const DEPARTURE = new Vector3(5, 3, 1.5);

const ARRIVING_S = 2.6;
const LABEL_AFTER_S = 1.2;
const LEAVING_S = 3;
const DART_S = 0.25;
/** So far that its wings are seen from the yard. */
const NOSE_UP = 0.7;
const MOOD = { duration: 0.8, bounce: 0 };

/** The assistant: it flutters at the sign, loops around it to work, and sits on it while it is silenced. */
export function createMoth(scene: Scene, reducedMotion: boolean): Moth {
  const body = createMothBody(scene);
  const { root } = body;
  const motion = reducedMotion ? 0 : 1;
  const { spring, vector } = springMaker(reducedMotion);
  const follow = vector({ duration: 0.42, bounce: 0.12 });
  const heading = spring({ duration: 0.3, bounce: 0.1 });
  const [talkingMood, workingMood, restingMood] = [spring(MOOD), spring(MOOD), spring(MOOD)];
  let companion: RoomCompanion | undefined;
  let state: "away" | "arriving" | "here" | "leaving" = "away";
  // Undefined until the first frame after a change of state, because set() isn't told the time.
  let stateStart: number | undefined;
  let isLabelled = false;
  let wingPhase = 0;
  let beat = 0;
  let nextDart = 3;
  let dartEnd = 0;
  const target = new Vector3();
  const loop = new Vector3();
  const before = new Vector3();
  const glow: Color = MOTH_COLOURS.cool.clone();

  function enter(next: typeof state): void {
    state = next;
    stateStart = undefined;
  }

  /** Writes where it wants to be, from the sign's middle. */
  function aim(time: number, dt: number, level: number): void {
    const [talking, working, resting] = [talkingMood.value, workingMood.value, restingMood.value];
    // Counted up, as the pace changes: with the whole time in it, the moth would dash about late in a call.
    beat += dt * (1 + 0.8 * talking);
    target
      .set(
        0.55 * Math.sin(0.9 * beat) + 0.14 * Math.sin(2.3 * beat + 1),
        0.22 * Math.sin(1.3 * beat + 1) + 0.07 * Math.sin(3.1 * beat),
        0.12 * Math.sin(0.7 * beat + 2),
      )
      .multiplyScalar(motion * (1 - 0.45 * talking))
      .add(HOVER);
    target.y += 0.1 * level * talking;
    // Now and then it darts at the sign for a quarter of a second, coming as close as 0.09. The
    // next dart is due 2.5 to 6.5 s after this one began, and none begins while it is mostly
    // talking.
    if (!reducedMotion && time > nextDart && talking < 0.5) {
      dartEnd = time + DART_S;
      nextDart = time + 2.5 + 4 * Math.random();
    }
    if (time < dartEnd) target.z = 0.09;
    // At 2.6 radians a second, one loop around the sign takes about 2.4 s.
    const round = 2.6 * time;
    loop.set(0.95 * Math.cos(round), 0.5 * Math.sin(round), 0.2 + 0.05 * Math.sin(3 * round));
    // Resting is blended in last, so it wins over work: at 1 the target is exactly REST.
    target.lerp(loop, working * motion).lerp(REST, resting);
  }

  function flap(dt: number): void {
    const [talking, working, resting] = [talkingMood.value, workingMood.value, restingMood.value];
    const frequency = 9 + 4 * Math.max(talking, working);
    // Adds up the phase, as a product of time and frequency would make the wings jump whenever the
    // frequency changes.
    wingPhase += dt * frequency * 2 * Math.PI * (1 - resting) * motion;
    const flapped = reducedMotion ? 0.35 : 0.15 + 0.75 * (0.5 + 0.5 * Math.sin(wingPhase));
    // In flight the wings swing between 0.15 and 0.9. At full rest just the 1.45 is left, which
    // holds them nearly upright.
    const roll = MathUtils.clamp(flapped * (1 - resting) + 1.45 * resting, -0.2, 1.5);
    body.pose(NOSE_UP * (1 - resting), roll, 0.55 * resting);
  }

  function shine(level: number): void {
    const [talking, working, resting] = [talkingMood.value, workingMood.value, restingMood.value];
    glow.copy(MOTH_COLOURS.cool).lerp(MOTH_COLOURS.warm, talking * Math.min(1, 0.4 + level));
    body.glow(glow, {
      opacity: (0.5 + 0.45 * talking * (0.5 + level) + 0.15 * working) * (1 - 0.7 * resting),
      scale: 0.36 + 0.2 * talking * (0.6 + level),
      onWings: 0.12 + 0.2 * talking,
    });
  }

  return {
    set(next) {
      // A companion who returns while the moth is leaving turns it around where it is, since root
      // is still visible and frame() doesn't put it back at ARRIVAL.
      if (next && (state === "away" || state === "leaving")) enter("arriving");
      // Asks for a previous companion, so that a repeated set(undefined) doesn't restart the
      // departure.
      if (!next && companion && state !== "away") enter("leaving");
      companion = next;
    },
    frame({ time, dt, level: levelOf }, signDark) {
      if (state === "away") return;
      stateStart ??= time;
      const lasted = time - stateStart;
      const level = companion ? levelOf(companion.id) : 0;
      // Silenced goes before speaking, and speaking before working, so at most one mood is being
      // driven toward 1.
      const isSilenced = companion?.isSilenced ?? false;
      const isSpeaking = !isSilenced && (companion?.isSpeaking ?? false);
      const isWorking = !isSilenced && !isSpeaking && (companion?.isWorking ?? false);
      talkingMood.step(isSpeaking ? 1 : 0, dt);
      workingMood.step(isWorking ? 1 : 0, dt);
      restingMood.step(isSilenced && state === "here" ? 1 : 0, dt);
      const resting = restingMood.value;

      if (!root.visible) {
        root.visible = true;
        // The first frame after being away. It starts out to the left of the sign, or in its place
        // at once under reduced motion, and loses the speed left over from the last departure.
        follow.value.copy(SIGN).add(reducedMotion ? HOVER : ARRIVAL);
        follow.velocity.set(0, 0, 0);
      }
      aim(time, dt, level);
      if (signDark) target.y -= 0.25;
      target.add(SIGN);
      target.x += motion * (1 - resting) * 0.025 * Math.sin(17 * time);
      target.y += motion * (1 - resting) * 0.03 * Math.sin(13 * time + 1);

      isLabelled = state === "here" || (state === "arriving" && lasted > LABEL_AFTER_S);
      if (state === "arriving" && lasted > ARRIVING_S) enter("here");
      // Comes after the aiming, because it replaces the target altogether.
      if (state === "leaving") {
        target.copy(SIGN).add(DEPARTURE);
        if (reducedMotion || lasted > LEAVING_S) {
          enter("away");
          root.visible = false;
          return;
        }
      }

      // Has to be copied before the spring moves on. Two lines down it turns into the step made in
      // this frame, which gives the heading.
      before.copy(follow.value);
      root.position.copy(follow.step(target, dt));
      before.subVectors(root.position, before);
      // A heading of 0 looks toward +z, and a step along +x gives PI / 2. With hardly any sideways
      // movement the old heading stays, as the angle of such a tiny step would be noise.
      const way = Math.hypot(before.x, before.z) > 0.0001 ? Math.atan2(before.x, before.z) : heading.value;
      root.rotation.y = heading.turn(resting > 0.5 ? 0 : way, dt);
      flap(dt);
      shine(level);
    },
    at(point) {
      if (state === "away" || !isLabelled) return false;
      point.copy(root.position);
      return true;
    },
    dispose: body.dispose,
  };
}
