import { promisify } from "node:util";
import type koffi from "koffi";

/** The foreign-function interface. Only Windows loads it. */
export type Koffi = typeof koffi;
export type TypeSpec = Parameters<Koffi["sizeof"]>[0];
type SystemFunction = ReturnType<ReturnType<typeof openSystemLibrary>>;

/** An address in this process's memory. The system's handles have the same form. */
export type Address = bigint;

export const DWORD = "uint32";
export const HRESULT = "int32";
export const TEXT = "str16";
export const POINTER = "void *";

/** A parameter through which a function answers an address. Its argument is a list of one. */
export const addressResult = ({ out, pointer }: Koffi) => out(pointer("void", 2));

/** Finds the functions of a library. Throws when the library or a function is missing. */
export function openSystemLibrary(koffi: Koffi, fileName: string) {
  const library = koffi.load(fileName);
  return (name: string, result: TypeSpec, ...parameters: TypeSpec[]) =>
    library.func("__stdcall", name, result, parameters);
}

/**
 * Calls a function that can show a dialog, on a thread of its own, so that the host goes on while the person thinks.
 * What it answers through its last parameter is freed once it was read.
 */
export async function callForResult<Result>(
  call: SystemFunction,
  parameters: readonly unknown[],
  free: SystemFunction,
  read: (hresult: number, address: Address | null) => Result,
): Promise<Result> {
  const result: [Address | null] = [null];
  const hresult = await promisify(call.async)(...parameters, result);
  const [address] = result;
  try {
    return read(hresult, address);
  } finally {
    if (address !== null) free(address);
  }
}

/** Bytes as an argument. The interface copies a list, but only points to a buffer, which could be gone by then. */
export const bytesArgument = (bytes: Uint8Array): number[] => Array.from(bytes);

/** Copies a byte string out of a structure, which has its length and its address under the two prefixes. */
export function readBytes({ decode }: Koffi, record: Readonly<Record<string, never>>, name: string): Buffer {
  const count: number = record[`cb${name}`] ?? 0;
  const address: Address | null = record[`pb${name}`] ?? null;
  return address === null || count === 0 ? Buffer.alloc(0) : Buffer.from(decode(address, "uint8", count));
}

/** HRESULTs are written so. */
export const unsigned = (hresult: number): number => hresult >>> 0;

export type Guid = Readonly<{ Data1: number; Data2: number; Data3: number; Data4: Uint8Array }>;

/** From the form in which the system's interfaces are published. */
export function guid(text: string): Guid {
  const [first = "", second = "", third = "", ...rest] = text.split("-");
  return {
    Data1: Number.parseInt(first, 16),
    Data2: Number.parseInt(second, 16),
    Data3: Number.parseInt(third, 16),
    Data4: Buffer.from(rest.join(""), "hex"),
  };
}

export const guidStructure = ({ array, struct }: Koffi) =>
  struct({ Data1: DWORD, Data2: "uint16", Data3: "uint16", Data4: array("uint8", 8) });
