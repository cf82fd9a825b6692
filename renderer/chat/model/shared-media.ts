/*
 * Describes what was shared in chats, page by page: each item names its message and has one shape
 * for attachments, GIFs and links, so only the link can be absent.
 */
import type { MessageAttachment } from "./attachment";
import type { Gif } from "./content-block";
import type { LinkPreview } from "./link-preview";

export const SHARED_MEDIA_KINDS = ["media", "files", "links"] as const;

export type SharedMediaKind = (typeof SHARED_MEDIA_KINDS)[number];

export type SharedMediaItem = Readonly<{
  messageId: string;
  createdAt: Date;
  attachments: readonly MessageAttachment[];
  gifs: readonly Gif[];
  link?: Readonly<{ url: string; preview?: LinkPreview }>;
}>;

export type SharedMediaPage = Readonly<{ items: readonly SharedMediaItem[]; nextCursor?: string }>;
