import { useRef } from "react";
import type { InvitationBatch } from "@/renderer/chat/api/invitations-api";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { useOpeningNumber } from "@/renderer/design/foundation/hooks/use-opening-number";
import { Text } from "@/renderer/design/foundation/typography/text";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { useFocusAfterFailure } from "@/renderer/pages/new-chat/use-focus-after-failure";
import { recipientNames, toInvitee } from "@/renderer/pages/people/directory/recipient-names";
import { ContactsAccessRow } from "@/renderer/pages/people/picker/contacts-access-row";
import { RecipientTokenField } from "@/renderer/pages/people/picker/people-fields";
import { PeopleList } from "@/renderer/pages/people/picker/people-list";
import type { PickerDirectory } from "@/renderer/pages/people/picker/picker-directory";
import { PickerPage, RecipientRows } from "@/renderer/pages/people/picker/picker-page";
import { usePeopleSearch } from "@/renderer/pages/people/picker/use-people-search";
import { useRecipientRun } from "@/renderer/pages/people/picker/use-recipient-run";
import {
  useRecipientSelection,
  useRecipientToggle,
} from "@/renderer/pages/people/picker/use-recipient-selection";
import type { InvitationOutcome, InviteTarget } from "@/renderer/pages/window-context/invitations";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { type GroupLinkSpec, groupLinkActions, useCopyGroupLink } from "./group-link-actions";

type PageProps = Readonly<{
  target: InviteTarget;
  directory: PickerDirectory;
  groupLink: GroupLinkSpec | undefined;
  onInvite(batch: InvitationBatch): Promise<InvitationOutcome>;
}>;

type Props = PageProps & Readonly<{ open: boolean; onOpenChange(open: boolean): void }>;

export function InvitePeopleDialog({ open, onOpenChange, ...page }: Props) {
  const opening = useOpeningNumber(open);
  const search = useRef<HTMLInputElement>(null);
  const close = () => onOpenChange(false);
  return (
    <Dialog panel size="compact" open={open} onOpenChange={onOpenChange} initialFocus={search}>
      <AnalyticsScreen name="InvitePeople" properties={{ thread_id: page.target.threadId }}>
        <InvitePeoplePage key={opening} {...page} dialog={{ search, close }} />
      </AnalyticsScreen>
    </Dialog>
  );
}

type DialogParts = Readonly<{ search: React.RefObject<HTMLInputElement | null>; close(): void }>;

function InvitePeoplePage(props: PageProps & Readonly<{ dialog: DialogParts }>) {
  const { target, directory, groupLink, onInvite, dialog } = props;
  const search = usePeopleSearch(directory, dialog.search);
  const { selected, toggle } = useRecipientSelection();
  const { run, busyKey, error, setError, isLocked } = useRecipientRun(dialog);
  const { choose, remove } = useRecipientToggle(search, toggle, isLocked, dialog.search);
  useFocusAfterFailure(error, dialog.search);
  const copier = useCopyGroupLink(target.threadId, target.call !== undefined, setError);
  const { query, keys } = search;

  const invite = useTrackAction()("invite_submit", () =>
    run("invite", (requestId) => onInvite({ requestId, invitees: [...selected.values()].map(toInvitee) }), {
      holdsChoice: true,
      unseen: { message: rendererCopy["sharing.not_invited"]({ names: recipientNames(selected.values()) }) },
    }),
  );
  const isToChat = target.call === undefined || target.call === "continue";
  const submit = () => {
    if (selected.size > 0 && busyKey === undefined) void invite();
  };
  const inviteButton = (
    <Button loading={busyKey !== undefined} onClick={submit}>
      {rendererCopy["sharing.invite"]}
    </Button>
  );
  return (
    <PickerPage
      heading={rendererCopy["sharing.invite_members"]}
      description={target.call === "new" ? rendererCopy["group_call.moves_to_group"] : target.title}
      alert={
        isToChat && (
          <Text role="status">
            {rendererCopy[selected.size > 0 ? "sharing.invited_read_past" : "sharing.link_reads_past"]}
          </Text>
        )
      }
      search={
        <RecipientTokenField
          {...{ search, directory, selected }}
          disabled={isLocked}
          onRemove={remove}
          onEmptyEnter={submit}
          inputRef={dialog.search}
        />
      }
      {...(selected.size > 0 ? { primary: inviteButton } : groupLinkActions(groupLink, copier))}
    >
      <RecipientRows rows={keys.rows} onKeyDown={keys.onRowsKey}>
        <ValidationMessage>
          {error ?? (groupLink?.hasFailed && rendererCopy["common.error.generic.desc"])}
        </ValidationMessage>
        <PeopleList
          mode="choose"
          {...{ search, directory, selected }}
          excluded={target.memberIds}
          showSuggested={false}
          disabled={isLocked}
          onToggle={choose}
        />
        {!directory.membersOnly && !query.trim() && (
          <ContactsAccessRow sources={directory.desktopSources} search={dialog.search} />
        )}
      </RecipientRows>
    </PickerPage>
  );
}
