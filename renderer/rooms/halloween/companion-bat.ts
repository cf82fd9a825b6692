/*
 * Shows the companion as a bat that flies in from the moon's side, stays about its roost and flies
 * off again once the companion is gone. setCompanion only stores the state; frame picks a target
 * from it, lets springs chase that target, and then sets wings, cloak and eyes. Whether the root
 * is visible, hasArrived and isLeaving together tell the stage of the visit, and a position is
 * given out only between arrival and departure.
 */
import { Color, Group, type Mesh, MeshBasicMaterial, type Scene, Vector3 } from "three";
import type { RoomCompanion } from "@/renderer/rooms/engine/room";
import { springMaker } from "@/renderer/rooms/engine/spring-maker";
import { batWingGeometry } from "./bat-wing";
import { joint, SIDES } from "./costumes/costume-kit";
import type { InkKit } from "./ink-kit";

export type CompanionBat = Readonly<{
  setCompanion(companion: RoomCompanion | undefined): void;
  /** False until it has reached its roost. */
  at(point: Vector3): boolean;
  frame(
    roost: Vector3,
    cameraPosition: Vector3,
    moonward: Vector3,
    time: number,
    dt: number,
    level: number,
  ): void;
  dispose(): void;
}>;

/** It comes from there, and is gone there. */
const FAR = 40;
const LONGEST_STEP = 1.5;
const ORBIT = { turn: 1.7, radius: 0.42 };
const HOVER = new Vector3(0.3, -0.2, 0.3);
const REST_COLOUR = new Color("#7C82FF");
const WARM_COLOUR = new Color("#FF9A52");
/**
 * Also the height that lightEyes goes back to after a blink.
 */
const EYE_HEIGHT = 0.011;
const FLIGHT = { duration: 0.9, bounce: 0.15 };
const WINGS = { duration: 0.5, bounce: 0.2 };

/** The assistant: a small bat that hangs from the lantern post. */
export function createCompanionBat(scene: Scene, ink: InkKit, reducedMotion: boolean): CompanionBat {
  const { root, flip, body, head, wings, cloak, eyes, eyeMaterial } = buildBat(ink);
  root.visible = false;
  scene.add(root);

  const { spring } = springMaker(reducedMotion);
  const way = [spring(FLIGHT), spring(FLIGHT), spring(FLIGHT)] as const;
  const foldSpring = spring(WINGS, 1);
  const wrapSpring = spring(WINGS);
  const voiceSpring = spring({ duration: 0.2, bounce: 0.3 });
  const glowSpring = spring({ duration: 0.6, bounce: 0 });
  const phase = Math.random() * 10;
  // Multiplies swaying and flapping, so reduced motion stills them while the bat still gets from
  // place to place.
  const moves = reducedMotion ? 0 : 1;
  const target = new Vector3();
  const step = new Vector3();
  let companion: RoomCompanion | undefined;
  let hasArrived = false;
  let isLeaving = false;
  let orbit = 0;

  // Starts a visit far out towards the moon. The springs are set to the same spot and at rest, or
  // they would pull the bat back to where the last visit ended.
  function comeIn(roost: Vector3, moonward: Vector3): void {
    root.visible = true;
    isLeaving = false;
    root.position.copy(roost).addScaledVector(moonward, FAR);
    for (const [axis, spring] of way.entries()) {
      spring.value = root.position.getComponent(axis);
      spring.velocity = 0;
    }
    foldSpring.value = 0;
  }

  // In flight the wings beat between -0.6 and 0.9 about their joints. At rest they hang folded,
  // and as wrap goes to 1 they shrink to a fifth of their width while the cloak grows in their
  // stead.
  function flapWings(time: number, isFlying: boolean, rate: number, wrap: number): void {
    const beat = isFlying ? moves * Math.sin(rate * time + phase) : 0;
    for (const { wing, side } of wings) {
      wing.rotation.z = side * (isFlying ? 0.15 + 0.75 * beat : 1.2 - 0.3 * wrap);
      wing.rotation.y = side * (isFlying ? -0.2 * beat : -1.1 - 1.2 * wrap);
      // What of them is wrapped about the body is the cloak.
      wing.scale.set(side * (1 - 0.8 * wrap), isFlying ? 1 : 0.7, 1);
    }
    cloak.visible = wrap > 0.1;
    cloak.scale.setScalar(wrap);
  }

  function lightEyes(time: number, isShut: boolean, glow: number, wrap: number): void {
    // A blink takes 0.12 of every 4.1 seconds. The eyes keep a sliver of height, since a scale of
    // 0 would give a matrix that cannot be inverted.
    const blinks = !reducedMotion && (time + phase) % 4.1 < 0.12;
    for (const eye of eyes) eye.scale.y = isShut || blinks ? 0.0015 : EYE_HEIGHT;
    // At rest the colour is multiplied by 1.4, at full glow by 2.6; a full wrap takes 0.6 off.
    eyeMaterial.color
      .copy(REST_COLOUR)
      .lerp(WARM_COLOUR, Math.min(1, glow))
      .multiplyScalar(1.4 + 1.2 * glow - 0.6 * wrap);
  }

  return {
    setCompanion(next) {
      companion = next;
    },
    at(point) {
      if (!root.visible || !hasArrived) return false;
      body.getWorldPosition(point);
      return true;
    },
    frame(roost, cameraPosition, moonward, time, dt, level) {
      if (companion && !root.visible) comeIn(roost, moonward);
      // A companion who returns during the departure does not stop it: the bat flies out first,
      // and a later frame starts a new visit.
      if (!companion && root.visible) isLeaving = true;
      if (!root.visible) return;

      const isWorking = companion?.isWorking ?? false;
      // Working outranks silenced and silenced outranks speaking, so at most one of the three
      // holds.
      const isSilenced = !isWorking && (companion?.isSilenced ?? false);
      const isSpeaking = !isWorking && !isSilenced && (companion?.isSpeaking ?? false);
      const voice = voiceSpring.step(isSpeaking ? level : 0, dt);
      let isFlying = !hasArrived || isSpeaking || isWorking || isLeaving;

      if (isLeaving) {
        target.copy(cameraPosition).addScaledVector(moonward, 1.5 * FAR);
      } else if (isWorking && !reducedMotion) {
        // One round takes 1.7 seconds, on an oval that reaches 0.336 to each side and 0.252 up and
        // down. With reduced motion a working bat stays at the roost with its wings out.
        orbit += (2 * Math.PI * dt) / ORBIT.turn;
        const { radius } = ORBIT;
        target
          .set(0.2 + 0.8 * radius * Math.sin(orbit), -0.25 + 0.6 * radius * Math.cos(orbit), 0.25)
          .add(roost);
      } else if (isSpeaking) {
        target.copy(roost).add(HOVER);
        target.y += 0.06 * voice + moves * 0.03 * Math.sin(5 * time + phase);
      } else {
        target.copy(roost);
      }
      // Once it is turned over, the feet are on top, so it hangs a little lower to bring them up
      // to the roost.
      if (!isFlying) target.y -= 0.1;
      // It flies at a steady pace, however far it has to go.
      step.subVectors(target, root.position).clampLength(0, LONGEST_STEP);
      // From 40 units off, the springs are given a goal just 1.5 ahead, which moves on with the
      // bat; closer than 1.5, the goal is the target itself.
      target.addVectors(root.position, step);
      if (isFlying) {
        target.x += moves * 0.03 * Math.sin(2.3 * time + phase);
        target.y += moves * 0.04 * Math.sin(3.1 * time + phase);
      }
      root.position.set(way[0].step(target.x, dt), way[1].step(target.y, dt), way[2].step(target.z, dt));

      const isNear = root.position.distanceTo(roost) < 0.9;
      // Remembered until the bat leaves, so that flying about near the roost does not cost it its
      // place.
      if (isNear && companion) hasArrived = true;
      if (isLeaving) hasArrived = false;
      // The target lies 60 units from the camera, so the bat passes 40 in full flight instead of
      // slowing down before it.
      if (isLeaving && root.position.distanceTo(cameraPosition) > FAR) {
        root.visible = false;
        isLeaving = false;
        return;
      }
      // Without this, an idle bat whose roost has moved away would fold its wings in mid-air.
      isFlying ||= !isNear;

      const fold = foldSpring.step(isFlying ? 0 : 1, dt);
      flip.rotation.z = Math.PI * fold;
      flip.rotation.y = moves * (0.15 + 0.2 * fold) * Math.sin(0.4 * time + phase);
      body.rotation.z = moves * fold * 0.08 * Math.sin(1.1 * time + phase);
      const wrap = wrapSpring.step(isSilenced && !isFlying ? 1 : 0, dt);
      flapWings(time, isFlying, 14 + 10 * voice + (isWorking ? 8 : 0), wrap);
      head.rotation.y = moves * 0.5 * Math.sin(0.37 * time + phase) * (1 - wrap);
      lightEyes(time, isSilenced, glowSpring.step(isSpeaking ? 0.4 + 0.6 * voice : 0, dt), wrap);
    },
    dispose() {
      scene.remove(root);
      ink.release(root);
    },
  };
}

/**
 * The joints run from root through flip to body, which carries head, wings and cloak. flip turns
 * the whole bat over, which leaves body free to sway on its own.
 */
function buildBat(ink: InkKit) {
  const { pieces, part, paint } = ink;
  const { ball, cone } = pieces;
  const fur = paint("#4A3B58", 0, "fur");
  const membrane = paint("#3A3156", 0, "skin");
  const eyeMaterial = new MeshBasicMaterial({ color: REST_COLOUR });

  const root = new Group();
  root.scale.setScalar(1.15);
  const flip = joint(root, [0, 0, 0]);
  const body = joint(flip, [0, 0, 0]);
  part(body, ball, fur, { size: [0.055, 0.068, 0.05] });
  const head = joint(body, [0, 0.07, 0.01]);
  part(head, ball, fur, { size: [0.048, 0.042, 0.045] });
  const eyes: Mesh[] = [];
  const wingShape = batWingGeometry();
  const wings = SIDES.map((side) => {
    part(body, ball, fur, { at: [0.022 * side, -0.07, 0], size: [0.012, 0.018, 0.012] });
    part(head, cone, fur, {
      at: [0.028 * side, 0.025, 0],
      size: [0.016, 0.05, 0.012],
      turn: [0, 0, -0.35 * side],
    });
    const at = [0.018 * side, 0.005, 0.04] as const;
    const eye = part(head, ball, eyeMaterial, { at, size: [0.011, EYE_HEIGHT, 0.006] }, false);
    // Marked before ink.settle gets the tree, as lightEyes goes on scaling the eyes afterwards.
    eye.userData.moves = true;
    eyes.push(eye);
    const wing = joint(body, [0.035 * side, 0.02, -0.005]);
    // One shape serves both wings: the negative scale mirrors it, and flapWings has to keep that
    // sign.
    wing.scale.x = side;
    part(wing, wingShape, membrane);
    return { wing, side };
  });
  const cloak = joint(body, [0, -0.005, 0]);
  part(cloak, ball, membrane, { size: [0.078, 0.1, 0.07] });
  // Where one wing lies over the other.
  part(cloak, ball, fur, { at: [0.012, 0, 0.058], size: [0.006, 0.078, 0.016], turn: [0, 0, 0.35] }, false);
  ink.settle(root);
  return { root, flip, body, head, wings, cloak, eyes, eyeMaterial };
}
