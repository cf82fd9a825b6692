/*
 * Builds a ball-shaped machine around a sphere of radius 1 and hands back the groups that its
 * owner turns, scales or reads while it flies. The parts hang under one root, and the materials
 * made here stay in the closure: `glow` mixes their colours and `blur` fades the disc over the
 * rotor, both from plain numbers with no memory of the frame before. What has to be freed is
 * gathered from the finished root, so a new part must be added before that point.
 */
import {
  BoxGeometry,
  type BufferGeometry,
  CircleGeometry,
  Color,
  CylinderGeometry,
  DoubleSide,
  Group,
  MathUtils,
  Mesh,
  MeshBasicMaterial,
  type MeshToonMaterial,
  Object3D,
  SphereGeometry,
  TorusGeometry,
} from "three";
import { collectDisposables } from "@/renderer/rooms/engine/disposables";
import { inkHull } from "./ink";
import type { FormationKit } from "./plane";

/** A clockwork ball that looks toward z, with one glowing eye, a rotor on top and a key in its back. */
export type CompanionBody = Readonly<{
  root: Group;
  eye: Group;
  rotor: Group;
  key: Group;
  exhaust: Object3D;
  /** Each from 0 to 1. */
  glow(talking: number, working: number, dozing: number, level: number): void;
  /** How much the rotor is a disc. */
  blur(share: number): void;
  dispose(): void;
}>;

const COLOURS = {
  canvas: "#F2E6CB",
  brass: "#D6A44E",
  wood: "#BE8752",
  lens: "#6C76E6",
  calm: "#7F8BFF",
  talking: "#FFAA5E",
  ember: "#B8480C",
} as const;

/** Where the shells meet, as an angle from the top. */
const SEAM = 0.56 * Math.PI;

export function buildCompanionBody({ hangar, blur }: FormationKit): CompanionBody {
  const canvas = hangar.toon({ color: COLOURS.canvas });
  const brass = hangar.toon({ color: COLOURS.brass });
  const wood = hangar.toon({ color: COLOURS.wood });
  const lens = hangar.toon({ color: COLOURS.lens, emissive: COLOURS.calm });
  const disc = new MeshBasicMaterial({
    map: blur,
    transparent: true,
    opacity: 0,
    depthWrite: false,
    side: DoubleSide,
  });

  const outlined = (shape: BufferGeometry) => new Mesh(inkHull(shape), hangar.ink);
  const part = (shape: BufferGeometry, material: MeshToonMaterial, hasLine = false) => {
    const mesh = new Mesh(shape, material);
    mesh.castShadow = mesh.receiveShadow = true;
    if (hasLine) mesh.add(outlined(shape));
    return mesh;
  };
  const group = (y: number, z: number, ...parts: Object3D[]) => {
    const made = new Group().add(...parts);
    made.position.set(0, y, z);
    return made;
  };

  const ball = new SphereGeometry(1, 28, 16);
  // This sphere is just the source of the outline. The two shells below are spheres of their own.
  const shell = outlined(ball);
  ball.dispose();
  const band = new TorusGeometry(1, 0.09, 8, 36).rotateX(Math.PI / 2).translate(0, Math.cos(SEAM), 0);
  // A cylinder stands along y, so it is laid down along z. It then reaches from 0.69 to 1.03, and
  // the eye sits at that front end.
  const barrel = new CylinderGeometry(0.5, 0.54, 0.34, 22).rotateX(Math.PI / 2).translate(0, 0.14, 0.86);
  const eye = group(0.14, 1.03, part(new SphereGeometry(0.42, 20, 12).scale(1, 1, 0.4), lens));
  // A blade is 1.65 long with its middle 0.875 out, so it spans 0.05 to 1.7 from the axle, just
  // inside the disc of 1.75. The roll of 0.18 is about its own length and comes before the turn,
  // which pitches both blades alike.
  const blades = [0, Math.PI].map((angle) => {
    const blade = part(new BoxGeometry(0.24, 0.11, 1.65), wood);
    blade.rotation.set(0, angle, 0.18, "YXZ");
    blade.position.set(0.875 * Math.sin(angle), 0, 0.875 * Math.cos(angle));
    return blade;
  });
  const smear = new Mesh(new CircleGeometry(1.75, 36).rotateX(-Math.PI / 2), disc);
  // Comes after the clouds of order 1 and before those of order 3, which pass in front.
  smear.renderOrder = 2;
  const rotor = group(1.5, 0, part(new SphereGeometry(0.15, 12, 8), brass), ...blades, smear);
  const key = group(
    0.1,
    -1.32,
    ...[-0.24, 0.24].map((x) =>
      part(new TorusGeometry(0.22, 0.07, 8, 18).scale(1, 0.8, 1).translate(x, 0, 0), brass, true),
    ),
  );
  // Draws nothing: it marks where steam comes out and moves with the body.
  const exhaust = new Object3D();
  exhaust.position.set(0, -0.5, -1.05);
  const root = new Group().add(
    part(new SphereGeometry(1, 28, 14, 0, 2 * Math.PI, 0, SEAM), canvas),
    part(new SphereGeometry(1, 28, 10, 0, 2 * Math.PI, SEAM, Math.PI - SEAM), brass),
    shell,
    part(band, brass),
    part(barrel, brass, true),
    eye,
    part(new CylinderGeometry(0.09, 0.13, 0.6, 10).translate(0, 1.2, 0), brass),
    rotor,
    part(new CylinderGeometry(0.07, 0.07, 0.36, 8).rotateX(Math.PI / 2).translate(0, 0.1, -1.1), brass),
    key,
    exhaust,
  );

  const calm = new Color(COLOURS.calm);
  const warm = new Color(COLOURS.talking);
  const glass = new Color(COLOURS.lens);
  const ember = new Color(COLOURS.ember);
  const cloth = new Color(COLOURS.canvas);
  const made = collectDisposables(root);
  // The ink comes with the kit and outlines other things too, so it must outlive this body.
  made.materials.delete(hangar.ink);
  return {
    root,
    eye,
    rotor,
    key,
    exhaust,
    glow(talking, working, dozing, level) {
      lens.emissive.lerpColors(calm, warm, talking);
      // Blue glass would turn an orange light pink.
      lens.color.lerpColors(glass, ember, talking);
      // Awake and quiet this gives 0.45, talking at full level 1.3, and fast asleep about 0.07.
      lens.emissiveIntensity = (1 - 0.85 * dozing) * (0.45 + talking * (0.25 + 0.6 * level) + 0.15 * working);
      // Starts from the stored colour, since dimming the current one would darken it further with
      // each call.
      canvas.color.copy(cloth).multiplyScalar(1 - 0.15 * dozing);
    },
    blur(share) {
      // The share may lie far outside 0 to 1: a rotor at 14 turns a second asks for 4.
      disc.opacity = 0.75 * MathUtils.clamp(share, 0, 1);
      smear.visible = share > 0.01;
    },
    dispose: made.dispose,
  };
}
