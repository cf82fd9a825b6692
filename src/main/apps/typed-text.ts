import * as z from "zod/mini";
import { runInPage } from "@/src/main/pages/run-in-page";
import { type HostedAppView, isCurrent } from "./hosted-app-view";
import { sleep } from "./page-scripts";

/**
 * What an app's fields hold of what somebody put there: nothing, some text, or text that is lost with the page, since the
 * app has neither stored nor sent anything after the last key.
 */
export type TypedText = z.infer<typeof typedTextSchema>;
const typedTextSchema = z.enum(["none", "some", "unsaved"]);

const FOLLOWER_KEY = "vesk.typed-text";
/** A document that has gone may never say so. */
const WAIT_MS = 3_600_000;
const RETRY_MS = 1000;

/** Keeps `typedText` up to date for as long as the document is there. */
export async function followTypedText(
  record: HostedAppView,
  document: number,
  onChange: () => void,
): Promise<void> {
  while (isCurrent(record, document)) {
    const parameters = [FOLLOWER_KEY, record.typedText].map((value) => JSON.stringify(value));
    const answer = await runInPage(record.contents, `(${nextTypedText})(${parameters})`, WAIT_MS);
    if (!isCurrent(record, document)) return;
    const typedText = typedTextSchema.safeParse(answer);
    if (typedText.success) {
      record.typedText = typedText.data;
      // What is dictated comes without a key.
      if (typedText.data !== "none") record.usedAt = Date.now();
      onChange();
    } else await sleep(RETRY_MS);
  }
}

/** For a document whose server has taken something. */
export const NOTE_SAVED = `window[Symbol.for(${JSON.stringify(FOLLOWER_KEY)})]?.noteSaved()`;

type Field = HTMLElement & Partial<Pick<HTMLInputElement, "form" | "type" | "value">>;
type Follower = Readonly<{ next(known: TypedText): TypedText | Promise<TypedText>; noteSaved(): void }>;
type FollowedWindow = Window & typeof globalThis & { [key: symbol]: Follower | undefined };

/** Answers once the fields hold something else than is `known`. In the app's page, so it uses nothing of this module. */
function nextTypedText(name: string, known: TypedText): TypedText | Promise<TypedText> {
  const page = window as unknown as FollowedWindow;
  const key = Symbol.for(name);
  const follower = page[key] ?? follow();
  page[key] = follower;
  return follower.next(known);

  function follow(): Follower {
    const lookMs = 1000;
    /** Each with whether its text would be missed. */
    const fields = new Map<Field, boolean>();
    let looks: ReturnType<typeof setInterval> | undefined;
    let waiting: Readonly<{ known: TypedText; tell(typedText: TypedText): void }> | undefined;

    page.addEventListener(
      "input",
      (event) => {
        const { isTrusted, inputType } = event as InputEvent;
        // Boxes and lists to choose from have no such type.
        if (!isTrusted || !inputType) return;
        const field = event.composedPath()[0] as Field;
        // What was pasted is still elsewhere.
        const isMissed = inputType !== "insertFromPaste" && isForKeeps(field);
        fields.set(field, isMissed || fields.get(field) === true);
        // No event tells that an app empties a field or takes it away.
        looks ??= setInterval(look, lookMs);
        look();
      },
      true,
    );
    page.addEventListener("submit", noteSaved, true);
    hear(page.Storage, "setItem");
    hear(page.IDBObjectStore, "add");
    hear(page.IDBObjectStore, "put");
    hear(page.WebSocket, "send");

    /** An app's own scripts may have taken it away. */
    function hear(type: Readonly<{ prototype: object }> | undefined, method: string): void {
      const prototype = type?.prototype ?? {};
      const original = Reflect.get(prototype, method);
      if (typeof original !== "function") return;
      Reflect.set(prototype, method, function save(this: unknown, ...values: unknown[]) {
        const result = Reflect.apply(original, this, values);
        noteSaved();
        return result;
      });
    }

    /** A field without a form, such as one of a calculator or a filter, often holds what nobody means to save. */
    function isForKeeps({ isContentEditable, type = "", form }: Field): boolean {
      return (
        isContentEditable || type === "textarea" || (!!form && ["text", "email", "tel", "url"].includes(type))
      );
    }

    function read(): TypedText {
      for (const field of fields.keys()) {
        const text = field.value ?? field.textContent;
        if (!field.isConnected || !text?.trim()) fields.delete(field);
      }
      if (fields.size === 0) return "none";
      return [...fields.values()].includes(true) ? "unsaved" : "some";
    }

    function look(): void {
      const typedText = read();
      if (typedText === "none") {
        clearInterval(looks);
        looks = undefined;
      }
      if (!waiting || waiting.known === typedText) return;
      waiting.tell(typedText);
      waiting = undefined;
    }

    function noteSaved(): void {
      for (const field of fields.keys()) fields.set(field, false);
      look();
    }

    return {
      next(known) {
        const typedText = read();
        if (typedText !== known) return typedText;
        return new Promise((tell) => {
          waiting = { known, tell };
        });
      },
      noteSaved,
    };
  }
}
