/*
 * Flies a satellite around the globe and shows a companion's state through its place, pose and
 * lamp. `setCompanion` notes the state, and each `frame` steps the springs towards it. The order
 * within a frame matters: `face` needs the position that `move` sets, and `turnDish` needs both
 * that position and the `turnBack` that `face` leaves. The orbit's angle, the panels' spin and the
 * springs carry over from one frame to the next.
 */
import { type Camera, Color, MathUtils, Matrix4, Quaternion, type Scene, Vector2, Vector3 } from "three";
import type { RoomCompanion, RoomFrame } from "@/renderer/rooms/engine/room";
import { springMaker } from "@/renderer/rooms/engine/spring-maker";
import { levelAt } from "./on-the-ground";
import { crossesPlanet } from "./planet-places";
import type { SatelliteParts } from "./satellite-model";
import { createScreenClearance } from "./screen-clearance";
import type { SignVisit } from "./signs";

export type Satellite = Readonly<{
  /** `wonder` is something to marvel at while nobody speaks. */
  frame(frame: RoomFrame, wonder: Vector3 | undefined): void;
  setCompanion(companion: RoomCompanion | undefined): void;
  /**
   * False while it is hidden, behind the globe or off the screen; `out` is to be used only when
   * this is true.
   */
  middleAt(out: Vector3): boolean;
  fit(width: number, height: number): void;
  dispose(): void;
}>;

/** Around the globe's middle, without turning with it. */
const ORBIT = { radius: 1.36, speed: 0.19, front: new Vector3(0.35, -0.5, 1).normalize() };
/**
 * The second axis of the orbit's plane: the cosine of the angle runs along `front`, the sine along
 * this.
 */
const ACROSS_ORBIT = levelAt(ORBIT.front, new Vector3(1, 0.3, 0), new Vector3());
const SIZE = 1.15;
/** Seconds. An assistant who is there by then was there from the start. */
const START_S = 1;
const ROLL_S = 1.1;
/** From here on it is out of view. */
const GONE = 0.97;

const SPRINGS = {
  follow: { duration: 0.9, bounce: 0.1 },
  away: { duration: 2.6, bounce: 0 },
  dish: { duration: 0.7, bounce: 0.2 },
  panel: { duration: 0.5, bounce: 0.35 },
  voice: { duration: 0.22, bounce: 0.25 },
  mood: { duration: 0.8, bounce: 0 },
};

const IDLE = new Color("#7C82FF");
const SPEAKING = new Color("#FF9A52");
/** The lamp's glass, with and without its light. */
const GLASS = { lit: new Color("#F2F0FF"), dark: new Color("#6A6A92") };

/** The assistant: a small satellite that makes way for the people and turns its dish to whoever speaks. */
export function createSatellite(
  { root, panelL, panelR, dish, lamp, dispose }: SatelliteParts,
  {
    scene,
    camera,
    reducedMotion,
    inSight,
    headOf,
  }: Readonly<{
    scene: Scene;
    camera: Camera;
    reducedMotion: boolean;
    inSight: (visit: SignVisit) => void;
    /** Where somebody's face is. */
    headOf: (id: string) => Vector3 | undefined;
  }>,
): Satellite {
  root.visible = false;
  scene.add(root);
  const screen = createScreenClearance(camera, inSight);
  // Both axes are read once, which holds as long as the camera keeps its rotation.
  const right = new Vector3(1, 0, 0).applyQuaternion(camera.quaternion);
  const up = new Vector3(0, 1, 0).applyQuaternion(camera.quaternion);
  const motion = reducedMotion ? 0 : 1;

  const make = springMaker(reducedMotion);
  const spring = (name: keyof typeof SPRINGS, value = 0) => make.spring(SPRINGS[name], value);
  // All start at rest at 0 but `away`, which starts at 1, in the parking place.
  const springs = {
    followX: spring("follow"),
    followY: spring("follow"),
    away: spring("away", 1),
    yaw: spring("dish"),
    pitch: spring("dish"),
    panelL: spring("panel"),
    panelR: spring("panel"),
    voice: spring("voice"),
    speaking: spring("mood"),
    working: spring("mood"),
    silenced: spring("mood"),
  };

  let companion: RoomCompanion | undefined;
  let now = 0;
  let workEndedAt = Number.NEGATIVE_INFINITY;
  // With reduced motion `motion` is 0, so the angle stays at 0.9.
  let angle = reducedMotion ? 0.9 : -1.1;
  let spin = 0;
  const [orbit, pixel, parking, aim] = [new Vector3(), new Vector3(), new Vector3(), new Vector3()];
  const [toCamera, rightward, upward, travel] = [new Vector3(), new Vector3(), new Vector3(), new Vector3()];
  const offset = new Vector2();
  const facing = new Matrix4();
  const turnBack = new Quaternion();

  function move(dt: number, speaking: number, silenced: number): void {
    // Full speaking slows the orbit to 0.6 of its speed, about 0.114 radians a second, and full
    // silence to 0.35.
    angle += motion * ORBIT.speed * dt * (1 - 0.4 * speaking) * (1 - 0.65 * silenced);
    orbit
      .copy(ORBIT.front)
      .multiplyScalar(Math.cos(angle))
      .addScaledVector(ACROSS_ORBIT, Math.sin(angle))
      .multiplyScalar(ORBIT.radius);
    screen.offsetOf(orbit, offset);
    screen.toScreen(orbit, pixel);
    // Only the offset is sprung, not the orbit, so it gives way softly without lagging behind its
    // path. The depth in `pixel.z` stays as it was, which `toScene` needs to find the way back.
    pixel.x += springs.followX.step(offset.x, dt);
    pixel.y += springs.followY.step(offset.y, dt);
    screen.toScene(pixel, root.position);
    // It leaves and arrives on the side of the view where its orbit is at the moment.
    const side = orbit.dot(right) < 0 ? -1 : 1;
    parking
      .copy(right)
      .multiplyScalar(3.4 * side)
      .addScaledVector(up, 0.9);
    root.position.lerp(parking, springs.away.value);
  }

  /** Toward the viewer, with a lean into its way. `rolled` is how far it is through its roll. */
  function face(time: number, rolled: number): void {
    toCamera.copy(camera.position).sub(root.position).normalize();
    levelAt(toCamera, right, rightward);
    upward.crossVectors(toCamera, rightward);
    root.quaternion.setFromRotationMatrix(facing.makeBasis(rightward, upward, toCamera));
    // Taken before the lean and the roll, so the dish's aim does not whirl around with a roll.
    turnBack.copy(root.quaternion).invert();
    if (reducedMotion) return;
    // The derivative of the orbit by its angle, which is the direction of flight.
    travel.copy(ACROSS_ORBIT).multiplyScalar(Math.cos(angle)).addScaledVector(ORBIT.front, -Math.sin(angle));
    const bank = Math.atan2(travel.y, Math.abs(travel.x) + 0.3) * (travel.x < 0 ? -1 : 1);
    // Eased at both ends: halfway through, it is half a turn. Dropping from a full turn to 0 at
    // the end shows no jump, as both look the same.
    const roll = rolled < 1 ? 2 * Math.PI * rolled * rolled * (3 - 2 * rolled) : 0;
    root.rotateZ(MathUtils.clamp(bank, -0.3, 0.3) + 0.07 * Math.sin(0.7 * time) + roll);
    root.rotateX(0.06 * Math.sin(0.5 * time + 1));
  }

  function turnDish(
    { time, dt, floor }: RoomFrame,
    wonder: Vector3 | undefined,
    working: number,
    silenced: number,
  ): void {
    // The wonder counts only while nobody has the floor. If the speaker's face is unknown, the
    // dish goes back to the middle instead.
    const target = floor[0] === undefined ? wonder : headOf(floor[0]);
    let yaw = 0;
    let pitch = 0.5 * silenced;
    if (target) {
      aim.subVectors(target, root.position).applyQuaternion(turnBack);
      yaw = MathUtils.clamp(Math.atan2(aim.x, aim.z), -0.9, 0.9);
      // A positive turn about x tips the front downward, hence the minus for a target above.
      pitch = MathUtils.clamp(-Math.atan2(aim.y, Math.hypot(aim.x, aim.z)), -0.6, 0.6);
    }
    yaw += 0.8 * working * motion * Math.sin(1.6 * time);
    dish.rotation.y = springs.yaw.step(yaw * (1 - silenced), dt);
    dish.rotation.x = springs.pitch.step(pitch, dt);
  }

  function turnPanels(time: number, dt: number, voice: number, working: number, silenced: number): void {
    // After work the panels settle at the nearest half turn instead of unwinding: a spin of 7.5
    // goes to about 6.28, not to 0.
    spin =
      working > 0.05 && !reducedMotion ? spin + 2.1 * working * dt : Math.round(spin / Math.PI) * Math.PI;
    panelL.rotation.x = springs.panelL.step(spin, dt);
    panelR.rotation.x = springs.panelR.step(spin, dt);
    panelL.rotation.z = 0.45 * silenced - 0.35 * voice * Math.sin(9 * time);
    panelR.rotation.z = 0.35 * voice * Math.sin(9 * time + 1) - 0.45 * silenced;
  }

  return {
    frame(frame, wonder) {
      const { time, dt, level } = frame;
      // Set before the early return, since `setCompanion` needs the clock while the satellite is
      // hidden too.
      now = time;
      const away = springs.away.step(companion ? 0 : 1, dt);
      root.visible = companion !== undefined || away < GONE;
      if (!root.visible) return;

      // Silence overrides speaking and working, whose springs then fall back to 0.
      const isSilenced = companion?.isSilenced ?? false;
      const speaking = springs.speaking.step(companion?.isSpeaking && !isSilenced ? 1 : 0, dt);
      const working = springs.working.step(companion?.isWorking && !isSilenced ? 1 : 0, dt);
      const silenced = springs.silenced.step(isSilenced ? 1 : 0, dt);
      const voice = springs.voice.step(companion ? level(companion.id) : 0, dt);
      // Before any work has ended this is 1, which means neither a roll nor its flash of light.
      const rolled = Math.min(1, (time - workEndedAt) / ROLL_S);

      move(dt, speaking, silenced);
      face(time, rolled);
      root.scale.setScalar(SIZE * (1 + 0.06 * speaking * voice));
      turnDish(frame, wonder, working, silenced);
      turnPanels(time, dt, speaking * voice, working, silenced);

      lamp.color.copy(GLASS.lit).lerp(GLASS.dark, silenced);
      lamp.emissive.copy(IDLE).lerp(SPEAKING, speaking);
      const blink = working * (Math.sin(5 * time) > 0 ? 1 : 0.3);
      // Speaking at full voice without work gives 1.6 + 0.4 + 1.8 = 3.8. The last term peaks
      // midway through a roll.
      const awake = 1.6 + speaking * (0.4 + 1.8 * voice) + 1.2 * blink + 2 * Math.sin(Math.PI * rolled);
      const asleep = 0.25 + 0.12 * motion * Math.sin(1.2 * time);
      lamp.emissiveIntensity = MathUtils.lerp(awake, asleep, silenced);
    },
    setCompanion(next) {
      // Only a satellite out of view is reset. One called back while still leaving turns around
      // from where it is, without a jump.
      if (next && !companion && springs.away.value >= GONE) {
        springs.away.value = now > START_S ? 1 : 0;
        springs.away.velocity = 0;
      }
      // The roll celebrates finished work, so a companion who leaves while working sets off none.
      if (companion?.isWorking && next && !next.isWorking) workEndedAt = now;
      companion = next;
    },
    middleAt(out) {
      if (!root.visible || crossesPlanet(camera.position, root.position)) return false;
      out.copy(root.position);
      return screen.isOnScreen(out);
    },
    fit: screen.setSize,
    dispose() {
      root.removeFromParent();
      dispose();
    },
  };
}
