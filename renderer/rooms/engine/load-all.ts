type Loaded = Readonly<{ dispose(): void }>;

/** All of them, or none: if one fails or the room closes meanwhile, what the others brought is released. */
export async function loadAll<const Loads extends readonly Promise<Loaded>[]>(
  signal: AbortSignal,
  loads: Loads,
): Promise<{ -readonly [Place in keyof Loads]: Awaited<Loads[Place]> }> {
  const results = await Promise.allSettled(loads);
  const loaded = results.flatMap((result) => (result.status === "fulfilled" ? [result.value] : []));
  if (loaded.length === loads.length && !signal.aborted) return loaded as never;
  for (const each of loaded) each.dispose();
  signal.throwIfAborted();
  throw results.find((result) => result.status === "rejected")?.reason;
}
