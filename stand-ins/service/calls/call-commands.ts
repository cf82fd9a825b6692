import type { ChatState } from "@/stand-ins/service/chat/chat-state";
import { namedPerson } from "@/stand-ins/service/chat/named-person";
import { namedThread } from "@/stand-ins/service/chat/named-thread";
import { openDirectThread } from "@/stand-ins/service/chat/thread-actions";
import type { World } from "@/stand-ins/service/chat/world";
import { refuse } from "@/stand-ins/service/routes";
import type { AssistantActivity } from "./assistant-caller";
import type { CallAssistant } from "./call-assistant";
import type { Call } from "./call-records";
import type { Calls } from "./calls";
import { hostOf, makeHost } from "./hosts";
import type { MediaGate } from "./media-gate";
import type { PlayedAnswers } from "./played-answers";
import type { PlayedPeople } from "./played-people";

/**
 * What a test, or a person by hand, can make happen in calls. Each command takes one record, which by hand is the JSON
 * body of `POST stand-in/calls/<command>`.
 */
export type CallCommands = ReturnType<typeof createCallCommands>;

/** A thread's id, or its name in `world.threads`. Without it, the only call that runs. */
type In = Readonly<{ thread?: string }>;

type Needs = Readonly<{
  state: ChatState;
  calls: Calls;
  people: PlayedPeople;
  answers: PlayedAnswers;
  assistant: CallAssistant;
  media: MediaGate;
  world: World;
}>;

export function createCallCommands({ state, calls, people, answers, assistant, media, world }: Needs) {
  const { accounts, clock } = state;

  return {
    /** Somebody calls the ready account or `person`, in their own chat or in a group. Without `by` it is the assistant. */
    ring({ by, person, thread }: In & Readonly<{ by?: string; person?: string }> = {}): void {
      const callee = namedPerson(accounts, person);
      if (by === undefined) {
        assistant.ring(callee.id);
        return;
      }
      const caller = namedPerson(accounts, by);
      const where = thread ? namedThread(state, world, thread) : openDirectThread(state, caller, callee);
      const call = calls.open(where);
      answers.talk(call, [people.join(call, caller)]);
    },
    /** What the assistant does in its calls from now on, instead of going by the clock. */
    leadAssistant: ({ activity }: Readonly<{ activity: AssistantActivity }>) => assistant.lead(activity),
    /** People with their cameras, each in an own tile. */
    addCallers({ count, ...where }: In & Readonly<{ count: number }>): void {
      const call = callIn(where);
      for (let number = 1; number <= count; number++) people.joinAsGuest(call, `Caller ${number}`);
    },
    /** Waits for the host to let them in. */
    addGuest({ name = "Camille Laurent", ...where }: In & Readonly<{ name?: string }> = {}): void {
      callIn(where).guests.set(state.newId(), name);
    },
    /** Hands the host's role to the ready account or `person`, as the host could. */
    makeHost({ person, ...where }: In & Readonly<{ person?: string }> = {}): void {
      const call = callIn(where);
      const { id } = namedPerson(accounts, person);
      const member = call.room.members().find(({ attributes }) => attributes.vesk_user_id === id);
      makeHost(call, member ?? refuse(404, "participant_not_found"));
    },
    /** Calls that begin from now on end after so long, and so do those that run. Without a time they go on. */
    setDeadline: ({ seconds }: Readonly<{ seconds?: number }> = {}) => calls.limit(seconds && seconds * 1000),
    /** No call's media and signalling get through for a while. */
    cut({ seconds = 5 }: Readonly<{ seconds?: number }> = {}): void {
      media.setOffline(true);
      clock.after(seconds * 1000, () => media.setOffline(false));
    },
    end: (where: In = {}) => calls.end(callIn(where)),

    /** Who is in which call, and what their devices say that they look at. */
    running: () =>
      calls.running().map((call) => ({
        id: call.id,
        thread: call.thread.id,
        host: hostOf(call)?.identity,
        members: call.room.members(),
        views: [...call.views.values()],
      })),
  };

  function callIn({ thread }: In): Call {
    const [first] = calls.running();
    const call = thread ? calls.in(namedThread(state, world, thread)) : first;
    return call ?? refuse(404, "call_not_found");
  }
}
