import { hasCredentials } from "@/packages/app-config/has-credentials";
import { LINK_PLAYER_ORIGINS, YOUTUBE_PLAYER_ORIGIN } from "@/packages/app-config/service-addresses";
import { type BrandId, hasBrandLogo } from "@/renderer/brands/brand-logos";
import { type LinkPreview, siteOf } from "@/renderer/chat/model/link-preview";
import type { TimeFormat } from "@/renderer/platform/localization/formats";
import { formatEventTime } from "@/renderer/platform/localization/local-time";

const PREVIEW_ACTIONS = ["directions", "listen", "play", "watch"] as const;

export type PreviewAction = (typeof PREVIEW_ACTIONS)[number];

/** A `video` waits behind its poster, and an `inline` player is there from the start. */
export type EmbedPlayer = Readonly<{ kind: "video" | "inline"; url: string }>;

/** Only a player that the page's policy lets into a frame. The policy also allows more, such as blobs. */
export function embedPlayerOf({ compact, embedUrl }: LinkPreview): EmbedPlayer | undefined {
  const url = embedUrl && !compact ? URL.parse(embedUrl) : null;
  if (url?.protocol !== "https:" || !LINK_PLAYER_ORIGINS.includes(url.origin)) return undefined;
  if (hasCredentials(url) || !url.pathname.startsWith("/embed/")) return undefined;
  if (url.origin !== YOUTUBE_PLAYER_ORIGIN) return { kind: "inline", url: url.href };
  // The person has pressed play by the time that the frame loads.
  url.searchParams.set("autoplay", "1");
  return { kind: "video", url: url.href };
}

export function previewActionOf({ action }: LinkPreview): PreviewAction | undefined {
  return PREVIEW_ACTIONS.find((known) => known === action?.toLowerCase());
}

export function hasPicture({ compact, image }: LinkPreview): boolean {
  return !compact && image !== undefined;
}

export function brandOf({ provider }: LinkPreview): BrandId | undefined {
  return provider && hasBrandLogo(provider) ? provider : undefined;
}

export function previewTitleOf({ title, url }: LinkPreview): string {
  return title.trim() || siteOf(url);
}

/** The site comes first: the title and the picture are the sender's word, and it alone says where a press leads. */
export function previewSubtitleOf(
  { url, title, startsAt, detail }: LinkPreview,
  timeFormat: TimeFormat,
): string {
  const written = startsAt instanceof Date ? startsAt.toISOString() : startsAt;
  // Its parts stay on one line.
  const start = written && formatEventTime(written, timeFormat).replaceAll(" ", "\u00a0");
  const parts = [title.trim() && siteOf(url), start, detail?.trim()];
  return parts.filter(Boolean).join(" · ");
}

/** The text of a social post. The address decides, since a post's card doesn't name its site. */
export function postTextOf({ url, description, compact }: LinkPreview): string | undefined {
  const isPost = /^(?:mobile\.)?(?:x|twitter)\.com$/.test(siteOf(url)) && url.includes("/status/");
  return (isPost && !compact && description?.trim()) || undefined;
}

/** From a title such as “Maya (@maya) on X”. */
export function postAuthorOf({ title }: LinkPreview): Readonly<{ name: string; handle?: string }> {
  const author = title.replace(/\son (?:X|Twitter)$/, "").trimEnd();
  const [, name = author, handle] = /^(.+) \((@\w+)\)$/.exec(author) ?? [];
  return { name, handle };
}
