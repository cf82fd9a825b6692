/*
 * Lays out the page where the recipients of a new chat are picked, with a dock below for a group's
 * name and listing. All state lives in useRecipientPage; the components here pass its values down
 * and its callbacks up. The token field and the people list get the same search, directory and
 * selection, so both work on one set of recipients. The main button, Enter in the empty token
 * field and Enter in the name field all end in the hook's submit, which checks for itself whether
 * it may go ahead.
 */
import type { KeyboardEvent } from "react";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { SwitchRow } from "@/renderer/design/composites/fields/switch-row";
import { TextField } from "@/renderer/design/composites/fields/text-field";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { ContactsAccessRow } from "@/renderer/pages/people/picker/contacts-access-row";
import { RecipientTokenField } from "@/renderer/pages/people/picker/people-fields";
import { PeopleList } from "@/renderer/pages/people/picker/people-list";
import { PickerPage, RecipientRows } from "@/renderer/pages/people/picker/picker-page";
import { isComposing } from "@/renderer/platform/localization/is-composing";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { MessagesNewChatEntry } from "./messages-new-chat-entry";
import { type RecipientPageProps, useRecipientPage } from "./use-recipient-page";

/**
 * Handed to the name field in the dock; the hook trims the title before it sends it but doesn't
 * measure it.
 */
const MAX_TITLE_LENGTH = 100;

/** Chooses whom a new chat is with. With a second person it becomes a group, which can have a name. */
export function RecipientPage(props: RecipientPageProps) {
  const { mode, directory, listableIn, dialog, onComposeInMessages } = props;
  const page = useRecipientPage(props);
  const { search, selected, isLocked, submit } = page;
  const { query, keys } = search;
  // Typing takes the extra ways off the page, but a query of spaces trims to nothing and leaves
  // them there. A directory of members only never has them.
  const offersOtherWays = !directory.membersOnly && !query.trim();
  return (
    <PickerPage
      heading={rendererCopy[mode === "group" ? "sharing.new_group" : "sidebar.message_someone"]}
      search={
        <RecipientTokenField
          {...{ search, directory, selected }}
          prefix={rendererCopy["sharing.to_label"]}
          disabled={isLocked}
          onRemove={page.remove}
          onEmptyEnter={submit}
          inputRef={dialog.search}
        />
      }
      dock={<GroupDetailsDock page={page} listableIn={listableIn} />}
      alert={page.error && <Notice>{page.error}</Notice>}
      primary={
        <Button disabled={!page.canSubmit} loading={page.isBusy} onClick={submit}>
          {rendererCopy[page.primaryLabel]}
        </Button>
      }
    >
      {offersOtherWays && mode === "auto" && selected.size === 0 && onComposeInMessages && (
        <MessagesNewChatEntry region={directory.region} dialog={dialog} onCompose={onComposeInMessages} />
      )}
      <RecipientRows rows={keys.rows} onKeyDown={keys.onRowsKey}>
        <PeopleList
          mode="choose"
          {...{ search, directory, selected }}
          showSuggested={!directory.membersOnly}
          disabled={isLocked}
          onToggle={page.choose}
        />
        {offersOtherWays && <ContactsAccessRow sources={directory.desktopSources} search={dialog.search} />}
      </RecipientRows>
    </PickerPage>
  );
}

type DockProps = Readonly<{
  page: ReturnType<typeof useRecipientPage>;
  listableIn: string | undefined;
}>;

/**
 * Reveal hides the dock while there is no group. The title is kept in the page's hook, so a name
 * typed for two people is still there if one is removed and another added.
 */
function GroupDetailsDock({ page, listableIn }: DockProps) {
  function submitOnEnter(event: KeyboardEvent) {
    // A held Enter sends repeated events, and the Enter that accepts a word in an input method
    // belongs to the text. Without these checks either could create the group too early.
    if (event.key !== "Enter" || event.repeat || isComposing(event.nativeEvent)) return;
    event.preventDefault();
    page.submit();
  }
  return (
    <Reveal open={page.isGroup}>
      <Stack gap="sm">
        <TextField
          size="regular"
          label={rendererCopy["sharing.name_placeholder"]}
          placeholder={rendererCopy["sharing.name_optional"]}
          maxLength={MAX_TITLE_LENGTH}
          disabled={page.isLocked}
          value={page.title}
          onValueChange={page.setTitle}
          onKeyDown={submitOnEnter}
        />
        {listableIn !== undefined && (
          <OptionGroup>
            <SwitchRow
              title={rendererCopy["sharing.listed.title"]({ workspace: listableIn })}
              detail={rendererCopy["sharing.listed.detail"]}
              checked={page.isListed}
              onCheckedChange={page.setListed}
              disabled={page.isLocked}
            />
          </OptionGroup>
        )}
      </Stack>
    </Reveal>
  );
}
