import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import { playableAddress } from "./media-addresses";

type Media = Pick<MessageAttachment, "mimeType" | "url" | "previews">;

/** Whether it shows as a tile. Anything else is a file to save, also a picture or video that the page can't draw. */
export function isMediaAttachment(attachment: Media): boolean {
  return isImageAttachment(attachment) || canPlayVideoInline(attachment);
}

export function isImageAttachment({ mimeType, previews }: Media): boolean {
  return isDrawableMimeType(mimeType) || (/^image\//i.test(mimeType) && Boolean(previews?.length));
}

/** Others, such as HEIC and TIFF, show only through the previews that the service makes of them. */
export function isDrawableMimeType(mimeType: string): boolean {
  return /^image\/(?:a?png|p?jpe?g|gif|webp|avif|bmp|svg\+xml|x-icon)\s*(?:;|$)/i.test(mimeType);
}

export function isVideoMimeType(mimeType: string): boolean {
  return /^video\//i.test(mimeType);
}

function canPlayVideoInline({ mimeType, url }: Media): boolean {
  return isVideoMimeType(mimeType) && playableAddress(url) !== undefined && canPlay(mimeType.toLowerCase());
}

export function canPlayAudioInline({ mimeType, url }: Media): boolean {
  return /^audio\//i.test(mimeType) && playableAddress(url) !== undefined && canPlay(mimeType.toLowerCase());
}

const playableTypes = new Map<string, boolean>();

/** A video element plays sounds, too. */
function canPlay(mimeType: string): boolean {
  // It denies the Mac's own recordings by their type, and plays them, since they are built like an MP4.
  const asked = mimeType.replace("video/quicktime", "video/mp4");
  const plays = playableTypes.get(mimeType) ?? document.createElement("video").canPlayType(asked) !== "";
  playableTypes.set(mimeType, plays);
  return plays;
}
