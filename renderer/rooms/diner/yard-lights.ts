/*
 * Real lights and painted ones make up the night yard. A hemisphere light and two directional ones
 * give the base, a spot throws the kitchen's light out, and two point lights warm the lamp and the
 * upper window. The halo and the beam light nothing themselves: they are see-through pictures
 * added onto what lies behind. The caller gets back one `dispose`.
 */
import {
  AdditiveBlending,
  Color,
  DirectionalLight,
  DoubleSide,
  type Group,
  HemisphereLight,
  Mesh,
  PlaneGeometry,
  PointLight,
  ShaderMaterial,
  SpotLight,
  Sprite,
  SpriteMaterial,
  type Vector3,
} from "three";
import { createCanvasTexture } from "@/renderer/rooms/engine/canvas-texture";
import { ORDERED_DITHER } from "@/renderer/rooms/engine/shader-text";
import { DINER_COLOURS } from "./colours";
import { DINER_LAYOUT } from "./layout";

const { door } = DINER_LAYOUT;

/** `lampAt` is the lamp's bulb. */
export function lightYard(yard: Group, lampAt: Vector3) {
  const { sky, ground, moon, kitchen } = DINER_COLOURS;
  // A directional light shines from its position toward its target, here the origin, so just the
  // direction counts. The moon comes from behind and `fill` from the front.
  const moonlight = new DirectionalLight(moon, 0.9);
  moonlight.position.set(-6, 9, -12);
  const fill = new DirectionalLight("#A6B0D2", 0.9);
  fill.position.set(3, 4, 9);

  // Strength 14, reach 9, half-angle 0.62 radians (about 36 degrees), soft edge 0.2 and decay 1.
  // It is the one light here that casts shadows.
  const spot = new SpotLight(kitchen, 14, 9, 0.62, 0.2, 1);
  spot.position.set(door.x, 2.26, -2.25);
  spot.target.position.set(-1.15, 0, 0.3);
  spot.castShadow = true;
  spot.shadow.mapSize.set(1024, 1024);
  // Both offsets keep lit faces from shading themselves in stripes. Larger ones would loosen
  // shadows from the things that cast them.
  spot.shadow.bias = -0.0006;
  spot.shadow.normalBias = 0.02;
  spot.shadow.radius = 2;

  const lamp = new PointLight("#FFC27A", 2.4, 4.5, 1.6);
  // `copy` returns the lamp's own position, so the shift of 0.15 toward the yard leaves `lampAt`
  // as it was.
  lamp.position.copy(lampAt).z += 0.15;
  const upper = new PointLight("#FFB070", 1.2, 3, 1.6);
  upper.position.set(4.3, 3.95, -0.8);

  const halo = createCanvasTexture(64, paintHalo);
  const haloMaterial = new SpriteMaterial({
    map: halo,
    color: "#FFB45E",
    opacity: 0.55,
    transparent: true,
    blending: AdditiveBlending,
    depthWrite: false,
  });
  const glow = new Sprite(haloMaterial);
  glow.position.copy(lamp.position);
  glow.scale.setScalar(0.9);

  const hemisphere = new HemisphereLight(sky, ground, 1);
  // `spot.target` has to be in the scene too. Otherwise its world matrix is not updated and the
  // spot would aim at the origin.
  yard.add(hemisphere, moonlight, fill, spot, spot.target, lamp, upper, doorBeam(), glow);
  return {
    dispose(): void {
      for (const made of [halo, haloMaterial, spot, lamp, upper, moonlight, fill]) made.dispose();
    },
  };
}

/**
 * The discs lie on top of each other, so their alphas build up in three flat steps: 0.16 outside,
 * about 0.34 between and 0.57 in the middle. The largest radius, 31 of 32, leaves a clear rim, so
 * the sprite's square edge does not show.
 */
function paintHalo(context: CanvasRenderingContext2D): void {
  for (const [radius, alpha] of [
    [31, 0.16],
    [22, 0.22],
    [13, 0.35],
  ] as const) {
    context.fillStyle = `rgba(255,255,255,${alpha})`;
    context.beginPath();
    context.arc(32, 32, radius, 0, 2 * Math.PI);
    context.fill();
  }
}

/** The kitchen's light in the damp air. */
function doorBeam(): Mesh {
  const beam = new Mesh(
    new PlaneGeometry(1, 1),
    new ShaderMaterial({
      uniforms: { kitchen: { value: new Color(DINER_COLOURS.kitchen) } },
      vertexShader: BEAM_VERTEX,
      fragmentShader: BEAM_FRAGMENT,
      transparent: true,
      depthWrite: false,
      blending: AdditiveBlending,
      side: DoubleSide,
      forceSinglePass: true,
    }),
  );
  beam.scale.set(door.width * 0.95, 2.6, 1);
  beam.position.set(-1.35, 1.2, -0.95);
  beam.rotation.set(0.85, 0.15, 0);
  beam.renderOrder = 2;
  return beam;
}

/**
 * The foot is 1.8 times as wide as the top, which makes the square a widening beam.
 */
const BEAM_VERTEX = /* glsl */ `
varying vec2 vUv;
void main() {
  vUv = uv;
  vec3 spread = position;
  spread.x *= mix(1.8, 1.0, smoothstep(0.0, 1.0, uv.y));
  gl_Position = projectionMatrix * modelViewMatrix * vec4(spread, 1.0);
}
`;

/**
 * `across` falls to 0 at both sides and `along` at both ends, which hides the plane's edges. The
 * product is cut into thirds with dithered seams. Blending is additive, so black adds nothing and
 * the alpha can stay 1.
 */
const BEAM_FRAGMENT = /* glsl */ `
uniform vec3 kitchen;
varying vec2 vUv;
${ORDERED_DITHER}
void main() {
  float across = pow(max(0.0, 1.0 - abs(vUv.x - 0.5) * 2.0), 1.6);
  float along = smoothstep(0.0, 0.35, vUv.y) * (1.0 - smoothstep(0.75, 1.0, vUv.y));
  float level = floor(across * along * 3.0 + ordered(gl_FragCoord.xy) * 0.9 + 0.35) / 3.0;
  gl_FragColor = vec4(kitchen * level * 0.08, 1.0);
}
`;
