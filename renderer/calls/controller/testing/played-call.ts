/*
 * Runs the real controller and API client against a service and a media room that the test
 * scripts. A request from the client is cut down to its action name, recorded, and answered by the
 * test's own answer or else by a default at the end. The caller gets back the controller to act
 * on, along with the room and the recorded requests to check what came of it.
 */
import { createGroupCallController } from "@/renderer/calls/controller/group-call-controller";
import type { GroupCallNeeds, OwnPart } from "@/renderer/calls/controller/group-call-needs";
import { createGroupCallApi } from "@/renderer/calls/service/group-call-api";
import { createFakeCallRoom } from "@/renderer/calls/testing/fake-call-room";
import { playApi } from "@/renderer/platform/api/testing/play-api";
import { createObservableValue } from "@/renderer/platform/state/observable";

/** What the service answers an action with: an answer's body, or a refusal. */
export type PlayedAnswer = (body: Record<string, unknown>) => unknown;

export const ADMISSION = {
  server_url: "wss://media.test",
  participant_token: "participant-token",
  call_id: "call",
  supports_call_events: true,
  supports_rooms: true,
  supports_host_transfer: true,
  supports_raise_hand: true,
  supports_reactions: true,
  supports_end_call: true,
  supports_host_mute: true,
  supports_screen_share: true,
};

/** The controller over its real client, with a service and a media room that a test plays. */
export function playCall(
  answers: Readonly<Record<string, PlayedAnswer>> = {},
  needs: Partial<GroupCallNeeds> = {},
  refuse?: (operation: string, ...args: unknown[]) => unknown,
) {
  const room = createFakeCallRoom(refuse);
  const requests: { action: string; body: Record<string, unknown> }[] = [];
  const { api } = playApi<Record<string, unknown>>(async ({ path, body = {} }) => {
    // Keeps the last part of the path without its query: “/calls/join?x=1” becomes “join”.
    const action = path.replace(/^.*\/|\?.*$/g, "");
    // Recorded before the answer runs, so a request counts even when its answer throws.
    requests.push({ action, body });
    // A test's answer replaces the default whole, and an action without either gets an empty
    // object.
    return (await (answers[action] ?? DEFAULT_ANSWERS[action])?.(body)) ?? {};
  });
  // What a test passes in `needs` is spread last and wins over these defaults.
  const call = createGroupCallController({
    client: createGroupCallApi(api),
    untilHeard: (send) => send(),
    openRoom: room.open,
    requestMicrophone: async () => "allowed",
    requestCamera: async () => "allowed",
    ownPart: createObservableValue<OwnPart>({ isMuted: false, silenced: [] }),
    ...needs,
  });
  /** The bodies that were sent to one action. */
  const sent = (action: string) =>
    requests.filter((request) => request.action === action).map(({ body }) => body);
  return { call, room, requests, sent };
}

const DEFAULT_ANSWERS: Readonly<Record<string, PlayedAnswer>> = {
  join: () => ADMISSION,
  accept: () => ADMISSION,
  ringing: () => ({ call: null }),
  assistant: () => ({ state: "absent" }),
  // Counts one for each thread asked about: ["a", "b"] gives { a: 1, b: 1 }.
  presence: ({ thread_ids }) => ({
    counts: Object.fromEntries((thread_ids as string[]).map((id) => [id, 1])),
  }),
};
