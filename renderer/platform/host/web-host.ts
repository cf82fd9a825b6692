import type { BrowserPlatform } from "@/renderer/platform/platform";
import type { Host } from "./host";
import { NO_PRESENTER } from "./oauth-presenter";
import { reserveBrowserPage } from "./reserved-page";

/** The page in a plain browser. It has no identity provider there, so the session says that it is unavailable. */
export function createWebHost({ region }: Pick<BrowserPlatform, "region">): Host {
  const reservePresenter = () => NO_PRESENTER;
  return {
    callbackTargets: [],
    reservePresenter,
    context: {
      windows: { ownsDigitChords: false, arrowUpEditsLast: false },
      media: {},
      system: { region, offersImessageSetup: false, opensMapsApp: false },
      sharing: {
        reservePresenter,
        reservePage: reserveBrowserPage,
        shareText: "share" in navigator ? (text) => navigator.share({ text }) : undefined,
      },
    },
  };
}
