import type { MessageAttachment } from "./attachment";
import type { Gif } from "./content-block";
import type { LinkPreview } from "./link-preview";

export type SharedMediaKind = "media" | "files" | "links";

export type SharedMediaItem = Readonly<{
  messageId: string;
  createdAt: Date;
  attachments: readonly MessageAttachment[];
  gifs: readonly Gif[];
  link?: Readonly<{ url: string; preview?: LinkPreview }>;
}>;

export type SharedMediaPage = Readonly<{ items: readonly SharedMediaItem[]; nextCursor?: string }>;
