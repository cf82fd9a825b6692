/*
 * Puts together the screen of a call: the room behind, the header, the middle, the audience and
 * the footer with its controls. The controller's snapshot is the one source of state. The room is
 * worked out from it first, then a view that says what to show, and the parts below follow these
 * two rather than decide for themselves. Once the view is terminal, a closing notice replaces
 * everything under the header. Requests go back through the controller, and its next snapshot
 * brings their result.
 */
import { type ReactNode, useEffect, useRef, useState, useSyncExternalStore } from "react";
import { createLogger } from "@/packages/log/logger";
import { answerOf, callButton } from "@/renderer/calls/buttons-in-reach";
import { CallControlBar } from "@/renderer/calls/controls/call-control-bar";
import type { AudioDeviceChoices } from "@/renderer/calls/devices/use-audio-device-choices";
import type { GroupCallController } from "@/renderer/calls/records/group-call";
import { type GroupCallState, isGroupCallConnected } from "@/renderer/calls/records/group-call-state";
import { callStatusText } from "@/renderer/calls/texts/call-status-texts";
import { GROUP_CALL_COPY } from "@/renderer/calls/texts/group-call-copy";
import { focusElement, isFocusLost } from "@/renderer/design/composites/dialogs/focus";
import { TitleBlock } from "@/renderer/design/composites/dialogs/title-block";
import { isOwnEscape } from "@/renderer/design/composites/events/escape-key";
import { keepPress } from "@/renderer/design/composites/events/keep-press";
import { useScreenView } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { ButtonRow } from "@/renderer/design/foundation/buttons/button-row";
import { ConnectingAnimation } from "@/renderer/design/foundation/content/connecting-animation";
import { HangUpIcon } from "@/renderer/design/foundation/icons/icons";
import { useAnimatedItems } from "@/renderer/design/foundation/motion/use-animated-items";
import { useToastAnchor } from "@/renderer/design/foundation/notices/toast-provider";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { ARRIVAL_STYLES, SCROLL_FADE_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import { preloadOrbDrawing } from "@/renderer/mark/orb/shared-orb-drawing";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Person } from "@/renderer/platform/people/person";
import { AssistantTile } from "./assistant/assistant-tile";
import { CallStatusLines } from "./call-status-lines";
import { type CallView, callViewOf } from "./call-view";
import { CallGallery } from "./gallery/call-gallery";
import { useElementSize } from "./gallery/use-element-size";
import styles from "./group-call.module.css";
import { CallHeader, type CallHeaderProps } from "./header/call-header";
import { CallRooms } from "./room/call-rooms";
import { AudienceStrip } from "./stage/audience-strip";
import { MeetingLobby } from "./stage/meeting-lobby";
import { usePushToTalk } from "./stage/use-push-to-talk";
import { useReactionPour } from "./stage/use-reaction-pour";
import { type CallRoomState, useCallRoom } from "./use-call-room";

type Props = CallHeaderProps &
  Readonly<{
    call: GroupCallController;
    /** Whom a call between two is for. */
    callee?: Person | undefined;
    /** The person may manage the assistant. */
    managesVesk?: boolean;
    /** Those who ask to be let in. */
    guestRequests?: ReactNode;
    /** Somebody calls. Once this call is over, its screen offers to answer them. */
    nextCall?: NextCall | undefined;
    audioDevices?: AudioDeviceChoices | undefined;
    /** Where the system lets its user allow recordings of the screen. */
    openScreenSettings?: (() => void) | undefined;
  }>;

/**
 * `threadId` tells one caller from another, both for the focus and for the button that answers.
 * `line` is shown under the closing notice's title.
 */
type NextCall = Readonly<{ threadId: string; line: string; onAnswer(): void }>;

/** The screen of the call that the person is in. */
export function GroupCall(props: Props) {
  const {
    call,
    callee,
    managesVesk = true,
    invitePeople,
    guestRequests,
    audioDevices,
    openScreenSettings,
  } = props;
  const { title, chatShown = false, peopleShown = false } = props;
  // Both functions are passed without their object, so they can't rely on `this`. React also needs
  // the same snapshot back until something has changed, or it would render again and again.
  const state = useSyncExternalStore(call.subscribe, call.getSnapshot);
  const { threadId, auditorium, participants, veskCall } = state;
  // A call with the assistant takes no invitations, whatever was passed in. The header gets this
  // value after the spread props, so that it overrides theirs.
  const invites = veskCall ? undefined : invitePeople;
  // A parent may pass null to render nothing, which mustn't count as a way to invite.
  const isInvitable = invites !== undefined && invites !== null;
  // In an auditorium there are no reactions: nobody's are watched here, and the control bar below
  // gets no `onReact`.
  const { layerRef, pour } = useReactionPour(auditorium ? undefined : participants);
  const room = useCallRoom(call, state);
  // Needs the room, so it has to come after `useCallRoom`.
  const view = callViewOf(state, isInvitable, room);
  useCallPanelLog(call, chatShown, peopleShown);
  useEffect(preloadOrbDrawing, []);
  const screen = useRef<HTMLElement>(null);
  // The effect below depends on the id and not on the object, so a parent that builds `nextCall`
  // anew for each render doesn't set it off.
  const nextThreadId = props.nextCall?.threadId;
  // biome-ignore lint/correctness/useExhaustiveDependencies: a tile goes with the gallery, and a button with what it was for
  useEffect(() => {
    // The button that started the call went with the screen around it.
    if (isFocusLost(document)) focusElement(screen.current);
  }, [view.middle, view.terminal, state.silenced, nextThreadId]);
  useScreenView({ name: "GroupCall", properties: { thread_id: threadId } });

  return (
    <section
      ref={screen}
      tabIndex={-1}
      aria-label={title ? `${GROUP_CALL_COPY.title}: ${title}` : GROUP_CALL_COPY.title}
      className={styles.screen}
      data-scheme={room.scene?.scheme}
      style={{ backgroundColor: room.scene?.backdrop }}
      // As with all that lies over the chat. A call that goes on has its own way out.
      onKeyDown={(event) => {
        // While the call goes on, Escape is left alone, so that a stray press can't end it.
        // Afterwards it does the same as "Back to chat".
        if (!view.terminal || !isOwnEscape(event)) return;
        event.preventDefault();
        call.dismiss();
      }}
    >
      <CallRooms {...{ call, state }} views={room.views} />
      <CallHeader {...props} {...{ state, view, room }} manages={managesVesk} invitePeople={invites} />
      {view.terminal ? (
        <ClosingNotice call={call} state={state} next={props.nextCall} />
      ) : (
        <>
          <div ref={layerRef} aria-hidden="true" className={styles.pour} />
          <Middle {...{ call, callee, state, view, room, guestRequests }} managesVesk={managesVesk} />
          {auditorium && <AudienceStrip participants={participants} />}
          <Footer {...{ call, state, view }} hasRoomFailed={room.hasFailed}>
            <CallControlBar
              {...{ call, audioDevices, openScreenSettings }}
              invitable={isInvitable}
              onReact={auditorium ? undefined : pour}
            />
          </Footer>
        </>
      )}
    </section>
  );
}

type StageProps = Readonly<{ call: GroupCallController; state: GroupCallState; view: CallView }>;

type MiddleProps = StageProps &
  Readonly<{
    callee: Person | undefined;
    room: CallRoomState;
    managesVesk: boolean;
    guestRequests: ReactNode;
  }>;

/** Empty where a drawn room shows. Whatever was there fades out over it. */
function Middle(props: MiddleProps) {
  const { middle } = props.view;
  // The kind of content is the key. When it changes, the old content stays as a leaving item,
  // inert so that it can't be pressed, while the new one arrives. Each is drawn by its own key and
  // not by the current view, or the leaving one would turn into the new one as it fades. A room
  // gives an empty list, so what was there just leaves.
  const contents = useAnimatedItems(middle === "room" ? [] : [{ key: middle }], middle === "room");
  // No toast lies on who asks, or on what answers them.
  const toastAnchorRef = useToastAnchor();
  return (
    <div className={styles.middle}>
      {contents.map(({ item: { key }, isLeaving, props: presence }) => (
        <div key={key} {...presence} inert={isLeaving} className={styles.content}>
          <MiddleContent {...props} middle={key} />
        </div>
      ))}
      {props.guestRequests && (
        <div ref={toastAnchorRef} className={classNames(SCROLL_FADE_STYLES.vertical, styles.guests)}>
          {props.guestRequests}
        </div>
      )}
    </div>
  );
}

/**
 * `Middle` makes no item for a room, so that kind can't get here.
 */
type ContentProps = Omit<MiddleProps, "view" | "guestRequests"> &
  Readonly<{ middle: Exclude<CallView["middle"], "room"> }>;

function MiddleContent({ call, callee, state, middle, room, managesVesk }: ContentProps): ReactNode {
  // A new kind needs its case here: ReactNode admits undefined, so one without it could render
  // nothing and still pass the type check.
  switch (middle) {
    case "lobby":
      return <MeetingLobby />;
    case "vesk":
      return <AssistantStage call={call} state={state} manages={managesVesk} />;
    case "connecting":
      return (
        <div role="status" className={styles.connecting}>
          <ConnectingAnimation />
          {GROUP_CALL_COPY.connecting}
        </div>
      );
    case "people":
      // The focused tile is kept in the room's state, so it outlasts a gallery that goes and comes
      // back. Calling `shareScreen` with no argument is how the gallery stops one's own sharing.
      return (
        <CallGallery
          {...{ state, callee }}
          focused={room.focused}
          onFocus={room.setFocused}
          onStopSharing={() => call.shareScreen()}
        />
      );
  }
}

type AssistantProps = Readonly<{ call: GroupCallController; state: GroupCallState; manages: boolean }>;

function AssistantStage({ call, state, manages }: AssistantProps) {
  // State rather than a ref: setting it renders again, and only then does `useElementSize` get an
  // element to watch.
  const [stage, setStage] = useState<HTMLElement | null>(null);
  // It is 0 until measured. The tile then gets undefined instead, so it isn't told to fit into no
  // height at all.
  const { height } = useElementSize(stage);
  return (
    <div ref={setStage} className={styles.assistant}>
      <AssistantTile {...{ call, state, manages }} centered fits={height || undefined} />
    </div>
  );
}

type FooterProps = StageProps & Readonly<{ hasRoomFailed: boolean; children: ReactNode }>;

function Footer({ call, state, view, hasRoomFailed, children }: FooterProps) {
  const { phase, changing, canPublish, waitingForMeeting } = state;
  const track = useTrackAction();
  // The hook is called on every render, and its second argument switches it. Holding a key to talk
  // makes sense only in a connected call in which the person may publish.
  usePushToTalk(call, isGroupCallConnected(state) && canPublish);
  // The button that starts a meeting stays in place but disabled until the call is connected, and
  // again while the auditorium is changing, so a second press can't ask twice. It remains
  // focusable meanwhile, which keeps keyboard users where they were.
  return (
    <div ref={keepPress} className={styles.footer}>
      {waitingForMeeting && (
        <>
          <p role="status" className={styles.line}>
            {rendererCopy["group_call.auditorium.waiting"]}
          </p>
          {view.startsMeeting && (
            <Button
              disabled={phase !== "connected" || changing.has("auditorium")}
              focusableWhenDisabled
              onClick={track("call_meeting_start", () => call.startMeeting())}
            >
              {rendererCopy["group_call.auditorium.start"]}
            </Button>
          )}
        </>
      )}
      {view.listening && <p className={styles.line}>{rendererCopy["group_call.auditorium.listening"]}</p>}
      <CallStatusLines state={state} sharing={view.sharing} hasRoomFailed={hasRoomFailed} />
      {children}
    </div>
  );
}

type NoticeProps = Readonly<{ call: GroupCallController; state: GroupCallState; next: NextCall | undefined }>;

/**
 * Offers one main action: to answer whoever calls next, or else to try this call again. The key is
 * the caller's thread, so a change of caller replaces the button instead of relabelling it. A
 * press begun on "Try again" therefore can't end as an answer.
 */
function ClosingNotice({ call, state, next }: NoticeProps) {
  const track = useTrackAction();
  // Whoever calls may have taken this call elsewhere, and would be missed by calling them here.
  const primary = (
    <div key={next?.threadId} className={ARRIVAL_STYLES.seen}>
      {next ? (
        <Button
          {...callButton(answerOf(next.threadId))}
          onClick={track("call_answer", () => next.onAnswer())}
        >
          {GROUP_CALL_COPY.join}
        </Button>
      ) : (
        <Button onClick={track("call_retry", () => call.retry())}>
          {rendererCopy["common.action.retry"]}
        </Button>
      )}
    </div>
  );
  // The way back to the chat stands beside either main action. Without a next call the notice has
  // a title but no text.
  return (
    <div className={styles.closing}>
      <TitleBlock
        icon={HangUpIcon}
        title={callStatusText(state)}
        actions={
          <ButtonRow primary={primary}>
            <Button variant="secondary" onClick={track("call_end", () => call.dismiss())}>
              {GROUP_CALL_COPY.backToChat}
            </Button>
          </ButtonRow>
        }
      >
        {next?.line}
      </TitleBlock>
    </div>
  );
}

const log = createLogger("call-panel");

/** Tells in what kind of call the person opened or closed a panel. */
function useCallPanelLog(call: GroupCallController, chatShown: boolean, peopleShown: boolean): void {
  // It also runs on mount, so the first entry tells how the panels stood at the start. The call's
  // details are read from a fresh snapshot and left out of the dependencies, or everyone who joins
  // would add an entry.
  useEffect(() => {
    const { threadId, phase, room, participants, connectedAt } = call.getSnapshot();
    // The chat wins if both are shown.
    const panel = chatShown ? "chat" : peopleShown ? "people" : "closed";
    // Undefined for a call that never connected. One that connected 90 seconds ago gives 90000.
    const callAgeMs = connectedAt === undefined ? undefined : Date.now() - connectedAt;
    log.info("Call panel changed", {
      metadata: { panel, threadId, phase, room, participants: participants.length, callAgeMs },
    });
  }, [call, chatShown, peopleShown]);
}
