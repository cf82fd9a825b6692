import {
  BufferAttribute,
  DynamicDrawUsage,
  InstancedBufferAttribute,
  InstancedBufferGeometry,
  Mesh,
  ShaderMaterial,
  type Texture,
} from "three";
import type { SpriteCell } from "./sprite-atlas";

/** Draws the figures of one atlas at once, each on whole pixels of the grid. */
export class SpriteBatch {
  readonly capacity: number;
  readonly mesh: Mesh<InstancedBufferGeometry, ShaderMaterial>;
  readonly geometry = new InstancedBufferGeometry();
  readonly material: ShaderMaterial;
  /** Left and bottom pixel, depth, and 1 for a mirrored figure. */
  readonly place: InstancedBufferAttribute;
  /** What of the atlas it shows. */
  readonly cells: InstancedBufferAttribute;

  /** The atlas stays the caller's. */
  constructor(atlas: Texture, capacity: number) {
    this.capacity = capacity;
    this.place = instanced(capacity);
    this.cells = instanced(capacity);
    this.geometry.setAttribute("position", new BufferAttribute(SQUARE, 3));
    this.geometry.setIndex([0, 1, 2, 2, 1, 3]);
    this.geometry.setAttribute("place", this.place);
    this.geometry.setAttribute("cell", this.cells);
    this.material = new ShaderMaterial({
      uniforms: { atlas: { value: atlas } },
      vertexShader: VERTEX,
      fragmentShader: FRAGMENT,
    });
    this.mesh = new Mesh(this.geometry, this.material);
    this.mesh.frustumCulled = false;
    this.count = 0;
  }

  /** How many of the slots are drawn. */
  set count(count: number) {
    this.geometry.instanceCount = Math.min(count, this.capacity);
  }

  /** The figure's origin comes to lie on the pixel of this point, mirrored or not. */
  draw(slot: number, cell: SpriteCell, x: number, y: number, z: number, mirrored = false): void {
    const column = Math.round(x);
    const left = mirrored ? column - cell.width + 1 + cell.anchorX : column - cell.anchorX;
    this.place.setXYZW(slot, left, Math.round(y) - cell.anchorY, z, mirrored ? 1 : 0);
    this.cells.setXYZW(slot, cell.x, cell.y, cell.width, cell.height);
    this.place.needsUpdate = true;
    this.cells.needsUpdate = true;
  }

  dispose(): void {
    this.mesh.removeFromParent();
    this.geometry.dispose();
    this.material.dispose();
  }
}

const SQUARE = Float32Array.of(0, 0, 0, 1, 0, 0, 0, 1, 0, 1, 1, 0);

function instanced(capacity: number): InstancedBufferAttribute {
  const attribute = new InstancedBufferAttribute(new Float32Array(capacity * 4), 4);
  attribute.setUsage(DynamicDrawUsage);
  return attribute;
}

const VERTEX = /* glsl */ `
attribute vec4 place;
attribute vec4 cell;
varying vec2 texel;
void main() {
  float along = place.w > 0.5 ? 1.0 - position.x : position.x;
  texel = cell.xy + vec2(along, 1.0 - position.y) * cell.zw;
  gl_Position = projectionMatrix * viewMatrix * vec4(place.xy + position.xy * cell.zw, place.z, 1.0);
}
`;

const FRAGMENT = /* glsl */ `
uniform sampler2D atlas;
varying vec2 texel;
void main() {
  vec4 colour = texelFetch(atlas, ivec2(floor(texel)), 0);
  if (colour.a < 0.5) discard;
  gl_FragColor = vec4(colour.rgb, 1.0);
  #include <colorspace_fragment>
}
`;
