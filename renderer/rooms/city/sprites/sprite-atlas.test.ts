/*
 * Checks how sprites are packed, painted and doubled, by reading the cells and the raw bytes of
 * the texture. Most tables are built doubled, as is the default; the first is `fine`, so that its
 * texels match the characters one to one.
 */
import { expect, test } from "vitest";
import { buildSpriteAtlas, type SpriteCell, scale2x } from "./sprite-atlas";

const LEGEND = { a: 0x102030, L: { lamp: 0x405060 } };

const texelAt = (texels: Uint8Array, side: number, x: number, y: number): number[] => [
  ...texels.subarray((y * side + x) * 4, (y * side + x) * 4 + 4),
];

test("sprites lie on shelves with the top row highest, and holes stay see-through", () => {
  const { texture, cells } = buildSpriteAtlas(
    {
      wide: { rows: ["a".repeat(200), "a", "L.a"], legend: LEGEND },
      next: { rows: ["a".repeat(100)], legend: LEGEND, foot: [1, 0] },
    },
    { fine: true },
  );
  // After 200 texels and a gap, 100 more don't fit into 256, so `next` starts a shelf at 3 + 1 =
  // 4. `wide` has no foot of its own and gets the middle of its bottom row.
  expect(cells).toEqual({
    wide: { x: 0, y: 0, width: 200, height: 3, footX: 100, footY: 0 },
    next: { x: 0, y: 4, width: 100, height: 1, footX: 1, footY: 0 },
  } satisfies Record<string, SpriteCell>);
  const texels = texture.image.data as Uint8Array;
  // Row 0 of the texture is the sprite's last row, “L.a”. Alpha 200 marks the lamp, 255 plain
  // paint.
  expect([0, 1, 2].map((x) => texelAt(texels, 256, x, 0))).toEqual([
    [0x40, 0x50, 0x60, 200],
    [0, 0, 0, 0],
    [0x10, 0x20, 0x30, 255],
  ]);
  expect([0, 1].map((x) => texelAt(texels, 256, x, 1)[3])).toEqual([255, 0]);
  expect(texelAt(texels, 256, 199, 2)[3]).toBe(255);
});

test("a letter that the legend lacks is refused, since it would leave a hole", () => {
  expect(() => buildSpriteAtlas({ cat: { rows: ["a.", "aO"], legend: LEGEND } })).toThrow("“cat” lacks “O”");
});

test("a sprite of whole art pixels is twice as large in its atlas, and stands in its middle", () => {
  const { cells, texture } = buildSpriteAtlas({ one: { rows: Array(7).fill("aaaaa"), legend: LEGEND } });
  // The foot is column floor(5 / 2) = 2 before doubling, and 4 after it.
  expect(cells.one).toEqual({ x: 0, y: 0, width: 10, height: 14, footX: 4, footY: 0 });
  expect(texture.image.width).toBe(512);
});

test("an atlas grows with its table, so that no sprite is cropped", () => {
  const rows = Array(200).fill("a".repeat(300));
  const { texture, cells } = buildSpriteAtlas({
    one: { rows, legend: LEGEND },
    two: { rows, legend: LEGEND },
  });
  // Two sprites 200 high with a gap of 1 between them take 401 rows, doubled 802. The second
  // begins at 201 × 2 = 402.
  expect([texture.image.width, texture.image.height]).toEqual([600, 802]);
  expect(texelAt(texture.image.data as Uint8Array, 600, 599, 801)[3]).toBe(255);
  expect(cells.two.y).toBe(402);
});

test("doubling rounds off a diagonal's stairs and leaves a chequer alone", () => {
  const doubled = (...rows: readonly string[]): string[] => {
    const side = rows.length;
    // Each digit becomes one texel of four bytes. The rows are turned over because `scale2x` takes
    // the lowest first, and the result is turned back.
    const texels = new Uint32Array([...rows].reverse().flatMap((row) => [...row].map(Number)));
    const twice = new Uint32Array(scale2x(new Uint8Array(texels.buffer), side).buffer);
    return Array.from({ length: side * 2 }, (_, row) =>
      [...twice.subarray(row * side * 2, (row + 1) * side * 2)].join(""),
    ).reverse();
  };
  expect(doubled("100", "110", "111")).toEqual(["110000", "111000", "111000", "111110", "111111", "111111"]);
  // The hole in the middle has the same colour on its left and right, so it isn't taken for a
  // stair and stays open.
  expect(doubled("010", "101", "010").slice(2, 4)).toEqual(["110011", "110011"]);
});
