/*
 * Lets a person search chats and tick those that belong in a folder. The typed text becomes a
 * needle, which sets both the offered chats and how far the list has grown; a tick goes up to the
 * owner through onToggle and comes back as chosenIds. Only the query is kept here, so the choice
 * outlives any search.
 */
import { memo, useRef, useState } from "react";
import type { Thread } from "@/renderer/chat/model/thread";
import { ChoiceRow } from "@/renderer/design/composites/fields/choice-row";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { useGrowingList } from "@/renderer/design/composites/layout/use-growing-list";
import { SearchField } from "@/renderer/design/composites/menus/search-field";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { SCROLL_FADE_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import { usePickerKeys } from "@/renderer/pages/people/picker/use-picker-keys";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { searchKey } from "@/renderer/platform/localization/search-key";
import styles from "./chat-folders.module.css";
import { FOLDER_CHAT_LIMIT } from "./folder-draft";
import type { FoldersSession } from "./folders-session";
import { useOfferedChats } from "./use-offered-chats";

type Props = Readonly<{
  session: FoldersSession;
  threads: readonly Thread[];
  /**
   * Owned by the caller. This component never changes it, and only reports which chat was toggled.
   */
  chosenIds: readonly string[];
  disabled: boolean;
  onToggle(threadId: string): void;
}>;

/**
 * With memo, typing in another field of the same form doesn't draw the list anew, as long as the
 * caller passes the same thread list, ids and callback.
 */
export const ChatFolderChatPicker = memo(function ChatFolderChatPicker(props: Props) {
  const { session, threads, chosenIds, disabled, onToggle } = props;
  const [query, setQuery] = useState("");
  const needle = searchKey(query.trim());
  const { limit, more } = useGrowingList(needle);
  // The limit grows with the list and is handed back in here, so that only as many chats are
  // offered as the list has room for.
  const { chats, hasMore, isSearching } = useOfferedChats(session, threads, needle, limit);
  const search = useRef<HTMLInputElement>(null);
  // The selector matches the boxes that aren't ticked yet.
  const keys = usePickerKeys(search, "input:not(:checked)");
  // Choosing a chat ends the search that found it.
  const choose = useStableCallback((threadId: string) => {
    // The toggle comes first, and without a search nothing else happens, so the focus stays on the
    // row. Clearing a search changes the scroller's key, which replaces the rows, the focused one
    // included; hence the focus moves to the search field.
    onToggle(threadId);
    if (needle === "") return;
    setQuery("");
    search.current?.focus();
  });
  // At the limit only the unchosen rows are closed. The chosen ones still react, or a full folder
  // could never be changed.
  const isFull = chosenIds.length >= FOLDER_CHAT_LIMIT;

  // Below the rows stands the list's own growing part while there is more. Otherwise a spinner
  // shows during a search, even under rows already found, and the note that nothing was found only
  // when the list is empty.
  return (
    <>
      <div className={styles.field}>
        <SearchField
          label={rendererCopy["threads.folders.search"]}
          value={query}
          onValueChange={setQuery}
          onKeyDown={(event) => keys.onSearchKey(event, { hasQuery: needle !== "" })}
          inputRef={search}
        />
      </div>
      {/* Another search starts at the top. */}
      {/* biome-ignore lint/a11y/noStaticElementInteractions: the keys move between the rows, which have the focus */}
      <div
        key={needle}
        ref={keys.rows}
        className={classNames(SCROLL_FADE_STYLES.vertical, styles.scroller)}
        onKeyDown={keys.onRowsKey}
      >
        {chats.length > 0 && (
          <OptionGroup title={rendererCopy["threads.folders.add_chats"]} isChoice="multiple">
            {chats.map(({ id, title }) => {
              const isChosen = chosenIds.includes(id);
              const isClosed = disabled || (isFull && !isChosen);
              return (
                <ChatChoice key={id} {...{ id, title, isChosen }} onToggle={choose} disabled={isClosed} />
              );
            })}
          </OptionGroup>
        )}
        {hasMore && more}
        {!hasMore && (isSearching || chats.length === 0) && (
          <p className={styles.nothing} role="status">
            {isSearching ? (
              <Spinner label={rendererCopy["threads.folders.searching"]} />
            ) : (
              rendererCopy["threads.home.search.empty"]
            )}
          </p>
        )}
      </div>
    </>
  );
});

type ChoiceProps = Pick<Props, "disabled" | "onToggle"> &
  Readonly<{ id: string; title: string; isChosen: boolean }>;

/**
 * Gets plain values and one shared callback, so a tick redraws the rows whose state changed and
 * not the whole list.
 */
const ChatChoice = memo(function ChatChoice({ id, title, isChosen, disabled, onToggle }: ChoiceProps) {
  // The bdi element keeps a title in another writing direction from disturbing the row around it.
  return (
    <ChoiceRow
      multiple
      label={<bdi>{title}</bdi>}
      checked={isChosen}
      disabled={disabled}
      onChange={() => onToggle(id)}
    />
  );
});
