import { hashKey, partialMatchKey, type QueryClient, type QueryKey } from "@tanstack/react-query";
import type {
  InvitationPreview,
  ReceivedInvitation,
  ThreadInvitation,
} from "@/renderer/chat/model/invitation";
import type { ThreadMembers } from "@/renderer/chat/model/members";
import type { ChatFilterList } from "@/renderer/platform/account/chat-filters";
import {
  chatFilterQueryKeys,
  chatQueryKeys,
  connectorQueryKeys,
  invitationQueryKeys,
  peopleQueryKeys,
  workspaceQueryKeys,
} from "@/renderer/platform/query/query-keys";
import type { Subscribable } from "@/renderer/platform/state/emitter";
import type { ProfileRecord, StoredQueries } from "@/renderer/platform/storage/profile-records";

type Needs = Readonly<{
  queryClient: QueryClient;
  record: ProfileRecord<StoredQueries>;
  /** Of the person's chats, from the top of their list. */
  threadIds(): readonly string[];
  /** What waits to be written is written then. */
  pageHide: Subscribable;
}>;

export type RememberedQueries = Readonly<{
  /** Writes what waits to be written. For a quit: it closes the page too fast for a write at its end. */
  flush(): Promise<void>;
  stop(): void;
}>;

/** Raise it whenever one of the remembered answers changes shape. */
const VERSION = 2;
const WRITE_AFTER_MS = 1_000;
/** Over all chats. The record is read and written in one piece, in the page's own time. */
const MOST_PEOPLE = 1_000;
const MOST_ITEM_SOURCES = 30;

const MEMBERS = chatQueryKeys.members();
const FILTERS = chatFilterQueryKeys.list();
const INVITATIONS = invitationQueryKeys.received();
const PREVIEWS = invitationQueryKeys.preview();
const ITEM_SOURCES = connectorQueryKeys.itemSources();
const LAST_INVITATIONS = invitationQueryKeys.lastShown();
const AS_THEY_ARE = [workspaceQueryKeys.list(), peopleQueryKeys.emailViews(), peopleQueryKeys.suggestions()];

/**
 * Carries over to the next start what the cached chat list needs to look as it was left, also offline: its scopes,
 * its folders, the people who name its chats, and what stands above them; and what gives the composer's add menu its
 * rows. All of it comes back stale.
 */
export function rememberQueries({ queryClient, record, threadIds, pageHide }: Needs): RememberedQueries {
  const cache = queryClient.getQueryCache();
  const stored = record.read();
  for (const { queryKey, data } of stored?.version === VERSION ? stored.queries : []) {
    // As initial data, which doesn't count as having heard from the service.
    cache.build(queryClient, {
      queryKey,
      initialData: revive(queryKey, data),
      initialDataUpdatedAt: 0,
      gcTime: Number.POSITIVE_INFINITY,
    });
  }

  let timer: ReturnType<typeof setTimeout> | undefined;
  const stopHearing = cache.subscribe((event) => {
    if (event.type !== "updated" || event.action.type !== "success") return;
    if (isRemembered(event.query.queryKey)) timer ??= setTimeout(write, WRITE_AFTER_MS);
  });
  const stopWatching = pageHide.subscribe(() => void flush());
  return {
    flush,
    stop() {
      stopHearing();
      stopWatching();
      clearTimeout(timer);
      timer = undefined;
    },
  };

  async function flush(): Promise<void> {
    if (timer !== undefined) await write();
  }

  function write(): Promise<void> {
    clearTimeout(timer);
    timer = undefined;
    const filters = dataOf<ChatFilterList>(FILTERS);
    const queries = [
      ...AS_THEY_ARE.map((queryKey) => ({ queryKey: [...queryKey], data: dataOf(queryKey) })),
      // Any answer of the service outranks it.
      { queryKey: [...FILTERS], data: filters && { items: filters.items, revision: 0 } },
      { queryKey: [...LAST_INVITATIONS], data: shownInvitations() },
      ...topmostMembers(),
      ...lastItemSources(),
    ];
    return record.write({ version: VERSION, queries: queries.filter(({ data }) => data !== undefined) });
  }

  /** Without the tokens by which others could join. */
  function shownInvitations(): readonly ReceivedInvitation[] | undefined {
    const received = dataOf<readonly ThreadInvitation[]>(INVITATIONS);
    return (
      received?.map(({ token, ...invitation }) => ({
        invitation: { ...invitation, token: "" },
        preview: dataOf<InvitationPreview>(invitationQueryKeys.preview(token)),
      })) ?? dataOf(LAST_INVITATIONS)
    );
  }

  function* topmostMembers() {
    const loaded = new Map(
      cache.findAll({ queryKey: MEMBERS }).map(({ queryKey, state }) => [queryKey.at(-1), state.data]),
    );
    let room = MOST_PEOPLE;
    for (const threadId of threadIds()) {
      const { members, pendingInvitations } = (loaded.get(threadId) as ThreadMembers | undefined) ?? {};
      if (!members || members.length > room) continue;
      room -= members.length;
      yield {
        queryKey: chatQueryKeys.members(threadId),
        data: { members: members.map(({ status, ...person }) => person), pendingInvitations },
      };
    }
  }

  function lastItemSources() {
    return cache
      .findAll({ queryKey: ITEM_SOURCES, predicate: ({ state }) => !state.isInvalidated })
      .toSorted((one, other) => other.state.dataUpdatedAt - one.state.dataUpdatedAt)
      .slice(0, MOST_ITEM_SOURCES)
      .map(({ queryKey, state }) => ({ queryKey: [...queryKey], data: state.data }));
  }

  function dataOf<Data>(queryKey: QueryKey): Data | undefined {
    return cache.get<Data>(hashKey(queryKey))?.state.data;
  }
}

function isRemembered(queryKey: QueryKey): boolean {
  return [MEMBERS, FILTERS, INVITATIONS, PREVIEWS, ITEM_SOURCES, ...AS_THEY_ARE].some((prefix) =>
    partialMatchKey(queryKey, prefix),
  );
}

function revive(queryKey: QueryKey, data: unknown): unknown {
  if (partialMatchKey(queryKey, MEMBERS)) return { ...(data as ThreadMembers), readPositions: new Map() };
  if (partialMatchKey(queryKey, LAST_INVITATIONS)) return (data as ReceivedInvitation[]).map(withDates);
  return data;
}

function withDates({ invitation, preview }: ReceivedInvitation): ReceivedInvitation {
  const { createdAt, expiresAt } = invitation;
  const dates = { createdAt: new Date(createdAt), expiresAt: new Date(expiresAt) };
  return { invitation: { ...invitation, ...dates }, preview };
}
