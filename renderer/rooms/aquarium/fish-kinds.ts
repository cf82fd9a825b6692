import { type BufferGeometry, type Object3D, Vector3 } from "three";
import { isMesh } from "@/renderer/rooms/engine/disposables";

/** In the order in which people are given them. */
export const FISH_SPECIES = ["Clown", "Tang", "Angel", "Puffer", "Goldfish", "Betta", "Butterfly"] as const;

export type Species = (typeof FISH_SPECIES)[number];

type FishLook = Readonly<{
  /** Of the markings in the second colour. */
  accent: string;
  /** How far the fins are mixed toward white. */
  fins: number;
  /** How dark the fins' edges are. */
  edge: number;
  pectoralAccent?: true;
  /** In units a second. */
  cruise: number;
  /** Of the tail, a second, at that speed. */
  beat: number;
  /** Of the tail, in lengths of the body. */
  swing: number;
  /** How far the fins ripple. */
  flow: number;
  scale: number;
  /** Swells when its person has the floor. */
  puffs?: true;
}>;

const FISH_LOOKS: Readonly<Record<Species, FishLook>> = {
  Clown: {
    accent: "#FFFFFF",
    fins: 0.12,
    edge: 0.85,
    cruise: 1.3,
    beat: 2.3,
    swing: 0.1,
    flow: 0.05,
    scale: 1,
  },
  Tang: {
    accent: "#F7CD3C",
    fins: 0,
    edge: 0.75,
    pectoralAccent: true,
    cruise: 1.75,
    beat: 2,
    swing: 0.1,
    flow: 0.04,
    scale: 1,
  },
  Angel: {
    accent: "#FFFFFF",
    fins: 0.4,
    edge: 0,
    cruise: 1,
    beat: 1.5,
    swing: 0.07,
    flow: 0.07,
    scale: 1.12,
  },
  Puffer: {
    accent: "#F4E7B8",
    fins: 0.3,
    edge: 0,
    cruise: 0.8,
    beat: 3.4,
    swing: 0.06,
    flow: 0.06,
    scale: 1,
    puffs: true,
  },
  Goldfish: {
    accent: "#FFF3DE",
    fins: 0.3,
    edge: 0,
    cruise: 1,
    beat: 1.8,
    swing: 0.09,
    flow: 0.12,
    scale: 1.08,
  },
  Betta: {
    accent: "#8BE8FF",
    fins: 0,
    edge: 0.25,
    cruise: 0.9,
    beat: 1.7,
    swing: 0.08,
    flow: 0.15,
    scale: 1.1,
  },
  Butterfly: {
    accent: "#F7D24A",
    fins: 0,
    edge: 0.55,
    cruise: 1.35,
    beat: 2.2,
    swing: 0.08,
    flow: 0.05,
    scale: 1.05,
  },
};

/** One of the model's fish, with its measures in its own coordinates: the nose points along z. */
export type FishKind = Readonly<{
  name: Species;
  look: FishLook;
  template: Object3D;
  nose: number;
  /** Of the body, without the tail's fin. */
  length: number;
  mouth: Vector3;
  /** The top of the head, over which the face floats. */
  crown: Vector3;
  /** Half of all it takes, for keeping clear of others. */
  reach: number;
}>;

export function readFishKinds(nodes: readonly Object3D[]): Readonly<Record<Species, FishKind>> {
  return Object.fromEntries(FISH_SPECIES.map((name) => [name, readFishKind(nodes, name)])) as Record<
    Species,
    FishKind
  >;
}

function readFishKind(nodes: readonly Object3D[], name: Species): FishKind {
  const template = nodes.find((node) => node.name === `Fish_${name}`);
  if (!template) throw new Error(`The aquarium's model has no ${name}`);
  let skin: BufferGeometry | undefined;
  let [back, front] = [Number.POSITIVE_INFINITY, Number.NEGATIVE_INFINITY];
  template.traverse((part) => {
    if (!isMesh(part)) return;
    part.geometry.computeBoundingBox();
    back = Math.min(back, part.geometry.boundingBox?.min.z ?? back);
    front = Math.max(front, part.geometry.boundingBox?.max.z ?? front);
    if (materialNameOf(part) === "Skin") skin = part.geometry;
  });
  const box = skin?.boundingBox;
  if (!skin || !box) throw new Error(`The aquarium's ${name} has no skin`);

  const nose = box.max.z;
  const length = nose - box.min.z - 0.01;
  const positions = skin.getAttribute("position");
  let mouth = 0;
  let crown = Number.NEGATIVE_INFINITY;
  for (let index = 0; index < positions.count; index++) {
    const [y, z] = [positions.getY(index), positions.getZ(index)];
    if (nose - z < 0.01) mouth = y;
    if (z > nose - 0.3 * length) crown = Math.max(crown, y);
  }
  return {
    name,
    look: FISH_LOOKS[name],
    template,
    nose,
    length,
    mouth: new Vector3(0, mouth, nose),
    crown: new Vector3(0, crown, nose - 0.15 * length),
    reach: (front - back) / 2,
  };
}

/** A fish's parts are told apart by it. */
export function materialNameOf(part: Readonly<{ material: { name: string } | { name: string }[] }>): string {
  return [part.material].flat()[0]?.name ?? "";
}
