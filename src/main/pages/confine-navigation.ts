import type { WebContents } from "electron";

/**
 * Keeps a page among the addresses that `allows` accepts, whether it navigates there itself or a server
 * redirects it. Frames inside the page are held by the page's own content-security policy.
 */
export function confineNavigation(page: WebContents, allows: (url: string) => boolean): void {
  const refuseOthers = (
    navigation: Readonly<{ url: string; isMainFrame: boolean; preventDefault(): void }>,
  ) => {
    if (navigation.isMainFrame && !allows(navigation.url)) navigation.preventDefault();
  };
  page.on("will-navigate", refuseOthers);
  page.on("will-redirect", refuseOthers);
}
