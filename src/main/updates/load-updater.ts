import { createRequire } from "node:module";
import type { Logger as UpdaterLog } from "electron-updater";
import { createLogger } from "@/packages/log/logger";
import type { ProxySignIn } from "@/src/main/proxy/proxy-sign-in";
import { isNetworkFailure } from "./network-failure";
import type { UpdaterClient } from "./updates";

const log = createLogger("updates");

/** Loads the client of the update feed, which reads the feed's address from the package's resources. */
export async function loadUpdater(answerProxy: ProxySignIn["answerUpdater"]): Promise<UpdaterClient> {
  const library: typeof import("electron-updater") = createRequire(import.meta.url)("electron-updater");
  const { autoUpdater: updater, CancellationToken } = library;
  updater.logger = updaterLog;
  // Such an installer would fetch files that nothing has verified.
  updater.disableWebInstaller = true;
  // Without a listener, a request that a proxy asks for a password would wait for ever.
  updater.on("login", answerProxy);
  return {
    updater,
    download() {
      const token = new CancellationToken();
      return { done: updater.downloadUpdate(token), cancel: () => token.cancel() };
    },
  };
}

/** Its words are for developers, so of what goes well only a debug log tells. */
export const updaterLog: Required<UpdaterLog> = {
  debug: (detail) => log.debug("Updater", { metadata: { detail } }),
  info: (detail) => log.debug("Updater", { metadata: { detail: String(detail) } }),
  warn: (detail) => log.warning("The updater reported a problem", { metadata: { detail: String(detail) } }),
  error(failure) {
    const detail = String(failure);
    if (isNetworkFailure(detail))
      log.info("The updater could not reach the network", { metadata: { detail } });
    // It calls this an error, and then goes on.
    else if (detail.includes("fallback to full download"))
      log.info("The updater downloads the whole version", { metadata: { detail } });
    else log.error("The updater failed", { metadata: { detail } });
  },
};
