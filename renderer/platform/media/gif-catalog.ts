import { GIF_SERVICE_ORIGIN } from "@/packages/app-config/service-addresses";
import { createApiClient } from "@/renderer/platform/api/api-client";
import { type OnDemand, onDemand } from "@/renderer/platform/on-demand";
import type { GifClip, GifLookup } from "./gif-cache";

/** A GIF to choose. */
export type GifResult = Readonly<{
  provider: "klipy";
  id: string;
  title?: string;
  width: number;
  height: number;
  /** The small clip for a grid of them. */
  preview: GifClip;
  clip: GifClip;
}>;

export type GifPage = Readonly<{ gifs: readonly GifResult[]; nextOffset: number; hasMore: boolean }>;
export type GifClipRecord = Readonly<{ id: string; clip: GifClip }>;

/** Its failures are those of an `ApiClient`. */
export type GifCatalog = Readonly<{
  trending(offset: number, pageSize: number, signal: AbortSignal): Promise<GifPage>;
  search(term: string, offset: number, pageSize: number, signal: AbortSignal): Promise<GifPage>;
  /** In the order of the ids, without those that the service doesn't know. */
  gifs(ids: readonly string[], signal: AbortSignal): Promise<readonly GifClipRecord[]>;
}>;

export type GifCustomer = Readonly<{ appKey: string; accountId: string; region: string | undefined }>;

/** Most accounts start without a GIF in view, so its code comes with the first. */
export function gifCatalogFor(customer: GifCustomer): OnDemand<GifCatalog> {
  return onDemand(async () => {
    const { createKlipyCatalog } = await import("./klipy-catalog");
    // An outside service: it hears nothing of the account or the device.
    return createKlipyCatalog(createApiClient({ baseUrl: GIF_SERVICE_ORIGIN }), customer);
  });
}

export function gifLookupIn(catalog: OnDemand<GifCatalog>): GifLookup {
  return {
    provider: "klipy",
    async lookUp(ids, signal) {
      const { gifs } = await catalog.load();
      return new Map((await gifs(ids, signal)).map(({ id, clip }) => [id, clip]));
    },
  };
}
