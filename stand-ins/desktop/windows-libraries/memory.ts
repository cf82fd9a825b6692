import type { Koffi } from "./foreign-functions";

/** What lies at an address, by the places of its fields. */
type Structure = Readonly<{
  number(at: number): number;
  address(at: number): bigint;
  text(at: number): string;
  /** What the fields with a length and an address name. */
  bytes(lengthAt: number, addressAt: number): Buffer;
}>;

type ByteString = readonly [lengthAt: number, addressAt: number, bytes: Uint8Array];

/** The process's memory, as the libraries and their callers share it. */
export type Memory = Readonly<{
  read(address: bigint, size: number): Structure;
  bytes(address: bigint, length: number): Buffer;
  write(address: bigint, bytes: Uint8Array): void;
  writeAddress(address: bigint, value: bigint): void;
  writeNumber(address: bigint, value: number): void;
  /** Reserves a structure with what it points to. */
  reserve(kind: string, size: number, byteStrings: readonly ByteString[]): bigint;
  /** Fails for what was never reserved, or is free already. */
  free(kind: string, address: bigint): void;
  /** The kinds of what is still reserved. */
  reserved(): string[];
}>;

export function createMemory(koffi: Koffi): Memory {
  const kinds = new Map<bigint, string>();
  const bytes = (address: bigint, length: number) =>
    length === 0 ? Buffer.alloc(0) : Buffer.from(koffi.decode(address, "uint8", length));
  const write = (address: bigint, content: Uint8Array) =>
    koffi.encode(address, koffi.array("uint8", content.length), content);

  return {
    bytes,
    read(address, size) {
      const structure = bytes(address, size);
      const addressIn = (at: number) => structure.readBigUInt64LE(at);
      return {
        number: (at) => structure.readUInt32LE(at),
        address: addressIn,
        text: (at) => koffi.decode.string16(addressIn(at)),
        bytes: (lengthAt, addressAt) => bytes(addressIn(addressAt), structure.readUInt32LE(lengthAt)),
      };
    },
    write,
    writeAddress: (address, value) => write(address, new Uint8Array(BigUint64Array.of(value).buffer)),
    writeNumber: (address, value) => write(address, new Uint8Array(Uint32Array.of(value).buffer)),
    reserve(kind, size, byteStrings) {
      const length = byteStrings.reduce((sum, [, , content]) => sum + content.length, size);
      const address: bigint = koffi.alloc("uint8", length);
      const block = Buffer.alloc(length);
      let end = size;
      for (const [lengthAt, addressAt, content] of byteStrings) {
        block.writeUInt32LE(content.length, lengthAt);
        block.writeBigUInt64LE(address + BigInt(end), addressAt);
        block.set(content, end);
        end += content.length;
      }
      write(address, block);
      kinds.set(address, kind);
      return address;
    },
    free(kind, address) {
      if (kinds.get(address) !== kind) throw new Error(`There is no ${kind} to free`);
      kinds.delete(address);
      koffi.free(address);
    },
    reserved: () => [...kinds.values()],
  };
}
