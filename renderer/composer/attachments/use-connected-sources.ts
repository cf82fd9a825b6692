import type { BrandId } from "@/renderer/brands/brand-logos";
import { useReadOnce } from "./use-read-once";

/** Where a person picks something of an outside account. */
export type ConnectedItemSource = Readonly<{ id: string; title: string; brand: BrandId; open(): void }>;

export type LoadConnectedSources = (signal: AbortSignal) => Promise<readonly ConnectedItemSource[]>;

/** Nothing while they load. */
export const useConnectedSources = (load: LoadConnectedSources) =>
  useReadOnce(load, "Could not load connected item sources");
