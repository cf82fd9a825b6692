/*
 * Searches the pages of one Notion account and reads the text of a single page. Both calls check
 * pages against the same base schema, which accepts an address only if it is Notion's. The `id`
 * from a search result is what `read` takes as its `pageId`.
 */
import * as z from "zod/mini";
import { type ApiClient, apiPath } from "@/renderer/platform/api/api-client";
import { skipUnreadableEntries } from "@/renderer/platform/api/wire-schemas";
import { isNotionUrl } from "./connected-resource";

export type NotionPagesApi = Readonly<{
  search(account: string, query: string, signal: AbortSignal): Promise<readonly NotionPage[]>;
  read(account: string, pageId: string, signal: AbortSignal): Promise<NotionPageText>;
}>;

type NotionPage = Readonly<{ id: string; title: string; url: string }>;

/** `partial` when the page goes on after the text. */
type NotionPageText = NotionPage & Readonly<{ text: string; partial: boolean }>;

const pageSchema = z.object({
  id: z.string(),
  title: z.string(),
  url: z.string().check(z.refine(isNotionUrl)),
});

export function createNotionPagesApi(api: ApiClient): NotionPagesApi {
  return {
    async search(account, query, signal) {
      const { pages } = await api.send({
        method: "GET",
        path: apiPath`api/v1/notion/accounts/${account}/pages`,
        query: { query },
        response: z.object({ pages: skipUnreadableEntries("notion.pages", pageSchema) }),
        signal,
      });
      // Pages that couldn't be read are left out, so an empty list doesn't prove that nothing
      // matched.
      return pages;
    },
    // Stricter than the search: there is just one page, so a bad address or a missing `partial`
    // fails the call.
    read: (account, pageId, signal) =>
      api.send({
        method: "GET",
        path: apiPath`api/v1/notion/accounts/${account}/pages/${pageId}`,
        response: z.extend(pageSchema, { text: z.string(), partial: z.boolean() }),
        signal,
      }),
  };
}
