import { createLogger } from "@/packages/log/logger";
import type { GroupCallController } from "@/renderer/calls/records/group-call";
import { isInGroupCall } from "@/renderer/calls/records/group-call-state";
import type {
  IncomingCallInvitation,
  IncomingGroupCalls,
  RingingGroupCall,
} from "@/renderer/calls/records/incoming-call";
import type { GroupCallApi } from "@/renderer/calls/service/group-call-api";
import type { CallCard } from "@/renderer/chat/connection/event-router";
import { localTimeOf } from "@/renderer/platform/service-clock";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { areSameItems, haveSameMembers } from "@/renderer/platform/state/shallow-equality";
import type { IncomingCallPoller } from "./incoming-call-poller";
import { ringUntil } from "./ring-until";

type Needs = Readonly<{
  viewerId: string;
  call: Pick<GroupCallController, "getSnapshot" | "subscribe">;
  client: Pick<GroupCallApi, "decline">;
  invitations: Pick<IncomingCallPoller, "subscribe">;
  /** Whether calls in the thread may ring. */
  rings(threadId: string): boolean;
  /** Whether the message of a new call makes it ring there. Elsewhere only the service does. */
  fromCards(threadId: string): boolean;
  /** What the caller is called among the members of the thread, once these are known. */
  nameIn(threadId: string, callerId: string | undefined): string | undefined;
}>;

const log = createLogger("calls");

const CARD_IS_NEWS_MS = 60_000;
const CARD_RINGS_MS = 45_000;
const NONE: readonly RingingGroupCall[] = [];

/** The calls of people that ring on this device. */
export function createIncomingGroupCalls({
  viewerId,
  call,
  client,
  invitations,
  rings,
  fromCards,
  nameIn,
}: Needs): IncomingGroupCalls & Readonly<{ receive(card: CallCard): void }> {
  const ringing = createObservableValue(NONE);
  const timers = new Map<string, () => void>();
  /** The calls and invitations that never ring again. */
  const handled = new Set<string>();
  /** Those that the person has turned away. */
  const declined = new Set<string>();
  /** Those that only the service rings for, by their id, from their message until it does. */
  const expected = new Map<string, RingingGroupCall>();
  const outcomes = new Map<string, "missed" | "over">();
  /** By thread. */
  const notices = new Map<string, string>();
  const endings = [
    invitations.subscribe(hear),
    call.subscribe(() => settle(({ threadId }) => isViewerIn(threadId))),
  ];

  return {
    getSnapshot: ringing.getSnapshot,
    subscribe: ringing.subscribe,
    receive,
    decline(id) {
      const invitation = find(id)?.invitation;
      // Its message may still be on its way.
      handled.add(id);
      declined.add(id);
      if (invitation) {
        handled.add(invitation.id);
        client.decline(invitation.id).catch((error) => log.warning("Could not decline a call", { error }));
      }
      settle((each) => each.id === id);
    },
    noticeIn: (threadId) => notices.get(threadId),
    announced: (messageId) =>
      [...ringing.getSnapshot(), ...expected.values()].find((each) => each.messageId === messageId),
    outcome: (messageId) => outcomes.get(messageId),
    dispose() {
      for (const end of endings) end();
      publish(NONE);
      expected.clear();
      outcomes.clear();
    },
  };

  /** The service tells of one call at a time, and of none once that has stopped ringing. */
  function hear(invitation: IncomingCallInvitation | undefined): void {
    const told = invitation && ringingFor(invitation);
    // None changes its place: whoever is about to answer would meet another one there.
    const listed = ringing.getSnapshot().flatMap((each) => {
      if (each.id === told?.id) return told;
      return each.invitation ? [] : each;
    });
    publish(!told || listed.includes(told) ? listed : [...listed, told]);
    if (!told || !invitation) return;
    expected.delete(told.id);
    dropAt(told.id, invitation.expiresAt);
  }

  function ringingFor(invitation: IncomingCallInvitation): RingingGroupCall | undefined {
    const { threadId, callerId, expiresAt, roomCallId } = invitation;
    const id = roomCallId || invitation.id;
    const shown = find(id);
    const isHandled = handled.has(invitation.id) || (handled.has(id) && !shown);
    if (!callerId || expiresAt <= Date.now() || isHandled || isViewerIn(threadId) || !rings(threadId))
      return undefined;
    if (shown?.invitation && haveSameMembers(shown.invitation, invitation)) return shown;
    const messageId = (shown ?? expected.get(id))?.messageId ?? "";
    return { id, threadId, messageId, callerName: callerNameOf(invitation, threadId), invitation };
  }

  function receive({ id: messageId, threadId, groupCall }: CallCard): void {
    const { id, state, event, callerId, calledAt, missedBy } = groupCall;
    if (callerId !== viewerId) notices.set(threadId, messageId);
    if (state === "ended" || state === "failed") {
      // The service doesn't hear who ignores a group's call.
      const isMissed = missedBy?.includes(viewerId) && !declined.has(id);
      outcomes.set(messageId, isMissed ? "missed" : "over");
      handled.add(id);
      expected.delete(id);
      drop((each) => each.id === id);
      return;
    }
    if (event !== "started") return;
    if (declined.has(id) || isViewerIn(threadId)) outcomes.set(messageId, "over");
    const listed = ringing.getSnapshot();
    const shown = find(id);
    if (shown) {
      // The service was faster. Where only it rings, it tells of the call again once a newer one is over.
      if (fromCards(threadId)) handled.add(id);
      if (!shown.messageId) publish(listed.map((each) => (each === shown ? { ...each, messageId } : each)));
      return;
    }
    if (handled.has(id)) return;
    const isNews = calledAt && Date.now() - localTimeOf(calledAt.getTime()) <= CARD_IS_NEWS_MS;
    const canRing = isNews && callerId && callerId !== viewerId && !isViewerIn(threadId);
    // Once the thread may ring, another revision of the message can make it do so.
    if (canRing && !rings(threadId)) return;
    const announced = { id, threadId, messageId, callerName: callerNameOf(groupCall, threadId) };
    if (!fromCards(threadId)) {
      if (canRing) expected.set(id, announced);
      return;
    }
    handled.add(id);
    if (!canRing) return;
    publish([...listed, announced]);
    dropAt(id, Date.now() + CARD_RINGS_MS);
  }

  function callerNameOf(
    { callerId, callerName }: Pick<IncomingCallInvitation, "callerId" | "callerName">,
    threadId: string,
  ): string | undefined {
    return nameIn(threadId, callerId) ?? callerName;
  }

  function find(id: string): RingingGroupCall | undefined {
    return ringing.getSnapshot().find((each) => each.id === id);
  }

  function isViewerIn(threadId: string): boolean {
    const current = call.getSnapshot();
    return current.threadId === threadId && isInGroupCall(current);
  }

  /** The person has decided, perhaps before anybody told them of its message. */
  function settle(isMeant: (call: RingingGroupCall) => boolean): void {
    for (const { messageId } of ringing.getSnapshot().filter(isMeant))
      if (messageId) outcomes.set(messageId, "over");
    drop(isMeant);
  }

  function drop(isOver: (call: RingingGroupCall) => boolean): void {
    publish(ringing.getSnapshot().filter((each) => !isOver(each)));
  }

  function dropAt(id: string, time: number): void {
    timers.get(id)?.();
    timers.set(
      id,
      ringUntil(time, () => drop((each) => each.id === id)),
    );
  }

  function publish(next: readonly RingingGroupCall[]): void {
    for (const [id, stopTimer] of timers) {
      if (next.some((each) => each.id === id)) continue;
      stopTimer();
      timers.delete(id);
    }
    if (!areSameItems(next, ringing.getSnapshot())) ringing.set(next.length > 0 ? next : NONE);
  }
}
