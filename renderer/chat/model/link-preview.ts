import type { Picture } from "./attachment";

export type LinkPreview = Readonly<{
  url: string;
  title: string;
  description?: string;
  image?: Picture;
  iconUrl?: string;
  compact?: boolean;
  provider?: string;
  action?: string;
  detail?: string;
  /** As the service wrote it. Earlier builds stored the instant. */
  startsAt?: string | Date;
  embedUrl?: string;
  /** At most one. */
  additionalPreviews: readonly LinkPreview[];
  placement: "only" | "above" | "below";
  /** The message's text without the link; absent when the message is only the link. */
  remainingText?: string;
}>;

/** Made from the clipboard. `image` is a JPEG and `icon` a PNG, both as bare base64. */
export type PastedLinkPreview = Readonly<{
  url: string;
  title: string;
  image: string;
  icon?: string;
  width: number;
  height: number;
}>;

export function toLinkPreview({ url, title, image, icon, width, height }: PastedLinkPreview): LinkPreview {
  return {
    url,
    title,
    image: { url: `data:image/jpeg;base64,${image}`, width, height },
    iconUrl: icon ? `data:image/png;base64,${icon}` : undefined,
    additionalPreviews: [],
    placement: "only",
  };
}

const MAX_SITE_CHARACTERS = 32;

/** Whom an address leads to. Of a long name its end shows, since anybody can begin theirs with another's. */
export function siteOf(url: string): string {
  const { hostname = "", pathname = "" } = URL.parse(url) ?? {};
  const site = hostname.replace(/^www\./, "") || pathname;
  return site.length > MAX_SITE_CHARACTERS ? `…${site.slice(1 - MAX_SITE_CHARACTERS)}` : site;
}

/** The place that a maps search link looks for. A link with a place id says more than its query, so it gives none. */
export function mapsSearchQueryOf(link: string): string | undefined {
  if (!URL.canParse(link)) return undefined;
  const { protocol, hostname, pathname, searchParams } = new URL(link);
  const isSearch =
    protocol === "https:" &&
    /^(?:www\.|maps\.)?google\.com$/.test(hostname) &&
    /^\/maps\/search\/?$/.test(pathname) &&
    searchParams.get("api") === "1" &&
    !searchParams.has("query_place_id");
  return (isSearch && searchParams.get("query")?.trim()) || undefined;
}
