/*
 * Turns JSON requests to unlock, to register a passkey or to sign with one into calls to the
 * consent dialog and the WebAuthn library, and their outcomes into JSON results. A request is
 * parsed, takes the single `running` slot and is dispatched by its kind. The slot's abort signal
 * goes along, so that a cancellation by id reaches the dialog that is open. Forgetting a passkey
 * stands apart: it takes no slot and reports to the log alone.
 */
import { WEB_DOMAIN } from "@/packages/app-config/service-addresses";
import {
  type WalletAuthenticationResult,
  type WalletOperation,
  walletOperationSchema,
} from "@/packages/desktop-contract/wallet";
import { createLogger } from "@/packages/log/logger";
import type { PasskeyProvider } from "@/src/main/vault/wallet-authentication";
import type { ConsentResult, ConsentVerifier } from "./consent-verifier";
import type { Address } from "./system-library";
import type { Refusal, WebAuthnLibrary } from "./webauthn-library";

type Needs = Readonly<{
  webAuthn: WebAuthnLibrary;
  consentVerifier: ConsentVerifier;
  /** The main window's handle. */
  window(): Address | undefined;
  /** Whether a passkey that this run's service doesn't know is of no use to any other. */
  deletesForgotten: boolean;
}>;

/**
 * Picks the member of the union with this kind, so each handler sees just the fields of its own
 * operation.
 */
type OperationOf<Kind> = Extract<WalletOperation, { kind: Kind }>;
type FailureReason = Extract<WalletAuthenticationResult, { kind: "failed" }>["reason"];

const log = createLogger("windows-hello");

export type WindowsHello = Required<PasskeyProvider>;

/** Answers the requests that the native module answers on a Mac. One dialog shows at a time. */
export function createWindowsHello({
  webAuthn,
  consentVerifier,
  window,
  deletesForgotten,
}: Needs): WindowsHello {
  // Set from the moment a request is accepted until its answer is ready, and undefined in between.
  let running: Readonly<{ id: string; revocation: AbortController }> | undefined;

  return {
    walletAuthentication: async (text) => JSON.stringify(await answer(text)),
    cancelWalletAuthentication(id) {
      // The ids are compared so that a cancellation which comes late, after its request has ended,
      // can't abort the one that runs now.
      if (running?.id === id) running.revocation.abort();
    },
    // Nobody waits for this promise, so `forget` has to catch what the library throws.
    forgetPasskey: (credentialId) => void forget(toBytes(credentialId)),
  };

  async function answer(text: string): Promise<WalletAuthenticationResult> {
    const request = readRequest(text);
    if (!request) return failed("failed");
    // No await lies between this check and the assignment below, so two requests can't both find
    // the slot free. The second is turned away with “busy” and doesn't queue.
    if (running) return failed("busy");
    const revocation = new AbortController();
    running = { id: request.id, revocation };
    try {
      const owner = window();
      // Without the await, the finally block would free the slot while the dialog still shows, and
      // a rejection would get past the catch.
      return owner === undefined
        ? failed("unavailable")
        : await perform(request.operation, owner, revocation.signal);
    } catch (error) {
      log.error("Windows Hello failed", { error });
      return failed("failed");
    } finally {
      running = undefined;
    }
  }

  function perform(
    operation: WalletOperation,
    owner: Address,
    signal: AbortSignal,
  ): Promise<WalletAuthenticationResult> | WalletAuthenticationResult {
    switch (operation.kind) {
      case "import-chrome":
        return failed("unavailable");
      case "unlock":
        return unlock(operation, owner, signal);
      case "register":
        return register(operation, owner, signal);
      case "assert":
        return assert(operation, owner, signal);
    }
  }

  async function unlock({ reason }: OperationOf<"unlock">, owner: Address, signal: AbortSignal) {
    const consent = consentVerifier.request(owner, reason);
    // The method is handed over detached from its object, so `cancel` must work without `this`.
    // Nothing is awaited between creating the signal and this line, so the listener is in place
    // before a cancellation can arrive.
    signal.addEventListener("abort", consent.cancel);
    // Results without an entry in the table, such as “disabled-by-policy”, fall through to
    // “unavailable”.
    return UNLOCK_RESULTS[await consent.result] ?? failed("unavailable");
  }

  async function register(
    { options }: OperationOf<"register">,
    owner: Address,
    signal: AbortSignal,
  ): Promise<WalletAuthenticationResult> {
    if (!webAuthn.canVerify()) return failed("unavailable");
    const { rp, user, excludeCredentials } = options;
    const clientData = clientDataFor("webauthn.create", options.challenge);
    const userId = toBytes(user.id);
    // Decoding yields no bytes for an empty text, so an empty challenge or user id ends here,
    // before a dialog opens.
    if (!clientData || userId.length === 0) return failed("failed");
    const result = await webAuthn.register({
      window: owner,
      relyingPartyName: rp.name,
      user: { ...user, id: userId },
      clientData,
      excluded: excludeCredentials.map(({ id }) => toBytes(id)),
      cancellationId: cancellationIdFor(signal),
    });
    if (result.kind === "refused") return refused("register", result, signal);
    return {
      kind: "registered",
      credential: {
        ...credential(result.credentialId),
        response: {
          clientDataJSON: toText(clientData),
          attestationObject: toText(result.attestationObject),
          transports: ["internal"],
        },
      },
    };
  }

  async function assert(
    { options, immediate }: OperationOf<"assert">,
    owner: Address,
    signal: AbortSignal,
  ): Promise<WalletAuthenticationResult> {
    const clientData = clientDataFor("webauthn.get", options.challenge);
    if (!clientData) return failed("failed");
    const requested = options.allowCredentials.map(({ id }) => toBytes(id));
    // An immediate request may use only what the computer holds, and listing that takes an await.
    // A cancellation during it would be lost on the listener added later, since a signal that has
    // already aborted doesn't fire again. That is why the next check looks at the signal too.
    const allowed = immediate ? await heldPasskeys(requested) : requested;
    // With nothing to choose from, the dialog would ask for a phone or a security key.
    if (immediate && (signal.aborted || allowed.length === 0)) return failed("cancelled");
    const result = await webAuthn.assert({
      window: owner,
      clientData,
      allowed,
      attachment: immediate ? "platform" : "any",
      cancellationId: cancellationIdFor(signal),
    });
    if (result.kind === "refused") return refused("assert", result, signal);
    return {
      kind: "asserted",
      credential: {
        ...credential(result.credentialId),
        response: {
          clientDataJSON: toText(clientData),
          authenticatorData: toText(result.authenticatorData),
          signature: toText(result.signature),
          userHandle: toText(result.userId) || null,
        },
      },
    };
  }

  /** Which of these passkeys the computer has itself. Without any, all that it has. */
  async function heldPasskeys(requested: readonly Buffer[]): Promise<readonly Buffer[]> {
    const held = await webAuthn.listPasskeys();
    // With B and C held, a request for A and B leaves B, and a request that names none gets B and
    // C. A request for A alone leaves nothing, which the caller must not pass on as “no
    // restriction”.
    return requested.length === 0 ? held : requested.filter((id) => isAmong(held, id));
  }

  function cancellationIdFor(signal: AbortSignal) {
    const id = webAuthn.newCancellationId();
    // Call this right before the library call and with no await in between, because an abort that
    // came earlier would never reach the listener.
    signal.addEventListener("abort", () => webAuthn.cancel(id));
    return id;
  }

  async function forget(credentialId: Buffer): Promise<void> {
    if (credentialId.length === 0) return;
    if (!deletesForgotten) {
      // All servers share the relying party, so an account on another one may still need it.
      log.info("Kept a passkey another server does not know");
      return;
    }
    try {
      // An id that the computer doesn't hold ends quietly here, so the warning below is kept for a
      // passkey that is present and wasn't deleted.
      if (!isAmong(await webAuthn.listPasskeys(), credentialId)) return;
      if (!webAuthn.deletePasskey(credentialId)) {
        log.warning("Windows Hello kept a passkey the service no longer knows");
      }
    } catch (error) {
      log.error("Forgetting a passkey failed", { error });
    }
  }
}

const failed = (reason: FailureReason): WalletAuthenticationResult => ({ kind: "failed", reason });

/** Any other means that the computer can't verify anybody now. */
const UNLOCK_RESULTS: Readonly<Partial<Record<ConsentResult, WalletAuthenticationResult>>> = {
  verified: { kind: "unlocked" },
  canceled: failed("cancelled"),
  "device-busy": failed("busy"),
  "retries-exhausted": failed("denied"),
};

function refused(
  operation: "register" | "assert",
  { errorName, hresult }: Refusal,
  signal: AbortSignal,
): WalletAuthenticationResult {
  // The abort is checked first, so a request that was cancelled counts as cancelled whatever error
  // the library names, and leaves no warning in the log.
  if (signal.aborted || errorName === "NotAllowedError") return failed("cancelled");
  log.warning("Windows Hello refused a passkey request", { metadata: { operation, errorName, hresult } });
  return failed("failed");
}

function readRequest(text: string): Readonly<{ id: string; operation: WalletOperation }> | undefined {
  try {
    // The id is split off because the schema gets the operation alone. JSON that holds just null
    // makes this line throw, which ends like any text that can't be parsed: with undefined, and
    // “failed” for the caller.
    const { id, ...operation } = JSON.parse(text);
    if (typeof id !== "string" || id === "") return undefined;
    return { id, operation: walletOperationSchema.parse(operation) };
  } catch {
    return undefined;
  }
}

/** What the passkey signs, in the form that the service knows from its other clients. */
function clientDataFor(type: "webauthn.create" | "webauthn.get", challenge: string): Buffer | undefined {
  // Decoding doesn't throw on characters outside the alphabet, so unusable text shows only as a
  // lack of bytes. Encoding the bytes again below gives one spelling: “Y2g=” and “Y2g” both become
  // “Y2g”.
  const bytes = toBytes(challenge);
  if (bytes.length === 0) return undefined;
  const origin = `https://${WEB_DOMAIN}`;
  // The properties are written out in this order, and the signature depends on the exact bytes.
  // Callers therefore return this same buffer as clientDataJSON and don't build it a second time.
  return Buffer.from(JSON.stringify({ type, challenge: toText(bytes), origin, crossOrigin: false }));
}

const credential = (id: Buffer) => ({ id: toText(id), rawId: toText(id), type: "public-key" as const });

/**
 * Buffers are objects, so `includes` would compare identity and miss equal bytes from another
 * source.
 */
const isAmong = (ids: readonly Buffer[], id: Buffer) => ids.some((each) => each.equals(id));
const toBytes = (text: string) => Buffer.from(text, "base64url");
const toText = (bytes: Buffer) => bytes.toString("base64url");
