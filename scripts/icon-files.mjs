// The files in which a system keeps one icon in many sizes. Both hold the pictures as they are.

/** @typedef {{ side: number, png: Buffer }} Size a square picture of so many pixels */

/** What a Mac calls each size. Half of them are for displays with twice as many pixels. */
const APPLE_TYPES = Object.entries({
  ic11: 32,
  ic12: 64,
  ic07: 128,
  ic13: 256,
  ic08: 256,
  ic14: 512,
  ic09: 512,
  ic10: 1024,
});

/** An `.icns` file. @param {readonly Size[]} sizes */
export function appleIcon(sizes) {
  const pictures = APPLE_TYPES.flatMap(([type, needed]) =>
    sizes.filter(({ side }) => side === needed).map(({ png }) => appleBlock(type, png)),
  );
  return appleBlock("icns", Buffer.concat(pictures));
}

/** @param {string} type @param {Buffer} contents */
function appleBlock(type, contents) {
  const head = Buffer.from(`${type}....`, "latin1");
  head.writeUInt32BE(head.length + contents.length, 4);
  return Buffer.concat([head, contents]);
}

const HEAD_BYTES = 6;
const ENTRY_BYTES = 16;

/** An `.ico` file. @param {readonly Size[]} sizes up to 256 pixels */
export function windowsIcon(sizes) {
  const head = Buffer.alloc(HEAD_BYTES + sizes.length * ENTRY_BYTES);
  head.writeUInt16LE(1, 2);
  head.writeUInt16LE(sizes.length, 4);
  let offset = head.length;
  for (const [index, { side, png }] of sizes.entries()) {
    const entry = head.subarray(HEAD_BYTES + index * ENTRY_BYTES);
    // A byte each, in which 256 is written as 0.
    entry.writeUInt8(side % 256, 0);
    entry.writeUInt8(side % 256, 1);
    entry.writeUInt16LE(1, 4);
    entry.writeUInt16LE(32, 6);
    entry.writeUInt32LE(png.length, 8);
    entry.writeUInt32LE(offset, 12);
    offset += png.length;
  }
  return Buffer.concat([head, ...sizes.map(({ png }) => png)]);
}
