import type { BrowserPlatform } from "@/renderer/platform/platform";
import type { Host } from "./host";
import { browserOAuthCallbackTargets, reserveOAuthWindow } from "./oauth-window";
import { reserveBrowserPage } from "./reserved-page";

/** The page in a plain browser. It has no identity provider there, so the session says that it is unavailable. */
export function createWebHost({ region }: Pick<BrowserPlatform, "region">): Host {
  return {
    callbackTargets: browserOAuthCallbackTargets(location),
    reservePresenter: reserveOAuthWindow,
    context: {
      windows: { ownsDigitChords: false, arrowUpEditsLast: false },
      media: {},
      system: { region, offersImessageSetup: false, opensMapsApp: false },
      sharing: {
        reservePresenter: reserveOAuthWindow,
        reservePage: reserveBrowserPage,
        shareText: "share" in navigator ? (text) => navigator.share({ text }) : undefined,
      },
    },
  };
}
