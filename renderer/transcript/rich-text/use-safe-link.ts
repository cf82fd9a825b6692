import type { MouseEvent } from "react";
import { mapsSearchQueryOf } from "@/renderer/chat/model/link-preview";
import { useHostCapabilities } from "@/renderer/transcript/host-capabilities";
import { isChatLink } from "./is-chat-link";

export type SafeLink = Readonly<{
  /** The props of an anchor. An address that may not be a link gives it no `href`. */
  link: Readonly<{
    href: string | undefined;
    target: "_blank";
    rel: "noopener noreferrer";
    "data-opens-here": "" | undefined;
    onClick(event: MouseEvent): void;
  }>;
  /** For menus and buttons. */
  open(): void;
}>;

/** The one way in which an address from a message opens: inside the app where it can, else in a new window. */
export function useSafeLink(href: string): SafeLink {
  const { openOwnLink, openMaps } = useHostCapabilities();
  const isLink = isChatLink(href);
  const place = isLink && openMaps ? mapsSearchQueryOf(href) : undefined;

  const openHere = () => {
    if (openOwnLink?.(href)) return true;
    if (place) openMaps?.({ kind: "place", address: place });
    return !!place;
  };

  return {
    link: {
      href: isLink ? href : undefined,
      target: "_blank",
      rel: "noopener noreferrer",
      "data-opens-here": place ? "" : undefined,
      onClick(event) {
        if (isLink && openHere()) event.preventDefault();
      },
    },
    open() {
      if (isLink && !openHere()) window.open(href, "_blank", "noopener,noreferrer");
    },
  };
}
