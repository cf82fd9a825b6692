import { showSheetWindow } from "./sheet-window";
import { lendFocus } from "./window-focus";

/** What the system wants to know from the person, in a small window of its own. */
export type SystemSheet = Readonly<{
  title: string;
  detail: string;
  /** The button's text. Without it there is nothing to agree to. */
  confirm?: string;
  cancel?: string;
}>;

/** "deny" is the system's own answer, after too many wrong fingers or passwords. */
export type SheetAnswer = "confirm" | "cancel" | "deny";

type OpenSheet = Readonly<{ sheet: SystemSheet; answer(answer: SheetAnswer): void }>;

const openSheets = new Set<OpenSheet>();

export const frontSheet = (): OpenSheet | undefined => [...openSheets].at(-1);

/**
 * Takes the focus from the client until the person has answered. Whoever asks may take the question back, and then
 * hears "cancel".
 */
export async function askPerson(sheet: SystemSheet, signal: AbortSignal): Promise<SheetAnswer> {
  if (signal.aborted) return "cancel";
  const returnFocus = lendFocus(false);
  const answer = await askInClient(sheet, signal);
  returnFocus();
  return answer;
}

/** The same in a sheet of the client's own window, which keeps the focus. */
export function askInClient(sheet: SystemSheet, signal: AbortSignal): Promise<SheetAnswer> {
  return new Promise((resolve) => {
    const open: OpenSheet = {
      sheet,
      answer(answer) {
        if (!openSheets.delete(open)) return;
        signal.removeEventListener("abort", cancel);
        closeWindow();
        resolve(answer);
      },
    };
    const cancel = () => open.answer("cancel");
    openSheets.add(open);
    signal.addEventListener("abort", cancel);
    const closeWindow = showSheetWindow(sheet, open.answer);
  });
}
