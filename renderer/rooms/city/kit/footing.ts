/** What a model stands on: walls start at `base`, below the lowest ground, and level floors at `floor`, above the highest. */
export type Footing = Readonly<{ base: number; floor: number }>;

type Heights = Readonly<{ heightAt(x: number, z: number): number }>;

export function measureFooting(heights: Heights, x0: number, z0: number, x1: number, z1: number): Footing {
  const samples = [x0, (x0 + x1) / 2, x1].flatMap((x) =>
    [z0, (z0 + z1) / 2, z1].map((z) => heights.heightAt(x, z)),
  );
  return { base: Math.floor(Math.min(...samples)) - 1, floor: Math.ceil(Math.max(...samples)) };
}
