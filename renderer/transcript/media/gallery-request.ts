import type { MessageAttachment } from "@/renderer/chat/model/attachment";

/** With `objectUrl` it is a picture that lives in the page, such as one about to be sent. */
export type GalleryItem = MessageAttachment & Readonly<{ objectUrl?: string }>;

/** `origin` is the tile from which the picture grows. */
export type GalleryRequest = Readonly<{
  images: readonly GalleryItem[];
  index: number;
  origin?: HTMLElement;
  /** The message that the pictures are from, where somebody else has sent it. */
  reportableMessageId?: string;
}>;
