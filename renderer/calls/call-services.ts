import { type QueryClient, QueryObserver } from "@tanstack/react-query";
import * as z from "zod/mini";
import type { ChatEngine } from "@/renderer/chat/chat-engine";
import type { CallCard } from "@/renderer/chat/connection/event-router";
import { fullNameOf } from "@/renderer/chat/model/person-names";
import { assistantAnswersEveryMessage } from "@/renderer/chat/model/thread";
import { findMainAgentThread } from "@/renderer/chat/model/thread-order";
import { sendWhenReachable } from "@/renderer/chat/outbox/send-when-reachable";
import { waitForThreadInList } from "@/renderer/chat/threads/wait-for-thread";
import type { ApiClient } from "@/renderer/platform/api/api-client";
import type { ServiceReach } from "@/renderer/platform/api/retries";
import { approximateLocation } from "@/renderer/platform/approximate-location";
import { delay, NEVER_ABORTED } from "@/renderer/platform/async/abort";
import type { CallSystem } from "@/renderer/platform/host/call-window";
import type { HostCalls } from "@/renderer/platform/host/host";
import { timeZone } from "@/renderer/platform/localization/time-zone";
import { onDemand } from "@/renderer/platform/on-demand";
import { groupCallQueryKeys } from "@/renderer/platform/query/query-keys";
import { localTimeOf } from "@/renderer/platform/service-clock";
import { pageSetting } from "@/renderer/platform/settings/local-setting";
import { followSoundCueSpeaker } from "@/renderer/platform/sounds/play-sound-cue";
import { selectFrom } from "@/renderer/platform/state/observable";
import { screenIsWatched } from "@/renderer/platform/watched-screen";
import { knownPeople } from "@/renderer/threads/members/known-people";
import { membersQueryState } from "@/renderer/threads/thread-queries";
import { createAssistantCall } from "./assistant/assistant-call";
import { createIncomingAssistantCall } from "./assistant/incoming-assistant-call";
import { groupCallAvailabilityQuery } from "./call-queries";
import { createGroupCallController } from "./controller/group-call-controller";
import type { OwnPart } from "./controller/group-call-needs";
import { endWithReason } from "./end-with-reason";
import { createIncomingCallPoller } from "./incoming/incoming-call-poller";
import { createIncomingGroupCalls } from "./incoming/incoming-group-calls";
import { ringsForThread } from "./incoming/rings-for-thread";
import type { AssistantCalls, GroupCalls } from "./records/call-services";
import type { GroupCallController } from "./records/group-call";
import { type GroupCallState, isGroupCallConnected, isInGroupCall } from "./records/group-call-state";
import type { IncomingCallInvitation } from "./records/incoming-call";
import { createCallGuestsApi } from "./service/call-guests-api";
import { createGroupCallApi } from "./service/group-call-api";
import { isCallOver } from "./service/is-call-over";
import { bindSystemCallControls } from "./system-call-controls";

export type CallServices = Readonly<{
  calls: AssistantCalls;
  groupCalls: GroupCalls;
  /** From then on calls ring. */
  start(): void;
  /** Leaves a running call for good, while the session's requests still work: the service has to hear of it. */
  leave(): Promise<void>;
  dispose(): void;
}>;

type Needs = Readonly<{
  api: ApiClient;
  viewerId: string;
  chat: Pick<ChatEngine, "threads" | "follow" | "callCards" | "removals" | "markRead">;
  reach: ServiceReach;
  queryClient: QueryClient;
}>;

const ownPartSchema = z.object({
  threadId: z.optional(z.string()),
  callId: z.optional(z.string()),
  isMuted: z.boolean(),
  silenced: z.array(z.string()),
});

/** The service tells its time in whole seconds. */
const CLOCK_ERROR_MS = 2000;
/** Nothing waits longer for a service that doesn't answer. */
const LATEST_LEAVE_MS = 3000;
/** Whoever is left alone in two people's call is in it for so long still. */
const LAST_TO_LEAVE_MS = 6000;

/** The media library is large, and waits for a call. */
const callRoom = onDemand(() => import("./room/open-call-room"));

/** Everything of an account's calls but their screens. Absent where the page can't use a microphone. */
export function createCallServices(
  host: HostCalls | undefined,
  { api, viewerId, chat, reach, queryClient }: Needs,
): CallServices | undefined {
  if (!host) return undefined;
  const { microphone, camera, displayCapture, audioDevices } = host;
  const client = createGroupCallApi(api);
  const availabilityQuery = groupCallAvailabilityQuery(client);
  const availability = () => queryClient.getQueryData(availabilityQuery.queryKey);
  const threads = () => chat.threads.getSnapshot().threads;
  const findThread = (threadId: string) => threads().find(({ id }) => id === threadId);
  const isVeskCall = (threadId: string) => {
    const thread = chat.threads.peek(threadId);
    return thread !== undefined && assistantAnswersEveryMessage(thread);
  };

  const call = createGroupCallController({
    client,
    ownPart: pageSetting<OwnPart>(`duvo-call-part:${viewerId}`, ownPartSchema, {
      isMuted: false,
      silenced: [],
    }),
    untilHeard: (send) => sendWhenReachable(send, reach, NEVER_ABORTED),
    async openRoom(serverUrl, participantToken, handlers) {
      const { openCallRoom } = await callRoom.load();
      const backgroundBlur = camera?.backgroundBlur?.getSnapshot() === true;
      return openCallRoom(serverUrl, participantToken, handlers, {
        audioDevices,
        displayCapture,
        backgroundBlur,
      });
    },
    requestMicrophone: microphone.requestAccess,
    requestCamera: camera?.requestAccess,
    backgroundBlur: camera?.backgroundBlur,
    listScreenSources: displayCapture?.sources,
    here: () => approximateLocation(timeZone.getSnapshot()),
    usernameOf: (userId) => knownPeople(queryClient).get(userId)?.username,
    isVeskCall,
    hasMoved({ threadId, joinedAt, endedAt }, nextId) {
      const [before, next] = [threadId, nextId].map((id) => chat.threads.peek(id));
      const madeAt = next && localTimeOf(next.createdAt.getTime());
      if (!before || !madeAt || madeAt < joinedAt || madeAt > endedAt + CLOCK_ERROR_MS) return false;
      return before.participantIds.every((id) => next.participantIds.includes(id));
    },
  });
  const assistantCall = createAssistantCall({
    call,
    mainThreadId: () => findMainAgentThread(threads())?.id,
    isPersonal: isVeskCall,
  });
  const invitations = createIncomingCallPoller({
    client,
    enabled: () => availability()?.enabled === true,
    prepare: listCallersThread,
  });
  const incomingAssistantCall = createIncomingAssistantCall({
    client,
    invitations,
    call: assistantCall,
    enabled: () => availability()?.supportsVeskRooms === true,
  });
  const incoming = createIncomingGroupCalls({
    viewerId,
    call,
    client,
    invitations,
    rings(threadId) {
      const thread = findThread(threadId);
      return availability()?.enabled === true && thread !== undefined && ringsForThread(thread);
    },
    fromCards: (threadId) => findThread(threadId)?.kind === "group",
    nameIn(threadId, callerId) {
      const members = membersQueryState(queryClient, threadId)?.data?.members;
      const caller = members?.find(({ id }) => id === callerId);
      return caller && fullNameOf(caller, members);
    },
  });
  const joinedThread = selectFrom(call, (state) =>
    isGroupCallConnected(state) ? state.threadId : undefined,
  );
  /** Two people's call that the person has left or declined last, and which is over with that. */
  let over: Readonly<{ threadId: string; at: number }> | undefined;
  const endings: (() => void)[] = [];
  /** The latest calls of threads that aren't listed yet: a new group's first call can come before the group. */
  const early = new Map<string, CallCard>();
  /** The invitations whose callers have been given a chat. */
  const prepared = new Set<string>();

  return {
    calls: { call: assistantCall, incoming: incomingAssistantCall },
    groupCalls: {
      call,
      incoming: {
        ...incoming,
        decline(id) {
          const declined = incoming.getSnapshot().find((each) => each.id === id);
          if (declined) noteEnd(declined.threadId);
          incoming.decline(id);
        },
      },
      guests: createCallGuestsApi(api),
      audioDevices,
      availability: client.availability,
      presence: othersInCalls,
      isOver: (threadId) => isCallOver(othersInCalls, threadId, NEVER_ABORTED),
    },
    start() {
      endings.push(followSoundCueSpeaker(audioDevices));
      invitations.start();
      if (host.window) endings.push(...followWindow(host.window));
      endings.push(
        chat.follow(["group_call_updated"], () => {
          invitations.recheck();
          void queryClient.invalidateQueries({ queryKey: groupCallQueryKeys.presence() });
        }),
        // What was answered during an outage may be wrong: a service that isn't all there says that it has no calls.
        chat.follow([], () => void queryClient.invalidateQueries({ queryKey: availabilityQuery.queryKey })),
        new QueryObserver(queryClient, {
          ...availabilityQuery,
          notifyOnChangeProps: ["dataUpdatedAt"],
        }).subscribe(invitations.recheck),
        chat.callCards.subscribe(receiveCard),
        chat.threads.subscribe(receiveEarly),
        followOwnPart(),
        reportWhile(call, showsOwnScreen, screenIsWatched.set),
        endWithReason({ call, api, viewerId, chat, queryClient }),
      );
    },
    leave: () => Promise.race([call.dispose(), delay(LATEST_LEAVE_MS, NEVER_ABORTED)]),
    dispose() {
      invitations.dispose();
      void call.dispose();
      assistantCall.dispose();
      incomingAssistantCall.dispose();
      incoming.dispose();
      for (const end of endings.splice(0)) end();
    },
  };

  /** The service counts the person, too, until it has heard of their leaving. */
  async function othersInCalls(threadIds: readonly string[], signal: AbortSignal) {
    await Promise.race([call.hasLeft(), delay(LATEST_LEAVE_MS, signal)]);
    const state = call.getSnapshot();
    const counts = new Map(await client.presence(threadIds, signal));
    const own = isInGroupCall(state) && state.threadId;
    const people = own && counts.get(own);
    if (people) counts.set(own, people - 1);
    if (over && Date.now() - over.at < LAST_TO_LEAVE_MS) counts.delete(over.threadId);
    return counts;
  }

  function followOwnPart(): () => void {
    let before: string | undefined;
    return joinedThread.subscribe(() => {
      const ended = before;
      before = joinedThread.getSnapshot();
      if (before === over?.threadId) over = undefined;
      if (ended !== undefined) noteEnd(ended);
      if (before !== undefined) readNotice(before);
    });
  }

  /** Whoever has taken a call may leave it from another chat, and would find nothing new in this one. */
  function readNotice(threadId: string): void {
    const notice = incoming.noticeIn(threadId);
    const { unreadCount, lastReadMessageId = "" } = chat.threads.peek(threadId) ?? {};
    if (notice && unreadCount === 1 && notice > lastReadMessageId) void chat.markRead(threadId, notice);
  }

  /** Nobody is asked to join the call that they have just ended or declined. */
  function noteEnd(ended: string): void {
    if (chat.threads.peek(ended)?.kind !== "direct") return;
    over = { threadId: ended, at: Date.now() };
    queryClient.setQueriesData<ReadonlyMap<string, number>>(
      { queryKey: groupCallQueryKeys.presence() },
      (counts) => counts && new Map([...counts].filter(([threadId]) => threadId !== ended)),
    );
  }

  function receiveCard(card: CallCard): void {
    if (!findThread(card.threadId)) early.set(card.threadId, card);
    incoming.receive(card);
    // Nothing else may tell that the service rings for it.
    invitations.recheck();
  }

  function receiveEarly(): void {
    for (const [threadId, card] of early) {
      if (!findThread(threadId)) continue;
      early.delete(threadId);
      incoming.receive(card);
    }
  }

  /** A call opens beside its chat, and a person's first call comes before there is one. */
  async function listCallersThread({ id, threadId, callerId }: IncomingCallInvitation, signal: AbortSignal) {
    if (callerId === undefined || prepared.has(id)) return;
    const thread = await waitForThreadInList(chat.threads, () => chat.threads.peek(threadId), signal);
    signal.throwIfAborted();
    if (!thread) await chat.threads.create({ kind: "direct", peerId: callerId, restoreArchived: false });
    prepared.add(id);
  }

  function followWindow({ onClosed, setDisplayAwake, controls }: CallSystem): (() => void)[] {
    return [
      onClosed(() => void call.leave()),
      reportWhile(call, showsPictures, setDisplayAwake),
      ...(controls ? [bindSystemCallControls(assistantCall, call, controls)] : []),
    ];
  }
}

function reportWhile(
  call: GroupCallController,
  isSo: (state: GroupCallState) => boolean,
  report: (isSo: boolean) => void,
): () => void {
  const current = selectFrom(call, isSo);
  const update = () => report(current.getSnapshot());
  if (current.getSnapshot()) update();
  const stop = current.subscribe(update);
  return () => {
    stop();
    if (current.getSnapshot()) report(false);
  };
}

/** Whether what comes by itself would be seen by others. */
function showsOwnScreen({ participants, phase }: GroupCallState): boolean {
  const screen = participants.find(({ isLocal }) => isLocal)?.screen;
  // After an outage the same picture is published anew.
  if (!screen) return phase === "reconnecting" && screenIsWatched.getSnapshot();
  // So the system marks the windows of other programs.
  return !/^window:.*:0$/.test(screen.source?.id ?? "");
}

function showsPictures(state: GroupCallState): boolean {
  return (
    isInGroupCall(state) && (state.camera || state.participants.some(({ video, screen }) => video || screen))
  );
}
