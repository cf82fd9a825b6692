/*
 * Turns a raccoon's head and moves its ears, lids, gaze, mouth and face light, one step for each
 * call of frame. Randomly timed glances, blinks and twitches join the pose, the speaker and a dark
 * sign as targets, which springs then follow. The results go straight into the rig's joints and
 * the face's values. A nod may be kicked between frames, since it only adds speed to a spring that
 * the next frame steps back towards 0.
 */
import { Color, MathUtils } from "three";
import { shortAngle } from "@/renderer/rooms/engine/easing";
import { DINER_COLOURS } from "./colours";
import { DINER_LAYOUT } from "./layout";
import type { RaccoonFrame, RaccoonMoment } from "./raccoon-moment";
import type { RaccoonPoses } from "./raccoon-pose";
import type { RaccoonRig } from "./raccoon-rig";
import type { RaccoonSpringMaker } from "./raccoon-springs";

const BLINK_S = 0.13;
const MOONLIT = new Color("#C9CCF0");
const PINK = new Color(DINER_COLOURS.neon);

type Given = Readonly<{
  rig: RaccoonRig;
  poses: RaccoonPoses;
  spring: RaccoonSpringMaker;
  reducedMotion: boolean;
  phase: number;
}>;

/** The head, which looks about, with its ears and the face on it. */
export function createRaccoonHead({ rig, poses, spring, reducedMotion, phase }: Given) {
  const motion = reducedMotion ? 0 : 1;
  const { face, ears, head, root } = rig;
  const [yaw, pitch] = [spring("look"), spring("look")];
  const nod = spring("nod");
  const [mouth, lids] = [spring("mouth"), spring("lids")];
  const [gazeX, gazeY, cheer] = [spring("gaze"), spring("gaze"), spring("gaze")];
  const twitches = ears.map(() => spring("twitch"));
  /** How far it turns to who speaks. */
  const attention = 0.55 + 0.4 * Math.random();
  // Seconds of darkness before it looks up at the sign, 0.1 to 0.45, so that a group does not
  // react in unison.
  const startle = 0.1 + 0.35 * Math.random();
  let glance = 0;
  let nextGlance = 2 + 6 * Math.random();
  let nextBlink = 1 + 4 * Math.random();
  let nextTwitch = 2 + 5 * Math.random();
  let darkFor = 0;

  function look(time: number, talking: boolean): void {
    // Glances alternate: up to 0.65 radians aside for 0.9 to 2.1 s, then straight ahead for 3 to 8
    // s. If talking is set when the timer runs out, the glance goes back to 0 instead of starting.
    if (reducedMotion || time <= nextGlance) return;
    if (glance === 0 && !talking) {
      glance = (Math.random() - 0.5) * 1.3;
      nextGlance = time + 0.9 + 1.2 * Math.random();
    } else {
      glance = 0;
      nextGlance = time + 3 + 5 * Math.random();
    }
  }

  function blink(time: number, watchesSign: boolean): number {
    if (reducedMotion) return 0;
    if (time > nextBlink) nextBlink = time + 2 + 4 * Math.random();
    // The blink fills the last 0.13 s before nextBlink, not the time after it. With nextBlink at
    // 5, the lids are told to shut from 4.87 to 5, and just after that a new time is drawn.
    return time > nextBlink - BLINK_S && !watchesSign ? 1 : 0;
  }

  function pricks(time: number, dt: number, talk: number): void {
    if (!reducedMotion && time > nextTwitch) {
      const twitch = twitches[Math.random() < 0.5 ? 0 : 1];
      if (twitch) twitch.velocity += 9;
      nextTwitch = time + 2.5 + 6 * Math.random();
    }
    ears.forEach(({ ear, side, rest }, index) => {
      const twitch = twitches[index]?.step(0, dt) ?? 0;
      // Adding to the rest angles, not to the current ones, keeps the ears from drifting. The side
      // of 1 or -1 mirrors the roll, so both ears spread outwards or inwards together.
      ear.rotation.set(rest.x - 0.25 * talk, rest.y, rest.z + side * (0.25 * talk + 0.35 * twitch));
    });
  }

  /** The way to a spot, against where the body faces, as far as the head turns. */
  function turnTo(heading: number, x: number, z: number, most: number): number {
    const way = Math.atan2(x - root.position.x, z - root.position.z);
    return MathUtils.clamp(shortAngle(heading, way), -most, most);
  }

  return {
    nod(): void {
      nod.velocity += 2.4 * motion;
    },
    frame(frame: RaccoonFrame, moment: RaccoonMoment, caught: number): void {
      const { time, dt, signDark, speaker, neon, talking } = frame;
      const { pose, lasted, heading, cameraward, voice, wash, yawn } = moment;
      const isBusy = pose === "talk" || pose === "wash";
      look(time, talking);
      // Any lit frame sets the count back to 0, so short flickers never add up to a startle.
      darkFor = signDark ? darkFor + dt : 0;
      const watchesSign = darkFor > startle && !isBusy;
      const up = watchesSign ? 1 : 0;

      const ahead = MathUtils.clamp(shortAngle(heading, cameraward) + glance, -0.9, 0.9);
      const aside = speaker && !isBusy ? turnTo(heading, speaker.x, speaker.z, 1.1) : 0;
      // An aside of 0 stands for nobody to turn to. Otherwise attention blends the two aims: with
      // ahead 0, aside 1 and attention 0.8 the head aims at 0.6, and the gaze below covers more of
      // the way.
      let aim = aside === 0 ? ahead : ahead + (0.75 * aside - ahead) * attention;
      if (watchesSign) aim = 0.5 * turnTo(heading, DINER_LAYOUT.sign.x, DINER_LAYOUT.sign.z, 1.2);
      const bowed = (pose === "munch" ? 0.12 : 0) + 0.1 * wash - 0.55 * up - (pose === "talk" ? 0.05 : 0);
      const tilt = pitch.step(bowed - 0.3 * yawn, dt) + 0.15 * nod.step(0, dt);
      // The order YXZ tips the head about its own turned axis, so a nod still goes towards where
      // it looks.
      head.rotation.set(
        tilt + motion * 0.07 * voice * Math.sin(11 * time + phase),
        yaw.step(aim, dt),
        motion * (0.05 * Math.sin(0.4 * time + phase) + 0.04 * voice * Math.sin(6 * time)),
        "YXZ",
      );

      const happy = pose === "munch" && poses.food > 0 && lasted > 0.6 ? 1 : 0;
      const down = pose === "wash" ? 1 : pose === "munch" && lasted < 0.6 ? 0.7 : 0;
      const chewing = motion * happy * 0.35 * Math.abs(Math.sin(11 * time + phase));
      const speech = pose === "talk" ? 1.4 * voice : 0;
      // A yawn past 0.3 holds the eyes shut, whatever the blink timer says.
      const shut = Math.max(blink(time, watchesSign), yawn > 0.3 ? 1 : 0);
      face.lids.value = Math.max(0, lids.step(shut, dt));
      face.cheer.value = Math.max(0, cheer.step(happy, dt));
      const sideways = MathUtils.clamp(1.6 * glance + aside * attention, -1, 1) * (1 - up);
      face.gaze.value.set(gazeX.step(sideways, dt), gazeY.step(up - down, dt));
      // The loudest cause wins instead of adding up, and the clamp at 0 catches a spring that
      // swings below its target.
      face.mouth.value = Math.max(0, mouth.step(Math.max(speech, chewing, 1.6 * yawn), dt));
      // copy overwrites last frame's colour in place and leaves PINK as it was. With neon and
      // caught both 1, the light is MOONLIT plus 0.28 of PINK, all times 1.3.
      face.light.value
        .copy(PINK)
        .multiplyScalar(neon * (0.1 + 0.18 * caught))
        .add(MOONLIT)
        .multiplyScalar(1 + 0.3 * caught);
      pricks(time, dt, moment.talk);
    },
  };
}
