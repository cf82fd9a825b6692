import * as z from "zod/mini";
import { hasCredentials } from "@/packages/app-config/has-credentials";
import { someText, wireRecord } from "@/renderer/platform/api/wire-schemas";

/** A document of an outside account. */
export type ConnectedResourceLink = Readonly<{ provider: ResourceProvider; resourceId: string }>;

/** With the connected account that reaches it. */
export type ConnectedResourceRef = ConnectedResourceLink & Readonly<{ account: string }>;

export type ResourceProvider = z.output<typeof resourceProviderSchema>;

export const resourceProviderSchema = z.enum(["notion", "docs", "sheets", "drive"]);

/** As the assistant's tools name a document. */
export const connectedResourceRefSchema = wireRecord({
  provider: resourceProviderSchema,
  account: someText,
  resourceId: someText,
});

const DRIVE_HOST = "drive.google.com";
const DOCS_HOST = "docs.google.com";
const NOTION_DOMAINS = ["notion.so", "notion.site", "notion.com"];

export const GOOGLE_FILE_ID = /^[\w-]{1,200}$/;

// Who is signed in to several accounts has the number of one in the path. An `e` stands where the id would in the
// address of a published copy.
const DOCS_PATH = /^\/(document|spreadsheets)(?:\/u\/\d+)?\/d\/(?!e(?:\/|$))([\w-]{1,200})(?:\/|$)/;
const DRIVE_PATH = /^\/(?:file(?:\/u\/\d+)?\/d|drive(?:\/u\/\d+)?\/folders)\/([\w-]{1,200})(?:\/|$)/;
const NOTION_PATH = /[-/]([\da-f]{32}|[\da-f]{8}(?:-[\da-f]{4}){3}-[\da-f]{12})\/?$/i;

/** Nothing for a link that leads elsewhere. */
export function parseConnectedResourceUrl(address: string): ConnectedResourceLink | undefined {
  const url = readOutsideLink(address);
  if (!url) return undefined;
  const pageId = notionPageIdFromUrl(address);
  if (pageId) return { provider: "notion", resourceId: pageId };

  if (url.host === DOCS_HOST) {
    const [, kind, resourceId] = DOCS_PATH.exec(url.pathname) ?? [];
    return resourceId ? { provider: kind === "document" ? "docs" : "sheets", resourceId } : undefined;
  }
  if (url.host !== DRIVE_HOST) return undefined;
  const fileId = url.pathname === "/open" ? url.searchParams.get("id") : DRIVE_PATH.exec(url.pathname)?.[1];
  return fileId && GOOGLE_FILE_ID.test(fileId) ? { provider: "drive", resourceId: fileId } : undefined;
}

/** With its dashes, however the link writes it. */
export function notionPageIdFromUrl(address: string): string | undefined {
  if (!isNotionUrl(address)) return undefined;
  const id = NOTION_PATH.exec(new URL(address).pathname)?.[1]?.replaceAll("-", "");
  return id?.replace(/^(.{8})(.{4})(.{4})(.{4})/, "$1-$2-$3-$4-");
}

export function isNotionUrl(address: string): boolean {
  if (!URL.canParse(address)) return false;
  const { protocol, hostname } = new URL(address);
  return protocol === "https:" && NOTION_DOMAINS.some((domain) => `.${hostname}`.endsWith(`.${domain}`));
}

export function isGoogleFileUrl(address: string): boolean {
  const host = readOutsideLink(address)?.host;
  return host === DRIVE_HOST || host === DOCS_HOST;
}

function readOutsideLink(address: string): URL | undefined {
  const url = URL.canParse(address) ? new URL(address) : undefined;
  return url?.protocol === "https:" && !url.port && !hasCredentials(url) ? url : undefined;
}
