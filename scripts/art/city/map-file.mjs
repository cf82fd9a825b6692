// The map file: a binary glTF container with one view for each kind of thing, and no scene.

/** File steps per map unit: the whole ground fits into 16 bits. */
export const UNIT = 400;

const [MAGIC, JSON_CHUNK, BINARY_CHUNK] = [0x46546c67, 0x4e4f534a, 0x004e4942];

/**
 * @param {Readonly<Record<string, Int16Array | Uint8Array | Uint16Array | Uint32Array>>} views
 * @param {object} extras
 */
export function packMap(views, extras) {
  let size = 0;
  const bufferViews = Object.entries(views).map(([name, { byteLength }]) => {
    const byteOffset = size;
    size += Math.ceil(byteLength / 4) * 4;
    return { buffer: 0, byteOffset, byteLength, name };
  });
  const description = { asset: { version: "2.0" }, buffers: [{ byteLength: size }], bufferViews, extras };
  const text = Buffer.from(JSON.stringify(description));
  const json = Buffer.concat([text, Buffer.alloc((4 - (text.length % 4)) % 4, " ")]);
  const binary = Buffer.alloc(size);
  for (const [index, { buffer, byteOffset, byteLength }] of Object.values(views).entries()) {
    binary.set(new Uint8Array(buffer, byteOffset, byteLength), bufferViews[index]?.byteOffset);
  }
  const total = 12 + 8 + json.length + 8 + size;
  return Buffer.concat([
    words(MAGIC, 2, total),
    words(json.length, JSON_CHUNK),
    json,
    words(size, BINARY_CHUNK),
    binary,
  ]);
}

/** @param {readonly number[]} values */
function words(...values) {
  const bytes = Buffer.alloc(4 * values.length);
  for (const [index, value] of values.entries()) bytes.writeUInt32LE(value, 4 * index);
  return bytes;
}
