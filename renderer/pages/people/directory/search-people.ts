import { searchKey } from "@/renderer/platform/localization/search-key";
import type { PeopleContact } from "@/renderer/platform/people/people-api";
import {
  isPerson,
  type PeopleDirectory,
  type PeopleEntry,
} from "@/renderer/platform/people/people-directory";
import type { Person } from "@/renderer/platform/people/person";
import { formatPhoneNumber, normalizeContactPhone } from "@/renderer/platform/people/phone-numbers";
import { type Recipient, recipientKey, toRecipient } from "./recipient";

const NOBODY: ReadonlySet<string> = new Set();
const NUMBER_CHARACTERS = /^[\d+().-]+$/;
const TYPED_NUMBER = /^[\d +().-]+$/;

/** The words to look for. A name may be written with its "@", and a number with brackets and dashes. */
export function searchTokens(text: string): string[] {
  return searchKey(text)
    .split(/\s+/)
    .map((word) =>
      /\d/.test(word) && NUMBER_CHARACTERS.test(word) ? word.replace(/\D/g, "") : word.replace(/^@/, ""),
    )
    .filter(Boolean);
}

/** Those whom the query or the typed number finds. `excluded` holds the ids of users. */
export function filterPeopleDirectory(
  directory: PeopleDirectory,
  query: string,
  excluded = NOBODY,
  typed?: PeopleContact,
): Readonly<{ users: readonly Person[]; contacts: readonly PeopleContact[] }> {
  const tokens = searchTokens(query);
  const matches = (entry: PeopleEntry) => {
    const { displayName = "" } = entry;
    const handle = isPerson(entry) ? entry.username : entry.phoneNumber;
    const text = searchKey(`${displayName} ${handle} ${directory.searchText(entry)}`);
    return tokens.every((token) => text.includes(token)) || matchesTypedNumber(directory, entry, typed);
  };
  return {
    users: directory.users.filter((user) => !excluded.has(user.id) && matches(user)),
    contacts: directory.contacts.filter(matches),
  };
}

/** The number that the query is, dialled from that region. */
export function typedPhoneContact(query: string, region: string | undefined): PeopleContact | undefined {
  const text = searchKey(query.trim());
  const phoneNumber =
    /\d/.test(text) && TYPED_NUMBER.test(text) ? normalizeContactPhone(text, region) : undefined;
  return phoneNumber ? { displayName: formatPhoneNumber(phoneNumber), phoneNumber } : undefined;
}

function matchesTypedNumber(
  directory: PeopleDirectory,
  entry: PeopleEntry,
  typed: PeopleContact | undefined,
): boolean {
  if (!typed) return false;
  if (!isPerson(entry) && entry.phoneNumber === typed.phoneNumber) return true;
  return directory.searchText(entry).split(/\s+/).includes(typed.phoneNumber.slice(1));
}

/** Whoever is listed already isn't offered by number too. */
export function typedNumberUnlessListed(
  directory: PeopleDirectory,
  typed: PeopleContact | undefined,
  listed: readonly PeopleEntry[],
): PeopleContact | undefined {
  return listed.some((entry) => matchesTypedNumber(directory, entry, typed)) ? undefined : typed;
}

/** `excluded` holds the ids of users. */
export function suggestedRecipients(directory: PeopleDirectory, excluded = NOBODY): readonly Recipient[] {
  return directory.suggested.filter((entry) => !isPerson(entry) || !excluded.has(entry.id)).map(toRecipient);
}

/** How many of each kind somebody without chats is offered, for analytics. */
export function firstDmCounts(directory: PeopleDirectory) {
  const suggested = new Set(suggestedRecipients(directory).map(recipientKey));
  const others = (entries: readonly PeopleEntry[]) =>
    entries.filter((entry) => !suggested.has(recipientKey(toRecipient(entry)))).length;
  return {
    suggested_count: directory.suggested.length,
    on_vesk_count: others(directory.users),
    invite_count: others(directory.contacts),
  };
}
