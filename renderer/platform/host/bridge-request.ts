import type { WalletAuthenticationResult } from "@/packages/desktop-contract/wallet";
import { abortError, onAbort } from "@/renderer/platform/async/abort";

/** What a sheet gives when it did what it was opened for. */
export type SheetResult<Kind extends Done["kind"]> = Extract<Done, { kind: Kind }>;
type Done = Exclude<WalletAuthenticationResult, { kind: "failed" }>;

/** One of the host's sheets. It closes with the caller's signal, and a person who closes it aborts the request. */
export async function runBridgeRequest<Kind extends Done["kind"]>(
  expected: Kind,
  call: (requestId: string) => Promise<WalletAuthenticationResult>,
  cancel: (requestId: string) => Promise<void>,
  signal: AbortSignal,
): Promise<SheetResult<Kind>> {
  signal.throwIfAborted();
  const requestId = crypto.randomUUID();
  // Nobody takes the answer of a sheet that stays open.
  const stopListening = onAbort(signal, () => void cancel(requestId).catch(() => {}));
  try {
    const result = await call(requestId);
    // The host locks the vault right before it says what went wrong.
    if (result.kind === "failed" && result.reason !== "cancelled") throw new Error(result.reason);
    signal.throwIfAborted();
    if (isOfKind(result, expected)) return result;
    throw result.kind === "failed" ? abortError() : new Error("failed");
  } finally {
    stopListening();
  }
}

function isOfKind<Kind extends Done["kind"]>(
  result: WalletAuthenticationResult,
  kind: Kind,
): result is SheetResult<Kind> {
  return result.kind === kind;
}
