import type { Koffi } from "./foreign-functions";
import type { Memory } from "./memory";
import { ADDRESS, createSystemLibrary } from "./system-library";

type Needs = Readonly<{
  koffi: Koffi;
  memory: Memory;
  /** The client's window in front. */
  focusedWindow(): bigint | undefined;
}>;

/** A window of some other application. */
const OTHER_WINDOW = 1n << 32n;

/** `user32.dll`, for whoever asks which window is in front. */
export function user32Library({ koffi, memory, focusedWindow }: Needs) {
  return createSystemLibrary(koffi, {
    GetForegroundWindow: { result: ADDRESS, parameters: [], run: () => focusedWindow() ?? OTHER_WINDOW },
    GetWindowThreadProcessId: {
      result: "uint32",
      parameters: [ADDRESS, ADDRESS],
      run(window: bigint, processIdAt: bigint) {
        memory.writeNumber(processIdAt, window === OTHER_WINDOW ? process.ppid : process.pid);
        return 1;
      },
    },
  });
}
