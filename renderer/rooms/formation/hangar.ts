/*
 * Turns the loaded model into the patterns that aircraft are cloned from, together with the
 * materials and ink hulls they share. Every design and then the pilot is prepared: its meshes get
 * one toon paint per material name, and its geometries are collected with their hulls. The same
 * collections serve the lookup of hulls and the final disposal, which also runs when the model
 * turns out to lack something.
 */
import {
  Box3,
  type BufferGeometry,
  type Material,
  MeshToonMaterial,
  type MeshToonMaterialParameters,
  type Object3D,
  type Vector3,
} from "three";
import { isMesh } from "@/renderer/rooms/engine/disposables";
import { loadModel } from "@/renderer/rooms/engine/load-files";
import { extendStages } from "@/renderer/rooms/engine/shader-stages";
import { toonGradient } from "@/renderer/rooms/engine/toon-kit";
import modelUrl from "./files/formation.glb?url";
import { createInk, type InkMaterial, inkHull } from "./ink";

/**
 * These are node names in the model and also the prefix of each marker's name, as in Camel_TipL.
 */
export const DESIGNS = ["Camel", "Triplane", "Monoplane", "Gull", "Caproni"] as const;
export type Design = (typeof DESIGNS)[number];

/** What one aircraft is cloned from. */
export type Pattern = Readonly<{
  node: Object3D;
  /** The middle of the pilot's head. */
  seat: Vector3;
  glint: Vector3;
  /** The left and the right end of the wings. */
  tips: readonly [Vector3, Vector3];
  /** Half its span. */
  reach: number;
}>;

/** All aircraft share what is in it. */
export type Hangar = Readonly<{
  patterns: ReadonlyMap<Design, Pattern>;
  pilot: Object3D;
  ink: InkMaterial;
  /** Like the shared paints. The material is the caller's. */
  toon(parameters: MeshToonMaterialParameters): MeshToonMaterial;
  /** What the ink is drawn on, for a shape that has a line. */
  hullOf(geometry: BufferGeometry): BufferGeometry | undefined;
  setResolution(width: number, height: number, pixelRatio: number): void;
  dispose(): void;
}>;

/**
 * Keyed by the material names in the model. A name that isn't listed becomes white, and the vertex
 * colours are multiplied with the colour.
 */
const HANGAR_COLOURS: Readonly<Record<string, string>> = {
  Paint: "#C8644A",
  Linen: "#F4E9D0",
  Wood: "#BE8752",
  Metal: "#D3D8DB",
  Dark: "#4D433C",
  Wire: "#5E4C40",
  Leather: "#94603C",
  Jacket: "#6A4836",
  Glass: "#D6F1FF",
  Blade: "#BE8752",
  BladeMetal: "#D3D8DB",
};
const WITHOUT_LINE = ["Wire", "Glass", "Face"];

/**
 * In CSS pixels: at a pixel ratio of 2 the line is 2.5 device pixels wide.
 */
const LINE_PX = 1.25;

export async function loadHangar(signal: AbortSignal): Promise<Hangar> {
  const { scene } = await loadModel(modelUrl, signal);
  return openHangar(scene);
}

/** Takes the model over, also when it lacks something. */
export function openHangar(model: Object3D): Hangar {
  // Box3 measures in world space but doesn't update the ancestors of the node it is given.
  model.updateMatrixWorld(true);
  const ramp = toonGradient({ terminator: 0.5, softness: 0.08, shade: 0.42 });
  const ink = createInk();
  const shared = new Map<string, Material>();
  const geometries = new Set<BufferGeometry>();
  const hulls = new Map<BufferGeometry, BufferGeometry>();

  function toon(parameters: MeshToonMaterialParameters): MeshToonMaterial {
    // The parameters come last, so a caller can replace the ramp.
    const material = new MeshToonMaterial({ gradientMap: ramp, ...parameters });
    material.onBeforeCompile = (shader) => {
      shader.fragmentShader = extendStages(shader.fragmentShader, { opaque_fragment: SKY_RIM });
    };
    // The shader edit is the same for all of these materials, so they can share programs. An edit
    // that depended on the parameters would need a key of its own.
    material.customProgramCacheKey = () => "formation-skylight";
    return material;
  }

  function paintOf({ name }: Material): Material {
    const paint =
      shared.get(name) ?? toon({ name, color: HANGAR_COLOURS[name] ?? "#FFFFFF", vertexColors: true });
    shared.set(name, paint);
    return paint;
  }

  function prepare(root: Object3D): void {
    root.traverse((object) => {
      if (!isMesh(object)) return;
      const { material, geometry } = object;
      if (Array.isArray(material)) {
        throw new Error(`The formation's ${object.name} has more than one material`);
      }
      // The face keeps the material it was loaded with. It joins the shared ones so that dispose
      // reaches it too.
      if (material.name === "Face") {
        shared.set("Face", material);
      } else {
        object.material = paintOf(material);
        // Meshes may have the same loaded material. Those that come later only need its name,
        // which disposal leaves intact.
        material.dispose();
      }
      object.castShadow = true;
      object.receiveShadow = true;
      geometries.add(geometry);
      // Tests the loaded material's name. A geometry used by several meshes gets a single hull.
      if (!WITHOUT_LINE.includes(material.name) && !hulls.has(geometry)) {
        hulls.set(geometry, inkHull(geometry));
      }
    });
  }

  function patternOf(design: Design): Pattern {
    const node = model.getObjectByName(design);
    if (!node) throw new Error(`The formation's model has no ${design}`);
    prepare(node);
    // Reach is measured from x 0 of the world: a box from -2 to 1.9 gives 2. The node therefore
    // has to stand in the middle.
    const { min, max } = new Box3().setFromObject(node);
    const marker = (name: string) => {
      const found = model.getObjectByName(`${design}_${name}`);
      if (!found) throw new Error(`The formation's ${design} has no ${name}`);
      // This is the marker's own vector and not a copy, relative to the marker's parent. Whoever
      // changes it changes the pattern.
      return found.position;
    };
    const [seat, glint] = [marker("Seat"), marker("Glint")];
    return {
      node,
      seat,
      glint,
      tips: [marker("TipL"), marker("TipR")],
      reach: Math.max(max.x, -min.x),
    };
  }

  function dispose(): void {
    // Materials that callers made with toon aren't in these collections and stay theirs to dispose
    // of.
    for (const each of [...geometries, ...hulls.values(), ...shared.values(), ramp, ink]) each.dispose();
  }

  try {
    const patterns = new Map(DESIGNS.map((design) => [design, patternOf(design)]));
    const pilot = model.getObjectByName("Pilot");
    if (!pilot) throw new Error("The formation's model has no pilot");
    prepare(pilot);
    return {
      patterns,
      pilot,
      ink,
      toon,
      hullOf: (geometry) => hulls.get(geometry),
      setResolution(width, height, pixelRatio) {
        ink.uniforms.resolution.value.set(width * pixelRatio, height * pixelRatio);
        ink.uniforms.width.value = LINE_PX * pixelRatio;
      },
      dispose,
    };
  } catch (error) {
    // The caller gets no hangar to dispose of when this throws, so what was collected up to then
    // is released here.
    dispose();
    throw error;
  }
}

/** Edges that are turned up get some of the sky's blue. */
const SKY_RIM = /* glsl */ `
{
  float facing = clamp(dot(normal, normalize(vViewPosition)), 0.0, 1.0);
  float skyward = smoothstep(-0.25, 0.6, normal.y);
  gl_FragColor.rgb += vec3(0.6, 0.72, 0.84) * pow(1.0 - facing, 3.0) * skyward * 0.4;
}
`;
