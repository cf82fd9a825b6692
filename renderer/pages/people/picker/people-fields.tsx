/*
 * Renders the search inputs of the people pickers: one that also holds the chosen recipients as
 * tokens, and a plain one. Both are controlled by the shared search state, which gets the typed
 * text through `setQuery` and the key presses through `keys`. The selection belongs to the caller,
 * and the token field only reports which recipient to remove. Tokens are drawn from the loaded
 * directory where it knows the person, and from the selection otherwise.
 */
import { type ReactNode, type RefObject, useMemo } from "react";
import { TokenField } from "@/renderer/design/composites/fields/token-field";
import { SearchField } from "@/renderer/design/composites/menus/search-field";
import { contactPhotoFor } from "@/renderer/pages/people/directory/contact-photos";
import { type Recipient, toRecipient } from "@/renderer/pages/people/directory/recipient";
import {
  namedIn,
  recipientName,
  recipientTokenLabel,
} from "@/renderer/pages/people/directory/recipient-names";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { PeopleDirectory } from "@/renderer/platform/people/people-directory";
import type { PickerDirectory } from "./picker-directory";
import { RecipientAvatar } from "./recipient-avatar";
import type { PeopleSearchState } from "./use-people-search";

type TokenFieldProps = Readonly<{
  search: PeopleSearchState;
  directory: Pick<PickerDirectory, "people" | "photos" | "membersOnly">;
  /**
   * Tokens appear in the map's insertion order, and its keys identify them.
   */
  selected: ReadonlyMap<string, Recipient>;
  /** Stands in place of the search icon. */
  prefix?: ReactNode;
  disabled?: boolean;
  onRemove(recipient: Recipient): void;
  /** Enter, when there is nothing to look for. */
  onEmptyEnter?(): void;
  inputRef: RefObject<HTMLInputElement | null>;
}>;

/** Those who are chosen already, and the search for more. */
export function RecipientTokenField(props: TokenFieldProps) {
  const { search, directory, selected, prefix, disabled, onRemove, onEmptyEnter, inputRef } = props;
  const { query, setQuery, keys } = search;
  // Undefined while the directory loads or after it failed. The tokens still show then, from what
  // was stored when each was chosen.
  const listed = directory.people.kind === "loaded" ? directory.people.people : undefined;
  const isNeeded = selected.size > 0;
  // The names of the whole directory are gathered only once there is a token to label. The memo
  // depends on whether anybody is selected and not on how many: going from one token to two keeps
  // `isNeeded` true and reuses the result.
  const others = useMemo(() => (isNeeded && listed ? namedIn(listed) : undefined), [isNeeded, listed]);
  // For the Enter key, a query of spaces alone counts as empty, so "  " is treated like no query
  // at all.
  return (
    <TokenField
      label={searchLabel(directory.membersOnly)}
      prefix={prefix}
      addPlaceholder={rendererCopy["sharing.add_another"]}
      tokens={[...selected].map(([key, chosen]) => {
        // Only the display uses the fresh version. The map keeps the recipient as it was chosen.
        const recipient = asListed(chosen, listed);
        return {
          key,
          label: recipientTokenLabel(recipient, others),
          removeLabel: rendererCopy["sharing.remove_recipient"]({
            name: recipientName(recipient, listed?.users),
          }),
          leading: (
            <RecipientAvatar
              recipient={recipient}
              photo={contactPhotoFor(listed, recipient, directory.photos)}
              size={18}
            />
          ),
        };
      })}
      onRemoveToken={(key) => {
        // The token gives back just its key. A key that has left the map in the meantime is
        // ignored, and `onRemove` gets the stored recipient rather than the refreshed one.
        const recipient = selected.get(key);
        if (recipient) onRemove(recipient);
      }}
      tokensDisabled={disabled}
      value={query}
      onValueChange={setQuery}
      onKeyDown={(event) => keys.onSearchKey(event, { hasQuery: query.trim() !== "", onEmptyEnter })}
      inputRef={inputRef}
    />
  );
}

/** They may have changed their name since they were chosen. */
function asListed(recipient: Recipient, directory: PeopleDirectory | undefined): Recipient {
  // Contacts aren't among the directory's users, so there is nothing newer to look up here.
  if (recipient.kind === "contact") return recipient;
  const person = directory?.users.find(({ id }) => id === recipient.person.id);
  // Somebody who is no longer listed stays as chosen, so a reloaded directory can't make a token
  // vanish.
  return person ? toRecipient(person) : recipient;
}

type SearchFieldProps = Readonly<{
  search: PeopleSearchState;
  membersOnly: boolean;
  inputRef: RefObject<HTMLInputElement | null>;
}>;

/** For a page where one click picks somebody. */
export function PeopleSearchField({ search, membersOnly, inputRef }: SearchFieldProps) {
  // No options go along with the key here, since this field has neither tokens nor an action for
  // Enter on an empty query.
  return (
    <SearchField
      label={searchLabel(membersOnly)}
      value={search.query}
      onValueChange={search.setQuery}
      onKeyDown={(event) => search.keys.onSearchKey(event)}
      inputRef={inputRef}
    />
  );
}

/**
 * Both fields take their label from here, so the wording for members only is the same in each.
 */
function searchLabel(membersOnly: boolean): string {
  return rendererCopy[membersOnly ? "common.search.placeholder" : "sharing.search_people"];
}
