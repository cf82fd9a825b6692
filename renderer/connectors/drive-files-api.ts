/*
 * Lists the files of one Drive account a page at a time. The account goes into the path, while
 * kind, search text and page token go into the query. Each answer is checked before a caller sees
 * it, and its `nextPageToken` goes into the next request as `pageToken`.
 */
import * as z from "zod/mini";
import { type ApiClient, apiPath } from "@/renderer/platform/api/api-client";
import { skipUnreadableEntries, wireRecord } from "@/renderer/platform/api/wire-schemas";
import { GOOGLE_FILE_ID, isGoogleFileUrl } from "./connected-resource";

export type DriveFilesApi = Readonly<{
  list(account: string, request: DriveFilesRequest, signal: AbortSignal): Promise<DriveFilesPage>;
}>;

export type DriveFilesRequest = Readonly<{
  kind: "drive" | "docs" | "sheets";
  query: string;
  /** From the page before. */
  pageToken?: string;
}>;

export type DriveFilesPage = Readonly<{
  files: readonly DriveFile[];
  nextPageToken?: string;
  /** The provider left out some of what it was to search. */
  incomplete: boolean;
  /** The account may show only some of its files. */
  limited: boolean;
}>;

export type DriveFile = Readonly<{ id: string; name: string; mimeType: string; url: string }>;

/**
 * The id and the address must both look like Google's. An entry that fails is skipped, and the
 * rest of the page stays usable.
 */
const driveFileSchema = wireRecord({
  id: z.string().check(z.regex(GOOGLE_FILE_ID)),
  name: z.string(),
  mimeType: z.string(),
  url: z.string().check(z.refine(isGoogleFileUrl)),
});

/**
 * Only the token may be missing. Without `incomplete` or `limited` the whole page is refused,
 * since a caller couldn't tell whether files were left out.
 */
const pageSchema = wireRecord({
  files: skipUnreadableEntries("drive.files", driveFileSchema),
  nextPageToken: z.optional(z.string()),
  incomplete: z.boolean(),
  limited: z.boolean(),
});

export function createDriveFilesApi(api: ApiClient): DriveFilesApi {
  return {
    list: (account, { kind, query, pageToken }, signal) =>
      api.send({
        method: "GET",
        path: apiPath`api/v1/drive/accounts/${account}/files`,
        query: { kind, query, page_token: pageToken },
        response: pageSchema,
        signal,
      }),
  };
}
