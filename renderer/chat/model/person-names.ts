import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Person } from "@/renderer/platform/people/person";
import { oncePer } from "@/renderer/platform/state/once-per";
import { LATIN_LOOKS } from "./latin-looks";
import { isAgentId } from "./members";

type Named = Pick<Person, "id" | "username" | "displayName" | "nameAlone">;

/** Those who could be meant as well. What is worked out of them is kept for as long as they are the same object. */
type Others = Readonly<{ values(): Iterable<Named> }>;

const NOBODY: Others = [];

/** With their @username where the name alone would also mean another, or the assistant. */
export function fullNameOf(person: Named, others: Others = NOBODY): string {
  return isUnmistakable(person, fullForm, others) ? fullForm(person) : nameWithUsername(person, fullForm);
}

export function firstNameOf(person: Named): string {
  if (person.nameAlone) return person.nameAlone;
  return isUnmistakable(person, firstForm, NOBODY) ? firstForm(person) : nameWithUsername(person, firstForm);
}

/** As little of the name as means nobody else: the first name, then "Maya O.", all of it, or their @username, too. */
export function shortDisplayName(person: Named, others: Others = NOBODY): string {
  // Whoever has one name only doesn't get it while somebody else has it, too.
  const hasOne = firstForm(person) === fullForm(person);
  const forms = hasOne ? [firstForm] : [firstForm, initialedName, fullForm];
  const form = forms.find((each) => isUnmistakable(person, each, others));
  return form ? form(person) : nameWithUsername(person, firstForm);
}

/** For a name that comes without its person's username: nothing where it would mean the assistant. */
export function nameOfCaller(name: string | undefined, userId: string | undefined): string | undefined {
  if (!name || !userId) return name;
  return isUnmistakable({ id: userId, username: "", displayName: name }, fullForm, NOBODY) ? name : undefined;
}

/** The sign of a handle stays on its side of a right-to-left name between these marks. */
function nameWithUsername(person: Named, form: Form): string {
  const { username } = person;
  // A longer word would push the username out of a narrow line.
  const name = form(person).replace(/(\S{12})\S{3,}/gu, "$1…");
  if (!username) return name;
  // In the Mac's own Messages it is a number or an address.
  const handle = /^\w+$/.test(username) ? `@${username}` : username;
  return form(person) === username ? handle : `${name} (\u2068${handle}\u2069)`;
}

type Form = (person: Named) => string;

const fullForm: Form = ({ displayName, username }) => displayName?.trim() || username;

const firstForm: Form = (person) => wordsOf(fullForm(person))[0] ?? "";

/** "Maya Lin Okafor" gives "Maya O.". */
const initialedName: Form = (person) => {
  const [first = "", ...rest] = wordsOf(fullForm(person));
  const [initial] = rest.at(-1) ?? "";
  return initial ? `${first} ${initial}.` : first;
};

/** A phone number that stands for a name has spaces too, but none where it may wrap, and is one word. */
function wordsOf(name: string): string[] {
  return name.match(/[\S\u00A0]+/g) ?? [];
}

function isUnmistakable(person: Named, form: Form, others: Others): boolean {
  if (isAgentId(person.id)) return true;
  if (namesAssistant(fullForm(person))) return false;
  // Whoever writes a username into their name may mean somebody else's.
  if (person.displayName && /(?<![\p{L}\p{N}_])@[\p{L}\p{N}_]/u.test(lettersOf(person.displayName)))
    return false;
  const byLook = bearersOf(others)(form);
  return (
    byLook.size === 0 || looksOf(form(person)).every((look) => (byLook.get(look) ?? person.id) === person.id)
  );
}

const SEVERAL = "";

/** By the look of a name, the id of the only one who bears it, or `SEVERAL`. */
const bearersOf = /* @__PURE__ */ oncePer((others: Others) =>
  oncePer((form: Form): ReadonlyMap<string, string> => {
    const byLook = new Map<string, string>();
    for (const other of others.values()) {
      for (const look of looksOf(form(other)))
        byLook.set(look, (byLook.get(look) ?? other.id) === other.id ? other.id : SEVERAL);
    }
    return byLook;
  }),
);

/**
 * A glance can't tell names apart that share one of these: how a name is read, whatever its capitals, and how it is drawn.
 * "lan" is drawn as "Ian" and read as "Lan", which are two names.
 */
export const looksOf = remembered((name: string): readonly string[] => {
  const letters = lettersOf(name);
  const read = inLatin(letters.toLowerCase());
  const drawn = inLatin(letters).replace(/[Il]/g, "ı");
  return [read, drawn].map((text) => atAGlance(text).replaceAll(" ", "") || text.replace(/\s/g, ""));
});

/** Whether the assistant's name is all of it. */
export function looksLikeAssistant(name: string): boolean {
  return looksOf(name).includes(ASSISTANT);
}

/** Whether it is among its words, as in "Official Vesk", "VeskSupport" or "V.e.s.k". */
const namesAssistant = remembered((name: string): boolean =>
  ASSISTANT_AMONG_WORDS.test(atAGlance(inLatin(lettersOf(name).replace(WORD_STARTS, " ")))),
);

/** The same few people stand in many chats, and are asked for with each row that shows. */
function remembered<Result>(read: (name: string) => Result): (name: string) => Result {
  const known = new Map<string, Result>();
  return (name) => {
    const result = known.get(name) ?? read(name);
    known.set(name, result);
    return result;
  };
}

/** Where a word begins without a space. */
const WORD_STARTS = /(?=\p{Lu})(?<=\p{Ll})|(?=\p{Lu}\p{Ll})(?<=\p{Lu})|(?=\p{N})(?<=\p{L})/gu;

/** Those that Unicode calls forms of one letter are one, and accents stand by themselves. "™" isn't "TM". */
function lettersOf(name: string): string {
  return name.replace(/[™℠\p{Default_Ignorable_Code_Point}]/gu, "").normalize("NFKD");
}

function inLatin(text: string): string {
  return text.replace(/[^A-Za-z\s]/gu, (letter) => LATIN_LOOKS.get(letter) ?? letter);
}

/** In other scripts, a mark can be a vowel. */
const ACCENTS = /(?<=[\p{sc=Latn}\p{sc=Grek}\p{sc=Cyrl}\p{sc=Arab}\p{sc=Hebr}])\p{M}+/gu;

/** Words without accents and signs. */
function atAGlance(text: string): string {
  return text
    .replace(ACCENTS, "")
    .toLowerCase()
    .replaceAll("rn", "m")
    .replaceAll("vv", "w")
    .replace(/[^\p{L}\p{M}\p{N}]+/gu, " ")
    .trim();
}

const [ASSISTANT = ""] = looksOf(rendererCopy["chat.agent.name"]);
/** Some languages write words without spaces, in letters without capitals. */
const ASSISTANT_AMONG_WORDS = new RegExp(
  `(?<![^\\s\\p{Lo}])${[...ASSISTANT].join(" ?")}(?![^\\s\\p{Lo}])`,
  "u",
);
