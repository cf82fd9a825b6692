/*
 * Lists, creates and changes reminders kept in a store that starts from REMINDERS. remindersCall()
 * asks for access, then answer() picks the function for the request's op, and whatever that throws
 * comes back as "failed". Due times go through readDue() on their way in, so they are all ISO text
 * in UTC and can be compared as text. Each change is saved before it is answered.
 */
import { randomUUID } from "node:crypto";
import type { Reminder, RemindersRequest } from "@/packages/desktop-contract/reminders";
import { keptState } from "@/stand-ins/desktop/kept-record";
import { accessTo, requestAccess } from "@/stand-ins/desktop/privacy";
import { REMINDER_LISTS, REMINDERS } from "@/stand-ins/desktop/world/reminders";

type RequestFor<Op> = Extract<RemindersRequest, { op: Op }>;

const DAY_MS = 24 * 60 * 60_000;
/**
 * The first list takes the reminders that name none.
 */
const [DEFAULT_LIST = ""] = REMINDER_LISTS;

/**
 * Days count from the moment this runs: 2 is due in 48 hours, a negative one is overdue, and none
 * means no due time.
 */
const store = keptState("reminders", () => ({
  reminders: REMINDERS.map(({ day, ...fields }) =>
    newReminder({
      ...fields,
      due: day === undefined ? null : new Date(Date.now() + day * DAY_MS).toISOString(),
    }),
  ),
}));

/** The client's own module reads and changes the person's reminders. */
export const reminders = {
  async remindersAccess(ask: boolean): Promise<string> {
    return JSON.stringify({ access: ask ? await requestAccess("reminders") : accessTo("reminders") });
  },
  async remindersCall(text: string): Promise<string> {
    if ((await requestAccess("reminders")) !== "allowed") return JSON.stringify({ access: "denied" });
    try {
      return JSON.stringify({ access: "allowed", ...answer(JSON.parse(text)) });
    } catch (error) {
      return JSON.stringify({ failed: error instanceof Error ? error.message : String(error) });
    }
  },
};

function answer(request: RemindersRequest) {
  switch (request.op) {
    case "list":
      return { lists: REMINDER_LISTS, reminders: list(request) };
    case "create":
      return { reminder: create(request) };
    case "update":
      return { reminder: update(request) };
    default:
      throw new Error("Unknown reminders request.");
  }
}

/** Those that are due soonest come first. */
function list({ query, list: name, include_completed, due_before, limit }: RequestFor<"list">): Reminder[] {
  // A misspelt list is an error rather than an empty result.
  if (name !== null) requireList(name);
  const wanted = query?.toLowerCase() ?? "";
  const latest = due_before === null ? undefined : readDue(due_before);
  // filter() makes new arrays, so sorting leaves the store's own order alone. Reminders without a
  // due time sort as "9", behind years that start with a 2, and drop out altogether once
  // due_before is given.
  return store
    .read()
    .reminders.filter((reminder) => include_completed || !reminder.completed)
    .filter((reminder) => name === null || reminder.list === name)
    .filter(({ title, notes }) => `${title}\n${notes ?? ""}`.toLowerCase().includes(wanted))
    .filter(({ due }) => latest === undefined || (due !== null && due < latest))
    .sort((one, other) => (one.due ?? "9").localeCompare(other.due ?? "9"))
    .slice(0, limit);
}

function create({ op: _op, due, list: name, ...fields }: RequestFor<"create">): Reminder {
  if (name !== null) requireList(name);
  // Both checks come before the push, so a request with an unknown list or a bad date leaves
  // nothing behind in the store.
  const reminder = newReminder({ ...fields, due: due && readDue(due), list: name ?? DEFAULT_LIST });
  store.read().reminders.push(reminder);
  store.save();
  return reminder;
}

/** Null leaves a field as it is. */
function update(request: RequestFor<"update">): Reminder | null {
  const { reminders } = store.read();
  const place = reminders.findIndex(({ id }) => id === request.id);
  // An unknown id gives place -1, where there is no reminder, and the answer is null.
  const reminder = reminders[place];
  if (!reminder) return null;
  // A bad date throws here even if clear_due is set, before anything has changed.
  const due = request.due === null ? reminder.due : readDue(request.due);
  // Since null means "keep", emptying the due time needs clear_due, which wins over a new date.
  // The id and the list stay as they were.
  const changed = {
    ...reminder,
    title: request.title ?? reminder.title,
    notes: request.notes ?? reminder.notes,
    due: request.clear_due ? null : due,
    completed: request.completed ?? reminder.completed,
    priority: request.priority ?? reminder.priority,
  };
  reminders[place] = changed;
  store.save();
  return changed;
}

function newReminder(fields: Partial<Reminder> & Readonly<{ title: string }>): Reminder {
  const empty = { notes: null, due: null, completed: false, priority: "none", list: DEFAULT_LIST } as const;
  // Later spreads win, so given fields replace the defaults.
  return { id: randomUUID().toUpperCase(), ...empty, ...fields };
}

function requireList(name: string): void {
  if (!REMINDER_LISTS.includes(name)) throw new Error(`There is no list “${name}”.`);
}

function readDue(text: string): string {
  const time = new Date(text);
  if (Number.isNaN(time.getTime())) throw new Error(`“${text}” is no date.`);
  // 10:00 at +02:00 becomes 08:00 in UTC, always in the same format, which comparing as text
  // relies on.
  return time.toISOString();
}
