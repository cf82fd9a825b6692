/*
 * Reads a message's attachments and link previews from the service's JSON. Schemas that resolve
 * addresses are functions of the API base, and the smaller ones for pictures, covers and documents
 * are nested in the exported ones with that same base. Addresses pass one of two gates: those
 * resolved against the base may be relative on the wire, while `secureAddress` wants a full https
 * address as it stands. A document's reader address has to pass `isReaderAddress` on top of the
 * first gate.
 */
import * as z from "zod/mini";
import { hasCredentials } from "@/packages/app-config/has-credentials";
import type {
  ChatDocument,
  DocumentContent,
  MessageAttachment,
  Picture,
} from "@/renderer/chat/model/attachment";
import type { LinkPreview } from "@/renderer/chat/model/link-preview";
import { lenientRecord, optionalText, skipUnreadableEntries } from "@/renderer/platform/api/wire-schemas";
import { readLocalTime } from "@/renderer/platform/localization/local-time";
import {
  address,
  count,
  countOrZero,
  id,
  listOf,
  mapped,
  optionalAddress,
  perBaseUrl,
  pixels,
  type Schema,
  textOrEmpty,
  texts,
  wordOr,
} from "./fields";

/**
 * Hosts that may go without https in `isReaderAddress`. The IPv6 one is in brackets because
 * `URL.hostname` keeps them.
 */
const LOCAL_HOSTS = ["localhost", "127.0.0.1", "[::1]"];

/**
 * `canParse` has to come first, since `new URL` throws on text that doesn't parse. Without a base,
 * "/a.png" fails here.
 */
const secureAddress = z
  .string()
  .check(z.refine((text) => URL.canParse(text) && new URL(text).protocol === "https:"));
/**
 * " Maps " reads as "Maps", and a blank text as absent.
 */
const trimmedText = z.optional(mapped(z.string(), (text) => text.trim() || undefined));

const pictureSchema = perBaseUrl(
  (baseUrl): Schema<Picture> => lenientRecord({ url: address(baseUrl), width: pixels, height: pixels }),
);

export const documentCoverSchema = perBaseUrl((baseUrl) =>
  z.optional(lenientRecord({ src: address(baseUrl), alt: textOrEmpty })),
);

const documentSchema = perBaseUrl(
  (baseUrl): Schema<ChatDocument> =>
    lenientRecord({
      format: z.literal("vesk-markdown-v1"),
      title: z.string(),
      excerpt: z.optional(z.string()),
      tags: texts,
      cover: documentCoverSchema(baseUrl),
      call: z.optional(
        lenientRecord({
          startedAt: z.iso.datetime({ offset: true }),
          timeZone: z.string(),
          people: listOf(
            "document.call.people",
            lenientRecord({ name: z.string(), avatar: z.optional(secureAddress) }),
          ),
        }),
      ),
      readerUrl: address(baseUrl).check(z.refine(isReaderAddress)),
      revision: z.optional(count),
    }),
);

export const documentContentSchema: Schema<DocumentContent> = lenientRecord({
  markdown: z.string(),
  revision: count,
});

export const attachmentSchema = perBaseUrl(
  (baseUrl): Schema<MessageAttachment> =>
    lenientRecord({
      id,
      url: optionalAddress(baseUrl),
      downloadUrl: optionalAddress(baseUrl),
      previews: z.optional(skipUnreadableEntries("attachment.previews", pictureSchema(baseUrl))),
      filename: textOrEmpty,
      mimeType: z._default(z.string(), "application/octet-stream"),
      sizeBytes: countOrZero,
      width: z.optional(pixels),
      height: z.optional(pixels),
      archiveFileCount: z.optional(count),
      document: z.optional(documentSchema(baseUrl)),
    }),
);

export const linkPreviewSchema = perBaseUrl((baseUrl): Schema<LinkPreview> => {
  // Shared by a preview and the further ones inside it. `startsAt` stays the text that came;
  // `readLocalTime` just decides whether it reads.
  const shape = {
    url: address(baseUrl),
    title: textOrEmpty,
    description: z.optional(z.string()),
    image: z.optional(pictureSchema(baseUrl)),
    iconUrl: optionalAddress(baseUrl),
    compact: z.optional(z.boolean()),
    provider: trimmedText,
    action: trimmedText,
    detail: z.optional(z.string()),
    startsAt: z.optional(z.string().check(z.refine(readLocalTime))),
    embedUrl: z.optional(secureAddress),
    placement: wordOr("link_preview.placement", ["only", "above"], "below"),
    remainingText: optionalText,
  };
  // A further preview gets an empty list whatever the wire holds, which ends the nesting after one
  // level.
  const further = mapped(
    lenientRecord(shape),
    (preview): LinkPreview => ({ ...preview, additionalPreviews: [] }),
  );
  // The cut comes after unreadable entries are dropped: of a broken one, A and B, it keeps A.
  return lenientRecord({
    ...shape,
    additionalPreviews: mapped(listOf("link_preview.additional_previews", further), (all) => all.slice(0, 1)),
  });
});

function isReaderAddress(text: string): boolean {
  if (!URL.canParse(text)) return false;
  const url = new URL(text);
  return (url.protocol === "https:" || LOCAL_HOSTS.includes(url.hostname)) && !hasCredentials(url);
}
