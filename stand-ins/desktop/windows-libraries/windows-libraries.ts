import type { Authenticator } from "@/stand-ins/desktop/authenticator";
import type { askPerson } from "@/stand-ins/desktop/system-sheet";
import { combaseLibrary } from "./combase";
import type { Koffi } from "./foreign-functions";
import { createMemory, type Memory } from "./memory";
import { user32Library } from "./user32";
import { webAuthnLibrary } from "./webauthn";

type Needs = Readonly<{
  koffi: Koffi;
  authenticator: Authenticator;
  askPerson: typeof askPerson;
  /** The client's windows, by their handles. */
  isWindow(handle: bigint | null): boolean;
  focusedWindow(): bigint | undefined;
  /** Of `webauthn.dll`. */
  apiVersion?: number;
}>;

/** What loads a library, with an answer of its own for the three that the host needs on Windows. */
export function createWindowsLibraries({
  apiVersion = 7,
  ...needs
}: Needs): Readonly<{ load: Koffi["load"]; memory: Memory }> {
  const { koffi } = needs;
  const memory = createMemory(koffi);
  const libraries: Readonly<Record<string, unknown>> = {
    "webauthn.dll": webAuthnLibrary({ ...needs, memory, apiVersion }),
    "combase.dll": combaseLibrary({ ...needs, memory }),
    "user32.dll": user32Library({ ...needs, memory }),
  };
  const { load } = koffi;
  return {
    load: (path, options) => (libraries[path ?? ""] as ReturnType<typeof load>) ?? load(path, options),
    memory,
  };
}
