/*
 * Closes off the view of the water with a surface overhead and with walls at the back and both
 * sides. Their shaders place each point in the world as `vWater`, colour it, and pass it through
 * `underwater` last, so that they fade into the same haze as the rest. Each function returns a
 * `dispose` for what it added.
 */
import { Color, DoubleSide, Group, Mesh, PlaneGeometry, type Scene, ShaderMaterial } from "three";
import { addSceneMesh } from "@/renderer/rooms/engine/scene-mesh";
import { TANK } from "./tank-measures";
import { WATER_PARS, type Water } from "./water";

const DEPTH = TANK.glass - TANK.back;
const MIDDLE_Z = (TANK.glass + TANK.back) / 2;

/** The surface from below: it shines where its waves bundle the light. */
export function createWaterSurface(scene: Scene, water: Water) {
  // A quarter turn about x points the plane's front down, toward the water.
  const geometry = new PlaneGeometry(2 * TANK.side, DEPTH).rotateX(Math.PI / 2);
  const material = new ShaderMaterial({
    uniforms: { ...water.uniforms, sheen: { value: new Color("#4FC6D3") } },
    vertexShader: VERTEX,
    fragmentShader: SURFACE,
    side: DoubleSide,
  });
  const { mesh, dispose } = addSceneMesh(scene, geometry, material);
  mesh.position.set(0, TANK.surface, MIDDLE_Z);
  return { dispose };
}

const WALL_HEIGHT = 10.8;
const WALL_MIDDLE = 3.9;
const BACK_WALL = -9;
/**
 * From -9 this reaches 2.6, which is `TANK.glass`, so the side walls end right at the glass.
 */
const SIDE_DEPTH = 11.6;

/** Where the water ends, it only gets hazier. */
export function createTankWalls(scene: Scene, water: Water) {
  const material = new ShaderMaterial({
    uniforms: { ...water.uniforms },
    vertexShader: VERTEX,
    fragmentShader: WALLS,
  });
  const backGeometry = new PlaneGeometry(2 * TANK.side, WALL_HEIGHT);
  const sideGeometry = new PlaneGeometry(SIDE_DEPTH, WALL_HEIGHT);
  const back = new Mesh(backGeometry, material);
  back.position.set(0, WALL_MIDDLE, BACK_WALL);
  const sides = [-1, 1].map((side) => {
    const wall = new Mesh(sideGeometry, material);
    wall.position.set(side * TANK.side, WALL_MIDDLE, BACK_WALL + SIDE_DEPTH / 2);
    // Turns the fronts inward: the left wall by +90 degrees, the right by -90. Materials draw
    // front faces only by default, so the opposite sign would hide both.
    wall.rotation.y = (-side * Math.PI) / 2;
    return wall;
  });
  const walls = new Group().add(back, ...sides);
  scene.add(walls);
  return {
    dispose() {
      scene.remove(walls);
      for (const made of [backGeometry, sideGeometry, material]) made.dispose();
    },
  };
}

const VERTEX = /* glsl */ `
${WATER_PARS}
void main() {
  vec4 world = modelMatrix * vec4(position, 1.0);
  vWater = world.xyz;
  gl_Position = projectionMatrix * viewMatrix * world;
}
`;

const SURFACE = /* glsl */ `
${WATER_PARS}
uniform vec3 sheen;
void main() {
  vec2 p = vWater.xz * 0.16;
  float a = texture2D(causticMap, p + waterTime * vec2(0.05, 0.03)).g;
  float b = texture2D(causticMap, p * 1.6 + vec2(0.4, 0.2) - waterTime * vec2(0.03, 0.045)).g;
  float ripple = 0.6 * a + 0.4 * b;
  float both = min(a, b);
  gl_FragColor = vec4(underwater(sheen * (0.35 + 0.9 * ripple) + 3.0 * both * both, vWater), 1.0);
}
`;

const WALLS = /* glsl */ `
${WATER_PARS}
void main() {
  float up = smoothstep(-0.5, surfaceY, vWater.y);
  float middle = 1.0 - smoothstep(2.0, 18.0, abs(vWater.x) + 0.6 * max(0.0, vWater.z - glassZ + 11.0));
  vec3 color = mix(0.55 * hazeDeep, 1.15 * hazeShallow, up * (0.55 + 0.45 * middle));
  color += causticAt(vec3(vWater.x + vWater.z, 0.0, vWater.y)) * hazeShallow * 0.25 * up;
  gl_FragColor = vec4(underwater(color, vWater), 1.0);
}
`;
