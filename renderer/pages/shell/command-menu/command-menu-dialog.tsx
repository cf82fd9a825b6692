/*
 * Draws the command menu: a search field, groups of rows and a footer with key hints. The query
 * belongs to the caller. `Content` turns it into command rows and search results, groups them, and
 * hands a picked row back through `onPick`. An Enter pressed before the menu had loaded arrives as
 * `picksFirst` and is carried out as soon as there is a first row.
 */
import { type ComponentProps, useEffect } from "react";
import { CommandList } from "@/renderer/design/composites/menus/command-list";
import { useFoundGroups } from "@/renderer/design/composites/menus/use-found-order";
import { ShimmerText } from "@/renderer/design/composites/status/shimmer-text";
import { useScreenView } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { CheckIcon } from "@/renderer/design/foundation/icons/icons";
import { countEnterFromNow } from "@/renderer/design/foundation/overlays/guard-presses";
import type { CommandRegistry } from "@/renderer/design/foundation/shortcuts/command-registry";
import { ariaKeyShortcuts, shortcutParts } from "@/renderer/design/foundation/shortcuts/format-shortcut";
import { useCommandShortcuts } from "@/renderer/design/foundation/shortcuts/use-command-shortcuts";
import { useCommandChord, useCommandChords } from "@/renderer/pages/window-context/commands/keymap";
import { rendererCopy as copy } from "@/renderer/platform/localization/renderer-copy";
import { searchKey } from "@/renderer/platform/localization/search-key";
import { useStore } from "@/renderer/platform/state/use-store";
import { commandRows } from "./command-rows";
import type { ResultGroup, ResultRow } from "./result-row";
import {
  type CommandMenuNeeds,
  type CommandMenuResults,
  useCommandMenuResults,
} from "./use-command-menu-results";

type ContentProps = CommandMenuNeeds &
  Readonly<{
    commands: CommandRegistry;
    query: string;
    onQueryChange(query: string): void;
    /** Enter was pressed before the menu had loaded. */
    picksFirst: boolean;
    /**
     * Receives only rows that have a `tap`, and the caller is the one to run the row and close the
     * menu.
     */
    onPick(row: ResultRow): void;
  }>;

type Props = ContentProps &
  Pick<ComponentProps<typeof CommandList.Dialog>, "open" | "onOpenChange" | "onClosed">;

/**
 * Everything that isn't the dialog's own goes on to `Content`. The footer looks at the query as
 * typed, so a single space already changes the hint from close to clear.
 */
export function CommandMenuDialog({ open, onOpenChange, onClosed, ...content }: Props) {
  return (
    <CommandList.Dialog label={copy["command_menu.title"]} {...{ open, onOpenChange, onClosed }}>
      {/* While it is open the window's own shortcuts rest, and so does the one that opened it. */}
      <ClosingChord enabled={open} onClose={() => onOpenChange(false)} />
      <Content {...content} />
      <CommandList.Footer hints={[...HINTS, content.query === "" ? CLOSE_HINT : CLEAR_HINT]} />
    </CommandList.Dialog>
  );
}

/**
 * Makes the chord that opens the menu close it too. It draws nothing and exists to hold the hook
 * inside the dialog. `enabled` follows `open`, so a closed menu no longer takes the chord.
 */
function ClosingChord({ enabled, onClose }: Readonly<{ enabled: boolean; onClose(): void }>) {
  useCommandShortcuts([{ chord: useCommandChord("command-menu"), run: onClose, enabled }]);
  return null;
}

function Content(props: ContentProps) {
  // What remains in `needs` is what the search for results asks for, so a new field of
  // `CommandMenuNeeds` passes through without a change here.
  const { commands, query, onQueryChange, picksFirst, onPick, ...needs } = props;
  useScreenView({ name: "CommandMenu" });
  const track = useTrackAction();
  // The commands and the grouping work with this trimmed key, while the search gets the query as
  // typed. Spaces alone therefore give the same key as an empty field, and with it the same groups
  // to start from.
  const needle = searchKey(query.trim());
  const actions = commandRows(useStore(commands), useCommandChords(), needle, commands.run);
  const results = useCommandMenuResults(needs, query);
  const groups = useFoundGroups(
    needle === "" ? groupsToStartFrom(actions, results) : groupsFound(actions, results),
    needle,
    ({ key }) => key,
  );
  // `track` wraps the pick and returns a function, hence the call at the end. A row without a
  // `tap` does nothing when it is clicked.
  const pick = (row: ResultRow) => row.tap && track(row.tap.id, () => onPick(row), row.tap.properties)();

  // The order of the groups decides which row an early Enter picks, so moving a group also changes
  // what that Enter does.
  const first = groups[0]?.items[0];
  // Without a row yet, the early Enter stays pending and is carried out once results bring one.
  const picksNow = picksFirst && first !== undefined;
  const statusText = results.status && STATUS_TEXTS[results.status];
  // The callback keeps its identity but sees the latest rows. Were it new on each render, the
  // effect below would run again each time and could pick twice.
  const pickFirst = useStableCallback(() => {
    countEnterFromNow();
    if (first) pick(first);
  });
  useEffect(() => {
    // A pick closes the menu at once, which React can't while effects run.
    if (picksNow) queueMicrotask(pickFirst);
  }, [picksNow, pickFirst]);

  // A status text takes the place of the empty notice: while messages are still being searched, or
  // after that search failed, "nothing found" would be premature.
  return (
    <CommandList.Root items={groups} value={query} onValueChange={onQueryChange}>
      <CommandList.Panel>
        <CommandList.Input label={copy["command_menu.placeholder"]} />
        <CommandList.Empty>{!statusText && copy["command_menu.empty"]}</CommandList.Empty>
        <CommandList.List>
          {({ key, label, items }: ResultGroup & Readonly<{ key: string }>) => (
            <CommandList.Group key={key} items={items}>
              {label && <CommandList.GroupLabel>{label}</CommandList.GroupLabel>}
              <CommandList.Collection>
                {(row: ResultRow) => <ResultItem key={row.key} row={row} onClick={() => pick(row)} />}
              </CommandList.Collection>
            </CommandList.Group>
          )}
        </CommandList.List>
        <CommandList.Status>
          {results.status === "loading" ? (
            <ShimmerText tone="tertiary">{statusText}</ShimmerText>
          ) : (
            statusText
          )}
        </CommandList.Status>
      </CommandList.Panel>
    </CommandList.Root>
  );
}

/**
 * With nothing typed there is nothing to find, so the menu offers the actions first and then the
 * recent chats.
 */
function groupsToStartFrom(actions: readonly ResultRow[], { recent }: CommandMenuResults): ResultGroup[] {
  return [
    { id: "actions", label: copy["command_menu.group.actions"], items: actions },
    { id: "recent", label: copy["command_menu.group.recent"], items: recent },
  ];
}

/**
 * `elsewhere` and `ask` are single rows that may be missing. Each gets a group of its own without
 * a label, which is empty when the row is.
 */
function groupsFound(actions: readonly ResultRow[], results: CommandMenuResults): ResultGroup[] {
  const { elsewhere, chats, messages, ask } = results;
  return [
    { id: "elsewhere", items: elsewhere ? [elsewhere] : [] },
    { id: "chats", label: copy["settings.chats.title"], items: chats },
    { id: "actions", label: copy["command_menu.group.actions"], items: actions },
    { id: "ask", items: ask ? [ask] : [] },
    // Always the last to be found.
    { id: "messages", label: copy["threads.search.messages"], items: messages },
  ];
}

/**
 * The whole row serves as the item's value, in line with the groups given to the list. A chord is
 * passed on twice: as a string for assistive technology and as separate keys to be seen.
 */
function ResultItem({ row, onClick }: Readonly<{ row: ResultRow; onClick(): void }>) {
  const { icon, title, detail, aside, current, chord } = row;
  return (
    <CommandList.Item
      value={row}
      {...{ icon, title, detail, aside, current, onClick }}
      keyShortcuts={chord && ariaKeyShortcuts(chord)}
      trailing={
        <>
          {current && <CheckIcon size={16} />}
          {chord && <CommandList.Shortcut keys={shortcutParts(chord)} />}
        </>
      }
    />
  );
}

/**
 * Looked up by the status of the results, so a new status needs an entry here. `done` has no text,
 * which leaves room for the empty notice.
 */
const STATUS_TEXTS = {
  loading: copy["command_menu.searching_messages"],
  failed: copy["threads.search.failed"],
  elsewhere: copy["threads.search.messages_elsewhere"],
  done: undefined,
};

const HINTS = [
  { keys: ["↑", "↓"], label: copy["command_menu.hint.move"] },
  { keys: shortcutParts("Enter"), label: copy["command_menu.hint.open"] },
];

const ESCAPE = shortcutParts("[Escape]");
/**
 * Escape has two labels because it acts in two steps: with "abc" typed the footer says clear, and
 * with an empty field it says close.
 */
const CLOSE_HINT = { keys: ESCAPE, label: copy["common.action.close"] };
const CLEAR_HINT = { keys: ESCAPE, label: copy["common.action.clear"] };
