/*
 * Gathers what the client calls on its native module into one object, much of it spread in from
 * sibling modules. The code here mainly carries the wallet requests: JSON comes in, perform puts a
 * sheet before the person, and only after a confirmation does it reach the authenticator or the
 * password import. Refusals come back as results with a reason, not as exceptions. An abort
 * controller kept for each running request lets a cancel call reach the sheet. Credential ids and
 * other binary values travel as base64url text, and windows are named by their handle buffers.
 */
import { EventEmitter } from "node:events";
import { join } from "node:path";
import { WEB_DOMAIN } from "@/packages/app-config/service-addresses";
import type { WalletAuthenticationResult, WalletOperation } from "@/packages/desktop-contract/wallet";
import { folderOf } from "./app-folders";
import { visibility } from "./app-visibility";
import { authenticator } from "./authenticator";
import { readChromePasswords } from "./chrome-passwords";
import { inputMute } from "./headset";
import { openWindows } from "./open-windows";
import { assertionSheet, registrationSheet } from "./passkey-sheets";
import { changeSearch } from "./search-items";
import { contacts } from "./sources/contacts";
import { location } from "./sources/location";
import { messages } from "./sources/messages";
import { messagesAffinity } from "./sources/messages-affinity";
import { documents } from "./sources/pdf-text";
import { permissionGuide } from "./sources/permission-guide";
import { photos } from "./sources/photos";
import { reminders } from "./sources/reminders";
import { screenCapture } from "./sources/screen-capture";
import { textDetection } from "./sources/text-detection";
import { askInClient, askPerson, type SystemSheet } from "./system-sheet";
import { coveredShareOf } from "./window-coverage";

type Request = Readonly<{ id: string }> & WalletOperation;
type RequestOf<Kind> = Extract<Request, { kind: Kind }>;

const notices = new EventEmitter();
/**
 * Requests under way by their id; an entry lives from the start of walletAuthentication until it
 * settles.
 */
const revocations = new Map<string, AbortController>();

/** What the client's own module for the Mac exports. */
export const nativeModule = {
  appGroup: () =>
    JSON.stringify({ id: "group.example.vesk.desktop", path: join(folderOf("userData"), "App Group") }),
  applicationIsActive: visibility.isActive,

  async walletAuthentication(text: string): Promise<string> {
    const request: Request = JSON.parse(text);
    const revocation = new AbortController();
    revocations.set(request.id, revocation);
    try {
      // The await has to stay inside the try: without it the finally would remove the controller
      // while the sheet is still open, and a cancel would find nothing to abort.
      return JSON.stringify(await perform(request, revocation.signal));
    } finally {
      revocations.delete(request.id);
    }
  },
  // An id that is unknown or already settled is ignored.
  cancelWalletAuthentication: (id: string) => revocations.get(id)?.abort(),
  forgetPasskey: (credentialId: string) => void authenticator.delete(toBytes(credentialId)),

  pushEnvironment: () => "development",
  spotlight: changeSearch,
  // There are no widgets that could show anything.
  reloadWidgets: () => {},
  // Returns the function that ends the subscription; it needs the same listener, so callers keep
  // it instead of passing the listener again.
  observe(name: string, listener: () => void) {
    notices.on(name, listener);
    return () => void notices.off(name, listener);
  },
  // Listeners run synchronously, before this returns, and get no arguments.
  post: (name: string) => void notices.emit(name),

  // A browser's window has nothing behind it that could shine through.
  glass: (windowHandle: Buffer, _tint: string, colour: string) =>
    windowOf(windowHandle)?.setBackgroundColor(colour),
  windowCoveredFraction: (windowHandle: Buffer) => coveredShareOf(windowOf(windowHandle)),
  floatWindow(windowHandle: Buffer): void {
    const look = windowOf(windowHandle)?.look;
    // A handle that matches no open window changes nothing.
    if (look) look.staysWithoutClient = true;
  },
  ...inputMute,

  ...photos,
  ...location,
  ...screenCapture,
  ...reminders,
  ...messages,
  ...contacts,
  ...messagesAffinity,
  ...documents,
  ...textDetection,
  ...permissionGuide,
};

/**
 * Each call may bring a different Buffer for the same window, so the bytes are compared, not the
 * objects.
 */
const windowOf = (windowHandle: Buffer) =>
  openWindows().find((window) => window.getNativeWindowHandle().equals(windowHandle));

async function perform(request: Request, signal: AbortSignal): Promise<WalletAuthenticationResult> {
  // An immediate request must not bother the person when no passkey fits, so it ends as cancelled
  // before a sheet appears.
  if (request.kind === "assert" && request.immediate && !holdsPasskeyFor(request)) return failed("cancelled");
  const ask = request.kind === "import-chrome" ? askInClient : askPerson;
  const answer = await ask(sheetFor(request), signal);
  // Only an explicit "deny" counts as denied; every other answer but "confirm" is reported as
  // cancelled.
  if (answer !== "confirm") return failed(answer === "deny" ? "denied" : "cancelled");
  switch (request.kind) {
    case "unlock":
      return { kind: "unlocked" };
    case "import-chrome":
      return readChromePasswords();
    case "register":
      return register(request);
    case "assert":
      return assert(request);
  }
}

function sheetFor(request: Request): SystemSheet {
  switch (request.kind) {
    case "unlock":
      return {
        title: "Confirm that it’s you",
        detail: `Vesk is trying to ${request.reason}.`,
        confirm: "Confirm",
      };
    case "import-chrome": {
      const { title, description, action, cancel } = request.copy;
      return { title, detail: description, confirm: action, cancel };
    }
    case "register":
      return registrationSheet(request.options.user.name);
    case "assert":
      // The sheet is told whether a passkey fits, since a request that isn't immediate gets here
      // even without one.
      return assertionSheet(holdsPasskeyFor(request));
  }
}

const allowedBy = ({ options }: RequestOf<"assert">) => options.allowCredentials.map(({ id }) => toBytes(id));

function holdsPasskeyFor(request: RequestOf<"assert">): boolean {
  const allowed = allowedBy(request);
  const held = authenticator.list(WEB_DOMAIN);
  // An empty allow list accepts whichever passkey is held for the domain; otherwise one held id
  // must equal a listed one byte for byte.
  return held.some((id) => allowed.length === 0 || allowed.some((each) => each.equals(id)));
}

function register({ options }: RequestOf<"register">): WalletAuthenticationResult {
  const passkey = authenticator.register({
    rpId: WEB_DOMAIN,
    userId: toBytes(options.user.id),
    excluded: options.excludeCredentials.map(({ id }) => toBytes(id)),
  });
  // No passkey from the authenticator, even though the person confirmed, is reported as failed,
  // not cancelled.
  if (!passkey) return failed("failed");
  return {
    kind: "registered",
    credential: {
      ...credential(passkey.credentialId),
      response: {
        clientDataJSON: toText(clientData("webauthn.create", options.challenge)),
        attestationObject: toText(passkey.attestationObject),
        transports: ["internal"],
      },
    },
  };
}

function assert(request: RequestOf<"assert">): WalletAuthenticationResult {
  // Built once and used twice: the authenticator signs over these bytes and the response returns
  // them. A second, differently serialised copy would make the signature fail to verify.
  const signed = clientData("webauthn.get", request.options.challenge);
  const proof = authenticator.assert({ rpId: WEB_DOMAIN, clientData: signed, allowed: allowedBy(request) });
  if (!proof) return failed("failed");
  return {
    kind: "asserted",
    credential: {
      ...credential(proof.credentialId),
      response: {
        clientDataJSON: toText(signed),
        authenticatorData: toText(proof.authenticatorData),
        signature: toText(proof.signature),
        userHandle: toText(proof.userId),
      },
    },
  };
}

const failed = (reason: "cancelled" | "denied" | "failed") => ({ kind: "failed", reason }) as const;

/**
 * The challenge goes in unchanged, so it must already be the text that the verifier expects to
 * find.
 */
const clientData = (type: string, challenge: string) =>
  Buffer.from(JSON.stringify({ type, challenge, origin: `https://${WEB_DOMAIN}`, crossOrigin: false }));

/**
 * Both id fields carry the same base64url text, because raw bytes wouldn't survive the JSON
 * answer.
 */
const credential = (id: Buffer) => ({ id: toText(id), rawId: toText(id), type: "public-key" as const });
const toBytes = (text: string) => Buffer.from(text, "base64url");
const toText = (bytes: Buffer) => bytes.toString("base64url");
