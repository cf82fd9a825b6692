import { onAbort } from "@/renderer/platform/async/abort";
import { anyOf, createEmitter } from "./emitter";
import { createObservableValue, type Observable, type ObservableValue } from "./observable";

/** What somebody has typed into a form. Nothing, once that was saved or given up. */
export type UnsavedForm<Typed> = ObservableValue<Typed | undefined>;

/**
 * Keeps what is typed where it may be a secret, for the vault and for the assistant's browser, so that no lock, closed
 * sheet or other chat takes it away. It is in the page's memory and nowhere else, and ends with the account. Only what
 * the person typed belongs in it, never what the vault has shown them.
 */
export type UnsavedForms = Readonly<{
  /**
   * The same for everybody who asks. The `name` tells a subject's forms apart, and `threadId` is the chat that leads to this
   * one. Where not all that a form holds is work of the person, `isWork` tells whether it has some.
   */
  of<Typed>(
    subject: string,
    name: string,
    options?: Readonly<{ threadId?: string; isWork?(typed: Typed): boolean }>,
  ): UnsavedForm<Typed>;
  /** Whether anything is typed about the subject. */
  holds(subject: string): boolean;
  /** How much the person would lose with the page: forms that have something, and what else isn't stored. */
  count: Observable<number>;
  /** Nobody can save anything about the subject any longer. */
  forget(subject: string): void;
  /** The chat is gone, and nothing leads to its forms any longer. */
  forgetThread(threadId: string): void;
}>;

type Held = Readonly<{
  form: UnsavedForm<unknown>;
  threadId?: string | undefined;
  isWork(typed: unknown): boolean;
}>;

/** `others` count what isn't kept here: what open dialogs hold, and what was to be stored and can't be. */
export function createUnsavedForms(
  signal: AbortSignal,
  others: readonly Observable<number>[] = [],
): UnsavedForms {
  const subjects = new Map<string, Map<string, Held>>();
  const changed = createEmitter();
  const formsOf = (subject: string) => [...(subjects.get(subject)?.values() ?? [])];

  function forget(subject: string): void {
    for (const { form } of formsOf(subject)) form.set(undefined);
  }

  onAbort(signal, () => [...subjects.keys()].forEach(forget));
  return {
    of<Typed>(subject: string, name: string, options: Parameters<UnsavedForms["of"]>[2] = {}) {
      const { threadId, isWork = () => true } = options;
      const forms = subjects.get(subject) ?? new Map<string, Held>();
      const held = forms.get(name) ?? { form: createObservableValue<unknown>(undefined), threadId, isWork };
      if (!forms.has(name)) held.form.subscribe(changed.emit);
      subjects.set(subject, forms.set(name, held as Held));
      return held.form as UnsavedForm<Typed>;
    },
    holds: (subject) => formsOf(subject).some(({ form }) => form.getSnapshot() !== undefined),
    count: {
      getSnapshot() {
        const begun = [...subjects.keys()].flatMap(formsOf).filter(({ form, isWork }) => {
          const typed = form.getSnapshot();
          return typed !== undefined && isWork(typed);
        });
        return others.reduce((sum, other) => sum + other.getSnapshot(), begun.length);
      },
      subscribe: anyOf(changed, ...others).subscribe,
    },
    forget,
    forgetThread(threadId) {
      for (const held of [...subjects.keys()].flatMap(formsOf))
        if (held.threadId === threadId) held.form.set(undefined);
    },
  };
}
