/*
 * Makes one person's astronaut from the shared model and drives it. The copy gets its own bones
 * and the few materials that differ by person, while geometry and other materials stay the
 * model's, so the model must outlive it. Per frame, talking is eased into a speaking amount, the
 * motion moves the figure and returns a loudness, and both then set size, lamps, suit glow and
 * portrait light. A raised hand comes in through update and shows from the next frame on.
 */
import {
  Color,
  Group,
  type Material,
  Mesh,
  MeshBasicMaterial,
  MeshToonMaterial,
  type Object3D,
  type Skeleton,
  type Vector3,
} from "three";
import { clone } from "three/examples/jsm/utils/SkeletonUtils.js";
import { isMesh, isSkinnedMesh } from "@/renderer/rooms/engine/disposables";
import { smoothing } from "@/renderer/rooms/engine/easing";
import { keepDarkTones } from "@/renderer/rooms/engine/keep-dark-tones";
import { outfitColor } from "@/renderer/rooms/engine/outfits";
import type { RoomFaces, RoomPerson } from "@/renderer/rooms/engine/room";
import { type AstronautModel, partOf } from "./astronaut-model";
import { createAstronautMotion } from "./astronaut-motion";
import { pixelLit, pixelLitStriped, type VisorGlass } from "./lit-pixels";

/** Somebody in a suit, with their face behind the visor. */
export type Astronaut = Readonly<{
  root: Object3D;
  update(person: RoomPerson): void;
  /** Over the helmet, as the camera sees it. */
  labelAt(point: Vector3, up: Vector3): Vector3;
  headHeight(): number;
  frame(spot: Vector3, eye: Vector3, time: number, dt: number, talking: boolean, level: number): void;
  dispose(): void;
}>;

/**
 * Added up, a speaker at full loudness reaches 7.3.
 */
const LAMP_GLOW = { rest: 0.2, speaking: 2.1, voice: 5 };
const FACE_LIGHT = { rest: 0.74, speaking: 0.15, voice: 0.03 };
/** The light of their own lamps on the suit of whoever speaks. */
const SUIT_GLOW = 0.24;
/** Whoever speaks looks nearer by so much, but floats before nobody. */
const GROWTH = 0.25;
/** From the name down to the chin. */
const HEAD_HEIGHT = 1.25;
/** In seconds. */
const VISOR_GLINT = { every: 17, lasts: 1.3 };
/**
 * At 1.2 blinks a second, each is lit for about 0.29 seconds.
 */
const BEACON_BLINK = { rate: 1.2, lit: 0.35 };

export function createAstronaut(
  model: AstronautModel,
  faces: RoomFaces,
  person: RoomPerson,
  spot: Vector3,
  reducedMotion: boolean,
): Astronaut {
  // A plain clone would leave the skinned meshes tied to the template's bones; this one ties them
  // to the copied bones.
  const copy = clone(model.template);
  const skeleton = shareSkeleton(copy);
  const { lamp, suit, glass, materials } = ownMaterials(copy, person);
  const [face, label] = [partOf(copy, "Face"), partOf(copy, "Label")];
  // Brings the distance from the copy's scale to the root's, so labelAt need only apply the root's
  // own scale.
  const labelHeight = label.position.distanceTo(face.position) * copy.scale.y;
  // Two nested groups keep the jobs apart: the outer one is moved and scaled, the inner one turned
  // and shifted to hold the face.
  const body = new Group().add(copy);
  const root = new Group().add(body);
  const motion = createAstronautMotion({ root, body, astronaut: copy }, spot, reducedMotion);

  const beacon = model.beacon.clone();
  // Only the direction of these numbers counts: the offset is cut to a length of 0.27 and then
  // raised a little.
  beacon.position.set(0.45, -0.25, 0.85).setLength(0.27);
  beacon.position.y += 0.07;
  partOf(copy, "ForearmL").add(beacon);

  const portrait = keepDarkTones(new MeshBasicMaterial({ color: new Color().setScalar(FACE_LIGHT.rest) }));
  const disc = new Mesh(model.faceDisc, portrait);
  disc.position.copy(face.position);
  disc.scale.copy(face.scale);
  copy.add(disc);
  const shown = faces.show(person, (texture) => {
    portrait.map = texture;
    // A camera's picture is read by another program than a still one.
    portrait.needsUpdate = true;
  });

  // One object is reused for all frames. It also carries the eased speaking amount from one frame
  // to the next.
  const moment = { time: 0, dt: 0, speaking: 0, level: 0, isHandRaised: person.isHandRaised };
  return {
    root,
    update(next) {
      moment.isHandRaised = next.isHandRaised;
      shown.update(next);
    },
    labelAt: (point, up) => face.getWorldPosition(point).addScaledVector(up, labelHeight * root.scale.y),
    headHeight: () => HEAD_HEIGHT * root.scale.y,
    frame(spot, eye, time, dt, talking, level) {
      moment.time = time;
      moment.dt = dt;
      moment.level = level;
      moment.speaking += ((talking ? 1 : 0) - moment.speaking) * smoothing(talking ? 3 : 1.5, dt);
      const loudness = motion.frame(spot, eye, moment);
      const { speaking, isHandRaised } = moment;
      const size = 1 + GROWTH * speaking;
      root.scale.setScalar(size);
      // The face stays where it is.
      body.position.y = model.helmetHeight * (1 / size - 1);

      const glint = ((time + 7 * motion.phase) % VISOR_GLINT.every) / VISOR_GLINT.lasts;
      // For the first 1.3 of every 17 seconds the sweep runs from -1.1 to 1.1; otherwise it is
      // parked at -2. The phase makes visors glint at different times.
      glass.uniforms.sweep.value = !reducedMotion && glint < 1 ? -1.1 + 2.2 * glint : -2;
      const blink = ((time + motion.phase) * BEACON_BLINK.rate) % 1;
      // With reduced motion a raised hand shows a steady light instead of a blinking one.
      beacon.visible = isHandRaised && (reducedMotion || blink < BEACON_BLINK.lit);
      lamp.emissiveIntensity = LAMP_GLOW.rest + LAMP_GLOW.speaking * speaking + LAMP_GLOW.voice * loudness;
      suit.emissive.setScalar(SUIT_GLOW * speaking);
      portrait.color.setScalar(
        FACE_LIGHT.rest + FACE_LIGHT.speaking * speaking + FACE_LIGHT.voice * loudness,
      );
    },
    // Frees only what was made for this person. The face disc, the beacon and the copied meshes
    // use the model's geometry, which other astronauts may still be drawing.
    dispose() {
      shown.release();
      root.removeFromParent();
      skeleton.dispose();
      portrait.dispose();
      for (const material of materials) material.dispose();
    },
  };
}

/** Copying gives each skinned mesh its own. */
function shareSkeleton(copy: Object3D): Skeleton {
  let shared: Skeleton | undefined;
  copy.traverse((object) => {
    if (!isSkinnedMesh(object)) return;
    shared ??= object.skeleton;
    // Body and outline bend alike, so one skeleton serves both. Passing the old bind matrix keeps
    // binding from measuring the bones anew.
    object.bind(shared, object.bindMatrix);
  });
  if (!shared) throw new Error("The Orbit room's astronaut has no skeleton");
  return shared;
}

/** What shines or has a colour of its own on each person. */
function ownMaterials(copy: Object3D, { key }: RoomPerson) {
  const materials = new Map<Material, Material>();
  let lamp: MeshToonMaterial | undefined;
  let suit: MeshToonMaterial | undefined;
  let glass: VisorGlass | undefined;
  copy.traverse((object) => {
    if (!isMesh(object) || Array.isArray(object.material)) return;
    const { name } = object.material;
    if (name !== "Body" && name !== "Lamp" && name !== "Glass") return;
    // Meshes that shared a material go on sharing its copy, so one change reaches them all.
    const own = materials.get(object.material) ?? object.material.clone();
    materials.set(object.material, own);
    object.material = own;
    if (name === "Glass") glass = own as VisorGlass;
    if (!(own instanceof MeshToonMaterial)) return;
    // The lighting treatment is applied again to the copy, as it was to the template's paint.
    if (name === "Lamp") lamp = pixelLit(own);
    else {
      suit = pixelLitStriped(own);
      suit.color.set(outfitColor(key));
    }
  });
  // Checked here once, so that frame can use all three without asking.
  if (!lamp || !suit || !glass) throw new Error("The Orbit room's astronaut has no lamps, suit or glass");
  return { lamp, suit, glass, materials: [...materials.values()] };
}
