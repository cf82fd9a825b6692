/*
 * Asks the service for a link to one item, named by kind and id, and returns the address only once
 * the response schema has accepted it.
 */
import * as z from "zod/mini";
import { isSecureAddress } from "@/packages/app-config/is-secure-address";
import type { ApiClient } from "@/renderer/platform/api/api-client";

export type ContentShares = Readonly<{
  /** The link under which anybody can see something that the assistant made. */
  create(source: Readonly<{ kind: string; id: string }>): Promise<string>;
}>;

/**
 * An address that doesn't parse or isn't secure fails the whole call. `canParse` comes first
 * because `new URL` throws.
 */
const shareSchema = z.object({
  url: z.string().check(z.refine((url) => URL.canParse(url) && isSecureAddress(new URL(url)))),
});

export function createContentShares(api: ApiClient): ContentShares {
  return {
    async create({ kind, id }) {
      const body = { kind, id };
      const { url } = await api.send({
        method: "POST",
        path: "api/v1/content-shares",
        body,
        response: shareSchema,
      });
      return url;
    },
  };
}
