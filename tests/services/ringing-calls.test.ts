/*
 * Tests which calls ring for the signed-in person and when they stop. The service starts and ends
 * calls, the call services learn of them while `pass()` lets time go by, and the tests then look
 * at the snapshots. Calls from people and groups appear in one list, the assistant's call in an
 * observable of its own.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { createCallServices } from "@/renderer/calls/call-services";
import type { HostCalls } from "@/renderer/platform/host/host";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { clientsOf, present } from "@/tests/chat/api-clients";
import { pass } from "@/tests/chat/chat-device";
import { createPunctualDevice } from "./punctual-device";

// The caller gets back a function that does nothing, so code that later calls it to stop following
// still works.
vi.mock("@/renderer/platform/sounds/play-sound-cue", () => ({ followSoundCueSpeaker: () => () => {} }));

/** The signed-in page of whom others call. */
async function answerCalls() {
  const device = createPunctualDevice();
  const { engine } = await device.openWindow();
  const { service } = device;
  const queryClient = createQueryClient();
  // Just these two parts of the host are there, hence the cast; call code that comes to need
  // another part will find it undefined until it is added here.
  const host = {
    microphone: { requestAccess: async () => "allowed" },
    audioDevices: createObservableValue({}),
  } as unknown as HostCalls;
  const { api } = clientsOf(service);
  const reach = createObservableValue(true);
  const needs = { api, viewerId: service.accounts.ready.id, chat: engine, reach, queryClient };
  const services = present(createCallServices(host, needs));
  // Clean-up is registered before `start()`, so it also runs if starting fails.
  onTestFinished(services.dispose);
  onTestFinished(() => queryClient.clear());
  services.start();
  await pass();
  const { calls, groupCalls } = services;
  // `calls` in the result is the service's side, which rings and ends; the page's own call objects
  // are returned as `assistant` and `incoming`.
  return {
    ...device,
    calls: service.calls,
    assistant: calls.incoming,
    incoming: groupCalls.incoming,
    ringingIn: () => groupCalls.incoming.getSnapshot().map(({ threadId }) => threadId),
  };
}

test("a person's call rings until it is over, or declined, and never in a chat that waits for an answer", async () => {
  const { calls, incoming, ringingIn, threads } = await answerCalls();
  // It is the chat that keeps this call quiet and not the caller: Samir's call in the Lisbon group
  // rings in the next test.
  calls.ring({ by: "samir" });
  await pass();
  expect(ringingIn()).toEqual([]);
  calls.end();

  calls.ring({ by: "maya" });
  await pass();
  expect(ringingIn()).toEqual([threads.maya]);
  calls.end();
  await pass();
  expect(ringingIn()).toEqual([]);

  calls.ring({ by: "maya" });
  await pass();
  incoming.decline(present(incoming.getSnapshot()[0]).id);
  // The call itself has not been ended, so the list stays empty because of the decline alone.
  await pass(5000);
  expect(ringingIn()).toEqual([]);
});

test("a group's call rings by its message until it is over", async () => {
  const { calls, ringingIn, threads } = await answerCalls();
  calls.ring({ by: "samir", thread: "lisbon" });
  await pass();
  expect(ringingIn()).toEqual([threads.lisbon]);
  calls.end();
  await pass();
  expect(ringingIn()).toEqual([]);
});

test("the assistant's call is shown until it is declined", async () => {
  const { calls, assistant, ringingIn } = await answerCalls();
  calls.ring();
  await pass();
  // This check would also pass with no call at all; the next one, for a thread, proves that there
  // is a call.
  expect(assistant.getSnapshot()?.callerId).toBeUndefined();
  expect(assistant.getSnapshot()?.threadId).toBeDefined();
  expect(ringingIn()).toEqual([]);
  assistant.decline();
  await pass(5000);
  expect(assistant.getSnapshot()).toBeUndefined();
});
