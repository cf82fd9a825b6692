import type { CallRoom, CallRoomHandlers } from "@/renderer/calls/records/call-media";
import type { CallAnswer, CallScreenView, GroupCallController } from "@/renderer/calls/records/group-call";
import {
  type GroupCallState,
  INITIAL_GROUP_CALL_STATE,
  isHeardElsewhere,
} from "@/renderer/calls/records/group-call-state";
import { hasOtherPerson } from "@/renderer/calls/records/room-members";
import { delay } from "@/renderer/platform/async/abort";
import { selectFrom } from "@/renderer/platform/state/observable";
import { type CallAttempt, createCallAttempt } from "./call-attempt";
import { createCallDuties } from "./call-duties";
import { callLog } from "./call-log";
import { createCurrentCall, type OpenCall } from "./current-call";
import { enterRoom } from "./enter-room";
import type { GroupCallNeeds } from "./group-call-needs";
import { createHostControls } from "./host-controls";
import { createMediaControls } from "./media-controls";
import { createMemberControls } from "./member-controls";
import { createMicrophoneControl } from "./microphone-control";

const SCREEN_SETTLES_MS = 400;
/** Whoever called may still be asked for their microphone. No call rings for longer. */
const LONGEST_ALONE_MS = 45_000;
/** Whoever comes to more others than these doesn't burst in with an open microphone. */
const SMALL_CALL = 4;

type Beginning = Readonly<{
  threadId: string;
  invitation?: CallAnswer | undefined;
  joinsOnly?: boolean | undefined;
  /** The last call goes on in this one, and whoever was muted or silenced there still is. */
  goesOn?: boolean;
  /** The call from which the person comes over, heard and seen as they were there. */
  before?: GroupCallState;
  /** In this very call, before its line was lost. */
  gaveWayAt?: number | undefined;
}>;

/** Runs the one call that this page takes part in at a time. */
export function createGroupCallController(needs: GroupCallNeeds): GroupCallController {
  const call = createCurrentCall(needs);
  const duties = createCallDuties(needs, call, () => screen);
  const { setMuted, toggleMuted, noticeDevices } = createMicrophoneControl(needs, call);
  const media = createMediaControls(needs, call);
  let screen: CallScreenView = {};
  let screenTimer: ReturnType<typeof setTimeout> | undefined;
  let isDisposed = false;
  selectFrom(call, ({ waitingForMeeting }) => waitingForMeeting).subscribe(fallSilent);
  selectFrom(call, isHeardElsewhere).subscribe(() => {
    const open = call.inRoom();
    if (open && !open.attempt.wantsMuted && isHeardElsewhere(open.state)) giveWay(open);
  });

  return {
    getSnapshot: call.getSnapshot,
    subscribe: call.subscribe,
    join: (threadId, invitation) => begin({ threadId, invitation }),
    joinRunning: (threadId, invitation) => begin({ threadId, invitation, joinsOnly: true }),
    moveTo: (threadId) => goOn({ threadId }),
    leave,
    end() {
      const attempt = call.attempt();
      if (attempt) void call.end(attempt, "gone");
      call.reset();
    },
    retry() {
      const { phase, threadId } = call.getSnapshot();
      if ((phase !== "ended" && phase !== "failed") || !threadId) return;
      begin({ threadId, joinsOnly: call.last()?.joinsOnly, goesOn: true });
    },
    dismiss: call.reset,
    setScreen(view) {
      screen = { ...screen, ...view };
      clearTimeout(screenTimer);
      screenTimer = setTimeout(() => call.attempt()?.tellScreen?.(), SCREEN_SETTLES_MS);
    },
    ...media,
    setMuted,
    toggleMuted,
    talkByKey(isHeld) {
      const state = call.getSnapshot();
      // Whoever isn't muted talks anyway, also while their microphone is still opening.
      if (isHeld ? call.attempt()?.wantsMuted !== true : !state.talksByKey) return;
      // They were heard at another of their computers, and so the end of the key doesn't mute them.
      if (isHeld && isHeardElsewhere(state)) return setMuted(false);
      call.publish({ talksByKey: isHeld });
      setMuted(!isHeld);
    },
    ...createMemberControls(needs, call),
    ...createHostControls(needs, call),
    participantLevel,
    level() {
      const { participants, muted } = call.getSnapshot();
      const heard = participants.filter(({ isSpeaking, isLocal }) => isSpeaking && !(isLocal && muted));
      return Math.max(0, ...heard.map(({ id }) => participantLevel(id)));
    },
    hasLeft: call.hasLeft,
    async dispose() {
      isDisposed = true;
      clearTimeout(screenTimer);
      await leave();
      await call.hasLeft();
    },
  };

  function begin(beginning: Beginning): void {
    const { threadId, invitation, joinsOnly = false, goesOn = false, before, gaveWayAt } = beginning;
    if (call.attempt() || isDisposed) return;
    const last = call.last();
    const continued = last && (goesOn || needs.hasMoved?.(last, threadId)) ? last : undefined;
    const isMuted = continued?.wasMuted === true || gaveWayAt !== undefined;
    const attempt = createCallAttempt({
      threadId,
      veskCall: needs.isVeskCall?.(threadId) === true,
      requestId: invitation?.requestId ?? crypto.randomUUID(),
      invitationId: invitation?.id,
      joinsOnly,
      wantsMuted: isMuted || undefined,
      gaveWayAt,
      cameraId: before?.devices.camera.find(({ id }) => id === before.activeDevices.camera)?.id,
      silenced: continued?.silenced ?? [],
    });
    const camera = needs.requestCamera !== undefined;
    call.begin(attempt, {
      phase: "connecting",
      threadId,
      veskCall: attempt.veskCall,
      // What goes over can be turned off before anybody hears or sees it.
      muted: !before || isMuted,
      camera: before?.camera === true,
      backgroundBlur: needs.backgroundBlur?.getSnapshot() === true,
      // As calls mostly do, until the service has said so: its answer then moves no control.
      supports: {
        ...INITIAL_GROUP_CALL_STATE.supports,
        hand: true,
        reactions: true,
        screen: needs.listScreenSources !== undefined,
        camera,
        backgroundBlur: camera && needs.backgroundBlur !== undefined,
      },
    });
    attempt.scope.fork(async (signal) => {
      const room = await enterRoom(needs, call, attempt, handlersFor(attempt), signal);
      if (room) enter(attempt, room, before);
    });
  }

  function goOn(beginning: Beginning): void {
    const before = call.getSnapshot();
    void leave();
    begin({ ...beginning, goesOn: true, before });
  }

  /** Only one's own way in has ended. The service is asked about this call, since there may be another one by now. */
  function goOnIfRunning(attempt: CallAttempt): void {
    const open = call.inRoom();
    if (open) duties.reportPresence(open);
    attempt.scope.fork(async (signal) => {
      await attempt.joining;
      const { threadId, gaveWayAt } = attempt;
      if (!signal.aborted) goOn({ threadId, joinsOnly: true, gaveWayAt });
    });
  }

  async function leave(): Promise<void> {
    const attempt = call.attempt();
    if (attempt) await call.end(attempt, "idle");
    else call.reset();
  }

  /** Until a meeting starts nobody is heard or seen, nor whoever was in the call before it became a meeting. */
  function fallSilent(): void {
    if (!call.getSnapshot().waitingForMeeting) return;
    setMuted(true);
    media.setCamera(false);
    media.shareScreen();
  }

  /** Of a person's computers, the others hear the one at which they have spoken up last. */
  function giveWay({ attempt, state }: OpenCall): void {
    // Whoever talks by key has muted themselves before.
    if (!state.talksByKey) attempt.gaveWayAt = performance.now();
    setMuted(true);
  }

  function enter(attempt: CallAttempt, room: CallRoom, before?: GroupCallState): void {
    const { admission, threadId } = attempt;
    const { camera } = call.getSnapshot();
    const { callId, ...own } = needs.ownPart.getSnapshot();
    // Whoever comes back goes on as they were.
    if (callId && callId === admission?.callId && own.threadId === threadId) {
      if (own.isMuted) attempt.wantsMuted ??= true;
      attempt.silenced = own.silenced;
    }
    const { wantsMuted } = attempt;
    // Until it is known who is there.
    attempt.wantsMuted = true;
    attempt.room = room;
    attempt.joinedAt = Date.now();
    call.publish({ sharesRoom: admission?.supportsRooms === true });
    call.refresh(attempt);
    listCameras(attempt);
    const members = room.members();
    const isCaller = !attempt.joinsOnly && attempt.invitationId === undefined;
    // To the person, a call whose line was lost has gone on.
    const isSameCall = before?.threadId === threadId && before.callId === admission?.callId;
    call.publish({
      phase: "connected",
      connectedAt: (isSameCall ? before.connectedAt : undefined) ?? attempt.joinedAt,
      ringing: admission?.supportsRinging === true && isCaller && !hasOtherPerson(members),
    });
    callLog.info("Joined a group call", { metadata: { participants: members.length } });

    const open = call.connected();
    if (!open) return;
    duties.start(open);
    if (!wantsMuted && !open.admission.audience) speakUp(open, before !== undefined, wantsMuted);
    if (attempt.joinsOnly && !attempt.veskCall && members.length === 1) endIfAlone(open);
    if (attempt.cameraId) media.setDevice("camera", attempt.cameraId);
    if (camera) media.setCamera(true);
  }

  /** Joining turns the microphone on. */
  function speakUp(open: OpenCall, comesOver: boolean, wantsMuted?: boolean): void {
    const { admission, state } = open;
    const others = state.participants.filter(({ isLocal, isAssistant }) => !isLocal && !isAssistant);
    const isAmongFew = admission.supportsViewing === true || others.length <= SMALL_CALL;
    // Whoever has gone to another of their computers speaks there, unless they have turned this one on since.
    if (comesOver && wantsMuted === undefined && isHeardElsewhere(state)) giveWay(open);
    // Whoever was heard before an outage is heard again, also among many.
    else if (comesOver || isAmongFew) setMuted(false);
  }

  /** The caller may have given up just then, and this device would have begun a call of its own. */
  function endIfAlone({ attempt, room }: OpenCall): void {
    attempt.scope.fork(async (signal) => {
      await delay(LONGEST_ALONE_MS, signal);
      if (room.members().length === 1) await call.end(attempt, "ended");
    });
  }

  function handlersFor(attempt: CallAttempt): CallRoomHandlers {
    return {
      onChange: () => call.refresh(attempt),
      onConnection(state) {
        if (call.attempt() !== attempt || !attempt.room) return;
        if (state === "disconnected") {
          call.end(attempt, "ended");
          return;
        }
        if (state === "lost") {
          goOnIfRunning(attempt);
          return;
        }
        call.publish({ phase: state });
        call.refresh(attempt);
        const open = call.connected();
        if (!open) return;
        duties.reportPresence(open);
        // Who muted themselves meanwhile may have met a microphone that was just being published again.
        if (attempt.wantsMuted && !open.state.muted) setMuted(true);
      },
      onDevices() {
        listCameras(attempt);
        noticeDevices(attempt);
      },
      isMuted: () => attempt.wantsMuted !== false,
      onBlurFallback() {
        if (call.attempt() === attempt) call.publish({ controlFailure: "blur" });
      },
    };
  }

  function listCameras(attempt: CallAttempt): void {
    attempt.scope.fork(async (signal) => {
      try {
        const camera = await attempt.room?.devices("videoinput");
        if (camera && !signal.aborted) call.publish({ devices: { camera } });
      } catch (error) {
        if (!signal.aborted) callLog.warning("Could not list this Mac's devices for a group call", { error });
      }
      call.refresh(attempt);
    });
  }

  function participantLevel(participantId: string): number {
    const open = call.connected();
    return open ? Math.min(1, Math.sqrt(open.room.level(participantId))) : 0;
  }
}
