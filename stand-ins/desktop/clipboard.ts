import type { ClipboardItem as DesktopClipboardItem } from "electron";

type Forms = ConstructorParameters<typeof DesktopClipboardItem>[0];

/** One copied thing, in every form in which it may be pasted. */
export class ClipboardItem {
  readonly types: readonly string[];

  constructor(readonly forms: Forms) {
    this.types = Object.keys(forms);
  }
}

let copied: readonly ClipboardItem[] = [];

/** Holds what the host copies for tests to read. It never reaches the system's clipboard, or a page's paste. */
export const clipboard = {
  async write(items: readonly ClipboardItem[]) {
    copied = items;
  },
  async writeText(text: string) {
    copied = [new ClipboardItem({ "text/plain": text })];
  },
  async readText(): Promise<string> {
    const text = await copied[0]?.forms["text/plain"];
    return text instanceof Blob ? text.text() : typeof text === "string" ? text : "";
  },
};
