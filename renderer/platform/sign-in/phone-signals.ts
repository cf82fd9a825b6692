import { createLogger } from "@/packages/log/logger";
import { untilAborted } from "@/renderer/platform/async/abort";

/** Lets the service that texts the codes tell a person's device from a script. A sign-in never depends on it. */
export type PhoneSignals = Readonly<{
  /** The id to send with the request for a code, if one came in time. Fails only by its abort. */
  dispatch(signal: AbortSignal): Promise<string | undefined>;
}>;

export type SendSignals = (sdkKey: string, appVersion: string | undefined) => Promise<string>;

const TIMEOUT_MS = 4000;

const log = createLogger("phone-auth");

export function createPhoneSignals(
  sdkKey: string | undefined,
  appVersion: string | undefined,
  sendSignals: SendSignals = loadAndSendSignals,
): PhoneSignals {
  return {
    async dispatch(signal) {
      signal.throwIfAborted();
      if (sdkKey === undefined) return undefined;

      let timer: ReturnType<typeof setTimeout> | undefined;
      const timeout = new Promise<undefined>((resolve) => {
        timer = setTimeout(() => {
          log.warning("Phone verification signals timed out");
          resolve(undefined);
        }, TIMEOUT_MS);
      });
      try {
        return await untilAborted(Promise.race([sendSignals(sdkKey, appVersion), timeout]), signal);
      } catch (error) {
        signal.throwIfAborted();
        log.warning("Phone verification signals unavailable", { error });
        return undefined;
      } finally {
        clearTimeout(timer);
      }
    },
  };
}

const loadAndSendSignals: SendSignals = async (sdkKey, appVersion) => {
  const [{ dispatchSignals }, { default: coreWorkerUrl }] = await Promise.all([
    import("@prelude.so/js-sdk/signals"),
    import("@prelude.so/js-sdk/core-worker?url"),
  ]);
  return dispatchSignals(sdkKey, { coreWorkerUrl, appVersion });
};
