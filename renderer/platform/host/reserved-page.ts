import { playedPage } from "./outside-stand-in";

/** A place in the person's browser for an address that is still to come. */
export type ReservedPage = Readonly<{
  /** Whether the page shows it. */
  open(address: string): boolean;
  close(): void;
}>;

/** The host hands every new window's address to the system's browser, so there is nothing to reserve. */
export function reserveDesktopPage(): ReservedPage {
  return {
    open(address) {
      window.open(address, "_blank", "noopener,noreferrer");
      return true;
    },
    close() {},
  };
}

export function reserveBrowserPage(): ReservedPage {
  const { cutOff, show, close } = openBlankWindow("_blank");
  cutOff();
  return { open: show, close };
}

/** A browser blocks a window that opens after the click is over. */
export function openBlankWindow(name: string, features?: string) {
  const page = window.open("about:blank", name, features);
  return {
    /** What it shows can't send this page elsewhere then, and only the person closes it. */
    cutOff() {
      if (page) page.opener = null;
    },
    /** Whether it could. */
    show(address: string): boolean {
      // The blank page has this one's origin: a `javascript:` address would run with the person's account.
      if (!page || page.closed || !/^https?:\/\//i.test(address)) return false;
      page.location.replace(playedPage(address));
      return true;
    },
    isClosed: () => !page || page.closed,
    close: () => page?.close(),
  };
}
