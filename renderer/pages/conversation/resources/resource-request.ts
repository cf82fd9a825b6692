import type { ConnectedResourceLink } from "@/renderer/connectors/connected-resource";
import type { DriveFilesRequest } from "@/renderer/connectors/drive-files-api";

/** A document to be read beside the chat. */
export type ResourceRequest = ConnectedResourceLink &
  Readonly<{
    /** Found among the connected ones when it isn't known. */
    account?: string;
    /** The link that was followed. */
    url?: string;
    /** The tool use that handed it over. */
    requestId?: string;
  }>;

export type GoogleFileKind = DriveFilesRequest["kind"];

export const GOOGLE_FILE_KINDS = ["drive", "docs", "sheets"] as const satisfies readonly GoogleFileKind[];
