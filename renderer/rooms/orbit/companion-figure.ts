import {
  BufferGeometry,
  CapsuleGeometry,
  Color,
  ConeGeometry,
  Float32BufferAttribute,
  Group,
  type Material,
  Mesh,
  MeshBasicMaterial,
  type Object3D,
  PlaneGeometry,
  Points,
  PointsMaterial,
  ShaderMaterial,
  SphereGeometry,
  TorusGeometry,
} from "three";
import { glslVec3 } from "@/renderer/rooms/engine/shader-text";
import type { ToonKit } from "@/renderer/rooms/engine/toon-kit";
import { GLASS_ORDER, pixelLit, visorGlass } from "./lit-pixels";
import { ORBIT_PALETTE } from "./palette";
import { pixelSprite } from "./pixel-sprite";

type Triple = readonly [number, number, number];
type Part = Readonly<{ at?: Triple; scale?: Triple; outlined?: boolean }>;

const BUBBLE_RADIUS = 0.2;
const LEG_PLACES: readonly Triple[] = [
  [0.1, -0.06, 0.065],
  [0.1, -0.06, -0.065],
  [-0.1, -0.06, 0.065],
  [-0.1, -0.06, -0.065],
];
const TAIL_PIECES = 5;
const SLEEP_LETTERS = 3;

const SPARKLE = [".......", "...x...", "...x...", ".xxxxx.", "...x...", "...x...", "......."];
const LETTER = ["xxxxx", "...x.", "..x..", ".x...", "xxxxx"];

const { catFur, catCream, catPink, outline, veskBlue, veskLavender, stars } = ORBIT_PALETTE;

/** A cat in a glass helmet, looking along x, and what floats around it. */
export function buildCompanion(toon: ToonKit) {
  const shapes = makeShapes();
  const sprites = { sparkle: pixelSprite(SPARKLE, "#fff"), letter: pixelSprite(LETTER, "#fff") };
  const lit = (color: string) => pixelLit(toon.paint(color));
  const paint = {
    fur: lit(catFur),
    cream: lit(catCream),
    pink: lit(catPink),
    collar: lit(veskBlue),
    eye: new MeshBasicMaterial({ color: outline }),
    tag: new MeshBasicMaterial({ color: brighter(veskLavender, 1.1) }),
    orb: new MeshBasicMaterial({ color: brighter(veskLavender, 1.4) }),
    glass: visorGlass(veskLavender),
    ring: bubbleRing(),
  };
  const loose: Material[] = [];

  function add(parent: Object3D, shape: BufferGeometry, material: Material, part: Part = {}): Mesh {
    const mesh = new Mesh(shape, material);
    mesh.position.set(...(part.at ?? [0, 0, 0]));
    mesh.scale.set(...(part.scale ?? [1, 1, 1]));
    if (part.outlined) mesh.add(new Mesh(shape, toon.outline));
    parent.add(mesh);
    return mesh;
  }
  function addGroup(parent: Object3D, at: Triple = [0, 0, 0]): Group {
    const group = new Group();
    group.position.set(...at);
    parent.add(group);
    return group;
  }
  function addSprite(
    map: PointsMaterial["map"],
    size: number,
    color: Color,
  ): Points<BufferGeometry, PointsMaterial> {
    const material = new PointsMaterial({
      map,
      size,
      sizeAttenuation: false,
      color,
      transparent: true,
      depthWrite: false,
    });
    loose.push(material);
    const sprite = new Points(shapes.dot, material);
    sprite.visible = false;
    root.add(sprite);
    return sprite;
  }

  const root = new Group();
  root.visible = false;
  const bob = addGroup(root);
  const spin = addGroup(bob);
  const body = addGroup(spin);
  add(body, shapes.ball, paint.fur, { scale: [0.19, 0.12, 0.12], outlined: true });
  add(body, shapes.ball, paint.cream, { at: [0.03, -0.035, 0.03], scale: [0.14, 0.08, 0.1] });

  const legs = LEG_PLACES.map((at) => {
    const leg = addGroup(body, at);
    add(leg, shapes.leg, paint.fur, { outlined: true });
    add(leg, shapes.ball, paint.cream, { at: [0, -0.1, 0], scale: [0.034, 0.03, 0.034], outlined: true });
    return leg;
  });

  const tail: Group[] = [];
  for (let index = 0; index < TAIL_PIECES; index++) {
    const piece = addGroup(tail.at(-1) ?? body, index === 0 ? [-0.17, 0.03, 0] : [-0.065, 0, 0]);
    add(piece, shapes.tail, index === TAIL_PIECES - 1 ? paint.cream : paint.fur, { outlined: true });
    tail.push(piece);
  }

  const collar = add(body, shapes.collar, paint.collar, { at: [0.13, 0.06, 0.005], outlined: true });
  collar.rotation.set(0, Math.PI / 2, 0.95);
  add(body, shapes.ball, paint.tag, { at: [0.15, 0, 0.07], scale: [0.022, 0.022, 0.012] });

  const head = addGroup(body, [0.17, 0.11, 0]);
  add(head, shapes.ball, paint.fur, { scale: [0.12, 0.105, 0.112], outlined: true });
  add(head, shapes.ball, paint.cream, { at: [0, -0.032, 0.075], scale: [0.06, 0.042, 0.04] });
  add(head, shapes.ball, paint.pink, { at: [0, -0.012, 0.114], scale: [0.012, 0.009, 0.008] });
  const sides = [1, -1].map((side) => {
    const ear = addGroup(head, [0.062 * side, 0.07, -0.005]);
    add(ear, shapes.ear, paint.fur, { scale: [0.042, 0.085, 0.03], outlined: true });
    add(ear, shapes.ear, paint.pink, { at: [0, 0.005, 0.016], scale: [0.024, 0.055, 0.015] });
    add(head, shapes.ball, paint.pink, { at: [0.072 * side, -0.03, 0.082], scale: [0.016, 0.01, 0.008] });
    const eye = add(head, shapes.ball, paint.eye, {
      at: [0.044 * side, 0.012, 0.1],
      scale: [0.017, 0.022, 0.012],
    });
    return { side, ear, eye };
  });
  const bubble = add(head, shapes.bubble, paint.glass);
  bubble.renderOrder = GLASS_ORDER;
  const ring = add(bubble, shapes.card, paint.ring);
  ring.frustumCulled = false;

  const orb = add(root, shapes.ball, paint.orb);
  orb.visible = false;
  const sparkle = addSprite(sprites.sparkle, 7, brighter(stars[0], 1.3));
  const letters = Array.from({ length: SLEEP_LETTERS }, () =>
    addSprite(sprites.letter, 5, new Color(veskLavender)),
  );

  return {
    root,
    bob,
    spin,
    body,
    legs,
    tail,
    head,
    sides,
    glass: paint.glass,
    orb,
    sparkle,
    letters,
    dispose() {
      root.removeFromParent();
      for (const made of [...Object.values(shapes), ...Object.values(sprites)]) made.dispose();
      for (const material of [...Object.values(paint), ...loose]) material.dispose();
    },
  };
}

function makeShapes() {
  return {
    ball: new SphereGeometry(1, 14, 10),
    ear: new ConeGeometry(1, 1, 4).translate(0, 0.5, 0),
    leg: new CapsuleGeometry(0.03, 0.07, 3, 8).translate(0, -0.05, 0),
    tail: new CapsuleGeometry(0.026, 0.05, 3, 8).rotateZ(Math.PI / 2).translate(-0.035, 0, 0),
    collar: new TorusGeometry(0.075, 0.018, 6, 16),
    bubble: new SphereGeometry(BUBBLE_RADIUS, 20, 14),
    card: new PlaneGeometry(2, 2),
    dot: new BufferGeometry().setAttribute("position", new Float32BufferAttribute([0, 0, 0], 3)),
  };
}

/** One pixel wide around the bubble, however near it is. */
function bubbleRing(): ShaderMaterial {
  return new ShaderMaterial({
    uniforms: { radius: { value: BUBBLE_RADIUS } },
    vertexShader: RING_VERTEX,
    fragmentShader: RING_FRAGMENT,
  });
}

const RING_VERTEX = /* glsl */ `
uniform float radius;
varying vec2 vAt;
void main() {
  vAt = position.xy * 1.08;
  vec4 place = modelViewMatrix * vec4(0.0, 0.0, 0.0, 1.0);
  place.xy += vAt * radius * length(modelMatrix[0].xyz);
  gl_Position = projectionMatrix * place;
}
`;

const RING_FRAGMENT = /* glsl */ `
varying vec2 vAt;
void main() {
  float away = length(vAt);
  if (away < 1.0 || away > 1.0 + fwidth(away)) discard;
  gl_FragColor = vec4(${glslVec3(outline)}, 1.0);
}
`;

function brighter(color: string, times: number): Color {
  return new Color(color).multiplyScalar(times);
}
