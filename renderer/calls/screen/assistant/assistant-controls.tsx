/*
 * Draws the buttons with which a person steers the assistant in a call: one set for a personal
 * call, one for a group's, and the invitation. They keep no state of the call themselves: what
 * they show comes from the props, and their actions go through the tracking hook to the call's
 * controller. `changing` blocks the mode, the invitation and the removal while it is set, but
 * silencing through `setSilenced` stays possible.
 */
import { useState } from "react";
import type { AssistantMode, CallParticipant } from "@/renderer/calls/records/call-participant";
import type { GroupCallController } from "@/renderer/calls/records/group-call";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import { GROUP_CALL_COPY } from "@/renderer/calls/texts/group-call-copy";
import { Menu } from "@/renderer/design/composites/menus/menu";
import { MenuRadioGroup } from "@/renderer/design/composites/menus/menu-items";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { currentPlatform } from "@/renderer/design/foundation/current-platform";
import { AnimatedIcon } from "@/renderer/design/foundation/icons/animated-icon";
import { ICON_PLANS } from "@/renderer/design/foundation/icons/icon-plans";
import { CloseIcon, VoiceIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./assistant-tile.module.css";

const ICON_PX = 14;

const MODES = [
  { value: "assistant", label: rendererCopy["group_call.assistant.mode.assistant"] },
  { value: "active", label: rendererCopy["group_call.assistant.mode.active"] },
] as const satisfies readonly { value: AssistantMode; label: string }[];

/**
 * There is no `setAssistantMuted` here: in a personal call the mute button works through
 * `setSilenced` alone.
 */
type PersonalProps = Readonly<{
  call: Pick<GroupCallController, "setAssistant" | "setAssistantMode" | "setSilenced">;
  state: Pick<GroupCallState, "assistantSessionId">;
  vesk: Pick<CallParticipant, "id" | "assistantMode">;
  silenced: boolean;
  changing: boolean;
}>;

/** For the person's own call with the assistant. */
export function AssistantPersonalControls({ call, state, vesk, silenced, changing }: PersonalProps) {
  const track = useTrackAction();
  // Also put on the controls as `data-choosing` while the menu is open; `undefined` takes the
  // attribute off instead of writing "false".
  const [isChoosing, setChoosing] = useState(false);
  // Without a mode or a session the menu isn't drawn at all.
  const mode = vesk.assistantMode;
  // The picked mode may be the one already set, and a change may begin while the menu is open,
  // since `changing` disables only its button; both picks do nothing.
  const changeMode = (next: AssistantMode) => {
    if (next === mode || changing) return;
    // `track` gives back a handler, as the buttons need for `onClick`; here it is called at once.
    track(`call_assistant_mode_${next}`, () => call.setAssistantMode(next))();
  };
  return (
    <div className={styles.controls} data-choosing={isChoosing || undefined}>
      {mode && state.assistantSessionId && (
        <Menu
          open={isChoosing}
          onOpenChange={setChoosing}
          menu={
            <MenuRadioGroup
              label={rendererCopy["chat.agent.name"]}
              options={MODES}
              value={mode}
              onValueChange={changeMode}
              closesOnPick
            />
          }
        >
          <IconButton
            label={rendererCopy["group_call.assistant.mode"]}
            variant="tint"
            size="compact"
            disabled={changing}
            focusableWhenDisabled
          >
            <VoiceIcon size={ICON_PX} />
          </IconButton>
        </Menu>
      )}
      <AssistantMuteButton
        label={
          rendererCopy[
            currentPlatform() === "mac"
              ? "group_call.vesk.mute_on_this_device.mac"
              : "group_call.vesk.mute_on_this_device.pc"
          ]
        }
        silenced={silenced}
        onMute={(muted) => call.setSilenced(vesk.id, muted)}
      />
      <AssistantRemoveButton call={call} changing={changing} />
    </div>
  );
}

type SharedProps = Readonly<{
  call: Pick<GroupCallController, "setAssistant" | "setAssistantMuted" | "setSilenced">;
  state: Pick<GroupCallState, "assistantSessionId" | "silenced">;
  vesk: Pick<CallParticipant, "id">;
  silenced: boolean;
  manages: boolean;
  changing: boolean;
}>;

/** For a group's call. Whoever can bring the assistant in can also send it away. */
export function AssistantSharedControls({ call, state, vesk, silenced, manages, changing }: SharedProps) {
  // Silence set through `setSilenced` is lifted first: while the id is in the set, a click calls
  // `setSilenced` and leaves the mute for everyone alone. Otherwise it calls `setAssistantMuted`,
  // which has to wait for a session and for any change under way, so only then can the button be
  // disabled.
  const isSilencedHere = state.silenced.has(vesk.id);
  return (
    <div className={styles.controls}>
      <AssistantMuteButton
        label={rendererCopy["group_call.assistant.mute_everyone"]}
        silenced={silenced}
        disabled={!isSilencedHere && (changing || !state.assistantSessionId)}
        onMute={(muted) =>
          isSilencedHere ? call.setSilenced(vesk.id, muted) : call.setAssistantMuted(muted)
        }
      />
      {manages && <AssistantRemoveButton call={call} changing={changing} />}
    </div>
  );
}

/**
 * Shared by the invitation and the removal, which call `setAssistant` with true and false.
 */
type InviteProps = Readonly<{ call: Pick<GroupCallController, "setAssistant">; changing: boolean }>;

export function AssistantInviteButton({ call, changing }: InviteProps) {
  const track = useTrackAction();
  return (
    <Button
      variant="secondary"
      size="small"
      disabled={changing}
      focusableWhenDisabled
      onClick={track("call_assistant_invite", () => call.setAssistant(true))}
    >
      {rendererCopy["sharing.invite"]}
    </Button>
  );
}

function AssistantRemoveButton({ call, changing }: InviteProps) {
  const track = useTrackAction();
  return (
    <IconButton
      label={GROUP_CALL_COPY.removeVesk}
      variant="tint"
      size="compact"
      disabled={changing}
      focusableWhenDisabled
      onClick={track("call_assistant_remove", () => call.setAssistant(false))}
    >
      <CloseIcon size={ICON_PX} />
    </IconButton>
  );
}

/**
 * `label` is used only while the assistant isn't silenced; after that the button has one fixed
 * label. `onMute` gets the state that is wanted, not the present one.
 */
type MuteProps = Readonly<{
  label: string;
  silenced: boolean;
  disabled?: boolean;
  onMute(muted: boolean): void;
}>;

function AssistantMuteButton({ label, silenced, disabled = false, onMute }: MuteProps) {
  const track = useTrackAction();
  // Named for what the click will do: with `silenced` true it tracks an unmute and calls
  // `onMute(false)`.
  const action = silenced ? "call_assistant_unmute" : "call_assistant_mute";
  return (
    <IconButton
      label={silenced ? rendererCopy["group_call.assistant.unmute"] : label}
      variant="tint"
      size="compact"
      disabled={disabled}
      focusableWhenDisabled
      onClick={track(action, () => onMute(!silenced))}
    >
      <AnimatedIcon icon={ICON_PLANS[silenced ? "silenced" : "sounding"]} size={ICON_PX} />
    </IconButton>
  );
}
