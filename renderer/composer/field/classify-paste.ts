import { isLongText } from "@/renderer/composer/paste/pasted-text";

export type Clipboard = Readonly<{
  files: readonly File[];
  /** The text, with the links and tables of the HTML written into it where markdown is read. */
  converted: string;
}>;

export type Paste = Readonly<{ text: string; files: readonly File[]; cardText?: string }>;

/** What of a paste goes into the field, and what is attached. */
export function classifyPaste(clipboard: Clipboard, takesCards: boolean): Paste {
  const { files, converted } = clipboard;
  // The text that comes with copied files is only their names.
  if (files.length > 0) return { text: "", files };
  return isLongText(converted) && takesCards
    ? { text: "", files: [], cardText: converted }
    : { text: converted, files: [] };
}
