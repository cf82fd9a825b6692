import {
  type BufferGeometry,
  DynamicDrawUsage,
  InstancedBufferAttribute,
  InstancedMesh,
  type Material,
  type Matrix4,
} from "three";

/** Many copies of a shape in one draw call, written anew in every frame between `begin` and `commit`. */
export class InstancedBatch<Name extends string> {
  readonly mesh: InstancedMesh;
  readonly capacity: number;
  /** Those of this frame so far. */
  placed = 0;
  readonly #values: ReadonlyMap<Name, InstancedBufferAttribute>;

  constructor(shape: BufferGeometry, material: Material, capacity: number, names: readonly Name[]) {
    this.mesh = new InstancedMesh(shape.clone(), material, capacity);
    this.capacity = capacity;
    this.mesh.count = 0;
    // The bounds of its shape say nothing about where its copies are.
    this.mesh.frustumCulled = false;
    this.mesh.instanceMatrix.setUsage(DynamicDrawUsage);
    this.#values = new Map(
      names.map((name) => {
        const values = new InstancedBufferAttribute(new Float32Array(capacity * 4), 4);
        this.mesh.geometry.setAttribute(name, values.setUsage(DynamicDrawUsage));
        return [name, values];
      }),
    );
  }

  begin(): void {
    this.placed = 0;
  }

  /** The copy's index, or nothing once the batch is full. */
  place(matrix: Matrix4): number | undefined {
    if (this.placed === this.capacity) return undefined;
    matrix.toArray(this.mesh.instanceMatrix.array, this.placed * 16);
    return this.placed++;
  }

  /** What a copy has of this name, four numbers from `index * 4` on. */
  values(name: Name): Float32Array {
    return (this.#values.get(name) as InstancedBufferAttribute).array as Float32Array;
  }

  commit(): void {
    this.mesh.count = this.placed;
    upload(this.mesh.instanceMatrix, this.placed * 16);
    for (const values of this.#values.values()) upload(values, this.placed * 4);
  }

  /** The material is the caller's. */
  dispose(): void {
    this.mesh.geometry.dispose();
    this.mesh.dispose();
  }
}

/** Only what is drawn: most batches are far from full. */
function upload(attribute: InstancedBufferAttribute, length: number): void {
  attribute.clearUpdateRanges();
  attribute.addUpdateRange(0, length);
  attribute.needsUpdate = true;
}
