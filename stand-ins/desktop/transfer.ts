// Values cross between host and page as JSON text, which knows neither bytes nor `undefined`. What it doesn't know
// travels as a record that names its kind under "$". Both functions also run in pages, to which they go as their own
// source text, so they may use nothing from outside.

export function packValue(value: unknown, toBase64: (bytes: Uint8Array) => string): string {
  const pack = (value: unknown): unknown => {
    if (value === null || typeof value === "string" || typeof value === "boolean") return value;
    if (typeof value === "number") return Number.isFinite(value) ? value : { $: "number", of: String(value) };
    if (value === undefined) return { $: "undefined" };
    if (typeof value === "bigint") return { $: "bigint", of: String(value) };
    if (typeof value === "function" || typeof value === "symbol") {
      throw new Error("An object could not be cloned.");
    }
    if (Array.isArray(value)) return value.map(pack);
    if (value instanceof Date) return { $: "date", of: value.getTime() };
    if (value instanceof Error) return { $: "error", of: [value.name, value.message, value.stack] };
    if (value instanceof ArrayBuffer) return { $: "buffer", of: toBase64(new Uint8Array(value)) };
    if (ArrayBuffer.isView(value)) {
      return { $: "bytes", of: toBase64(new Uint8Array(value.buffer, value.byteOffset, value.byteLength)) };
    }
    if (value instanceof Map) return { $: "map", of: [...value].map(pack) };
    if (value instanceof Set) return { $: "set", of: [...value].map(pack) };
    const entries = Object.entries(value).map(([key, item]) => [key, pack(item)]);
    const record = Object.fromEntries(entries);
    return "$" in record ? { $: "record", of: entries } : record;
  };
  return JSON.stringify(pack(value));
}

export function unpackValue(text: string, fromBase64: (text: string) => Uint8Array): unknown {
  return JSON.parse(text, (_key, value) => {
    if (typeof value !== "object" || value === null || !("$" in value)) return value;
    const { $: kind, of } = value;
    if (kind === "number") return Number(of);
    if (kind === "bigint") return BigInt(of);
    if (kind === "date") return new Date(of);
    if (kind === "error") return Object.assign(new Error(of[1]), { name: of[0], stack: of[2] });
    if (kind === "buffer") return fromBase64(of).buffer;
    if (kind === "bytes") return fromBase64(of);
    if (kind === "map") return new Map(of);
    if (kind === "set") return new Set(of);
    if (kind === "record") return Object.fromEntries(of);
    return undefined;
  });
}
