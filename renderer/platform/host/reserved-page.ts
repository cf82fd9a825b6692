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

/** A browser blocks a window that opens after the click is over. */
export function reserveBrowserPage(): ReservedPage {
  const page = window.open("about:blank", "_blank");
  if (page) page.opener = null;
  return {
    open(address) {
      // The blank page has this one's origin: a `javascript:` address would run with the person's account.
      if (!page || page.closed || !/^https?:\/\//i.test(address)) return false;
      page.location.replace(address);
      return true;
    },
    close: () => page?.close(),
  };
}
