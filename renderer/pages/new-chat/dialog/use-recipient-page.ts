/*
 * Keeps the state of the recipient page and turns a submit into one of three requests: open a
 * person's chat, invite a contact or create a group. The selection decides which, since group,
 * lone recipient, button label and permission to submit are all derived from it on each render and
 * can't disagree. Each request goes through useRecipientRun, which supplies the request id and
 * reports the busy key, the error and the lock that the page shows.
 */
import { type RefObject, useState } from "react";
import type { Invitee } from "@/renderer/chat/model/invitation";
import { useHoldDialogUnsaved } from "@/renderer/design/composites/dialogs/dialog-frame-context";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { useFocusAfterFailure } from "@/renderer/pages/new-chat/use-focus-after-failure";
import { type Recipient, recipientKey, toRecipient } from "@/renderer/pages/people/directory/recipient";
import { recipientNames, toInvitee } from "@/renderer/pages/people/directory/recipient-names";
import type { PickerDirectory } from "@/renderer/pages/people/picker/picker-directory";
import { usePeopleSearch } from "@/renderer/pages/people/picker/use-people-search";
import { useRecipientRun } from "@/renderer/pages/people/picker/use-recipient-run";
import {
  useRecipientSelection,
  useRecipientToggle,
} from "@/renderer/pages/people/picker/use-recipient-selection";
import type { InvitationOutcome, Invitations } from "@/renderer/pages/window-context/invitations";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Person } from "@/renderer/platform/people/person";

export type GroupCreation = Readonly<{
  requestId: string;
  title: string;
  invitees: readonly Invitee[];
  /** The workspace in scope lists the group for all its members. */
  listed: boolean;
}>;

export type RecipientPageProps = Readonly<{
  /** `auto` starts a direct chat with one person, and a group with more. */
  mode: "auto" | "group";
  initialPeople?: readonly Person[];
  /** A group needs somebody else in it. */
  needsPeople?: boolean;
  directory: PickerDirectory;
  /** The name of the workspace that can list a group. */
  listableIn: string | undefined;
  onOpenPerson: Invitations["openPerson"];
  onInviteContact: Invitations["inviteContact"];
  onCreateGroup(group: GroupCreation): Promise<InvitationOutcome>;
  /** While the computer's own Messages can be written to: opens the chat with a phone number or an address there. */
  onComposeInMessages?: (recipient: string) => Promise<void>;
  dialog: Readonly<{ search: RefObject<HTMLInputElement | null>; close(): void }>;
}>;

export function useRecipientPage(props: RecipientPageProps) {
  const { mode, initialPeople, needsPeople, directory, listableIn, dialog } = props;
  const search = usePeopleSearch(directory, dialog.search);
  const { selected, toggle } = useRecipientSelection(initialPeople?.map(toRecipient));
  const { run, busyKey, error, isLocked } = useRecipientRun(dialog);
  const { choose, remove } = useRecipientToggle(search, toggle, isLocked, dialog.search);
  useFocusAfterFailure(error, dialog.search);
  const [title, setTitle] = useState("");
  // Only a name with something besides spaces makes the dialog hold unsaved work.
  useHoldDialogUnsaved(title.trim() !== "");
  // What was chosen for one workspace says nothing about another, to which the window may turn meanwhile.
  const [listedIn, setListedIn] = useState<string>();
  // Listing switched on under workspace A reads as off once the window turns to B, and as on again
  // if it returns to A with nothing changed in between.
  const isListed = listableIn !== undefined && listedIn === listableIn;
  const track = useTrackAction();

  const recipients = [...selected.values()];
  const isGroup = mode === "group" || recipients.length > 1;
  // Undefined for a group as well as when nobody is chosen yet, so it can't be used alone to tell
  // that there is a group.
  const [lone] = isGroup ? [] : recipients;
  // In group mode nobody need be chosen unless needsPeople is set. In auto mode none is too few,
  // one is enough, and two already make isGroup true, which leads to the other branch.
  const isEnough = isGroup ? !needsPeople || recipients.length > 0 : recipients.length === 1;
  const canSubmit = busyKey === undefined && isEnough;

  // The title is trimmed here, so a name of spaces is sent as an empty string. The failure detail
  // then falls back to the names of the recipients.
  const createGroup = track("invite_submit", () =>
    run(
      "group",
      (requestId) =>
        props.onCreateGroup({
          requestId,
          title: title.trim(),
          invitees: recipients.map(toInvitee),
          listed: isListed,
        }),
      {
        holdsChoice: true,
        unseen: {
          message: rendererCopy["threads.home.create_failed.title"],
          detail: title.trim() || recipientNames(recipients),
        },
      },
    ),
  );
  // The recipient's own key marks the run, where a group uses a fixed one. Only the invitation of
  // a contact passes the request id on; opening a person's chat has no use for it.
  const startWith = (recipient: Recipient) =>
    run(recipientKey(recipient), (requestId) =>
      recipient.kind === "person"
        ? props.onOpenPerson(recipient.person)
        : props.onInviteContact(recipient.contact, requestId),
    );
  function submit() {
    // Enter reaches this function without going through the button, so the button's disabled state
    // is not enough. Past this check a missing lone recipient can only mean a group.
    if (!canSubmit) return;
    if (lone) void startWith(lone);
    else void createGroup();
  }

  return {
    search,
    selected,
    choose,
    remove,
    title,
    setTitle,
    isListed,
    // Stores the workspace's name instead of a plain true, which is what lets isListed compare it
    // with the workspace now in scope.
    setListed: (isListed: boolean) => setListedIn(isListed ? listableIn : undefined),
    isGroup,
    isLocked,
    isBusy: busyKey !== undefined,
    error,
    canSubmit,
    primaryLabel: recipientPrimaryLabel(isGroup, lone),
    submit,
  };
}

function recipientPrimaryLabel(
  isGroup: boolean,
  lone: Recipient | undefined,
): "sharing.create_group" | "sharing.invite" | "public_profile.start_conversation" {
  // The group comes first because lone is undefined there and would otherwise get the label for
  // starting a conversation, which is also the one shown while nobody is chosen.
  if (isGroup) return "sharing.create_group";
  return lone?.kind === "contact" ? "sharing.invite" : "public_profile.start_conversation";
}
