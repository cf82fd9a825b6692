/*
 * Assembles one aircraft from the hangar's shared parts and hands back the few controls that move
 * it. Clones keep the geometry common to all planes, while paint, face, propeller discs, scarf,
 * glint and vapour are made anew for each and end in `dispose`. The body holds the parts and
 * `root` holds the body, so callers place and turn the whole plane through `root`. Dressing comes
 * first because it outlines the meshes the body has by then; discs, scarf and vapour are added
 * later and get no line.
 */
import {
  AdditiveBlending,
  Box3,
  CircleGeometry,
  Color,
  DoubleSide,
  Group,
  type Material,
  Mesh,
  MeshBasicMaterial,
  type Object3D,
  Sprite,
  SpriteMaterial,
  type Texture,
  Vector3,
} from "three";
import { isMesh } from "@/renderer/rooms/engine/disposables";
import { keepDarkTones } from "@/renderer/rooms/engine/keep-dark-tones";
import { outfitColor } from "@/renderer/rooms/engine/outfits";
import type { RoomFaces, RoomPerson } from "@/renderer/rooms/engine/room";
import type { Design, Hangar, Pattern } from "./hangar";
import { createScarf } from "./scarf";
import { createVapour } from "./vapour";

/** What all aircraft and the companion are made with. */
export type FormationKit = Readonly<{
  hangar: Hangar;
  /**
   * This picture and the star serve all planes, so a plane's `dispose` leaves them alone.
   */
  blur: Texture;
  star: Texture;
  faces: RoomFaces;
  reducedMotion: boolean;
}>;

export type Plane = Readonly<{
  design: Design;
  /** Turned about y, then x, then z. The nose points to z. */
  root: Group;
  head: Object3D;
  update(person: RoomPerson): void;
  /** Turns the propellers, in radians. */
  spin(angle: number): void;
  flutter(time: number): void;
  /** The sun on the metal, and the vapour behind the wings, each from 0 to 1. */
  shine(glint: number, trail: number): void;
  dispose(): void;
}> &
  Pick<Pattern, "reach" | "seat">;

/** An aircraft in the person's colour, with them in its seat. */
export function buildPlane(kit: FormationKit, design: Design, person: RoomPerson): Plane {
  const { hangar, star, faces, reducedMotion } = kit;
  const pattern = hangar.patterns.get(design);
  if (!pattern) throw new Error(`No ${design} in the hangar`);
  const { reach, seat } = pattern;
  const pilot = hangar.pilot.clone();
  // Searched in the clone, so each plane turns a head of its own.
  const head = pilot.getObjectByName("Pilot_Head");
  if (!head) throw new Error("The pilot has no head");
  head.rotation.order = "YXZ";
  pilot.position.copy(seat);
  const body = pattern.node.clone().add(pilot);

  const color = outfitColor(person.key);
  const facePaint = keepDarkTones(new MeshBasicMaterial({ color: "#FFF6EC" }));
  const paint = hangar.toon({ name: "Paint", color, vertexColors: true });
  dress(body, { Paint: paint, Face: facePaint }, hangar);
  const face = faces.show(
    person,
    (texture) => {
      facePaint.map = texture;
      // A camera's picture is read by another program than a still one.
      facePaint.needsUpdate = true;
    },
    { flipY: false },
  );
  const propellers = hangPropellers(body, design, kit);
  const scarf = createScarf(hangar, color, seat, reducedMotion);
  const vapour = createVapour(pattern.tips);
  const glint = new Sprite(
    new SpriteMaterial({
      map: star,
      color: new Color().setRGB(4, 3.7, 3.2),
      transparent: true,
      blending: AdditiveBlending,
      depthWrite: false,
      opacity: 0,
    }),
  );
  // `copy` returns the glint's own position, so the shift leaves the pattern untouched.
  glint.position.copy(pattern.glint).x -= 0.16;
  glint.scale.setScalar(0.7);
  glint.renderOrder = 2;
  body.add(scarf.mesh, vapour.ribbons, glint);
  const root = new Group().add(body);
  root.rotation.order = "YXZ";

  return {
    design,
    root,
    reach,
    seat,
    head,
    update: face.update,
    spin: propellers.spin,
    flutter: scarf.flutter,
    shine(brightness, trail) {
      glint.material.opacity = brightness;
      glint.visible = brightness > 0.01;
      vapour.show(trail);
    },
    dispose() {
      face.release();
      root.removeFromParent();
      for (const each of [paint, facePaint, propellers, scarf, glint.material, vapour]) each.dispose();
    },
  };
}

/** Gives it paints of its own, and a line around its parts. */
function dress(body: Object3D, own: Readonly<Record<string, Material>>, { hullOf, ink }: Hangar): void {
  const lines: [Mesh, Mesh][] = [];
  body.traverse((part) => {
    if (!isMesh(part)) return;
    // Read before the swap, as the new material may bear another name.
    const { name } = part.material as Material;
    part.material = own[name] ?? part.material;
    if (name === "Face") part.castShadow = false;
    const hull = hullOf(part.geometry);
    if (!hull) return;
    const line = new Mesh(hull, ink);
    line.name = "Ink";
    lines.push([part, line]);
  });
  // Lines are added after the walk. Added during it, they would be visited as well and asked for a
  // hull themselves.
  for (const [part, line] of lines) part.add(line);
}

/** Once they turn, discs stand for the blades. */
function hangPropellers(body: Object3D, design: Design, { blur, reducedMotion }: FormationKit) {
  const material = new MeshBasicMaterial({
    map: blur,
    transparent: true,
    opacity: 0.85,
    depthWrite: false,
    side: DoubleSide,
  });
  const propellers: Object3D[] = [];
  const discs: Mesh[] = [];
  const blades: Mesh[] = [];
  // Names count up from 0 and the first one missing ends the search, so Prop0, Prop1 and Prop3
  // would give two propellers.
  for (;;) {
    const propeller = body.getObjectByName(`${design}_Prop${propellers.length}`);
    if (!propeller) break;
    // The longer side of the box is the blades' span: 1.8 by 0.2 gives a disc of radius 0.9.
    const { x, y } = new Box3().setFromObject(propeller).getSize(new Vector3());
    const disc = new Mesh(new CircleGeometry(Math.max(x, y) / 2, 40), material);
    // The position is taken over as it is, so a propeller has to hang directly from the body.
    disc.position.copy(propeller.position).z += 0.02;
    disc.renderOrder = 2;
    body.add(disc);
    discs.push(disc);
    propellers.push(propeller);
    propeller.traverse((part) => {
      if (isMesh(part) && (part.material as Material).name.startsWith("Blade")) blades.push(part);
    });
  }
  return {
    spin(angle: number) {
      for (const propeller of propellers) propeller.rotation.z += angle;
      // `angle` is added to the turn so far, not set. Discs creep backward at 0.13 of it, as fast
      // blades seem to on film, and stand still with reduced motion.
      if (!reducedMotion) for (const disc of discs) disc.rotation.z -= 0.13 * angle;
      // The list empties on the first call, so the real blades are hidden once and later calls
      // have nothing to do.
      for (let blade = blades.pop(); blade; blade = blades.pop()) blade.visible = false;
    },
    dispose() {
      material.dispose();
      for (const disc of discs) disc.geometry.dispose();
    },
  };
}
