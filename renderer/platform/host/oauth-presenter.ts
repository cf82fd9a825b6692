import type { DesktopBridge } from "@/packages/desktop-contract/contract";
import { desktopCallbackHosts, desktopCallbackScheme } from "@/packages/desktop-contract/provider-sign-in";
import { untilAborted } from "@/renderer/platform/async/abort";
import type { CallbackTarget } from "@/renderer/platform/sign-in/connect-callback";
import type { OAuthPresenter } from "@/renderer/platform/sign-in/oauth-browser";
import { ConnectionFailedError } from "./connection-failed-error";
import { offers } from "./offers";

export const DESKTOP_CALLBACK_TARGETS: readonly CallbackTarget[] = Object.entries(desktopCallbackHosts).map(
  ([provider, host]) => ({ provider, protocol: `${desktopCallbackScheme}:`, host, path: "/" }),
);

/** For a page that has no way to show a provider's. */
const NO_PRESENTER: OAuthPresenter = {
  present: () => Promise.reject(new ConnectionFailedError("could-not-start")),
  close() {},
};

/** Shows the page in the system's browser, which never tells when the person closes it. */
export function adaptOAuthPresenter(bridge: DesktopBridge): OAuthPresenter {
  if (!offers(bridge, "openOAuth", "onOAuthCallback")) return NO_PRESENTER;
  let close = () => {};

  return {
    async present(url, { accept, signal }) {
      signal.throwIfAborted();
      close();
      let stopListening = () => {};
      const callback = new Promise<string | null>((resolve, reject) => {
        close = () => resolve(null);
        // A provider that knows the person answers at once, so the listening comes first.
        stopListening = bridge.onOAuthCallback((address) => {
          if (accept(address)) resolve(address);
        });
        bridge
          .openOAuth(url)
          .catch((cause: unknown) => reject(new ConnectionFailedError("could-not-start", { cause })));
      });
      return untilAborted(callback, signal).finally(stopListening);
    },
    close: () => close(),
  };
}
