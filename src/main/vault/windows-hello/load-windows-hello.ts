import { createRequire } from "node:module";
import { bindConsentVerifier } from "./consent-verifier";
import { bindForegroundProcess, type ForegroundProcess } from "./foreground-process";
import type { Address, Koffi } from "./system-library";
import { bindWebAuthn } from "./webauthn-library";
import { createWindowsHello, type WindowsHello } from "./windows-hello";

export type WindowsHelloLoad =
  | Readonly<{ kind: "loaded"; authenticator: WindowsHello; foregroundProcess: ForegroundProcess }>
  | Readonly<{ kind: "unavailable"; reason: string }>;

type Run = Readonly<{
  platform: NodeJS.Platform;
  /** The system's, as "10.0.22631". */
  release: string;
  /** The main window's handle. */
  window(): Address | undefined;
  deletesForgotten: boolean;
}>;

/** Windows 11. */
const MINIMUM_BUILD = 22_000;

/** Whether this computer keeps passkeys for the client, and how to use them. */
export function loadWindowsHello({ platform, release, window, deletesForgotten }: Run): WindowsHelloLoad {
  if (platform !== "win32") return unavailable("only Windows has it");
  const build = Number(release.split(".")[2]);
  if (!(build >= MINIMUM_BUILD)) return unavailable(`Windows 11 has it; this is ${release}`);
  try {
    // A package with a native part, which no other system should have to load.
    const koffi: Koffi = createRequire(import.meta.url)("koffi").default;
    return {
      kind: "loaded",
      authenticator: createWindowsHello({
        webAuthn: bindWebAuthn(koffi),
        consentVerifier: bindConsentVerifier(koffi),
        window,
        deletesForgotten,
      }),
      foregroundProcess: bindForegroundProcess(koffi),
    };
  } catch (error) {
    return unavailable(`it did not load: ${error instanceof Error ? error.message : error}`);
  }
}

const unavailable = (reason: string): WindowsHelloLoad => ({ kind: "unavailable", reason });
