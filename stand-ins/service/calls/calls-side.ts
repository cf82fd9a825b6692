import type { Account } from "@/stand-ins/service/accounts";
import type { ChatRoutes } from "@/stand-ins/service/chat/chat-routes";
import type { ChatState } from "@/stand-ins/service/chat/chat-state";
import type { Documents } from "@/stand-ins/service/chat/documents";
import type { Media } from "@/stand-ins/service/chat/media";
import type { World } from "@/stand-ins/service/chat/world";
import { type Routes, refuse } from "@/stand-ins/service/routes";
import { addCallAssistant } from "./call-assistant";
import { createCallCommands } from "./call-commands";
import { addCallNotes } from "./call-notes";
import { addCallRoutes } from "./call-routes";
import { createCalls } from "./calls";
import { addHostRoutes } from "./host-routes";
import { createMediaGate } from "./media-gate";
import { addMemberRoutes } from "./member-routes";
import { playAnswers } from "./played-answers";
import { createPlayedPeople } from "./played-people";
import { createRings } from "./rings";

type Needs = Readonly<{
  routes: Routes;
  chatRoutes: ChatRoutes;
  state: ChatState;
  address: string;
  media: Media;
  documents: Documents;
  /**
   * Needed only by the played answers, which are set up in playIn.
   */
  isOnline(account: Account): boolean;
}>;

/** Calls among people and with the assistant. */
export function addCallsSide({ routes, chatRoutes, state, address, media, documents, isOnline }: Needs) {
  // Listeners are told in the order in which they registered with calls, so moving these lines can
  // change who hears of an event first.
  const calls = createCalls(state, address);
  const rings = createRings(state, calls);
  const people = createPlayedPeople(state, calls);
  const gate = createMediaGate(calls);
  addCallRoutes(chatRoutes, { state, calls, rings, address });
  addMemberRoutes(chatRoutes, state, calls);
  // An approved guest has no device here, so a played person joins under the guest's name.
  addHostRoutes(chatRoutes, calls, people.joinAsGuest);
  addCallNotes({ state, calls, documents, media });
  const assistant = addCallAssistant(chatRoutes, { state, calls, rings });

  // The media library asks here why it wasn't let in, and whether there is a network again.
  routes.on("GET rtc/validate", ({ query }) =>
    calls.admissionFor(query.get("access_token") ?? "") ? "success" : refuse(401, "invalid_token"),
  );
  routes.on("HEAD ", () => ({}));

  return {
    media: gate,
    ...assistant,
    /** Once there are people who answer calls. */
    playIn(world: World) {
      const livelyThread = world.threads.lisbon;
      const answers = playAnswers({ state, calls, rings, people, isOnline, livelyThread });
      const commands = createCallCommands({ state, calls, people, answers, assistant, media: gate, world });
      // Reading the running calls gets a GET route of its own. The loop below then gives each
      // command, running included, a POST route under its name, so a new command needs no further
      // registration.
      routes.on("GET stand-in/calls", commands.running);
      for (const [name, command] of Object.entries(commands))
        routes.on(`POST stand-in/calls/${name}`, ({ body = {} }) => command(body as never));
      return commands;
    },
  };
}
