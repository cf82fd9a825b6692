import { useEffect, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import type { BrandId } from "@/renderer/brands/brand-logos";

/** Where a person picks something of an outside account. */
export type ConnectedItemSource = Readonly<{ id: string; title: string; brand: BrandId; open(): void }>;

export type LoadConnectedSources = (signal: AbortSignal) => Promise<readonly ConnectedItemSource[]>;

const log = createLogger("composer");

/** Read once. Nothing while they load. */
export function useConnectedSources(loader: LoadConnectedSources) {
  const [load] = useState(() => loader);
  const [sources, setSources] = useState<readonly ConnectedItemSource[] | "failed">();

  useEffect(() => {
    const leaving = new AbortController();
    load(leaving.signal).then(setSources, (error: unknown) => {
      if (leaving.signal.aborted) return;
      log.warning("Could not load connected item sources", { error });
      setSources("failed");
    });
    return () => leaving.abort();
  }, [load]);

  return sources;
}
