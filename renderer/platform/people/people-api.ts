/*
 * Reads the account's e-mail views from the service and wraps the read as a query that is repeated
 * on an interval. The schema checks the answer before it reaches the cache, and `NO_VIEWS` goes
 * along with the read as the value for having none.
 */
import { queryOptions } from "@tanstack/react-query";
import * as z from "zod/mini";
import type { ApiClient } from "@/renderer/platform/api/api-client";
import { readableTexts, wireRecord } from "@/renderer/platform/api/wire-schemas";
import { peopleQueryKeys } from "@/renderer/platform/query/query-keys";
import { readOrNone } from "@/renderer/platform/query/read-or-none";
import { whileWatched } from "@/renderer/platform/query/while-watched";

export type PeopleApi = Readonly<{ emailViews(signal: AbortSignal): Promise<EmailViews> }>;

/** Somebody in the person's address book. The number is in E.164. */
export type PeopleContact = Readonly<{ displayName: string; phoneNumber: string }>;

type EmailViews = Readonly<{
  /** Whether the account's chats are divided into workspaces. */
  enabled: boolean;
  /** The person's work addresses. */
  emails: readonly string[];
  accounts: Readonly<Record<string, readonly string[]>>;
}>;

/**
 * An account whose list fails to read gets an empty one, so that it doesn't take the other
 * accounts down with it, and a missing `accounts` becomes `{}`. `enabled` has no such fallback.
 */
const emailViewsSchema = wireRecord({
  enabled: z.boolean(),
  emails: readableTexts,
  accounts: z._default(z.record(z.string(), z.catch(readableTexts, [])), {}),
});

export function createPeopleApi(api: ApiClient): PeopleApi {
  return {
    emailViews: (signal) =>
      api.send({ method: "GET", path: "api/v1/me/email-views", response: emailViewsSchema, signal }),
  };
}

const EMAIL_VIEWS_REFETCH_MS = 60_000;
const NO_VIEWS: EmailViews = { enabled: false, emails: [], accounts: {} };

export function emailViewsQuery(people: PeopleApi) {
  return queryOptions({
    queryKey: peopleQueryKeys.emailViews(),
    // The method is passed on without its object. That works because `emailViews` is an arrow
    // function that needs no `this`; an implementation that used `this` would lose it here.
    queryFn: (context) => readOrNone(people.emailViews, NO_VIEWS, context),
    refetchInterval: whileWatched(EMAIL_VIEWS_REFETCH_MS),
  });
}
