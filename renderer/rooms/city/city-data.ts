import * as z from "zod/mini";
import cityUrl from "./files/city.glb?url";

/** The city's map, as it lies in its file. Lengths are in map units unless something else is said. */
export type CityData = Readonly<{
  /** File steps per map unit. */
  unit: number;
  /** The streets' names. */
  names: readonly string[];
  /** Heights in tenths of a metre, row by row from the north. */
  terrain: Int16Array;
  /** Samples each way. */
  terrainSide: number;
  /** Samples per map unit. */
  terrainStep: number;
  /** What covers each cell: a `LandKind`. */
  land: Uint8Array;
  landSide: number;
  landStep: number;
  /** Six numbers each: the middle (x, z), half its width and depth, its turn (65,535 is half a circle), tenths of a metre. */
  buildings: Uint16Array;
  /** Two numbers each: x and z in file steps. */
  streetPoints: Uint16Array;
  /** Two numbers each, which `readStreets` reads. */
  streets: Uint32Array;
  /** Three numbers each: x and z in file steps, and the species. */
  trees: Uint16Array;
}>;

export type StreetRecord = Readonly<{
  /** The place of its first point among the street points. */
  first: number;
  /** How many points it has. */
  count: number;
  /** A `StreetKind`. */
  kind: number;
  name: string;
}>;

const MAGIC = 0x46546c67;
const JSON_CHUNK = 0x4e4f534a;
/** A header and the chunks' own lengths and kinds come before what they hold. */
const JSON_START = 20;
const BINARY_HEADER = 8;

const gridSchema = z.object({ side: z.number(), step: z.number() });
const descriptionSchema = z.object({
  bufferViews: z.array(
    z.object({ byteOffset: z.number(), byteLength: z.number(), name: z.optional(z.string()) }),
  ),
  extras: z.object({ unit: z.number(), terrain: gridSchema, land: gridSchema, names: z.array(z.string()) }),
});

export async function loadCityData(signal: AbortSignal): Promise<CityData> {
  const response = await fetch(cityUrl, { signal });
  if (!response.ok) throw new Error(`The city's data did not load: ${response.status}`);
  // The page itself would read the megabytes in one long task.
  const file = await response.blob();
  return decodeCityData(await file.arrayBuffer());
}

/** Its arrays are views of the bytes, not copies. */
export function decodeCityData(bytes: ArrayBuffer): CityData {
  const header = new DataView(bytes);
  if (header.getUint32(0, true) !== MAGIC) throw new Error("The city's data is not a .glb");
  const length = header.getUint32(12, true);
  if (header.getUint32(16, true) !== JSON_CHUNK) throw new Error("The city's data has no JSON");
  const text = new TextDecoder().decode(new Uint8Array(bytes, JSON_START, length));
  const description = descriptionSchema.safeParse(JSON.parse(text));
  if (!description.success) throw new Error("The city's data has invalid JSON");
  const { bufferViews, extras } = description.data;

  const view = <Values>(
    Numbers: { new (bytes: ArrayBuffer, offset: number, length: number): Values; BYTES_PER_ELEMENT: number },
    name: string,
  ): Values => {
    const found = bufferViews.find((each) => each.name === name);
    if (!found) throw new Error(`The city's data has no ${name}`);
    const start = JSON_START + length + BINARY_HEADER + found.byteOffset;
    return new Numbers(bytes, start, found.byteLength / Numbers.BYTES_PER_ELEMENT);
  };
  return {
    terrain: view(Int16Array, "terrain"),
    land: view(Uint8Array, "land"),
    buildings: view(Uint16Array, "buildings"),
    streetPoints: view(Uint16Array, "streetPoints"),
    streets: view(Uint32Array, "streets"),
    trees: view(Uint16Array, "trees"),
    unit: extras.unit,
    names: extras.names,
    terrainSide: extras.terrain.side,
    terrainStep: extras.terrain.step,
    landSide: extras.land.side,
    landStep: extras.land.step,
  };
}

export function readStreets({ streets, names }: CityData): StreetRecord[] {
  return Array.from({ length: Math.ceil(streets.length / 2) }, (_, index) => {
    const packed = streets[2 * index + 1] ?? 0;
    return {
      first: streets[2 * index] ?? 0,
      count: packed & 0xfff,
      kind: (packed >>> 12) & 0xf,
      name: names[packed >>> 16] ?? "",
    };
  });
}
