import * as z from "zod/mini";
import type { ApiClient } from "@/renderer/platform/api/api-client";
import { hasStatus } from "@/renderer/platform/api/api-errors";
import { scopedList } from "./scoped-list";

/** Reads one kind of entry from the service's list of all connectors but the providers' own. */
export function listConnectors<Entry>(api: ApiClient, read: (entry: unknown) => Entry | undefined) {
  const list = scopedList(api, "api/v1/connectors", z.object({ connectors: z.array(z.unknown()) }));
  return async (signal: AbortSignal, threadId?: string): Promise<readonly Entry[]> => {
    try {
      const { connectors } = await list(signal, threadId);
      return connectors.flatMap((entry) => read(entry) ?? []);
    } catch (error) {
      // A service without such connectors.
      if (hasStatus(error, 404)) return [];
      throw error;
    }
  };
}
