import { type Address, DWORD, type Koffi, openSystemLibrary, POINTER } from "./system-library";

/** The id of the process whose window the person uses. */
export type ForegroundProcess = () => number | undefined;

/** Throws when the system lacks the library. */
export function bindForegroundProcess(koffi: Koffi): ForegroundProcess {
  const find = openSystemLibrary(koffi, "user32.dll");
  const getForegroundWindow = find("GetForegroundWindow", POINTER);
  const getWindowThreadProcessId = find(
    "GetWindowThreadProcessId",
    DWORD,
    POINTER,
    koffi.out(koffi.pointer(DWORD)),
  );
  return () => {
    const window: Address | null = getForegroundWindow();
    if (window === null) return undefined;
    const processId: [number] = [0];
    return getWindowThreadProcessId(window, processId) === 0 ? undefined : processId[0];
  };
}
