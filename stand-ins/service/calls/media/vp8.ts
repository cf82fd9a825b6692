/**
 * A payload with the shortest descriptor. Without picture numbers a receiver follows the packets' own, so that one
 * layer can take over from another.
 */
export function readVp8(payload: Buffer): Readonly<{ payload: Buffer; isStart: boolean }> {
  const first = payload[0] ?? 0;
  const length = descriptorLength(payload);
  const data = payload.subarray(length);
  const beginsPicture = (first & 0x17) === 0x10;
  return {
    payload: length > 1 ? Buffer.concat([Buffer.of(first & 0x37), data]) : payload,
    isStart: beginsPicture && data.length > 0 && ((data[0] ?? 1) & 1) === 0,
  };
}

function descriptorLength(payload: Buffer): number {
  const [first = 0, extension = 0, number = 0] = payload;
  if (!(first & 0x80)) return 1;
  const numberLength = extension & 0x80 ? (number & 0x80 ? 2 : 1) : 0;
  return 2 + numberLength + (extension & 0x40 ? 1 : 0) + (extension & 0x30 ? 1 : 0);
}
