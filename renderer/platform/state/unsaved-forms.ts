import { onAbort } from "@/renderer/platform/async/abort";
import { createObservableValue, type ObservableValue } from "./observable";

/** What somebody has typed into a form. Nothing, once that was saved or given up. */
export type UnsavedForm<Typed> = ObservableValue<Typed | undefined>;

/**
 * Keeps what is typed where it may be a secret, for the vault and for the assistant's browser, so that no lock, closed
 * sheet or other chat takes it away. It is in the page's memory and nowhere else, and ends with the account. Only what
 * the person typed belongs in it, never what the vault has shown them.
 */
export type UnsavedForms = Readonly<{
  /** The same for everybody who asks. The `name` tells a subject's forms apart. */
  of<Typed>(subject: string, name: string): UnsavedForm<Typed>;
  /** Whether anything is typed about the subject. */
  holds(subject: string): boolean;
  /** How many forms have something typed. */
  count(): number;
  /** Nobody can save anything about the subject any longer. */
  forget(subject: string): void;
}>;

export function createUnsavedForms(signal: AbortSignal): UnsavedForms {
  const subjects = new Map<string, Map<string, UnsavedForm<unknown>>>();

  function forget(subject: string): void {
    for (const form of subjects.get(subject)?.values() ?? []) form.set(undefined);
  }

  const typedIn = (subject: string) =>
    [...(subjects.get(subject)?.values() ?? [])].filter((form) => form.getSnapshot() !== undefined).length;

  onAbort(signal, () => [...subjects.keys()].forEach(forget));
  return {
    of<Typed>(subject: string, name: string) {
      const forms = subjects.get(subject) ?? new Map<string, UnsavedForm<unknown>>();
      const form = forms.get(name) ?? createObservableValue<unknown>(undefined);
      subjects.set(subject, forms.set(name, form));
      return form as UnsavedForm<Typed>;
    },
    holds: (subject) => typedIn(subject) > 0,
    count: () => [...subjects.keys()].reduce((sum, subject) => sum + typedIn(subject), 0),
    forget,
  };
}
