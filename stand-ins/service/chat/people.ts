/*
 * Works out whom an account knows, could invite or may want to write to. Its sources are shared
 * chats, entries stored by `addContacts` and contacts shared by devices; `bookOf` joins the last
 * two. `knownTo` and `invitableBy` then divide the address book by whether a number belongs to an
 * account, and `suggestionsFor` narrows both results. Address books and dismissals are keyed by
 * the account object itself, so callers have to pass the same object for the same person.
 */
import * as z from "zod/mini";
import type { Account } from "@/stand-ins/service/accounts";
import type { Devices } from "@/stand-ins/service/device/devices";
import { readFields } from "@/stand-ins/service/read-fields";
import { refuse } from "@/stand-ins/service/routes";
import type { ChatRoutes } from "./chat-routes";
import type { ChatState } from "./chat-state";
import { isBlockBetween } from "./moderation";
import { personView } from "./views";

/** An entry of somebody's address book. The number may belong to a person on the service. */
type ContactRecord = Readonly<{
  display_name: string;
  phone_number: string;
  /** Further words to find it by. */
  note?: string;
}>;

export type People = Readonly<{
  addContacts(owner: Account, contacts: readonly ContactRecord[]): void;
  /** The ids of those whose lists show this person. They are always among them. */
  followersOf(person: Account): ReadonlySet<string>;
}>;

/**
 * Limits the contacts alone; suggested users aren't cut.
 */
const SUGGESTED_CONTACTS = 3;

/** Whom a person can write to: the people they know on the service, and the others in their address book. */
export function addPeople(
  { signedIn }: ChatRoutes,
  state: ChatState,
  devices: Pick<Devices, "sharedContacts">,
): People {
  const { accounts } = state;
  const addressBooks = new Map<Account, ContactRecord[]>();
  /** The people's ids and the numbers that each account doesn't want suggested. */
  const dismissals = new Map<Account, Set<string>>();

  signedIn("GET api/v1/people", ({ account, query }) => {
    const name = query.get("query");
    // Being present is enough to switch to searching: `?query=` with nothing after it gives an
    // empty list, not the full one.
    if (name !== null) return { users: findPeople(name), contacts: [] };
    const { users, contacts } = suggestionsFor(account, query.get("thread_id"));
    return {
      users: knownTo(account).map(personView),
      contacts: invitableBy(account).map(contactView),
      suggested: [...users.map((user) => ({ user })), ...contacts.map((contact) => ({ contact }))],
      search_text: query.get("include_search_text") === "true" ? searchTextFor(account) : null,
    };
  });
  // A limit that is missing, zero or not a number falls back to 20: `limit=abc` becomes NaN, which
  // is falsy.
  signedIn("GET api/v1/users/search", ({ query }) => ({
    items: findPeople(query.get("query") ?? "").slice(0, Number(query.get("limit")) || 20),
  }));

  signedIn("GET api/v1/people/suggestions", ({ account }) => suggestionsFor(account));
  signedIn("POST api/v1/people/suggestions/dismissals", (request) => {
    const { user_id, phone_number } = readFields(request, {
      user_id: z.optional(z.string()),
      phone_number: z.optional(z.string()),
    });
    const dismissed = dismissals.get(request.account) ?? new Set();
    // `user_id` wins when both are given. With neither, `refuse` runs before the set is changed or
    // stored. `add` returns the set itself, so one expression changes it and stores it.
    dismissals.set(request.account, dismissed.add(user_id ?? phone_number ?? refuse(422, "invalid_request")));
  });

  return {
    // Appends to what the owner already has, so it can be called several times for one account.
    addContacts: (owner, contacts) =>
      void addressBooks.set(owner, [...(addressBooks.get(owner) ?? []), ...contacts]),
    // Goes the opposite way from `knownTo`: it starts at the person and looks for chats with them
    // and for stored address books that hold exactly their number.
    followersOf(person) {
      const inChats = state.threadsOf(person).flatMap(({ members }) => [...members.keys()]);
      const withNumber = [...addressBooks].filter(([, contacts]) =>
        contacts.some(({ phone_number }) => phone_number === person.phone_number),
      );
      return new Set([...inChats, ...withNumber.map(([owner]) => owner.id)]);
    },
  };

  /** Whoever shares a chat with the account, or has a number that is in its address book. */
  function knownTo(account: Account): Account[] {
    // `byId` is passed on without its object, so it has to work without `this`.
    const inChats = state.threadsOf(account).flatMap(({ members }) => [...members.keys()].map(accounts.byId));
    const inBook = bookOf(account).map(({ phone_number }) => accounts.byPhone(phone_number));
    // The Set merges somebody who is both in a chat and in the address book. The next step drops
    // numbers without an account and the account itself, which is compared by identity.
    return [...new Set([...inChats, ...inBook])]
      .flatMap((person) => (person && person !== account ? [person] : []))
      .sort((one, other) => nameOf(one).localeCompare(nameOf(other)));
  }

  function invitableBy(account: Account): ContactRecord[] {
    return bookOf(account).filter(({ phone_number }) => !accounts.byPhone(phone_number));
  }

  /** People without a direct chat with the account, then the first of those who could be invited. */
  function suggestionsFor(account: Account, threadId?: string | null) {
    const dismissed = dismissals.get(account);
    const direct = state.threadsOf(account).filter(({ kind }) => kind === "direct");
    // Without a thread this stays undefined, and the `members?.has` test below then excludes
    // nobody. The same goes for an account that has dismissed nothing.
    const members = threadId ? state.threadOf(account, threadId).members : undefined;
    // One failed condition is enough to leave a person out, and a block counts whichever of the
    // two made it.
    const users = knownTo(account).filter(
      (person) =>
        !dismissed?.has(person.id) &&
        !members?.has(person.id) &&
        !direct.some((each) => each.members.has(person.id)) &&
        !isBlockBetween(state, account, person),
    );
    // Filtering comes before the cut to `SUGGESTED_CONTACTS`, so a dismissed number makes room for
    // the next one.
    const contacts = invitableBy(account).filter(({ phone_number }) => !dismissed?.has(phone_number));
    return {
      users: users.map(personView),
      contacts: contacts.slice(0, SUGGESTED_CONTACTS).map(contactView),
    };
  }

  // Keys match the two kinds of list entry, `user:` with an id or `phone:` with a number. The
  // number loses its leading plus: "+15550100201" with the note "brother" becomes "Ben Ellery
  // 15550100201 brother". If two entries lead to the same key, the later text stays.
  function searchTextFor(account: Account): Record<string, string> {
    const texts = bookOf(account).map(({ display_name, phone_number, note = "" }) => {
      const person = accounts.byPhone(phone_number);
      const key = person ? `user:${person.id}` : `phone:${phone_number}`;
      return [key, `${display_name} ${phone_number.slice(1)} ${note}`.trim()];
    });
    return Object.fromEntries(texts);
  }

  /** Anybody on the service, the person with just that username first. */
  function findPeople(name: string) {
    const wanted = name.trim().toLowerCase();
    // Every string includes the empty one, so a blank query would otherwise match everybody.
    if (!wanted) return [];
    const isNamedSo = ({ username }: Account) => username.toLowerCase() === wanted;
    // `filter` makes a new array, so sorting leaves the accounts' own order alone. An exact
    // username compares as 0 - 1 = -1 against any other and moves to the front; the rest tie and
    // keep their order.
    return accounts
      .all()
      .filter((person) => `${person.username} ${nameOf(person)}`.toLowerCase().includes(wanted))
      .sort((one, other) => Number(isNamedSo(other)) - Number(isNamedSo(one)))
      .map(personView);
  }

  // Stored entries win over shared ones with the same number, which keeps their name and note.
  function bookOf(account: Account): readonly ContactRecord[] {
    const known = addressBooks.get(account) ?? [];
    const numbers = new Set(known.map(({ phone_number }) => phone_number));
    // A contact with two phones gives two entries. Everything but digits and plus signs is
    // removed, so "+1 (555) 010-0201" becomes "+15550100201" and can match an account's number.
    // Without a name, the number as it was written is shown.
    const shared = devices
      .sharedContacts(account)
      .flatMap(({ name, phones }) =>
        phones.map((phone) => ({ display_name: name ?? phone, phone_number: phone.replace(/[^\d+]/g, "") })),
      );
    return [...known, ...shared.filter(({ phone_number }) => !numbers.has(phone_number))];
  }
}

/**
 * `||` rather than `??`, so an empty display name also falls back to the username.
 */
function nameOf({ display_name, username }: Account): string {
  return display_name || username;
}

/**
 * Leaves the note out of the answer; it reaches the client only inside the search text.
 */
function contactView({ display_name, phone_number }: ContactRecord) {
  return { display_name, phone_number };
}
