import { afterEach, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { createGroupCallController } from "@/renderer/calls/controller/group-call-controller";
import type { OwnPart } from "@/renderer/calls/controller/group-call-needs";
import type { OpenCallRoom } from "@/renderer/calls/records/call-media";
import { createGroupCallApi } from "@/renderer/calls/service/group-call-api";
import { createFakeCallRoom } from "@/renderer/calls/testing/fake-call-room";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { clientsOf, present, startChatService } from "@/tests/chat/api-clients";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test("one calls, the other answers, and the role of the host goes to and fro", async () => {
  const { callOf, thread, people } = start();
  const robin = callOf(people.robin);
  const samir = callOf(people.samir);
  // `join` isn't awaited; it makes its way while the time below is advanced.
  robin.call.join(thread);
  await vi.advanceTimersByTimeAsync(2500);
  expect(robin.call.getSnapshot()).toMatchObject({ phase: "connected", ringing: true, muted: false });

  const invitation = present(await samir.api.incoming(NEVER_ABORTED));
  expect(invitation).toMatchObject({ threadId: thread, callerId: people.robin });
  // Joining with the id of the invitation answers the call, which is what stops the ringing at the
  // caller's end.
  samir.call.join(thread, { id: invitation.id, requestId: "answer" });
  await vi.advanceTimersByTimeAsync(2500);
  expect(robin.call.getSnapshot()).toMatchObject({ ringing: false, participants: [{}, {}] });
  expect(await samir.api.presence([thread], NEVER_ABORTED)).toEqual(new Map([[thread, 2]]));

  robin.call.setHand(true);
  robin.call.react("👏");
  await vi.advanceTimersByTimeAsync(500);
  expect(samir.other()).toMatchObject({ isHandRaised: true, reaction: { emoji: "👏" } });
  // Nobody takes the reaction back. It disappears by itself within these six seconds, while the
  // hand stays up until it is lowered.
  await vi.advanceTimersByTimeAsync(6000);
  expect(samir.other().reaction).toBeUndefined();

  // The other participant seen from Robin is Samir, so he becomes the host. The empty `changing`
  // set below shows that no change is still pending, and he can then end the call for both.
  robin.call.transferHost(robin.other().id);
  await vi.advanceTimersByTimeAsync(500);
  expect(samir.call.getSnapshot()).toMatchObject({ hostId: robin.other().id, changing: new Set() });
  samir.call.endCall();
  await vi.advanceTimersByTimeAsync(500);
  for (const { call } of [robin, samir]) expect(call.getSnapshot().phase).toBe("ended");
});

test("a declined call ends for who called", async () => {
  const { callOf, thread, people } = start();
  const robin = callOf(people.robin);
  const { api } = callOf(people.samir);
  robin.call.join(thread);
  await vi.advanceTimersByTimeAsync(100);
  const { id } = present(await api.incoming(NEVER_ABORTED));
  await api.decline(id);
  // Declining twice must do no harm: the second call has to resolve like the first.
  await api.decline(id);
  await vi.advanceTimersByTimeAsync(2000);
  expect(robin.call.getSnapshot()).toMatchObject({ phase: "ended", threadId: thread });
});

test("whoever leaves and calls again at once is in a call that goes on", async () => {
  const { callOf, thread, people } = start();
  const { call } = callOf(people.robin);
  call.join(thread);
  await vi.advanceTimersByTimeAsync(100);
  // Leaves after 100 ms and joins again in the same turn. What is left of the first call mustn't
  // end the second, which has to be connected and ringing.
  call.leave();
  call.join(thread);
  await vi.advanceTimersByTimeAsync(2500);
  expect(call.getSnapshot()).toMatchObject({ phase: "connected", ringing: true });
});

/** People whose clients reach the service, but no media. */
function start() {
  const { service, people, ids } = startChatService();
  // Time passes exactly here, and none of it for a late answer.
  service.moods.set(undefined);

  function callOf(accountId: string) {
    const api = createGroupCallApi(clientsOf(service, accountId).api);
    const openRoom: OpenCallRoom = async (serverUrl, token, handlers) => {
      // The token has three parts divided by dots. The middle one is decoded from Base64, and its
      // `sub` tells who is joining.
      const identity: string = JSON.parse(atob(token.split(".")[1] ?? "")).sub;
      const { open, put, remove } = createFakeCallRoom();
      const room = await open(serverUrl, token, handlers);
      // Enters the local participant again under the identity from the token. The service's
      // members are copied in under the same identities, so a person with another one here would
      // show up twice.
      remove("me");
      put({ identity, isLocal: true });
      let isIn = false;
      // Takes the place of the media server: every 100 ms it looks up the running call this
      // identity is in and passes its members on to the room. Tests leave at least that long
      // before they expect a change.
      const following = setInterval(() => {
        const running = service.calls
          .running()
          .find(({ members }) => members.some((each) => each.identity === identity));
        for (const { name, attributes, joinedAt, ...member } of running?.members ?? [])
          put({ identity: member.identity, name, attributes, joinedAt });
        // Reports a disconnection only after having been in the call. Before the service lists the
        // member there is no running call either, and that mustn't count as its end.
        if (isIn && !running) handlers.onConnection("disconnected");
        isIn = running !== undefined;
      }, 100);
      onTestFinished(() => clearInterval(following));
      return room;
    };
    const call = createGroupCallController({
      client: api,
      // Sends once and passes the result on, with no repeated tries.
      untilHeard: (send) => send(),
      openRoom,
      requestMicrophone: async () => "allowed",
      ownPart: createObservableValue<OwnPart>({ isMuted: false, silenced: [] }),
    });
    onTestFinished(call.dispose);
    return {
      api,
      call,
      other: () => present(call.getSnapshot().participants.find(({ isLocal }) => !isLocal)),
    };
  }

  return { callOf, thread: ids.samir, people };
}
