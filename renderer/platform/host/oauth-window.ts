import * as z from "zod/mini";
import { desktopCallbackHosts } from "@/packages/desktop-contract/provider-sign-in";
import { onAbort } from "@/renderer/platform/async/abort";
import type { CallbackTarget } from "@/renderer/platform/sign-in/connect-callback";
import type { OAuthPresenter } from "@/renderer/platform/sign-in/oauth-browser";
import { ConnectionFailedError } from "./connection-failed-error";
import { openBlankWindow } from "./reserved-page";

/** The page that providers send a browser's person back to. */
export const OAUTH_RESULT_PATH = "/gmail-auth-result";

const CHANNEL = "duvo:gmail-callback";
const callbackSchema = z.object({ type: z.literal(CHANNEL), href: z.string().check(z.minLength(1)) });

const CLOSED_CHECK_MS = 250;
/** A callback that was sent while the window closed is still on its way. */
const CLOSED_GRACE_MS = 500;

export function browserOAuthCallbackTargets({
  protocol,
  host,
}: Pick<Location, "protocol" | "host">): readonly CallbackTarget[] {
  return Object.keys(desktopCallbackHosts).map((provider) => ({
    provider,
    protocol,
    host,
    path: OAUTH_RESULT_PATH,
  }));
}

/** Hands the address that the result page was opened with to the pages of this browser, one of which waits for it. */
export function postOAuthCallback(href: string): void {
  const channel = new BroadcastChannel(CHANNEL);
  channel.postMessage({ type: CHANNEL, href });
  channel.close();
}

/** A browser lets a window open only inside the click, before its address is known. */
export function reserveOAuthWindow(apiBaseUrl: string): OAuthPresenter {
  const popup = openBlankWindow(`duvo-connect-${crypto.randomUUID()}`, "popup=yes,width=520,height=680");
  return {
    async present(url, { accept, signal }) {
      signal.throwIfAborted();
      const isShown = isConsentPage(url, apiBaseUrl) && popup.show(url);
      if (!isShown) throw new ConnectionFailedError("could-not-start");
      const channel = new BroadcastChannel(CHANNEL);
      let watch: ReturnType<typeof setInterval> | undefined;
      let grace: ReturnType<typeof setTimeout> | undefined;
      let stopListening = () => {};
      try {
        return await new Promise<string | null>((resolve, reject) => {
          stopListening = onAbort(signal, () => reject(signal.reason));
          channel.onmessage = ({ data }) => {
            const callback = callbackSchema.safeParse(data).data;
            if (callback && accept(callback.href)) resolve(callback.href);
          };
          watch = setInterval(() => {
            if (popup.isClosed()) grace ??= setTimeout(() => resolve(null), CLOSED_GRACE_MS);
          }, CLOSED_CHECK_MS);
        });
      } finally {
        stopListening();
        channel.close();
        clearInterval(watch);
        clearTimeout(grace);
      }
    },
    close: () => popup.close(),
  };
}

/** Only a developer's service does without encryption. */
function isConsentPage(address: string, apiBaseUrl: string): boolean {
  const page = URL.parse(address);
  return page?.protocol === "https:" || page?.origin === new URL(apiBaseUrl).origin;
}
