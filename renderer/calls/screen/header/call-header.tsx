/*
 * Lays out the top of the call screen in three parts: the assistant's tile, the title button, and
 * the controls at the end. What appears is decided by the view, apart from the chat toggle, which
 * depends on its handler. The component holds no state: presses go to the controller, the room or
 * the callbacks passed in, and come back as new props.
 */
import type { ComponentProps, ReactNode } from "react";
import type { GroupCallController } from "@/renderer/calls/records/group-call";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import { AssistantTile } from "@/renderer/calls/screen/assistant/assistant-tile";
import type { CallView } from "@/renderer/calls/screen/call-view";
import type { CallRoomState } from "@/renderer/calls/screen/use-call-room";
import { GROUP_CALL_COPY } from "@/renderer/calls/texts/group-call-copy";
import { CountBadge } from "@/renderer/design/composites/status/count-badge";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { ChatIcon, WidgetsIcon } from "@/renderer/design/foundation/icons/icons";
import { useToastAnchor } from "@/renderer/design/foundation/notices/toast-provider";
import styles from "./call-header.module.css";
import { CallSettingsMenu } from "./call-settings-menu";
import { CallTitleButton } from "./call-title-button";

/**
 * What the owner of the call screen passes in. `GroupCall` takes these props as part of its own
 * and hands them on whole, so a prop added here becomes one of that screen too. The picked ones
 * follow the types of `CallTitleButton`.
 */
export type CallHeaderProps = Pick<
  ComponentProps<typeof CallTitleButton>,
  "title" | "picture" | "reach" | "onOpenDetails" | "peopleShown" | "onTogglePeople"
> &
  Readonly<{
    /** The control by which people are invited. */
    invitePeople?: ReactNode;
    /** Messages in the call's chat. */
    unread?: number;
    chatShown?: boolean;
    /**
     * Without it the chat has no toggle here, and `unread` and `chatShown` have no effect in the
     * header.
     */
    onToggleChat?(): void;
  }>;

/**
 * `GroupCall` works these out itself, so they stay out of the exported type.
 */
type Props = CallHeaderProps &
  Readonly<{
    call: GroupCallController;
    state: GroupCallState;
    view: CallView;
    room: CallRoomState;
    /** The person may manage the assistant. */
    manages: boolean;
  }>;

/** The call's name, with the assistant before it and the screen's controls after it. It also moves the window. */
export function CallHeader(props: Props) {
  const {
    call,
    state,
    view,
    room,
    manages,
    invitePeople,
    unread = 0,
    chatShown = false,
    onToggleChat,
  } = props;
  const { title, picture, reach, onOpenDetails, peopleShown, onTogglePeople } = props;
  // The chat toggle stands outside the check for a terminal view, so the chat can still be opened
  // once the call is over, when the other controls are gone. The assistant's tile counts as shared
  // unless the whole call is with the assistant.
  return (
    <header ref={useToastAnchor()} className={styles.header}>
      <div className={styles.leading}>
        {view.observes && <AssistantTile {...{ call, state, manages }} shared={!state.veskCall} />}
      </div>
      <CallTitleButton
        {...{ title, picture, reach, onOpenDetails, peopleShown, onTogglePeople }}
        line={view.line}
        opens={view.opensPeople}
      />
      <div className={styles.trailing}>
        {onToggleChat && <CallChatToggle unread={unread} shown={chatShown} onToggle={onToggleChat} />}
        {!view.terminal && (
          <>
            {invitePeople}
            {view.togglesRoom && (
              <SeeEveryoneToggle seesEveryone={room.seesEveryone} onToggle={room.toggleEveryone} />
            )}
            {view.settings && <CallSettingsMenu {...{ call, state, room }} {...view.settings} />}
          </>
        )}
      </div>
    </header>
  );
}

type ChatProps = Readonly<{ unread: number; shown: boolean; onToggle(): void }>;

/**
 * The badge shows only while the chat is closed and something is unread: 3 messages give a badge
 * of 3, and opening the chat hides it at once, even before the count drops. The label gets the
 * count either way. An undefined `data-shown` leaves the attribute out, where false would write
 * "false" and still match a selector for its presence.
 */
function CallChatToggle({ unread, shown, onToggle }: ChatProps) {
  const track = useTrackAction();
  return (
    <span data-call-panel="chat" data-shown={shown || undefined} className={styles.chat}>
      <IconButton
        label={GROUP_CALL_COPY.showChat(unread)}
        variant="tint"
        tooltipSide="bottom"
        onClick={track("call_chat_show", () => onToggle())}
      >
        <ChatIcon size={16} />
      </IconButton>
      {!shown && unread > 0 && <CountBadge count={unread} className={styles.unread} />}
    </span>
  );
}

type ToggleProps = Readonly<{ seesEveryone: boolean; onToggle(): void }>;

/**
 * The label and the tracked action name where the press leads, not where the person is. While
 * everyone is seen, it offers the way back to the room and is drawn inverse.
 */
function SeeEveryoneToggle({ seesEveryone, onToggle }: ToggleProps) {
  const track = useTrackAction();
  return (
    <IconButton
      label={seesEveryone ? GROUP_CALL_COPY.backToRoom : GROUP_CALL_COPY.showEveryone}
      variant={seesEveryone ? "inverse" : "tint"}
      tooltipSide="bottom"
      onClick={track(seesEveryone ? "call_see_room" : "call_see_everyone", () => onToggle())}
    >
      <WidgetsIcon size={16} />
    </IconButton>
  );
}
