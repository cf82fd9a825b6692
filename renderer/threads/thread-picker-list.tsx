import { useEffect, useRef, useState } from "react";
import { fullNameOf } from "@/renderer/chat/model/person-names";
import type { Thread } from "@/renderer/chat/model/thread";
import { groupTitleOf, namedFirst, namesMatch, threadSearchNames } from "@/renderer/chat/model/thread-names";
import { isListSettled } from "@/renderer/chat/threads/list-reader";
import type { ThreadsStore } from "@/renderer/chat/threads/threads-store";
import { isEscape } from "@/renderer/design/composites/events/escape-key";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { useGrowingList } from "@/renderer/design/composites/layout/use-growing-list";
import { CommandList } from "@/renderer/design/composites/menus/command-list";
import { useFoundOrder } from "@/renderer/design/composites/menus/use-found-order";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { FadeSwap } from "@/renderer/design/foundation/content/fade-swap";
import { CheckIcon } from "@/renderer/design/foundation/icons/icons";
import type { ShortcutString } from "@/renderer/design/foundation/shortcuts/chord";
import { ariaKeyShortcuts } from "@/renderer/design/foundation/shortcuts/format-shortcut";
import { useCommandShortcuts } from "@/renderer/design/foundation/shortcuts/use-command-shortcuts";
import { SIZES } from "@/renderer/design/foundation/tokens/tokens";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { searchKey } from "@/renderer/platform/localization/search-key";
import type { Person } from "@/renderer/platform/people/person";
import { useStore, useStorePart } from "@/renderer/platform/state/use-store";
import { screenIsWatched } from "@/renderer/platform/watched-screen";
import { namedBy, useNamed } from "./members/use-named";
import {
  isNamedByMembers,
  needsThreadParticipants,
  useThreadParticipants,
} from "./members/use-thread-participants";
import { ShortcutHint } from "./shortcut-hint";
import { ThreadAvatar } from "./thread-avatar";
import { useTitleAmongWorkspaces } from "./use-title-among-workspaces";

type Props = Readonly<{
  threads: ThreadsStore;
  /** Gives the chats to offer, in their order. */
  select(threads: readonly Thread[]): readonly Thread[];
  viewerId: string;
  selectedId?: string;
  /** The chat whose pick is being carried out. */
  pendingId?: string;
  /** As high as what holds it. */
  fills?: boolean;
  /** Chords for the first rows, whichever chats those are. */
  placeKeys?: readonly ShortcutString[];
  searchLabel: string;
  emptyLabel: string;
  /** So that an Enter alone picks nobody, and one that comes before all names leads there first. */
  picksSend?: boolean;
  onPick(threadId: string): void;
  /** For a person with whom there is no chat yet. Without it nothing but chats is found. */
  onPickPerson?(userId: string): void;
  onClose(): void;
}>;

const NONE: readonly Thread[] = [];

/** A list of chats to search and pick one from. */
export function ThreadPickerList(props: Props) {
  const { threads, select, viewerId, selectedId, pendingId, fills, placeKeys = [], onPick, onClose } = props;
  const [query, setQuery] = useState("");
  const needle = searchKey(query.trim());
  const { limit, more } = useGrowingList(needle);
  const all = useStorePart(threads, (list) => list.threads);
  const isListed = useStorePart(threads, isListSettled);
  const candidates = select(all);
  const findsPeople = props.onPickPerson !== undefined;
  const { strangers } = useNamed(threads, findsPeople ? all : NONE, findsPeople ? needle : "", viewerId);
  // A search has to know the people of every chat that goes by their names; until then, those in view will do.
  const peopled = candidates.filter((thread, at) =>
    at < limit ? needsThreadParticipants(thread) : needle && isNamedByMembers(thread),
  );
  const participants = useThreadParticipants(threads, peopled);
  const lacksNames = participants.size < peopled.length;
  const titleOf = useTitleAmongWorkspaces();
  /** Whoever reads a workspace's name there searches for it too. */
  const namesOfThread = (thread: Thread) => {
    const people = participants.get(thread.id);
    const title = threadSearchNames(thread, people, viewerId).join(" ");
    return titleOf({ ...thread, title }, people, viewerId);
  };
  const isFound = (thread: Thread) =>
    (participants.has(thread.id) || !isNamedByMembers(thread)) && namesMatch([namesOfThread(thread)], needle);
  const matches = needle === "" ? candidates : candidates.filter(isFound);
  const found = useFoundOrder<Person | Thread>(
    [...strangers, ...namedFirst(matches, needle, participants, viewerId)],
    needle,
    // A stranger's place is their chat's, once there is one.
    (item) => personIn(item, viewerId) ?? item.id,
  );
  const items = found.slice(0, limit);
  const shown = items.filter(isThread);
  // The pick may send, so nobody who gets it is left out.
  const groups = shown.filter((thread) => thread.kind !== "direct" && isNamedByMembers(thread));
  useThreadParticipants(threads, groups, true);
  const isWatched = useStore(screenIsWatched);
  const titles = shown.map((thread) => {
    const people = participants.get(thread.id) ?? [];
    const others = people.filter(({ id }) => id !== viewerId);
    const title = groups.includes(thread) ? groupTitleOf(others, others.length) : thread.title;
    return titleOf({ ...thread, title }, people, viewerId);
  });

  const people = items.map((item) => personIn(item, viewerId));
  // A person can be mistaken only for another, and not for a group or a thread that is called after them.
  const rivals = items.filter((_, at) => at === 0 || (people[0] && people[at] && people[at] !== people[0]));
  const nameOf = (item: Person | Thread) => {
    // With whom there is no chat yet, a first name says too little, as does one member's of a group.
    if (!isThread(item)) return needle.includes(" ") ? fullNameOf(item) : "";
    return groups.includes(item) ? "" : namesOfThread(item);
  };

  const [named, ...others] = namedBy(needle, rivals, nameOf);
  // Another of that name may be among those whose names are still being read.
  const isSure = others.length === 0 && !(props.picksSend && lacksNames);
  const meant = isSure ? named : undefined;

  const pick = (thread: Thread | undefined) => {
    if (thread && pendingId === undefined) onPick(thread.id);
  };
  const field = useRef<HTMLInputElement>(null);
  useEffect(() => field.current?.focus(), []);
  useCommandShortcuts(placeKeys.map((chord, place) => ({ chord, run: () => pick(shown[place]) })));

  return (
    <CommandList.Root
      items={items}
      value={query}
      onValueChange={setQuery}
      needsChoice={needle === "" ? props.picksSend : meant !== items[0]}
    >
      <CommandList.Panel fills={fills}>
        <CommandList.Input
          inputRef={field}
          label={props.searchLabel}
          onKeyDown={(event) => {
            if (!isEscape(event)) return;
            event.preventDefault();
            onClose();
          }}
        />
        <CommandList.Empty>
          {!isListed || lacksNames ? (
            <Spinner label={rendererCopy["threads.folders.searching"]} />
          ) : (
            props.emptyLabel
          )}
        </CommandList.Empty>
        <CommandList.List>
          {items.map((item) => {
            if (!isThread(item)) {
              const name = fullNameOf(item);
              return (
                <CommandList.Item
                  key={item.id}
                  value={item}
                  icon={<Avatar src={item.avatarUrl} name={name} seed={item.id} size={SIZES.compactList} />}
                  title={name}
                  detail={`@${item.username}`}
                  trailing={<PickMark isPending={item.id === pendingId} isSelected={false} />}
                  disabled={pendingId !== undefined}
                  onClick={() => pendingId === undefined && props.onPickPerson?.(item.id)}
                />
              );
            }
            const thread = item;
            const place = shown.indexOf(thread);
            const people = participants.get(thread.id) ?? [];
            const chord = placeKeys[place];
            const title = titles[place] ?? "";
            const isAlone = titles.indexOf(title) === titles.lastIndexOf(title);
            const isUnnamed = isNamedByMembers(thread) && people.length === 0;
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
                title={title}
                // The same title can stand for several chats, and the pick sends.
                detail={
                  isAlone || isUnnamed
                    ? undefined
                    : namesOf(people.filter(({ id }) => id !== viewerId)) ||
                      (isWatched ? undefined : thread.lastMessageText)
                }
                current={thread.id === selectedId}
                keyShortcuts={chord && ariaKeyShortcuts(chord)}
                trailing={
                  <>
                    {chord && <ShortcutHint chord={chord} />}
                    <PickMark isPending={thread.id === pendingId} isSelected={thread.id === selectedId} />
                  </>
                }
                disabled={pendingId !== undefined}
                onClick={() => pick(thread)}
              />
            );
          })}
          {found.length > limit && more}
        </CommandList.List>
      </CommandList.Panel>
    </CommandList.Root>
  );
}

/** Nobody in a chat with several. */
const personIn = (item: Person | Thread, viewerId: string) => {
  if (!isThread(item)) return item.id;
  return item.kind === "direct" ? item.participantIds.find((id) => id !== viewerId) : undefined;
};

const isThread = (item: Person | Thread): item is Thread => "kind" in item;

const namesOf = (people: readonly Person[]) => people.map((person) => fullNameOf(person)).join(", ");

function PickMark({ isPending, isSelected }: Readonly<{ isPending: boolean; isSelected: boolean }>) {
  return (
    <FadeSwap id={`${isPending} ${isSelected}`}>
      {isPending ? <Spinner size={16} /> : isSelected && <CheckIcon size={16} />}
    </FadeSwap>
  );
}
