import * as z from "zod/mini";
import { type ApiClient, apiPath } from "@/renderer/platform/api/api-client";
import { nullishAsUndefined } from "@/renderer/platform/api/wire-schemas";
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

const driveFileSchema = z.pipe(
  z.object({
    id: z.string().check(z.regex(GOOGLE_FILE_ID)),
    name: z.string(),
    mime_type: z.string(),
    url: z.string().check(z.refine(isGoogleFileUrl)),
  }),
  z.transform(({ id, name, mime_type, url }): DriveFile => ({ id, name, mimeType: mime_type, url })),
);

const pageSchema = z.pipe(
  z.object({
    files: z.array(driveFileSchema),
    next_page_token: nullishAsUndefined(z.string()),
    incomplete: z.boolean(),
    limited: z.boolean(),
  }),
  z.transform(
    ({ next_page_token, ...page }): DriveFilesPage => ({ ...page, nextPageToken: next_page_token }),
  ),
);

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
