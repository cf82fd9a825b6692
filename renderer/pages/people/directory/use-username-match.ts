/*
 * Finds a person by exact username when the loaded directory doesn't list them. The query is first
 * reduced to a candidate name, which must stay unchanged for a moment before it is requested. The
 * answer counts only while the settled name is still the candidate, and `lookup` tells a search
 * under way from one that has ended.
 */
import { skipToken, useQuery } from "@tanstack/react-query";
import { useDebouncedValue } from "@/renderer/design/foundation/hooks/use-debounced-value";
import type { PeopleDirectory, PeopleDirectoryApi } from "@/renderer/platform/people/people-directory";
import type { Person } from "@/renderer/platform/people/person";
import { peopleQueryKeys } from "@/renderer/platform/query/query-keys";
import type { PeopleState } from "./people-state";

const MAX_USERNAME_LENGTH = 64;
const LOOK_UP_AFTER_MS = 250;

export type UsernameMatch = Readonly<{
  found: Person | undefined;
  lookup: UsernameLookup;
}>;

/** Only one that is done can say that there is nobody. */
type UsernameLookup = Readonly<{ state: "running" | "failed" | "done"; retry(): void }>;

/** Whoever has exactly the typed username and isn't in the directory. Never the person of an earlier text. */
export function useUsernameMatch(
  state: PeopleState,
  findByUsername: PeopleDirectoryApi["findByUsername"],
  emailView: string | undefined,
  query: string,
): UsernameMatch {
  const candidate = usernameCandidate(state.kind === "loaded" ? state.people : undefined, query);
  const settled = useDebouncedValue(candidate, LOOK_UP_AFTER_MS);
  // Without a settled name `skipToken` keeps the query from running. Nobody found becomes `null`,
  // because a query function may not resolve to `undefined`.
  const { data, isFetching, isError, refetch } = useQuery({
    queryKey: peopleQueryKeys.usernameMatch(emailView, settled),
    queryFn: settled
      ? async ({ signal }) => (await findByUsername(settled, signal, emailView)) ?? null
      : skipToken,
  });
  // With "ann" settled and "anna" just typed this is false: `found` is empty and the state
  // "running", though the answer for "ann" is at hand.
  const isCurrent = settled === candidate;
  // A text that can't be a username ends the search at once, without waiting for the settled value
  // to follow.
  const isRunning = candidate !== undefined && (!isCurrent || isFetching);
  return {
    found: (isCurrent && data) || undefined,
    lookup: {
      state: isRunning ? "running" : isCurrent && isError ? "failed" : "done",
      retry: () => void refetch(),
    },
  };
}

/** The username that the query may be. */
function usernameCandidate(directory: PeopleDirectory | undefined, query: string): string | undefined {
  const name = query.trim().replace(/^@/, "");
  if (name === "" || name.length > MAX_USERNAME_LENGTH || /\s/.test(name)) return undefined;
  // Case is ignored, so "Ann" isn't looked up when "ann" is listed. Before the directory is loaded
  // nobody counts as listed, and the name is looked up.
  const isListed = directory?.users.some(({ username }) => username.toLowerCase() === name.toLowerCase());
  return isListed ? undefined : name;
}
