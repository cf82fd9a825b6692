import { abortError } from "@/renderer/platform/async/abort";
import { type CallbackTarget, parseConnectCallback } from "./connect-callback";
import { createPkcePair, type PkcePair } from "./pkce";

/** Shows a provider's page, for one attempt. A browser allows that only if it was reserved inside a click. */
export type OAuthPresenter = Readonly<{
  /** The first callback address that `accept` approves, or null when the person closed the page. */
  present(
    url: string,
    options: Readonly<{ accept(callback: string): boolean; signal: AbortSignal }>,
  ): Promise<string | null>;
  close(): void;
}>;

export type OAuthBrowser = Readonly<{
  pkce(): Promise<PkcePair>;
  /** Comes before anything is awaited. */
  reserve(): OAuthReservation;
}>;

export type OAuthReservation = Readonly<{
  /** The provider's authorization code. A person who closes the page or declines there aborts it. */
  authorize(url: string, state: string, signal: AbortSignal): Promise<string>;
  close(): void;
}>;

export class ProviderSignInError extends Error {
  override readonly name = "ProviderSignInError";

  constructor(
    readonly failure: "unavailable" | "rejected",
    options?: ErrorOptions,
  ) {
    super(`Provider sign-in failed: ${failure}`, options);
  }
}

export function createOAuthBrowser(
  reservePresenter: () => OAuthPresenter,
  callbackTargets: readonly CallbackTarget[],
): OAuthBrowser {
  return {
    pkce: createPkcePair,
    reserve() {
      const presenter = reservePresenter();
      return {
        close: () => presenter.close(),
        async authorize(url, state, signal) {
          signal.throwIfAborted();
          const judge = (address: string) => parseConnectCallback(address, state, callbackTargets);
          const address = await presenter
            .present(url, { accept: (callback) => judge(callback).kind !== "foreign", signal })
            .catch((cause: unknown) => {
              throw signal.aborted ? cause : new ProviderSignInError("unavailable", { cause });
            });
          signal.throwIfAborted();

          const callback = address === null ? undefined : judge(address);
          if (!callback || callback.kind === "cancelled") throw abortError("The sign-in page was closed");
          if (callback.kind !== "authorized") throw new ProviderSignInError("rejected");
          return callback.code;
        },
      };
    },
  };
}
