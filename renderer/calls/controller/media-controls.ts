/*
 * Switches the camera, its background blur and the shared screen in the room of the current call,
 * and publishes what came of it. Camera and screen run in separate runners of the attempt, and a
 * run whose signal is aborted publishes nothing more. Sharing a screen needs an order:
 * screenSources stores the sources it was allowed to list on the attempt, and shareScreen takes an
 * id from that list alone.
 */
import type { DisplaySources } from "@/packages/desktop-contract/display-capture";
import type { CameraError } from "@/renderer/calls/records/group-call-state";
import { callLog } from "./call-log";
import { failureOf, startOperation } from "./call-operations";
import type { CurrentCall } from "./current-call";
import type { GroupCallNeeds } from "./group-call-needs";

/** The camera, its background, and the shared screen. */
export function createMediaControls(
  { requestCamera, backgroundBlur, listScreenSources }: GroupCallNeeds,
  call: CurrentCall,
) {
  return { setCamera, setDevice, setBackgroundBlur, screenSources, shareScreen, restScreen };

  function setCamera(on: boolean): void {
    // What is to be on when the call begins stays off.
    if (!on && !call.attempt()?.room) call.publish({ camera: false });
    const open = call.inRoom();
    // Turning off stays possible for somebody who may no longer publish.
    if (!open || !requestCamera || (on && !open.state.canPublish)) return;
    const { attempt, room, state } = open;
    call.publish({
      cameraError: undefined,
      ...(state.controlFailure === "blur" && { controlFailure: undefined }),
    });
    // Turning on marks the camera as changing, while turning off clears the mark at once.
    call.setChanging("camera", on);
    attempt.camera.run(async (signal) => {
      let cameraError: CameraError | undefined;
      try {
        // Turning off asks for no permission.
        const access = on ? await requestCamera() : "allowed";
        if (signal.aborted) return;
        if (access === "allowed") await room.setCamera(on);
        else cameraError = "permission";
      } catch (error) {
        if (signal.aborted) return;
        callLog.warning("Could not change a group call's camera", { error });
        // The browser reports a refused camera as NotAllowedError. Other errors, such as a missing
        // device, end up as "unavailable".
        const isRefused = error instanceof DOMException && error.name === "NotAllowedError";
        cameraError = isRefused ? "permission" : "unavailable";
      }
      if (signal.aborted) return;
      call.publish({ cameraError });
      call.setChanging("camera", false);
    });
  }

  function setDevice(kind: "camera", deviceId: string): void {
    const open = call.inRoom();
    if (!open) return;
    const { attempt, room } = open;
    call.publish({ cameraError: undefined });
    attempt.scope.fork(async (signal) => {
      try {
        await room.switchDevice("videoinput", deviceId);
        // One that was chosen before may have failed since.
        if (!signal.aborted && call.getSnapshot().camera) call.publish({ cameraError: undefined });
      } catch (error) {
        if (signal.aborted) return;
        callLog.warning("Could not use another device in a group call", {
          metadata: { device: kind },
          error,
        });
        call.publish({ cameraError: "unavailable" });
      }
      call.refresh(attempt);
    });
  }

  function setBackgroundBlur(on: boolean): void {
    const open = call.inRoom();
    if (!open?.state.supports.backgroundBlur || !backgroundBlur) return;
    const { room, state } = open;
    backgroundBlur.set(on);
    call.publish({
      backgroundBlur: on,
      ...(state.controlFailure === "blur" && { controlFailure: undefined }),
    });
    // The room learns the new setting before the camera is set again below, so that setCamera runs
    // with it. A camera that is off stays off.
    room.setBackgroundBlur(on);
    if (state.camera) setCamera(true);
  }

  async function screenSources(): Promise<DisplaySources> {
    const open = call.inRoom();
    if (!open?.state.supports.screen || !listScreenSources) return { access: "unavailable" };
    const { attempt } = open;
    const listing = await listScreenSources();
    // The call may have ended while the sources were being listed.
    if (attempt.scope.isClosed) return { access: "unavailable" };
    // A refused listing empties the list, so an id from an earlier one is no longer accepted.
    attempt.screenSources = listing.access === "allowed" ? listing.sources : [];
    return listing;
  }

  // Without an id this stops sharing, which needs no right to publish.
  function shareScreen(sourceId?: string): void {
    const open = call.inRoom();
    if (!open?.state.supports.screen || (sourceId !== undefined && !open.state.canPublish)) return;
    const { attempt, room } = open;
    const source = attempt.screenSources.find(({ id }) => id === sourceId);
    if (sourceId !== undefined && !source) {
      call.publish({ controlFailure: "screen" });
      return;
    }
    // It is out before the room has answered.
    if (source) attempt.screenSource = source;
    startOperation(call, "screen", attempt.screenShare.run, async (signal) => {
      const warning = "Could not change the call's shared screen";
      const failure = await failureOf(room.setScreenShare(sourceId), signal, warning, "screen");
      if (signal.aborted) return undefined;
      // takenSource is the last source that the room accepted. Whoever shares A and picks B has B
      // as screenSource at once; if the room fails to take B, screenSource goes back to A.
      if (failure) attempt.screenSource = attempt.takenSource;
      else attempt.takenSource = source;
      return failure;
    });
    // What is no longer shared is so at once, also while it is still being captured.
    if (sourceId === undefined) call.setChanging("screen", false);
  }

  function restScreen(rests: boolean): void {
    call.inRoom()?.room.restScreen(rests);
  }
}
