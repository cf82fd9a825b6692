/*
 * Lists a call's people and gives its host buttons to move them on or off stage, mute them or make
 * them host. The list subscribes to the call and passes one snapshot to every row, so all rows
 * agree on who hosts and what is changing. Presses go back to the call as requests, and rows
 * change only when a new snapshot arrives. Handing over the host's role has to be confirmed first.
 */
import { useState, useSyncExternalStore } from "react";
import type { CallParticipant } from "@/renderer/calls/records/call-participant";
import type { GroupCallController } from "@/renderer/calls/records/group-call";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import { callPeople, callPersonDetail, joinParts } from "@/renderer/calls/screen/people/call-people";
import { GROUP_CALL_COPY } from "@/renderer/calls/texts/group-call-copy";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { useGrowingList } from "@/renderer/design/composites/layout/use-growing-list";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { CrownIcon, HandIcon, MicrophoneOffIcon } from "@/renderer/design/foundation/icons/icons";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { SIZES } from "@/renderer/design/foundation/tokens/tokens";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./call-people-list.module.css";

/** Who is in the call, and what its host can do about them. */
export function CallPeopleList({ call }: Readonly<{ call: GroupCallController }>) {
  // Both functions are passed on without their object, so a controller's versions must work
  // without `this`.
  const state = useSyncExternalStore(call.subscribe, call.getSnapshot);
  const people = callPeople(state);
  // Only the first `limit` people are rendered, and `more` follows them while some are left over.
  // With a limit of 50 and 60 people, that is 50 rows and then `more`; with 50 people it is left
  // out.
  const { limit, more } = useGrowingList();
  return (
    <OptionGroup layout="plain">
      {people.slice(0, limit).map((person) => (
        <PersonRow key={person.id} call={call} state={state} person={person} />
      ))}
      {people.length > limit && more}
    </OptionGroup>
  );
}

type PersonProps = Readonly<{ call: GroupCallController; state: GroupCallState; person: CallParticipant }>;

function PersonRow({ call, state, person }: PersonProps) {
  // A participant without a `userId` falls back to the participant's own id, so the avatar has a
  // seed either way.
  const { id, userId = id, name, avatarUrl, isAudience } = person;
  const { auditorium, sharesRoom, hostId } = state;
  // In a call that shares no room, a `hostId` marks nobody as host.
  const isHost = sharesRoom && id === hostId;
  // Worked out for everybody, but shown only in an auditorium; elsewhere the detail has no word on
  // the stage.
  const place = isAudience ? "group_call.auditorium.audience" : "group_call.auditorium.stage";
  return (
    <Row
      leading={
        <Avatar src={avatarUrl} name={name} seed={userId} size={SIZES.compactList} hasShadow={false} />
      }
      title={name}
      detail={joinParts([callPersonDetail(person, isHost), auditorium ? rendererCopy[place] : undefined])}
      action={
        <span className={styles.actions}>
          {person.isHandRaised && (
            <span role="img" aria-label={rendererCopy["group_call.tile.hand_raised"]} className={styles.hand}>
              <HandIcon size={16} />
            </span>
          )}
          <HostActions call={call} state={state} person={person} />
        </span>
      }
    />
  );
}

/** Nothing unless this device hosts the call. */
function HostActions({ call, state, person }: PersonProps) {
  // Hooks have to run in every render, so this stands before the early return for those who don't
  // host.
  const track = useTrackAction();
  // `changing` belongs to the whole call: one stage change under way disables the stage button in
  // every row, and a host change likewise disables every host button.
  const { phase, participants, sharesRoom, hostId, auditorium, supports, changing } = state;
  // Asks about this device, not the row's person: the participant marked local must be the host.
  // If "me" is local and `hostId` is "vesk", no row gets buttons. Before the call is connected
  // there are none either.
  const hosts =
    phase === "connected" && sharesRoom && participants.some((each) => each.isLocal && each.id === hostId);
  // `isAudience` also serves as the request itself: somebody in the audience is asked on stage
  // with true, somebody on stage is moved off with false. Muting goes one way, so a muted person
  // has no such button.
  const { id, name, isAudience, isMuted, isLocal, canHost } = person;
  // The host's own row stays without buttons, so hosts can't mute, move or replace themselves from
  // it.
  if (!hosts || isLocal) return null;
  return (
    <>
      {auditorium && (
        <Button
          variant="secondary"
          size="small"
          aria-label={
            isAudience
              ? rendererCopy["group_call.auditorium.promote_person"]({ name })
              : rendererCopy["group_call.auditorium.demote_person"]({ name })
          }
          disabled={changing.has("auditorium")}
          focusableWhenDisabled
          onClick={track(isAudience ? "call_stage_promote" : "call_stage_demote", () =>
            call.setOnStage(id, isAudience),
          )}
        >
          {rendererCopy[isAudience ? "group_call.auditorium.promote" : "group_call.auditorium.demote"]}
        </Button>
      )}
      {supports.hostMute && !isMuted && (
        <IconButton
          label={GROUP_CALL_COPY.muteOf(name)}
          variant="tint"
          size="compact"
          onClick={track("call_mute_person", () => call.mute(id))}
        >
          <MicrophoneOffIcon size={16} />
        </IconButton>
      )}
      {supports.hostTransfer && canHost && (
        <HostTransfer name={name} disabled={changing.has("host")} transfer={() => call.transferHost(id)} />
      )}
    </>
  );
}

/**
 * `transfer` already knows the person, so the dialog needs just the name for its words.
 */
type TransferProps = Readonly<{ name: string; disabled: boolean; transfer(): void }>;

/** Only the new host could give it back. */
function HostTransfer({ name, disabled, transfer }: TransferProps) {
  const track = useTrackAction();
  // Each row has its own question. The first press only opens it and asks nothing of the call;
  // `transfer` runs on confirming, and the two steps are tracked under separate names.
  const [isAsking, setAsking] = useState(false);
  // The button's label is also the dialog's title, so the question repeats what was pressed,
  // including whom it concerns.
  const label = GROUP_CALL_COPY.makeHostOf(name);
  return (
    <>
      <IconButton
        label={label}
        variant="tint"
        size="compact"
        disabled={disabled}
        focusableWhenDisabled
        onClick={track("call_transfer_host", () => setAsking(true))}
      >
        <CrownIcon size={16} />
      </IconButton>
      <ConfirmDialog
        open={isAsking}
        onOpenChange={setAsking}
        title={label}
        description={rendererCopy["group_call.make_host_message"]}
        confirmLabel={rendererCopy["common.action.confirm"]}
        onConfirm={track("call_transfer_host_confirm", transfer)}
      />
    </>
  );
}
