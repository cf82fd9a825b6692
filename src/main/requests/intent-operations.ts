/*
 * Connects the main page to the relay: once the page reports that it is ready, intents go to it as
 * events, and its answers to requests are passed on to be settled.
 */
import { createOperationRegistrar } from "@/src/main/bridge/operation-registrar";
import type { PageAccess } from "@/src/main/bridge/page-access";
import { sendEvent } from "@/src/main/bridge/send-event";
import type { IntentRelay } from "./intent-relay";
import type { Requests } from "./requests";

type Needs = Readonly<{ intents: Pick<IntentRelay, "attach">; requests: Pick<Requests, "settle"> }>;

/** Lets the main page take what the system asks of it, and answer. */
export function registerIntentOperations(access: PageAccess, { intents, requests }: Needs): void {
  const handle = createOperationRegistrar(access);
  // Attaching sends at once whatever has waited, so the page must already listen.
  handle("nativeIntentsReady", ({ sender }) => {
    intents.attach((intent) => sendEvent(sender, "onNativeIntent", intent));
  });
  handle("answerNativeRequest", (id, answer) => requests.settle(id, answer));
}
