/*
 * Builds one person's pod out of copies of the model's pod and rider, and gathers in one record
 * the parts that move, the materials that glow and the springs that drive them. First the copies
 * get materials of their own, then parts and materials are looked up by name, and the groups are
 * nested before a face is put on the disc. The code that animates a pod changes this record in
 * place, frame by frame, until its dispose frees what the pod alone holds.
 */
import {
  type Color,
  Group,
  type Material,
  type Mesh,
  MeshPhysicalMaterial,
  type MeshStandardMaterial,
  type Object3D,
  type Vector3,
} from "three";
import { lightenColor } from "@/renderer/rooms/engine/lighten-color";
import { outfitColor } from "@/renderer/rooms/engine/outfits";
import type { RoomFace, RoomFaces, RoomPerson } from "@/renderer/rooms/engine/room";
import { springMaker } from "@/renderer/rooms/engine/spring-maker";
import type { VectorSpring } from "@/renderer/rooms/engine/vector-spring";
import { GLOW_MATERIALS } from "./pod-templates";
import { litMaterial, type SenateModel, type SenatePlace } from "./senate-model";
import type { BeamMesh, SpeakerBeams } from "./speaker-beam";
import type { SenateTrip } from "./trips";

/** A person who rides their pod. */
export type SenatePod = {
  person: RoomPerson;
  /** Place and heading. */
  readonly root: Group;
  /** Inside it, the pod and its rider lean and bob. The beam doesn't. */
  readonly tilt: Group;
  readonly head: Object3D;
  /** The left one first. */
  readonly arms: readonly [Object3D, Object3D];
  /**
   * The arms' z rotations in the template, read before anything moves them. They couldn't be read
   * from the arms later.
   */
  readonly armRest: readonly [number, number];
  readonly glow: MeshStandardMaterial;
  readonly light: MeshStandardMaterial;
  readonly screen: MeshStandardMaterial;
  /**
   * Copies of the colours, which stay as they are when the materials' own colours change.
   */
  readonly tones: Readonly<{ rim: Color; screen: Color; outfit: Color }>;
  readonly beam: BeamMesh;
  readonly face: RoomFace;
  readonly seat: number;
  /** Keeps pods from bobbing together. */
  readonly phase: number;
  /**
   * Undefined until the first frame gives the pod a destination. After that it stays set, also at
   * rest.
   */
  trip: SenateTrip | undefined;
  readonly place: VectorSpring;
  readonly velocity: Vector3;
  readonly springs: PodSprings;
  speaking: number;
  /**
   * Minus infinity before the first reaction, so the time since then counts as endless and not as
   * short.
   */
  reactedAt: number;
  dispose(): void;
};

const POD_SPRINGS = {
  follow: { duration: 0.55, bounce: 0.18 },
  turn: { duration: 0.8, bounce: 0.1 },
  lean: { duration: 0.65, bounce: 0.32 },
  arm: { duration: 0.45, bounce: 0.3 },
  hand: { duration: 0.55, bounce: 0.38 },
  hop: { duration: 0.5, bounce: 0.45 },
  size: { duration: 1.2, bounce: 0 },
  head: { duration: 0.6, bounce: 0.15 },
  voice: { duration: 0.25, bounce: 0.3 },
};

type PodSprings = Omit<ReturnType<typeof createPodSprings>, "place">;

function createPodSprings(heading: number, reducedMotion: boolean) {
  const make = springMaker(reducedMotion);
  // The start value matters where 0 would be wrong: size and voice begin at 1, and yaw at the
  // pod's heading, or a new pod would grow and turn into place.
  const spring = (name: keyof typeof POD_SPRINGS, value = 0) => make.spring(POD_SPRINGS[name], value);
  return {
    yaw: spring("turn", heading),
    pitch: spring("lean"),
    roll: spring("lean"),
    swing: [spring("arm"), spring("arm")] as const,
    raise: spring("hand"),
    look: spring("head"),
    voice: spring("voice", 1),
    hop: spring("hop"),
    size: spring("size", 1),
    place: make.vector(POD_SPRINGS.follow),
  };
}

type PodOptions = Readonly<{
  model: SenateModel;
  faces: RoomFaces;
  beams: SpeakerBeams;
  reducedMotion: boolean;
}>;

export function createSenatePod(
  person: RoomPerson,
  seat: number,
  { position, heading }: SenatePlace,
  { model, faces, beams, reducedMotion }: PodOptions,
): SenatePod {
  const outfit = outfitColor(person.key);
  const [pod, rider] = [model.pod.clone(), model.rider.clone()];
  // The pod's materials come before the rider's, and glowing takes the first of a name, so the
  // pod's wins if both have one.
  const owned: MeshStandardMaterial[] = [...wear(pod, outfit, true), ...wear(rider, outfit, false)];

  // Throws while the pod is being made, so a model that lacks a part fails here and not in the
  // middle of an animation.
  const part = (name: string) => {
    const found = rider.getObjectByName(name) ?? pod.getObjectByName(name);
    if (!found) throw new Error(`The Senate's rider has no ${name}`);
    return found;
  };
  const glowing = (name: string) => {
    const found = owned.find((material) => material.name === name);
    if (!found) throw new Error(`A Senate pod has no ${name}`);
    return found;
  };
  const disc = part("Face");
  const skin = litMaterial(disc);
  const arms = [part("ArmL"), part("ArmR")] as const;
  const head = part("Head");
  if (!skin) throw new Error("The Senate's rider has no Face material");
  // Drawn after all light in the air, which would lie over it like mist.
  disc.renderOrder = AFTER_LIGHT;
  // three.js draws transparent objects after opaque ones and applies renderOrder only within each
  // of these groups. Without this, the order set above wouldn't count against see-through light.
  skin.transparent = true;
  const [glow, light, screen] = [glowing("Thruster"), glowing("PodLight"), glowing("Screen")];

  const [root, tilt] = [new Group(), new Group()];
  const beam = beams.create();
  tilt.add(pod, rider);
  root.add(tilt, beam);
  root.position.copy(position);
  root.rotation.y = heading;
  const { place, ...springs } = createPodSprings(heading, reducedMotion);
  // The spring must begin where the root stands, or the first frame would pull the pod away from
  // its seat.
  place.value.copy(position);

  // A map is multiplied by the material's colour, so white shows the picture unchanged. Gaining a
  // first map also takes another shader, which needsUpdate asks for.
  const face = faces.show(
    person,
    (texture) => {
      skin.map = texture;
      skin.color.set("#fff");
      skin.needsUpdate = true;
    },
    { flipY: false },
  );

  // Color and Vector3 are imported as types only, so outfit and velocity get theirs by cloning one
  // at hand and overwriting it.
  return {
    person,
    root,
    tilt,
    head,
    arms,
    armRest: [arms[0].rotation.z, arms[1].rotation.z],
    glow,
    light,
    screen,
    tones: {
      rim: light.emissive.clone(),
      screen: screen.emissive.clone(),
      outfit: light.color.clone().set(outfit),
    },
    beam,
    face,
    seat,
    phase: Math.random() * 2 * Math.PI,
    trip: undefined,
    place,
    velocity: position.clone().set(0, 0, 0),
    springs,
    speaking: 0,
    reactedAt: Number.NEGATIVE_INFINITY,
    // Geometry and materials that wear didn't copy are shared with the template, and the beam's
    // cone and gradient with other beams, so they are left alone here.
    dispose() {
      face.release();
      root.removeFromParent();
      beam.material.dispose();
      for (const material of owned) material.dispose();
    },
  };
}

const AFTER_LIGHT = 2;

/**
 * Names of the materials that are copied for each pod. All others stay shared, so a change to one
 * of them shows on every pod.
 */
const POD_MATERIALS: ReadonlySet<string> = new Set([...GLOW_MATERIALS, "Outfit", "Hood", "Face"]);

/** Gives a copied template materials of its own where people differ, and returns them. */
function wear(copy: Object3D, outfit: string, isPod: boolean): readonly MeshStandardMaterial[] {
  // Maps a template's material to its copy. Two meshes that shared a material share the copy too,
  // and it is returned, and later disposed, once.
  const own = new Map<Material, MeshStandardMaterial>();
  copy.traverse((object) => {
    const material = litMaterial(object);
    if (!material) return;
    // Set before the check of names, so parts that keep a shared material also get their shadows.
    object.castShadow = !GLOW_MATERIALS.has(material.name);
    object.receiveShadow = true;
    if (!POD_MATERIALS.has(material.name)) return;
    const next = own.get(material) ?? material.clone();
    own.set(material, next);
    (object as Mesh).material = next;
    // A white sheen would wash the colours out.
    if (next instanceof MeshPhysicalMaterial) next.sheenColor.set(outfit);
    if (next.name === "Hood") next.color.set(lightenColor(outfit));
    if (next.name !== "Outfit") return;
    next.color.set(outfit);
    // Only the pod's outfit parts glow in the colour. The rider's keep the template's emissive
    // values.
    if (isPod) {
      next.emissive.set(outfit);
      next.emissiveIntensity = 0.9;
    }
  });
  return [...own.values()];
}
