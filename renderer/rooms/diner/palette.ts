/*
 * Makes the materials the diner's things and figures are drawn with, and holds the neon light they
 * share. Fur and props begin as toon materials, and `extendWorld` then puts extra GLSL into stages
 * of their shaders. The neon's colour and place are single uniform objects passed to each fur
 * material, so one change by the sign reaches them all. Outlines are measured in art pixels, so
 * `resize` has to be told whenever the size of the picture changes.
 */
import {
  BackSide,
  Color,
  type ColorRepresentation,
  type IUniform,
  type Material,
  type MeshToonMaterial,
  ShaderMaterial,
  type Texture,
  Vector2,
  Vector3,
} from "three";
import { extendStages } from "@/renderer/rooms/engine/shader-stages";
import { HASH_GLSL } from "@/renderer/rooms/engine/shader-text";
import { toonKit } from "@/renderer/rooms/engine/toon-kit";
import { DINER_COLOURS, TOON_STEPS } from "./colours";
import { FILL_WORLD_VARYINGS, SCENE_GLSL, WORLD_VARYINGS } from "./scene-shader";

type FurMaterial = Readonly<{
  material: MeshToonMaterial;
  /** How strongly the neon catches this figure's edge, from 0 to 1. */
  catch: IUniform<number>;
}>;

export type DinerPalette = Readonly<{
  /** The sign's light as it is now. Whatever shows it reads this one. */
  neon: IUniform<Color>;
  neonAt: IUniform<Vector3>;
  /** Drawn once more with it, a thing gets a line around it. */
  ink: Material;
  /** The same for fur: the line is ragged. */
  tufts: Material;
  fur(colour?: ColorRepresentation, vertexColours?: boolean, tufted?: boolean): FurMaterial;
  /** Weathered paint over the shape's own colours. */
  prop(): MeshToonMaterial;
  /** A flat picture, cut out where it is transparent. */
  sheet(picture: Texture): MeshToonMaterial;
  /** In art pixels. */
  resize(columns: number, rows: number): void;
  dispose(): void;
}>;

export function createDinerPalette(): DinerPalette {
  const things = toonKit({ outline: DINER_COLOURS.ink, steps: TOON_STEPS.things });
  const figures = toonKit({ outline: DINER_COLOURS.ink, steps: TOON_STEPS.figures });
  const neon = { value: new Color(DINER_COLOURS.neon) };
  const neonAt = { value: new Vector3() };
  // The tuft material's uniform holds this very vector. `resize` changes it in place; a new vector
  // would not reach the shader.
  const resolution = new Vector2(1, 1);
  const tufts = tuftShell(resolution);
  return {
    neon,
    neonAt,
    ink: things.outline,
    tufts,
    fur(colour = "#FFFFFF", vertexColours = true, tufted = false) {
      const material = figures.paint(colour);
      // Made anew for each fur, so one figure's edge can light up without the others.
      const caught = { value: 0 };
      material.vertexColors = vertexColours;
      // Tufted fur has an extra stage in its shader, so it needs a key of its own.
      extendWorld(material, tufted ? "diner-fur-tufted" : "diner-fur", {
        uniforms: { neon, neonAt, caught },
        pars: FUR_PARS,
        stages: { ...(tufted ? { color_fragment: STRANDS } : {}), aomap_fragment: NEON_RIM },
      });
      return { material, catch: caught };
    },
    prop() {
      const material = things.paint("#FFFFFF");
      // The white paint is multiplied by the colours at the vertices, which leaves those as they
      // are.
      material.vertexColors = true;
      extendWorld(material, "diner-prop", { uniforms: {}, pars: "", stages: { color_fragment: WEATHERED } });
      return material;
    },
    sheet(picture) {
      const material = things.paint("#FFFFFF");
      material.map = picture;
      // Pixels less than half opaque are dropped altogether. The sheet needs no blending, and so
      // no sorting by depth.
      material.alphaTest = 0.5;
      return material;
    },
    resize(columns, rows) {
      things.resize(columns, rows);
      resolution.set(columns, rows);
    },
    dispose() {
      for (const made of [things, figures, tufts]) made.dispose();
    },
  };
}

type Extension = Readonly<{
  uniforms: Record<string, IUniform>;
  pars: string;
  stages: Readonly<Record<string, string>>;
}>;

function extendWorld(material: Material, key: string, { uniforms, pars, stages }: Extension): void {
  // By default three.js tells such materials apart by the text of `onBeforeCompile`, which is the
  // same for all made here. Without a key, fur and props could end up with one shader. Whoever
  // changes the GLSL for some materials only must give them another key.
  material.customProgramCacheKey = () => key;
  material.onBeforeCompile = (shader) => {
    // Copies references, so the shader reads the same uniform objects that the palette hands out.
    Object.assign(shader.uniforms, uniforms);
    shader.vertexShader = extendStages(shader.vertexShader, {
      common: WORLD_VARYINGS,
      begin_vertex: FILL_WORLD_VARYINGS,
    });
    // `stages` is spread last: a `common` in it would replace the declarations that the other
    // stages need.
    shader.fragmentShader = extendStages(shader.fragmentShader, {
      common: `${WORLD_VARYINGS}${SCENE_GLSL}${pars}`,
      ...stages,
    });
  };
}

const FUR_PARS = /* glsl */ `
uniform vec3 neon;
uniform vec3 neonAt;
uniform float caught;
`;

/** About one by two art pixels each, and fixed to the body. */
const STRANDS = /* glsl */ `
float tuft = hashOf(floor(vec2(vOwn.x * 60.0 + vOwn.z * 30.0, vOwn.y * 30.0)));
diffuseColor.rgb *= tuft >= 0.95 ? 1.1 : tuft <= 0.03 ? 0.93 : 1.0;
`;

/**
 * `vViewPosition` points from the surface to the camera, so adding it to the sign's place in view
 * space gives the way to the sign. `edge` is 0 where the fur faces the viewer and 1 at its
 * outline. As `caught` goes from 0 to 1, the rim starts at 0.64 instead of 0.74, and its strength
 * rises from 0.08 to 0.53.
 */
const NEON_RIM = /* glsl */ `
vec3 signward = normalize((viewMatrix * vec4(neonAt, 1.0)).xyz + vViewPosition);
float edge = 1.0 - clamp(dot(normal, normalize(vViewPosition)), 0.0, 1.0);
float rim = step(0.74 - 0.1 * caught, edge) * step(0.3, dot(normal, signward));
totalEmissiveRadiance += neon * rim * (0.08 + 0.45 * caught) + diffuseColor.rgb * 0.4 * caught;
`;

/** Grime that ran down, and paint that came off. */
const WEATHERED = /* glsl */ `
float across = vWorld.x + vWorld.z;
float streak = noiseOf(vec2(across * 14.0, vWorld.y * 1.2));
float low = 1.0 - smoothstep(0.0, 1.2, vWorld.y);
if (streak + ordered(gl_FragCoord.xy) * 0.06 >= 0.72 - 0.2 * low) diffuseColor.rgb *= 0.8;
float patched = noiseOf(vec2(across, vWorld.y) * 4.0 + 3.7);
float fleck = noiseOf(vec2(across, vWorld.y) * 26.0);
if (patched >= 0.74 && fleck >= 0.6 && vWorld.y >= 0.42) {
  diffuseColor.rgb = mix(diffuseColor.rgb, vec3(0.62, 0.58, 0.52), 0.45);
}
`;

/** A line around fur, out of which every third tuft sticks. */
function tuftShell(resolution: Vector2): ShaderMaterial {
  // Drawing back faces only, and pushing them back in depth, leaves just the part that sticks out
  // around the figure.
  return new ShaderMaterial({
    side: BackSide,
    polygonOffset: true,
    polygonOffsetFactor: 3,
    polygonOffsetUnits: 3,
    uniforms: { resolution: { value: resolution }, colour: { value: new Color(DINER_COLOURS.ink) } },
    vertexShader: TUFT_VERTEX,
    fragmentShader: "uniform vec3 colour; void main() { gl_FragColor = vec4(colour, 1.0); }",
  });
}

/**
 * Clip space is 2 wide, so `2.0 / resolution` is one art pixel, and the factor `w` undoes the
 * later division by it. The line is therefore 1 pixel wide, or 2.6 at a tuft, at any distance. The
 * small number added to the normal keeps `normalize` from dividing by zero where the surface faces
 * straight at the camera.
 */
const TUFT_VERTEX = /* glsl */ `
uniform vec2 resolution;
${HASH_GLSL}
void main() {
  gl_Position = projectionMatrix * modelViewMatrix * vec4(position, 1.0);
  float tuft = hashOf(floor(position * 90.0));
  vec2 outward = normalize((normalMatrix * normal).xy + 0.00001);
  gl_Position.xy += outward * (tuft >= 0.66 ? 2.6 : 1.0) * 2.0 / resolution * gl_Position.w;
}
`;
