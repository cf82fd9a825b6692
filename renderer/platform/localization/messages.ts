import { directionOf } from "@/packages/localization/locales";
import type { Catalogue, CountedText } from "@/renderer/locales/catalogue";
import { createNumberFormatter } from "./regional-locale";

/** A catalogue as screens read it: each key gives a text, or a function of the arguments that its text names. */
export type Messages<Texts extends Catalogue> = { readonly [Key in keyof Texts]: Message<Texts[Key]> };

type Message<Text> = Text extends CountedText
  ? (values: Arguments<"count" | NamesIn<Text["other"]>>) => string
  : [NamesIn<Text>] extends [never]
    ? string
    : (values: Arguments<NamesIn<Text>>) => string;

type NamesIn<Text> = Text extends `${string}{${infer Name}}${infer Rest}` ? Name | NamesIn<Rest> : never;

type Arguments<Name extends string> = {
  readonly [Key in Name]: Key extends NumberArgument ? number : string;
};

/** Arguments of these names are numbers and written as the person's region does. Others go in as they are. */
type NumberArgument =
  | "confirmed"
  | "count"
  | "created"
  | "days"
  | "enabled"
  | "hours"
  | "index"
  | "members"
  | "minutes"
  | "number"
  | "online"
  | "required"
  | "seconds"
  | "total";

/** A handle's sign belongs to the name behind it. */
const ARGUMENT = /(@?)\{(\w+)\}/g;
/** Of an address, texts often name only the beginning. */
const ADDRESS = /\bhttps?:\/\/[\w./-]*/g;

type Values = Readonly<Record<string, string | number>>;

export function createMessages<Texts extends Catalogue>(locale: string, texts: Texts): Messages<Texts> {
  const numbers = createNumberFormatter(locale);
  // A name in Latin letters keeps its own direction inside a right-to-left sentence only between these marks.
  const [open, close] = directionOf(locale) === "rtl" ? ["\u2068", "\u2069"] : ["", ""];
  let pluralRules: Intl.PluralRules | undefined;

  const fill = (text: string, values: Values) =>
    text.replace(ARGUMENT, (_, sign: string, name: string) => {
      const value = values[name];
      return typeof value === "number" ? sign + numbers.format(value) : `${open}${sign}${value}${close}`;
    });

  const formFor = (count: number, text: CountedText) => {
    if (count === 0) return text.zero;
    pluralRules ??= new Intl.PluralRules(locale);
    return text[pluralRules.select(count)] ?? text.other;
  };

  const toMessage = (text: string | CountedText) => {
    if (typeof text !== "string") {
      return (values: Values) => fill(formFor(Number(values.count), text), values);
    }
    if (text.includes("{")) return (values: Values) => fill(text, values);
    // Its slashes would move to the wrong side.
    return open && text.includes("://") ? text.replace(ADDRESS, `${open}$&${close}`) : text;
  };

  const messages: Record<string, ReturnType<typeof toMessage>> = {};
  // The page's start waits for these thousands of keys, and `Object.entries` would take twice as long.
  for (const key in texts) {
    const text = texts[key];
    if (text !== undefined) messages[key] = toMessage(text);
  }
  return messages as Messages<Texts>;
}

/** For texts that leave the page, such as what is copied. */
export function stripBidiMarks(text: string): string {
  return text.replace(/[\u200F\u2068\u2069]/g, "");
}
