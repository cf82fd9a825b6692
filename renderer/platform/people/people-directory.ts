/*
 * Lists, finds and suggests people over the API and turns the answers into `Person` and
 * `PeopleContact` values. The schemas are built once per client, because pictures are resolved
 * against its base address, and each read sends its own schema along with the request. The two
 * query functions put the list and the suggestions behind cache keys and hand the abort signal
 * down.
 */
import { queryOptions } from "@tanstack/react-query";
import * as z from "zod/mini";
import { createLogger } from "@/packages/log/logger";
import { type ApiClient, NO_ANSWER } from "@/renderer/platform/api/api-client";
import { skipUnreadableEntries } from "@/renderer/platform/api/wire-schemas";
import { peopleQueryKeys } from "@/renderer/platform/query/query-keys";
import type { PeopleContact } from "./people-api";
import { type Person, personSchema, readableName, withAbsolutePicture } from "./person";

const log = createLogger("people");

/** Those whom a person can write to or invite. */
export type PeopleDirectory = Readonly<{
  users: readonly Person[];
  contacts: readonly PeopleContact[];
  /**
   * Empty both when the service sends none and when the field as a whole can't be read.
   */
  suggested: readonly PeopleEntry[];
  /** More words by which the service lets an entry be found. They may hold phone numbers, as E.164 without the "+". */
  searchText(entry: PeopleEntry): string;
}>;

export type PeopleEntry = Person | PeopleContact;

export type PeopleSuggestions = Readonly<{ users: readonly Person[]; contacts: readonly PeopleContact[] }>;

export type SuggestionTarget = Readonly<{ userId: string } | { phoneNumber: string }>;

export type PeopleDirectoryApi = Readonly<{
  /** A thread or an e-mail view narrows the list. */
  list(signal: AbortSignal, threadId?: string, emailView?: string): Promise<PeopleDirectory>;
  /** Whoever has exactly this name, in any case. */
  findByUsername(name: string, signal?: AbortSignal, emailView?: string): Promise<Person | undefined>;
  suggestions(signal: AbortSignal): Promise<PeopleSuggestions>;
  dismissSuggestion(target: SuggestionTarget): Promise<void>;
}>;

export function createPeopleDirectoryApi(api: ApiClient): PeopleDirectoryApi {
  const { directory, suggestions, found } = schemasFor(api.baseUrl);
  return {
    // An empty `threadId` or `emailView` is left out like a missing one, hence `||` and not `??`.
    // The search text is asked for explicitly, as `searchText` answers from it.
    list: (signal, threadId, emailView) =>
      api.send({
        method: "GET",
        path: "api/v1/people",
        query: {
          include_search_text: "true",
          thread_id: threadId || undefined,
          email_view: emailView || undefined,
        },
        response: directory,
        signal,
      }),
    // With an e-mail view the name is looked up in the people list of that view, otherwise in the
    // user search, which is held to one hit. Both schemas give an object with `users`, so one
    // check below serves both ways.
    async findByUsername(name, signal, emailView) {
      const people = emailView
        ? await api.send({
            method: "GET",
            path: "api/v1/people",
            query: { query: name, email_view: emailView },
            response: directory,
            signal,
          })
        : await api.send({
            method: "GET",
            path: "api/v1/users/search",
            query: { query: name, limit: "1" },
            response: found,
            signal,
          });
      // Whatever the service found, only an equal name counts: "Maya" finds `maya`, while a lone
      // hit `maya2` gives undefined.
      return people.users.find(({ username }) => username.toLowerCase() === name.toLowerCase());
    },
    suggestions: (signal) =>
      api.send({ method: "GET", path: "api/v1/people/suggestions", response: suggestions, signal }),
    // The key that the target has decides the field: `{ userId: "u1" }` is sent as `{ user_id:
    // "u1" }`, anything else as a phone number.
    dismissSuggestion: (target) =>
      api.send({
        method: "POST",
        path: "api/v1/people/suggestions/dismissals",
        body: "userId" in target ? { user_id: target.userId } : { phone_number: target.phoneNumber },
        ...NO_ANSWER,
      }),
  };
}

/**
 * The key alone decides, since a contact has no `id`. If `PeopleContact` ever got one, its entries
 * would be taken for people here and in `searchText`.
 */
export function isPerson(entry: PeopleEntry): entry is Person {
  return "id" in entry;
}

/**
 * The key holds the e-mail view, so each view has a cached list of its own. It holds no thread, so
 * a list narrowed to a thread must not be stored under it.
 */
export function peopleListQuery(people: PeopleDirectoryApi, emailView?: string) {
  return queryOptions({
    queryKey: peopleQueryKeys.list(emailView),
    queryFn: ({ signal }) => people.list(signal, undefined, emailView),
  });
}

/**
 * For these 300,000 ms a newly mounted reader gets the cached suggestions without another request,
 * unless they are invalidated.
 */
const SUGGESTIONS_STALE_MS = 5 * 60_000;

export function peopleSuggestionsQuery(people: PeopleDirectoryApi) {
  return queryOptions({
    queryKey: peopleQueryKeys.suggestions(),
    queryFn: ({ signal }) => people.suggestions(signal),
    staleTime: SUGGESTIONS_STALE_MS,
  });
}

const contact = z.pipe(
  z.object({ display_name: z.string(), phone_number: z.string().check(z.minLength(1)) }),
  z.transform(
    (wire): PeopleContact => ({
      displayName: readableName(wire.display_name) || wire.phone_number,
      phoneNumber: wire.phone_number,
    }),
  ),
);

function schemasFor(baseUrl: string) {
  const person = z.pipe(
    personSchema,
    z.transform((read) => withAbsolutePicture(read, baseUrl)),
  );
  // The union takes the first form that reads, so an entry with both a readable `user` and a
  // `contact` becomes the person. Either way the wrapper is dropped, and `isPerson` tells them
  // apart from then on.
  const suggestedEntry = z.union([
    z.pipe(
      z.object({ user: person }),
      z.transform(({ user }): PeopleEntry => user),
    ),
    z.pipe(
      z.object({ contact }),
      z.transform((wire): PeopleEntry => wire.contact),
    ),
  ]);
  // When the field as a whole fails, it is logged and becomes undefined, later an empty list.
  // Without the catch, bad suggestions would cost the users and contacts of the same answer, too.
  const suggested = z.catch(
    z.nullish(skipUnreadableEntries("people.suggested", suggestedEntry)),
    ({ error }) => {
      log.warning("Skipped Suggested this build cannot read", { error });
      return undefined;
    },
  );

  return {
    directory: z.pipe(
      z.object({
        users: skipUnreadableEntries("people.users", person),
        contacts: skipUnreadableEntries("people.contacts", contact),
        suggested,
        search_text: z.nullish(z.record(z.string(), z.catch(z.string(), ""))),
      }),
      z.transform(({ users, contacts, suggested, search_text }): PeopleDirectory => {
        const texts = new Map(Object.entries(search_text ?? {}));
        return {
          users,
          contacts,
          suggested: suggested ?? [],
          // The prefix keeps ids and numbers apart: a contact with "+15550100" is looked up as
          // `phone:+15550100`. An entry without words, or whose words weren't text, gives "", so
          // callers need no check.
          searchText: (entry) =>
            texts.get(isPerson(entry) ? `user:${entry.id}` : `phone:${entry.phoneNumber}`) ?? "",
        };
      }),
    ),
    suggestions: z.object({
      users: skipUnreadableEntries("people_suggestions.users", person),
      contacts: skipUnreadableEntries("people_suggestions.contacts", contact),
    }),
    found: z.pipe(
      z.object({ items: skipUnreadableEntries("people.found", person) }),
      z.transform(({ items }) => ({ users: items })),
    ),
  };
}
