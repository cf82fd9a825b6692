/*
 * Puts dictation's controls into the composer: a microphone button, the recording bar while
 * dictation is active, and a dialog for a microphone that is off. They read the composer's state
 * and act through its actions, so the recording itself is not held here. Two hooks work beside the
 * rendering: one returns the focus to the field when dictation ends, the other interrupts the
 * voice when the page is out of sight or reach.
 */
import { use, useEffect, useLayoutEffect, useRef } from "react";
import { useComposer, useComposerState } from "@/renderer/composer/composer-context";
import frame from "@/renderer/composer/frame/composer-frame.module.css";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { isPageHidden, subscribePageCovers } from "@/renderer/design/foundation/overlays/page-covers";
import { ShortcutsEnabledContext } from "@/renderer/design/foundation/shortcuts/shortcut-scope";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { isPageAttended, subscribePageAttention } from "@/renderer/platform/page-attention";
import { anyOf } from "@/renderer/platform/state/emitter";
import { useStore } from "@/renderer/platform/state/use-store";
import { isDictating, microphonePlace } from "./is-dictating";
import { recordingBar } from "./recording-bar-on-demand";
import { VoiceButton } from "./voice-button";

/** What dictation needs beside the send button, which gives its place to the microphone of an empty composer. */
export function VoiceControls() {
  // Called before the early return, as hooks have to be, so it goes on working during an edit,
  // when none of the controls are rendered.
  useUnseenInterruption();
  const isOffered = useComposerState(({ voice, editing }) => voice !== undefined && !editing);
  const isActive = useComposerState(isDictating);
  useFieldAfter(isActive);
  // Dictation can be active while the bar is not there yet, so both are checked before it is
  // rendered.
  const bar = useStore(recordingBar);
  if (!isOffered) return null;
  return (
    <>
      <CaptionMicrophone />
      {isActive && bar && (
        <span data-composer-control className={frame.recording}>
          <bar.RecordingBar />
        </span>
      )}
      <MicrophoneOffDialog />
    </>
  );
}

/** The field has the focus as soon as it is awake, so that no letter is lost. Whoever is busy elsewhere keeps theirs. */
function useFieldAfter(isActive: boolean): void {
  const { field, bar } = useComposer().meta;
  const wasActive = useRef(false);
  // A layout effect moves the focus before the browser paints. The ref holds the previous value,
  // so only the step from active to inactive counts, and the first render never takes the focus.
  useLayoutEffect(() => {
    const { activeElement, body } = document;
    // The body has the focus when no element does, for example after the focused one was removed.
    const isFree = activeElement === body || bar.current?.contains(activeElement);
    if (wasActive.current && !isActive && isFree) field.current?.focus({ preventScroll: true });
    wasActive.current = isActive;
  }, [isActive, field, bar]);
}

/** Nobody is listened to who can't see it. Beside smaller dialogs than the window the bar stays in sight. */
function useUnseenInterruption(): void {
  const { interruptVoice } = useComposer().actions;
  // A panel can cover the conversation alone.
  const isInReach = use(ShortcutsEnabledContext);
  useEffect(() => {
    if (!isInReach) return undefined;
    const changes = anyOf({ subscribe: subscribePageAttention }, { subscribe: subscribePageCovers });
    // A change in either source asks both questions again, so one that leaves the page visible and
    // attended interrupts nothing.
    const unsubscribe = changes.subscribe(() => {
      if (isPageHidden() || !isPageAttended()) interruptVoice();
    });
    // Runs on unmounting and when a panel takes the conversation out of reach. No further change
    // would be heard after that, so the voice is interrupted right here.
    return () => {
      unsubscribe();
      interruptVoice();
    };
  }, [isInReach, interruptVoice]);
}

function CaptionMicrophone() {
  // The button stays mounted and turns inert when the microphone's place is elsewhere, so it can't
  // be clicked or focused there.
  const isShown = useComposerState(microphonePlace) === "besideSend";
  return (
    <span data-composer-control inert={!isShown} className={frame.captionMicrophone}>
      <VoiceButton />
    </span>
  );
}

function MicrophoneOffDialog() {
  const { actions } = useComposer();
  const isOpen = useComposerState(({ microphoneOff }) => microphoneOff);
  const track = useTrackAction();
  return (
    <ConfirmDialog
      open={isOpen}
      onOpenChange={actions.closeMicrophoneOff}
      title={rendererCopy["chat.composer.voice.microphone_off.title"]}
      description={rendererCopy["chat.composer.voice.microphone_off.message"]}
      confirmLabel={rendererCopy["common.action.open_settings"]}
      cancelLabel={rendererCopy["common.action.not_now"]}
      destructive={false}
      onConfirm={track("microphone_settings", actions.openMicrophoneSettings)}
      onCancel={track("microphone_not_now")}
    />
  );
}
