/*
 * Lets somebody pick one person or contact and acts on it at once, without a confirming step. The
 * search hook works on the directory and supplies the query and the key handling for the rows.
 * Each pick goes through the recipient run, which supplies the busy key, the error and a request
 * id.
 */
import type { RefObject } from "react";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { type Recipient, recipientKey } from "@/renderer/pages/people/directory/recipient";
import { ContactsAccessRow } from "@/renderer/pages/people/picker/contacts-access-row";
import { PeopleSearchField } from "@/renderer/pages/people/picker/people-fields";
import { PeopleList } from "@/renderer/pages/people/picker/people-list";
import type { PickerDirectory } from "@/renderer/pages/people/picker/picker-directory";
import { InlineError, PickerPage, RecipientRows } from "@/renderer/pages/people/picker/picker-page";
import { usePeopleSearch } from "@/renderer/pages/people/picker/use-people-search";
import { useRecipientRun } from "@/renderer/pages/people/picker/use-recipient-run";
import type { Invitations } from "@/renderer/pages/window-context/invitations";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

type Props = Readonly<{
  /** Names this way into a first chat in analytics, from here to the first message. */
  flowId: string;
  directory: PickerDirectory;
  onOpenPerson: Invitations["openPerson"];
  onInviteContact: Invitations["inviteContact"];
  /**
   * One ref to the search input is shared by the search hook, the field and the contacts row, so
   * they all work on the same element.
   */
  dialog: Readonly<{ search: RefObject<HTMLInputElement | null>; close(): void }>;
}>;

/** For somebody who hasn't written to anybody yet: one click on a person is all that it takes. */
export function FirstDmPage(props: Props) {
  const { flowId, directory, onOpenPerson, onInviteContact, dialog } = props;
  const search = usePeopleSearch(directory, dialog.search);
  // The busy key is the one that run was given below, so it has to come from recipientKey for the
  // list to match it to an entry.
  const { run, busyKey, error } = useRecipientRun(dialog);
  const { query, keys } = search;

  // A person is opened directly and has no use for the request id. A contact is invited under that
  // id. Both carry the flow id, which ties what follows to this page in analytics.
  const pick = useTrackAction()("recipient_select", (recipient: Recipient) =>
    run(recipientKey(recipient), (requestId) =>
      recipient.kind === "person"
        ? onOpenPerson(recipient.person, flowId)
        : onInviteContact(recipient.contact, requestId, flowId),
    ),
  );
  // Where only members can be picked, the description and the contacts row are left out. Otherwise
  // that row shows while the query is blank: "  " trims to nothing and keeps it, while "an"
  // removes it.
  return (
    <PickerPage
      heading={rendererCopy["sharing.first_dm.title"]}
      description={directory.membersOnly ? undefined : rendererCopy["sharing.first_dm.description"]}
      search={
        <PeopleSearchField search={search} membersOnly={directory.membersOnly} inputRef={dialog.search} />
      }
    >
      <InlineError error={error} />
      <RecipientRows rows={keys.rows} onKeyDown={keys.onRowsKey}>
        <PeopleList mode="pick" layout="grid" {...{ search, directory, busyKey }} onPick={pick} />
        {!directory.membersOnly && !query.trim() && (
          <ContactsAccessRow sources={directory.desktopSources} search={dialog.search} asksByItself />
        )}
      </RecipientRows>
    </PickerPage>
  );
}
