/*
 * Builds one raccoon's scene graph from a shared model, with its own fur, scarf, face, fry and
 * cup. The template is read once and holds the geometries that the rigs share, while each rig
 * makes its own materials and scarf texture. The clone's parts are moved into nested groups so
 * that place, height, heading, size and lean can be set apart from one another. Rigs must be
 * disposed of before the template, whose geometry they still draw.
 */
import {
  BoxGeometry,
  type BufferGeometry,
  Color,
  Group,
  type Material,
  Mesh,
  type Object3D,
  RepeatWrapping,
  TorusGeometry,
  Vector3,
} from "three";
import { createCanvasTexture } from "@/renderer/rooms/engine/canvas-texture";
import { isMesh } from "@/renderer/rooms/engine/disposables";
import { lightenColor } from "@/renderer/rooms/engine/lighten-color";
import { outfitColor } from "@/renderer/rooms/engine/outfits";
import type { DinerKit } from "./diner-kit";
import type { Fries } from "./fries";
import type { DinerPalette } from "./palette";
import { createRaccoonFace, faceSurface, raccoonLook } from "./raccoon-face";

const SCARF_PX = 32;
const FACE_NAME = "Raccoon_Face";

/** What all raccoons share. */
export type RaccoonTemplate = Readonly<{
  model: Object3D;
  /** Where the scarf goes. */
  neck: number;
  face: BufferGeometry;
  faceCentre: Vector3;
  scarf: BufferGeometry;
  scarfEnd: BufferGeometry;
  dispose(): void;
}>;

export function readRaccoonTemplate(kit: DinerKit): RaccoonTemplate {
  const model = kit.node("Raccoon");
  const faceCentre = model.getObjectByName(FACE_NAME)?.position.clone() ?? new Vector3();
  const face = faceSurface(kit.mesh("Raccoon_Skull").geometry, faceCentre);
  const scarf = new TorusGeometry(0.105, 0.032, 8, 28).rotateX(Math.PI / 2);
  // Moved down by half its height of 0.13, so it hangs from its origin and turns about its upper
  // end.
  const scarfEnd = new BoxGeometry(0.055, 0.13, 0.024).translate(0, -0.065, 0);
  return {
    model,
    neck: model.getObjectByName("Raccoon_Head")?.position.y ?? 0.33,
    face,
    faceCentre,
    scarf,
    scarfEnd,
    // Frees just the three geometries made here; the model came from the kit and is left alone.
    dispose() {
      for (const shape of [face, scarf, scarfEnd]) shape.dispose();
    },
  };
}

export type RaccoonRig = ReturnType<typeof buildRaccoonRig>;

/** A raccoon's joints, from the root down: its place, its height, its heading, its size, and its body that leans. */
export function buildRaccoonRig(
  template: RaccoonTemplate,
  key: string,
  { palette, fries }: Readonly<{ palette: DinerPalette; fries: Fries }>,
) {
  const outfit = outfitColor(key);
  const look = raccoonLook(key);
  const fur = palette.fur(new Color(look.fur).lerp(new Color(outfit), 0.05), true, true);
  // A three.js clone shares geometry and materials with its source, so the materials are replaced
  // on the clone below and the template stays as it was.
  const clone = template.model.clone();
  const part = (name: string): Object3D => {
    const found = clone.getObjectByName(name);
    if (!found) throw new Error(`The Diner's raccoon has no ${name}`);
    return found;
  };
  const trunk = part("Raccoon_Body");
  const head = part("Raccoon_Head");
  const arms = { left: part("Raccoon_ArmL"), right: part("Raccoon_ArmR") };
  const tail = part("Raccoon_Tail");
  const ears = [part("Raccoon_EarL"), part("Raccoon_EarR")].map((ear, index) => ({
    ear,
    side: index === 0 ? 1 : -1,
    rest: ear.rotation.clone(),
  }));
  // Meshes are gathered first and dressed afterwards. Dressing adds a child mesh, which a running
  // traverse would visit and dress in turn without end.
  const furry: Mesh[] = [];
  clone.traverse((node) => void (isMesh(node) && furry.push(node)));
  for (const mesh of furry) dress(mesh, fur.material, palette.tufts);

  const body = new Group().add(trunk, head, arms.left, arms.right);
  // The tail hangs beside the body, not in it, so leaning and breathing do not move it.
  const pop = new Group().add(body, tail);
  // It starts tiny and grows from there; a scale of exactly 0 would give a matrix that cannot be
  // inverted.
  pop.scale.setScalar(0.001);
  const turn = new Group().add(pop);
  const lift = new Group().add(turn);
  const crateHolder = new Group();
  // The crate sits outside lift and turn, so it stays on the ground, unturned, while the raccoon
  // hops and looks round.
  const root = new Group().add(crateHolder, lift);

  const cloth = createCanvasTexture(SCARF_PX, (context) => paintScarf(context, outfit));
  // Without repeat wrapping, the 7 repeats would show one tile and then its smeared edge.
  cloth.wrapS = RepeatWrapping;
  cloth.wrapT = RepeatWrapping;
  cloth.repeat.set(7, 1);
  const scarfMaterial = palette.fur(outfit, false).material;
  scarfMaterial.map = cloth;
  const scarf = new Mesh(template.scarf);
  scarf.position.set(0, template.neck - 0.025, 0.008);
  scarf.rotation.x = 0.12;
  const scarfEnd = new Mesh(template.scarfEnd);
  scarfEnd.position.set(0.065, template.neck - 0.04, 0.09);
  scarfEnd.rotation.set(0.25, 0.3, 0.2);
  for (const piece of [scarf, scarfEnd]) dress(piece, scarfMaterial, palette.ink);
  body.add(scarf, scarfEnd);

  const face = createRaccoonFace(look, template.faceCentre);
  const faceMesh = new Mesh(template.face, face.material);
  faceMesh.renderOrder = 1;
  // Added after the dressing above, so the face gets neither fur nor an outline.
  head.add(faceMesh);

  const fry = fries.fry();
  fry.position.set(0, -0.155, 0.03);
  fry.visible = false;
  arms.right.add(fry);
  const cup = fries.cup();
  cup.position.set(0, -0.135, 0.03);
  arms.left.add(cup);

  return {
    root,
    crateHolder,
    lift,
    turn,
    pop,
    body,
    head,
    arms,
    ears,
    tail,
    fry,
    cup,
    face,
    /** How strongly the neon catches the fur's edge. */
    caught: fur.catch,
    // Frees what this raccoon alone owns. The geometries belong to the template and serve other
    // raccoons too.
    dispose(): void {
      root.removeFromParent();
      for (const made of [fur.material, scarfMaterial, face.material, cloth]) made.dispose();
    },
  };
}

function dress(mesh: Mesh, material: Material, outline: Material): void {
  mesh.material = material;
  mesh.castShadow = true;
  // The outline is a child with the same geometry, so it follows the mesh without further work.
  mesh.add(new Mesh(mesh.geometry, outline));
}

function paintScarf(context: CanvasRenderingContext2D, outfit: string): void {
  context.fillStyle = outfit;
  context.fillRect(0, 0, SCARF_PX, SCARF_PX);
  context.fillStyle = lightenColor(outfit, 0.45);
  context.fillRect(0, 0, 10, SCARF_PX);
  context.fillStyle = "rgba(0,0,0,0.12)";
  // Thin dark lines at y 2, 8, 14, 20 and 26, clear of the light stripe on the left.
  for (let y = 2; y < SCARF_PX; y += 6) context.fillRect(14, y, 14, 2);
}
