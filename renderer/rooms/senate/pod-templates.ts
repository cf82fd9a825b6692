import {
  Color,
  Group,
  InstancedMesh,
  type Material,
  Matrix4,
  type Mesh,
  MeshPhysicalMaterial,
  type MeshPhysicalMaterialParameters,
  type MeshStandardMaterial,
  type Object3D,
  type Scene,
  type Texture,
  Vector3,
} from "three";
import { extendStages } from "@/renderer/rooms/engine/shader-stages";
import { litMaterial, type SenateModel, type SenatePlace } from "./senate-model";

/** What shines by itself, and so casts no shadow. */
export const GLOW_MATERIALS: ReadonlySet<string> = new Set(["Thruster", "PodLight", "Screen"]);

const LACQUERED = { clearcoat: 0.6, clearcoatRoughness: 0.22 };
const WOVEN = {
  roughness: 0.75,
  metalness: 0,
  sheen: 0.9,
  sheenRoughness: 0.6,
  sheenColor: new Color("#fff"),
};

const DRESSES: Readonly<Record<string, MeshPhysicalMaterialParameters>> = {
  PodShell: { ...LACQUERED, roughness: 0.34, metalness: 0.55 },
  PodTrim: { ...LACQUERED, roughness: 0.42, metalness: 0.55 },
  Outfit: WOVEN,
  Hood: WOVEN,
};

/** Gives the templates their lacquer and cloth, which all that is copied from them then shares. */
export function dressPodTemplates(pod: Object3D, rider: Object3D, plating: Texture): void {
  const dressed = new Map<Material, Material>();
  for (const template of [pod, rider]) {
    template.traverse((object) => {
      const material = litMaterial(object);
      const dress = material && DRESSES[material.name];
      if (!dress) return;
      const { name, color, vertexColors } = material;
      const next = dressed.get(material) ?? new MeshPhysicalMaterial({ name, color, vertexColors, ...dress });
      if (name === "PodShell" && !dressed.has(material)) plate(next, plating);
      dressed.set(material, next);
      (object as Mesh).material = next;
    });
  }
}

/**
 * Lets the templates' programs be compiled with the room: the first people would otherwise stop the picture. Returns the end
 * of it.
 */
export function rehearsePods({ pod, rider }: SenateModel, scene: Scene, face: Texture): () => void {
  const hidden = new Group().add(pod, rider);
  hidden.visible = false;
  hidden.traverse((object) => {
    const material = litMaterial(object);
    if (material?.name === "Face") material.map = face;
  });
  scene.add(hidden);
  return () => void scene.remove(hidden);
}

/** How far one repeat of the plates reaches on a pod. */
const PLATE_SIZE = 1.6;

/** Lays the hull's plates over a shape from three sides, since it has no grid of its own. */
function plate(material: Material, plating: Texture): void {
  material.customProgramCacheKey = () => "senate-plated";
  material.onBeforeCompile = (shader) => {
    shader.uniforms.plating = { value: plating };
    shader.vertexShader = extendStages(shader.vertexShader, {
      common: "varying vec3 platePoint;\nvarying vec3 plateNormal;",
      begin_vertex: "platePoint = position;\nplateNormal = normal;",
    });
    shader.fragmentShader = extendStages(shader.fragmentShader, {
      common: PLATES,
      color_fragment: "float seams = plateSeams();",
      roughnessmap_fragment: "roughnessFactor = clamp(roughnessFactor + (seams - 1.0) * 0.25, 0.05, 1.0);",
      opaque_fragment: "gl_FragColor.rgb *= seams;",
    });
  };
}

const PLATES = /* glsl */ `
varying vec3 platePoint;
varying vec3 plateNormal;
uniform sampler2D plating;

float plateSeams() {
  vec3 weights = pow(abs(normalize(plateNormal)), vec3(4.0));
  weights /= weights.x + weights.y + weights.z;
  vec3 at = platePoint / ${PLATE_SIZE.toFixed(1)};
  vec3 plates = vec3(texture2D(plating, at.zy).r, texture2D(plating, at.xz).r, texture2D(plating, at.xy).r);
  return clamp(1.0 + (dot(weights, plates) - 0.33) * 3.2, 0.25, 1.6);
}
`;

const EMPTY_OUTFIT = "#4C525B";
const EMPTY_GLOW = 0.35;

export type EmptyPods = Readonly<{ show(occupiedSeats: ReadonlySet<number>): void; dispose(): void }>;

/** A dim pod waits at every seat that nobody has taken. */
export function createEmptyPods({ pod, seats }: SenateModel, scene: Scene): EmptyPods {
  const copies = new Map<MeshStandardMaterial, MeshStandardMaterial>();
  const toPod = pod.matrixWorld.clone().invert();
  const parts: { pods: InstancedMesh; place: Matrix4 }[] = [];
  pod.traverse((object) => {
    const material = litMaterial(object);
    if (!material) return;
    const { geometry, matrixWorld } = object as Mesh;
    const pods = new InstancedMesh(geometry, dimmed(material, copies), seats.length);
    pods.castShadow = !GLOW_MATERIALS.has(material.name);
    pods.receiveShadow = true;
    pods.frustumCulled = false;
    scene.add(pods);
    parts.push({ pods, place: toPod.clone().multiply(matrixWorld) });
  });
  const stands = seats.map(standAt);
  const hidden = new Matrix4().makeScale(0, 0, 0);
  const matrix = new Matrix4();

  function show(occupiedSeats: ReadonlySet<number>): void {
    for (const { pods, place } of parts) {
      stands.forEach((stand, seat) => {
        pods.setMatrixAt(seat, occupiedSeats.has(seat) ? hidden : matrix.multiplyMatrices(stand, place));
      });
      pods.instanceMatrix.needsUpdate = true;
    }
  }

  show(new Set());
  return {
    show,
    dispose() {
      for (const { pods } of parts) {
        scene.remove(pods);
        pods.dispose();
      }
      for (const copy of copies.values()) copy.dispose();
    },
  };
}

function dimmed(
  material: MeshStandardMaterial,
  copies: Map<MeshStandardMaterial, MeshStandardMaterial>,
): MeshStandardMaterial {
  const isGlow = GLOW_MATERIALS.has(material.name);
  if (!isGlow && material.name !== "Outfit") return material;
  const copy = copies.get(material) ?? material.clone();
  if (!copies.has(material)) {
    if (isGlow) copy.emissiveIntensity *= EMPTY_GLOW;
    else copy.color.set(EMPTY_OUTFIT);
    copies.set(material, copy);
  }
  return copy;
}

const UP = new Vector3(0, 1, 0);

function standAt({ position, heading }: SenatePlace): Matrix4 {
  return new Matrix4().makeRotationAxis(UP, heading).setPosition(position);
}
