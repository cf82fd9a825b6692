/*
 * Loads the droid's model and makes it into a body whose parts can be moved and lit one by one.
 * Loading finds the droid by name, and building looks up its parts, replaces the materials from
 * the file, and adds an eyelid, a jet flame and a scanning fan. The result is nested: an outer
 * group for place and heading, an inner one for posture, and inside that the scaled model. Callers
 * animate the returned parts directly and end with `dispose`.
 */
import {
  ConeGeometry,
  DoubleSide,
  Group,
  MathUtils,
  Mesh,
  type MeshBasicMaterial,
  MeshPhysicalMaterial,
  MeshStandardMaterial,
  type Object3D,
  SphereGeometry,
  type Texture,
} from "three";
import { collectDisposables, isMesh } from "@/renderer/rooms/engine/disposables";
import { loadModel } from "@/renderer/rooms/engine/load-files";
import droidUrl from "./files/droid.glb?url";
import { lightMaterial, radialGradient, verticalGradient } from "./light-in-air";

export const DROID_CALM = "#5A62FF";
export const DROID_WARM = "#FF8E45";
export const DROID_GLOW = "#B4AEFF";

/**
 * Also sets how much room the droid claims when its place is chosen.
 */
export const DROID_SCALE = 1.9;

/** How far the eyelid is turned. */
export const LID_ANGLES = { open: -1.3, shut: Math.PI / 2 };
/**
 * Matches the lens: `centre` is its distance from the droid's origin, and `up` the angle by which
 * it looks upward.
 */
const EYELID = { centre: 0.22, radius: 0.11, up: MathUtils.degToRad(12) };

/** What of the droid moves and shines. */
export type DroidBody = Readonly<{
  /** Place and heading. */
  outer: Group;
  /** Inside it: bobbing, leaning and pulsing. */
  inner: Group;
  lid: Object3D;
  antenna: Object3D;
  fins: readonly [left: Object3D, right: Object3D];
  lens: MeshPhysicalMaterial;
  strips: MeshStandardMaterial;
  lamp: MeshStandardMaterial;
  jet: MeshStandardMaterial;
  flame: Mesh<ConeGeometry, MeshBasicMaterial>;
  fan: Mesh<ConeGeometry, MeshBasicMaterial>;
  iris: Texture;
  dispose(): void;
}>;

export async function loadDroidModel(signal: AbortSignal): Promise<Object3D> {
  const { scene } = await loadModel(droidUrl, signal);
  const droid = scene.getObjectByName("Droid");
  if (!droid) throw new Error("The droid's model has no Droid");
  return droid;
}

/**
 * Changes the given model in place. Materials are told apart by their names in the file, which are
 * gone afterwards, so another body needs a freshly loaded model.
 */
export function createDroidBody(droid: Object3D): DroidBody {
  const part = (name: string) => {
    const found = droid.getObjectByName(name);
    // A renamed or lost part stops the build here, instead of failing later in the middle of a
    // frame.
    if (!found) throw new Error(`The droid's model has no ${name}`);
    return found;
  };
  const mesh = (name: string) => {
    const found = part(name);
    if (!isMesh(found)) throw new Error(`The droid's ${name} is not a mesh`);
    return found;
  };
  const [lensMesh, lampMesh, jetMesh] = [mesh("Lens"), mesh("Lamp"), mesh("Jet")];
  const [antenna, finLeft, finRight] = [part("Antenna"), part("FinL"), part("FinR")];
  // Tilts the antenna first and then swings it around the upright axis, so it sweeps a cone. In
  // the default order it would turn about its own tilted axis.
  antenna.rotation.order = "YXZ";

  const [iris, jetGradient] = [irisTexture(), verticalGradient(64, JET_GRADIENT)];
  const shell = new MeshPhysicalMaterial({ ...LACQUER, color: "#DADDE4", vertexColors: true });
  const trim = new MeshPhysicalMaterial({ ...DARK_LACQUER, color: "#3A424D", vertexColors: true });
  const lens = new MeshPhysicalMaterial({
    color: "#07080F",
    vertexColors: true,
    roughness: 0.08,
    clearcoat: 1,
    clearcoatRoughness: 0.04,
    emissive: DROID_CALM,
    emissiveMap: iris,
    emissiveIntensity: 2,
  });
  const [strips, lamp, jet] = [glowing(), glowing(), glowing()];
  // These three are picked by mesh, whatever they wear in the file, because their light changes
  // separately.
  const own = new Map<Object3D, MeshStandardMaterial>([
    [lensMesh, lens],
    [lampMesh, lamp],
    [jetMesh, jet],
  ]);
  droid.traverse((object) => {
    if (!isMesh(object)) return;
    // A mesh may wear one material or a list. Only the first decides what it gets.
    const [worn] = [object.material].flat();
    const isStrip = worn?.name === "DroidLight";
    object.castShadow = !isStrip;
    object.receiveShadow = true;
    // The lens, lamp and jet come first, then the name decides. Anything unknown becomes shell.
    object.material = own.get(object) ?? (isStrip ? strips : worn?.name === "DroidTrim" ? trim : shell);
    worn?.dispose();
  });

  const { socket, cap: lid } = createLid(shell);
  const flame = new Mesh(
    new ConeGeometry(0.13, 0.5, 20, 1, true).translate(0, -0.58, 0),
    lightMaterial(DROID_GLOW, jetGradient),
  );
  const fan = new Mesh(
    new ConeGeometry(0.55, 1.5, 24, 1, true)
      .translate(0, -0.75, 0)
      .rotateX(-Math.PI / 2)
      .scale(1, 0.14, 1),
    flame.material.clone(),
  );
  fan.position.set(0, 0.06, 0.27);
  fan.renderOrder = 1;

  const model = new Group().add(droid, socket, flame, fan);
  // Scaled below `inner`, so that the bobbing written to `inner` stays in the room's units.
  model.scale.setScalar(DROID_SCALE);
  const inner = new Group().add(model);
  const outer = new Group().add(inner);
  return {
    outer,
    inner,
    lid,
    antenna,
    fins: [finLeft, finRight],
    lens,
    strips,
    lamp,
    jet,
    flame,
    fan,
    iris,
    dispose() {
      outer.removeFromParent();
      collectDisposables(outer).dispose();
      iris.dispose();
      jetGradient.dispose();
    },
  };
}

const LACQUER = { roughness: 0.32, metalness: 0.25, clearcoat: 0.8, clearcoatRoughness: 0.16 };
const DARK_LACQUER = { roughness: 0.4, metalness: 0.55, clearcoat: 0.5, clearcoatRoughness: 0.25 };

/**
 * A new material per call, so that strips, lamp and jet can differ in brightness.
 */
const glowing = () =>
  new MeshStandardMaterial({ color: "#EEF0FF", emissive: DROID_GLOW, emissiveIntensity: 1.5 });

/** The cap turns over the lens, which looks a little up. */
function createLid(shell: MeshPhysicalMaterial) {
  const material = shell.clone();
  // The sphere has no vertex colours to read, and the inside of the half dome shows when it is
  // open.
  Object.assign(material, { vertexColors: false, side: DoubleSide });
  const { centre, radius, up } = EYELID;
  // Half a sphere, 6 percent larger than the lens so as to pass over it. Its pole points up at 0,
  // forward over the lens at π/2 and to the back at -1.3.
  const cap = new Mesh(new SphereGeometry(radius * 1.06, 32, 8, 0, 2 * Math.PI, 0, Math.PI / 2), material);
  cap.castShadow = true;
  cap.receiveShadow = true;
  const socket = new Group().add(cap);
  socket.position.set(0, Math.sin(up) * centre, Math.cos(up) * centre);
  // Tips the socket back by the same angle as the lens, so that the lid closes squarely on it.
  socket.rotation.x = -up;
  return { socket, cap };
}

const JET_GRADIENT = [
  [0, "#FFFFFF"],
  [0.35, "#6B6690"],
  [1, "#000000"],
] as const;

function irisTexture(): Texture {
  const texture = radialGradient(
    128,
    [
      [0, "#FFFFFF"],
      [0.28, "#E4E4E4"],
      [0.55, "#7C7C7C"],
      [0.82, "#3A3A3A"],
      [0.92, "#B8B8B8"],
      [1, "#000000"],
    ],
    50,
  );
  // Models in glTF count texture rows from the top, and the lens takes its coordinates from such a
  // file.
  texture.flipY = false;
  return texture;
}
