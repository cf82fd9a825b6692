/*
 * Answers the calls with which a script drives Notes, over notes that are kept in a stored record.
 * The objects it hands out hold no values, only a function that finds their item, so each property
 * is looked up when the script calls it. Lists are proxies over such objects and pass a property
 * on to every item. Access is checked at those calls too, not when an object is made, and changes
 * are made to the stored note itself and then saved.
 */
import { randomUUID } from "node:crypto";
import { keptState } from "@/stand-ins/desktop/kept-record";
import { accessTo } from "@/stand-ins/desktop/privacy";
import { NOTE_FOLDERS, NOTES } from "@/stand-ins/desktop/world/notes";

type Note = {
  readonly id: string;
  readonly folder: string;
  readonly isLocked: boolean;
  body: string;
  attachments?: readonly string[] | undefined;
  modified: number;
};
type NewNote = Readonly<{ new: "note"; at: { name(): string }; withProperties: { body: string } }>;
type Find<Item> = () => Item | undefined;

const DAY_MS = 24 * 60 * 60_000;

const store = keptState("notes", () => ({
  notes: NOTES.map(({ folder, lines, days, isLocked = false, attachments }): Note => {
    // An ampersand is escaped because `textOf` turns entities back: "Tea & milk" comes out of it
    // unchanged. An empty line gets a break in its div and comes out as an empty line.
    const body = lines.map((line) => `<div>${line.replaceAll("&", "&amp;") || "<br>"}</div>`).join("");
    // `days` is an age, so 2 gives a note that was changed 172,800,000 ms before the record was
    // made.
    return { id: newId(), folder, isLocked, body, attachments, modified: Date.now() - days * DAY_MS };
  }),
}));

/** What a script can ask of Notes. */
export const notesApplication = {
  notes: collectionOf(() => ask().notes, describeNote),
  folders: collectionOf(() => ask() && NOTE_FOLDERS, describeNamed),
  defaultAccount: () => ({ defaultFolder: () => describeNamed(() => ask() && NOTE_FOLDERS[0]) }),
  make({ at, withProperties: { body } }: NewNote) {
    const note: Note = { id: newId(), folder: at.name(), isLocked: false, body, modified: Date.now() };
    ask().notes.push(note);
    store.save();
    return describeNote(() => note);
  },
};

function describeNote(find: Find<Note>) {
  // `ask` runs before the search, so a script without access gets error -1743 even for a note that
  // doesn't exist. With access, a missing note gives -1728, while `exists` answers false.
  const read = () => found(ask() && find());
  return {
    id: () => read().id,
    // The name is no field of its own but the first line that isn't empty, so writing the body can
    // rename the note.
    name: () => textOf(read()).split("\n").find(Boolean) ?? "New Note",
    plaintext: () => textOf(read()),
    passwordProtected: () => read().isLocked,
    modificationDate: () => new Date(read().modified),
    container: () => describeNamed(() => read().folder),
    exists: () => Boolean(ask() && find()),
    get attachments() {
      return collectionOf(() => read().attachments ?? [], describeNamed);
    },
    // The pair lets a script read with `note.body()` and write with `note.body = text`, hence a
    // getter that gives a function.
    get body(): () => string {
      return () => read().body;
    },
    /** It is only the note's text, and takes the place of all that the note holds. */
    set body(body: string) {
      Object.assign(read(), { body, attachments: undefined, modified: Date.now() });
      store.save();
    },
  };
}

function describeNamed(find: Find<string>) {
  return { name: () => found(find()) };
}

type Described = Readonly<Record<string, unknown>>;

/** Asked for a property, a list answers that of each of its objects. */
function collectionOf<Item>(
  read: () => readonly Item[],
  describe: (find: Find<Item>) => Described,
): Described {
  const all = () => read().map((item) => describe(() => item));
  const own: Described = {
    // An unknown id still gives an object. Only its `exists` can be called then, and the other
    // properties throw.
    byId: (id: string) =>
      describe(() =>
        read().find(
          (item) =>
            propertyOf(
              describe(() => item),
              "id",
            ) === id,
        ),
      ),
    whose: (condition: Described) =>
      collectionOf(
        () =>
          read().filter((item) =>
            meets(
              describe(() => item),
              condition,
            ),
          ),
        describe,
      ),
  };
  // The proxy wraps a function so that the list itself can be called: `notes()` gives the objects,
  // and `notes.name()` an array with the name of each.
  return new Proxy(all as unknown as Described, {
    get: (_all, name: string) => {
      // Without this case, `length` would be taken for a property of the items and answer with a
      // function.
      if (name === "length") return read().length;
      return own[name] ?? (() => all().map((each) => propertyOf(each, name)));
    },
  });
}

function meets(object: Described, condition: Described): boolean {
  const { _or: choices, ...properties } = condition as Described & { _or?: readonly Described[] };
  // One fitting choice is enough, and conditions that stand beside `_or` are not looked at.
  if (choices) return choices.some((choice) => meets(object, choice));
  return Object.entries(properties).every(([name, expected]) => {
    // Case never counts. A plain string must be the whole value and `_contains` a part of it:
    // "tea" as a string fits "Tea" but not "Tea list", and as `_contains` it fits both.
    const value = String(propertyOf(object, name)).toLowerCase();
    if (typeof expected === "string") return value === expected.toLowerCase();
    return value.includes(String((expected as Described)._contains).toLowerCase());
  });
}

const propertyOf = (object: Described, name: string) => (object[name] as () => unknown)();

/** Every question reaches the application, which the person may not let the client control. */
function ask() {
  if (accessTo("notes") !== "allowed") throw failure("Not authorized to send Apple events to Notes.", -1743);
  return store.read();
}

function found<Value>(value: Value | undefined): Value {
  if (value === undefined) throw failure("Can't get object.", -1728);
  return value;
}

const failure = (message: string, errorNumber: number) => Object.assign(new Error(message), { errorNumber });

const newId = () => `x-coredata://${randomUUID().toUpperCase()}/ICNote/p1`;

const ENTITIES: Readonly<Record<string, string>> = { amp: "&", lt: "<", gt: ">" };

/**
 * The order matters: closing divs become line breaks before the tags go, and entities come last,
 * so that an escaped "<" isn't taken for the start of a tag.
 */
const textOf = ({ body }: Note) =>
  body
    .replace(/<\/div>/g, "\n")
    .replace(/<[^>]+>/g, "")
    .replace(/&(amp|lt|gt);/g, (_entity, name) => ENTITIES[name] ?? "")
    .trimEnd();
