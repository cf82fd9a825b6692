import {
  BufferAttribute,
  DynamicDrawUsage,
  InstancedBufferAttribute,
  InstancedBufferGeometry,
  Mesh,
  type Scene,
  ShaderMaterial,
  StaticDrawUsage,
  type Texture,
  Vector2,
} from "three";
import { releaseAfterUpload } from "@/renderer/rooms/city/kit/release-after-upload";
import type { CityLight } from "@/renderer/rooms/city/view/city-light";
import { CITY_SHADING } from "@/renderer/rooms/city/view/city-shading";
import { TOWARD_CAMERA, worldHeight } from "@/renderer/rooms/city/view/pixel-camera";
import type { SpriteCell } from "./sprite-atlas";

export type SpriteBatchOptions = Readonly<{
  /** For sprites that are placed anew in every frame. */
  dynamic?: boolean;
  /** How far towards the viewer a sprite is taken for its depth, in map units. */
  depthBias?: number;
  /** Whether the shadows of the city fall on its sprites. */
  shadowed?: boolean;
}>;

/** Sprites of one atlas in one draw, each standing with its foot on a point of the city and on whole pixels. */
export class SpriteBatch {
  readonly capacity: number;
  readonly mesh: Mesh<InstancedBufferGeometry, ShaderMaterial>;
  readonly geometry: InstancedBufferGeometry;
  readonly material: ShaderMaterial;
  /** Four numbers for each sprite: its point, and 1 for one that is mirrored. */
  readonly place: InstancedBufferAttribute;
  readonly cells: InstancedBufferAttribute;
  readonly feet: InstancedBufferAttribute;
  /** The frame in art pixels. */
  readonly resolution = new Vector2(1, 1);
  /** Since `begin`. */
  added = 0;
  /** Whether its sprites are there to stay. */
  still = false;

  constructor(
    scene: Scene,
    atlas: Texture,
    light: CityLight,
    capacity: number,
    { dynamic = false, depthBias = 0.35, shadowed = true }: SpriteBatchOptions = {},
  ) {
    this.capacity = capacity;
    const perSprite = (size: number) =>
      new InstancedBufferAttribute(new Float32Array(capacity * size), size).setUsage(
        dynamic ? DynamicDrawUsage : StaticDrawUsage,
      );
    this.place = perSprite(4);
    this.cells = perSprite(4);
    this.feet = perSprite(2);
    this.geometry = new InstancedBufferGeometry()
      .setAttribute(
        "position",
        new BufferAttribute(new Float32Array([0, 0, 0, 1, 0, 0, 0, 1, 0, 1, 1, 0]), 3),
      )
      .setAttribute("place", this.place)
      .setAttribute("cells", this.cells)
      .setAttribute("feet", this.feet)
      .setIndex([0, 1, 3, 0, 3, 2]);
    this.geometry.instanceCount = 0;
    this.material = new ShaderMaterial({
      uniforms: {
        ...light.uniforms,
        atlas: { value: atlas },
        resolution: { value: this.resolution },
        nearer: { value: TOWARD_CAMERA.clone().multiplyScalar(depthBias) },
      },
      defines: shadowed ? { SHADOWED: "" } : {},
      vertexShader: VERTEX,
      fragmentShader: FRAGMENT,
    });
    this.mesh = new Mesh(this.geometry, this.material);
    this.mesh.frustumCulled = false;
    scene.add(this.mesh);
  }

  /** Fills one slot, with `y` in world units. `count` says how many slots show. */
  draw(index: number, cell: SpriteCell, x: number, y: number, z: number, mirror = false): void {
    if (this.still) throw new Error("A batch drawn once is drawn again");
    if (index >= this.capacity) return;
    this.place.setXYZW(index, x, y, z, mirror ? 1 : 0);
    this.cells.setXYZW(index, cell.x, cell.y, cell.width, cell.height);
    this.feet.setXY(index, cell.footX, cell.footY);
  }

  begin(): void {
    this.added = 0;
  }

  /** Into the next slot, with `y` in height units. What a full batch gets is left out. */
  add(cell: SpriteCell, x: number, y: number, z: number, mirror = false): void {
    if (this.added >= this.capacity) return;
    this.draw(this.added, cell, x, worldHeight(y), z, mirror);
    this.added += 1;
  }

  /** Leaves the next slots as the last frame filled them. */
  keep(slots: number): void {
    this.added = Math.min(this.capacity, this.added + slots);
  }

  end(): void {
    this.count = this.added;
  }

  set count(value: number) {
    const count = Math.min(value, this.capacity);
    this.geometry.instanceCount = count;
    if (count === 0) return;
    for (const attribute of [this.place, this.cells, this.feet]) {
      attribute.clearUpdateRanges();
      attribute.addUpdateRange(0, count * attribute.itemSize);
      attribute.needsUpdate = true;
    }
  }

  /** After `count`, for sprites that never change. */
  uploadOnly(): void {
    this.still = true;
    for (const attribute of [this.place, this.cells, this.feet]) releaseAfterUpload(attribute);
  }

  setResolution(columns: number, rows: number): void {
    this.resolution.set(columns, rows);
  }

  /** The atlas stays its owner's. */
  dispose(): void {
    this.mesh.removeFromParent();
    this.geometry.dispose();
    this.material.dispose();
  }
}

const VERTEX = /* glsl */ `
${CITY_SHADING}
attribute vec4 place;
attribute vec4 cells;
attribute vec2 feet;
uniform vec2 resolution;
uniform vec3 nearer;
varying vec2 texel;
varying vec3 world;
varying float sun;

void main() {
  vec2 drawn = resolution * 2.0;
  mat4 projection = projectionMatrix * viewMatrix;
  vec2 at = floor(((projection * vec4(place.xyz, 1.0)).xy * 0.5 + 0.5) * drawn + 0.001);
  bool mirrored = place.w > 0.5;
  vec2 corner = position.xy;
  vec2 foot = vec2(mirrored ? cells.z - 1.0 - feet.x : feet.x, feet.y);
  vec2 pixel = at - foot + corner * cells.zw;
  texel = cells.xy + vec2(mirrored ? 1.0 - corner.x : corner.x, corner.y) * cells.zw;
  world = place.xyz;
  #ifdef SHADOWED
  sun = sunlit(place.xyz + vec3(0.0, 0.2, 0.0), vec3(0.0, 1.0, 0.0));
  #else
  sun = 1.0;
  #endif
  gl_Position = vec4(pixel / drawn * 2.0 - 1.0, (projection * vec4(place.xyz + nearer, 1.0)).z, 1.0);
}
`;

const FRAGMENT = /* glsl */ `
${CITY_SHADING}
uniform sampler2D atlas;
varying vec2 texel;
varying vec3 world;
varying float sun;

void main() {
  vec4 paint = texelFetch(atlas, ivec2(texel), 0);
  if (paint.a < 0.5) discard;
  vec3 colour = nightfall(lit(paint.rgb, sun));
  if (paint.a < 0.9) colour = mix(colour, paint.rgb * 1.1, smoothstep(0.0, 0.5, night));
  FOG_OF_WAR(colour, world);
  gl_FragColor = vec4(colour, 1.0);
  #include <colorspace_fragment>
}
`;
