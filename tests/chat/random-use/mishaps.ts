/*
 * Makes the steps that disturb a run: failing or slow requests, a troubled event stream, a lost
 * network and a storage that breaks or lags. Steps from `fault` and `disturbance` leave an order
 * with the service for what comes next, while the network and storage steps set a state that lasts
 * until a later step or `endMishaps` changes it.
 */
import { ChatRecordsError } from "@/renderer/platform/storage/chat-storage";
import type { Fault } from "@/stand-ins/service/faults";
import { type ChatDevice, ROUTES } from "@/tests/chat/chat-device";
import { createDice } from "./dice";
import { type Step, step } from "./step";

/**
 * Repeats are weights. `send` is here twice and once more through `Object.values(ROUTES)`, so it
 * is picked three times as often as a route listed once.
 */
const FAULTY_ROUTES = [
  ROUTES.send,
  ROUTES.send,
  ROUTES.page,
  ROUTES.page,
  ROUTES.create,
  ROUTES.mark,
  ROUTES.mark,
  ...Object.values(ROUTES),
  "GET api/v1/threads/:thread",
  "POST api/v1/threads/:thread/messages/:message/forward",
  "PUT api/v1/threads/:thread/messages/:message/reaction",
  "PATCH api/v1/threads/:thread/messages/:message",
  "DELETE api/v1/threads/:thread/messages/:message",
  "PUT api/v1/threads/:thread/preferences",
  "POST api/v1/threads/:thread/unread",
  "POST api/v1/threads/read-all",
  "POST api/v1/media/upload",
] as const;

/** No client can know of an event that never came, so after this one only a new connection owes the truth. */
export const DROP_EVENTS = disturbance("drop");

export const MISHAPS = [
  fault("slow requests", [{ delayMs: 300 }, { delayMs: 2_500 }, { delayMs: 25_000 }]),
  fault("slow answers", [{ answerDelayMs: 300 }, { answerDelayMs: 2_500 }, { answerDelayMs: 25_000 }]),
  fault("lost requests", [{ lose: "request" }, { lose: "request", delayMs: 900 }]),
  fault("lost answers", [{ lose: "answer" }, { lose: "answer", answerDelayMs: 900 }]),
  fault("refusals", [{ refuse: { status: 429 } }, { refuse: { status: 500 }, delayMs: 900 }]),

  DROP_EVENTS,
  disturbance("repeat"),
  disturbance("echo"),
  disturbance("disorder"),

  step("cut the stream", 1, ({ device }) => device.service.events.cut()),
  step("wake from sleep", 1, ({ page }) => page.surroundings.wake.emit()),
  step("lose or find the network", 4, ({ device, page, dice }) => {
    // Thrown without regard to the present state, so a step may lose a network that is already
    // lost.
    const isOffline = dice.chance(0.3);
    device.service.setOffline(isOffline);
    // Half of the time the page isn't told, and its own idea of being online can differ from what
    // its requests meet.
    if (dice.chance(0.5)) page.surroundings.online.set(!isOffline);
    return isOffline ? "lost" : "found";
  }),

  step("break or mend the storage", 5, ({ device: { storage }, dice }) => {
    storage.faults.writeError = dice.chance(0.3) ? new ChatRecordsError("write", "unavailable") : undefined;
    return storage.faults.writeError ? "broken" : "mended";
  }),
  step("slow the storage", 2, ({ device: { storage }, dice }) => {
    // The storage may pause at moments that depend on timing. With dice of its own, those throws
    // don't shift the ones that choose the steps.
    const own = createDice(dice.newSeed());
    const longestMs = dice.pick([5, 50, 700]);
    storage.faults.pause = () =>
      own.chance(0.5) && new Promise((resolve) => setTimeout(resolve, own.below(longestMs)));
    return `up to ${longestMs} ms`;
  }),
];

/**
 * Ends what the service and the storage still have in store. It gets no page, so each page's
 * `online` stays as it was last set.
 */
export function endMishaps({ service, storage }: ChatDevice): void {
  service.setOffline(false);
  service.faults.clear();
  service.events.calm();
  Object.assign(storage.faults, { writeError: undefined, pause() {} });
}

/**
 * One step takes three throws: route, fault and number of times, which is 1 in two cases of three
 * and otherwise 3. The returned text names them all.
 */
function fault(name: string, faults: readonly [Fault, ...Fault[]]): Step {
  return step(name, 4, ({ device, dice }) => {
    const route = dice.pick(FAULTY_ROUTES);
    const chosen = { ...dice.pick(faults), times: dice.pick([1, 1, 3]) };
    device.service.faults.next(route, chosen);
    return `${route} ${JSON.stringify(chosen)}`;
  });
}

function disturbance(kind: "drop" | "repeat" | "echo" | "disorder"): Step {
  return step(`${kind} events`, 4, ({ device, dice }) => {
    const count = dice.pick([2, 3, 8]);
    device.service.events.disturb({ kind, count });
    return String(count);
  });
}
