import { Color, type Vector3 } from "three";
import { shortAngle } from "@/renderer/rooms/engine/easing";
import type { SenatePod } from "./senate-pod";

const HAND_COLOUR = new Color("#FFB04A");

type Moment = Readonly<{
  time: number;
  dt: number;
  acceleration: Vector3;
  /** Where the pod is flying. */
  travelHeading: number;
  level: number;
  reducedMotion: boolean;
}>;

/** One step of how a pod leans and how its rider looks, moves and shines. */
export function animateRider(pod: SenatePod, moment: Moment): void {
  const { time, dt, acceleration, level, reducedMotion } = moment;
  const { springs, velocity, phase, tilt, speaking } = pod;
  const heading = springs.yaw.value;
  const [sin, cos] = [Math.sin(heading), Math.cos(heading)];
  const speed = velocity.x * sin + velocity.z * cos;
  const push = acceleration.x * sin + acceleration.z * cos;
  const sidePush = acceleration.z * sin - acceleration.x * cos;
  const motion = Math.min(1, Math.hypot(velocity.x, velocity.z, 0.5 * velocity.y) / 3);
  const idle = reducedMotion ? 0 : 1 - motion;

  tilt.rotation.x =
    springs.pitch.step(within(0.03 * push + 0.045 * speed, 0.3), dt) +
    0.025 * idle * Math.sin(0.7 * time + phase);
  tilt.rotation.z =
    springs.roll.step(within(0.05 * sidePush, 0.35), dt) + 0.03 * idle * Math.sin(0.53 * time + 1.3 * phase);
  tilt.position.y = 0.045 * idle * Math.sin(1.6 * time + phase) + springs.hop.step(0, dt);

  pod.head.scale.setScalar(springs.voice.step(1 + 0.08 * speaking + 0.07 * level, dt));
  pod.head.rotation.x = reducedMotion ? 0 : 0.08 * level * Math.sin(7 * time);
  pod.head.rotation.y =
    springs.look.step(within(0.6 * shortAngle(heading, moment.travelHeading), 0.6) * motion, dt) +
    0.15 * idle * (1 - speaking) * Math.sin(0.6 * time + phase);

  const [left, right] = pod.arms;
  left.rotation.z = pod.armRest[0] + springs.raise.step(pod.person.isHandRaised ? 2.75 : 0, dt);
  left.rotation.x = springs.swing[0].step(0.45 * motion, dt);
  right.rotation.z = pod.armRest[1];
  const gesture = speaking * (0.6 + (reducedMotion ? 0 : 0.35 * Math.sin(4.6 * time)));
  right.rotation.x = springs.swing[1].step(0.45 * motion - gesture, dt);

  shine(pod, moment, motion);
}

function shine(pod: SenatePod, { time, level, reducedMotion }: Moment, motion: number): void {
  const { glow, light, screen, tones, beam, speaking } = pod;
  glow.emissiveIntensity = 1.4 + 2 * motion + (reducedMotion ? 0 : 0.15 * Math.sin(23 * time));

  const flash = Math.max(0, 1 - (time - pod.reactedAt) / 1.4);
  light.emissive.lerpColors(tones.rim, tones.outfit, flash);
  light.emissiveIntensity = 1.7 + speaking * (1.2 + 1.4 * level) + 2.5 * flash;

  if (pod.person.isHandRaised) {
    screen.emissive.copy(HAND_COLOUR);
    screen.emissiveIntensity = 3 * (reducedMotion || time % 0.8 < 0.45 ? 1 : 0.2);
  } else {
    screen.emissive.copy(tones.screen);
    screen.emissiveIntensity = 1.4;
  }

  beam.material.opacity = 0.28 * speaking;
  beam.visible = speaking > 0.01;
}

function within(value: number, limit: number): number {
  return Math.min(limit, Math.max(-limit, value));
}
