/*
 * Puts together what the app needs when it runs as a page in a plain browser. Sign-in and passkeys
 * are created as soon as the function runs, while a wallet device or a reserved window is created
 * only when its function is called. It reads `location` and `navigator` straight away, so it must
 * be called where a page exists.
 */
import type { FirebaseProject } from "@/packages/app-config/firebase-project";
import type { Platform } from "@/renderer/platform/platform";
import { walletSettings } from "@/renderer/platform/settings/device-records";
import { createBrowserAuth } from "./browser-auth";
import { createBrowserPasskeys } from "./browser-passkeys";
import type { Host } from "./host";
import { browserOAuthCallbackTargets, reserveOAuthWindow } from "./oauth-window";
import { OUTSIDE_STAND_IN } from "./outside-stand-in";
import { reserveBrowserPage } from "./reserved-page";
import { createWalletDevice } from "./wallet-device";

/** The page in a plain browser. It loads on demand, since the library that keeps the identity there is large. */
export function createWebHost(
  { apiBaseUrl, region }: Pick<Platform, "apiBaseUrl" | "region">,
  project: FirebaseProject,
): Host {
  const reservePresenter = () => reserveOAuthWindow(apiBaseUrl);
  // In `environmentKey` a whole run of other characters becomes one underscore, so `://` gives a
  // single `_`. `shareText` is undefined where the browser can't share.
  return {
    auth: createBrowserAuth({
      ...project,
      environmentKey: apiBaseUrl.replace(/[^A-Za-z\d.-]+/g, "_"),
      standIn: OUTSIDE_STAND_IN,
    }),
    walletDevice: (account, binding) =>
      createWalletDevice(binding, undefined, walletSettings(account), false),
    accountPasskeys: createBrowserPasskeys(),
    callbackTargets: browserOAuthCallbackTargets(location),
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
