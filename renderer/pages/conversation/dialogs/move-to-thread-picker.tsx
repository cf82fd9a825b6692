/*
 * Shows a list of chats that can be searched, drawn a portion at a time. `select` narrows and
 * orders the store's threads, the search filters those, and the first `limit` matches are
 * rendered. A pick goes to the parent through `onPick`, and the parent answers through
 * `pendingId`, which disables the rows and puts a spinner on the one being carried out.
 */
import { useState } from "react";
import type { Thread } from "@/renderer/chat/model/thread";
import { filterThreadsBySearch, threadDisplayTitle } from "@/renderer/chat/model/thread-names";
import type { ThreadsStore } from "@/renderer/chat/threads/threads-store";
import { isEscape } from "@/renderer/design/composites/events/escape-key";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { useGrowingList } from "@/renderer/design/composites/layout/use-growing-list";
import { CommandList } from "@/renderer/design/composites/menus/command-list";
import { SIZES } from "@/renderer/design/foundation/tokens/tokens";
import { useStorePart } from "@/renderer/platform/state/use-store";
import { ThreadAvatar } from "@/renderer/threads/thread-avatar";
import {
  isNamedByMembers,
  needsThreadParticipants,
  useThreadParticipants,
} from "@/renderer/threads/use-thread-participants";

type Props = Readonly<{
  threads: ThreadsStore;
  /** Gives the chats to offer, in their order. */
  select(threads: readonly Thread[]): readonly Thread[];
  viewerId: string;
  /** The chat whose pick is being carried out. */
  pendingId: string | undefined;
  searchLabel: string;
  emptyLabel: string;
  /**
   * Not called while `pendingId` is set, so one pick has to end before the next.
   */
  onPick(threadId: string): void;
  onClose(): void;
}>;

/** A list of chats to search and pick one from. */
export function MoveToThreadPicker({
  threads,
  select,
  viewerId,
  pendingId,
  onPick,
  onClose,
  ...labels
}: Props) {
  const [query, setQuery] = useState("");
  // " Anna " becomes "anna". Spaces alone become an empty needle, which counts as no search when
  // participants are chosen below.
  const needle = query.trim().toLowerCase();
  const { limit, more } = useGrowingList(needle);
  // Positions in this order, before the search, decide whose participants are loaded. Were `limit`
  // 30, the chats at 0 to 29 would be checked by `needsThreadParticipants`, and those from 30 on
  // would count only during a search and only if named by their members.
  const candidates = select(useStorePart(threads, (list) => list.threads));
  // A search has to know the people of every chat that goes by their names; until then, those in view will do.
  const participants = useThreadParticipants(
    threads,
    candidates.filter((thread, at) =>
      at < limit ? needsThreadParticipants(thread) : needle && isNamedByMembers(thread),
    ),
  );
  const found = filterThreadsBySearch(candidates, needle, participants, viewerId);
  // Cut after the search, so matches from far down the list still show. With 45 found and a limit
  // of 30, 30 are drawn and `more` follows them.
  const shown = found.slice(0, limit);

  return (
    <CommandList.Root items={shown} value={query} onValueChange={setQuery}>
      <CommandList.Panel fills>
        <CommandList.Input
          label={labels.searchLabel}
          onKeyDown={(event) => {
            if (!isEscape(event)) return;
            event.preventDefault();
            onClose();
          }}
        />
        <CommandList.Empty>{labels.emptyLabel}</CommandList.Empty>
        <CommandList.List>
          {shown.map((thread) => {
            // Empty until the participants are known; the row is drawn all the same.
            const people = participants.get(thread.id) ?? [];
            return (
              <CommandList.Item
                key={thread.id}
                value={thread}
                icon={
                  <ThreadAvatar
                    thread={thread}
                    participants={people}
                    currentUserId={viewerId}
                    size={SIZES.compactList}
                  />
                }
                title={threadDisplayTitle(thread, people, viewerId)}
                trailing={thread.id === pendingId && <Spinner size={16} />}
                disabled={pendingId !== undefined}
                onClick={() => pendingId === undefined && onPick(thread.id)}
              />
            );
          })}
          {found.length > limit && more}
        </CommandList.List>
      </CommandList.Panel>
    </CommandList.Root>
  );
}
