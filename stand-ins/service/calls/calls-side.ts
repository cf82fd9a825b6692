import type { ChatRoutes } from "@/stand-ins/service/chat/chat-routes";
import type { ChatState } from "@/stand-ins/service/chat/chat-state";
import { type Routes, refuse } from "@/stand-ins/service/routes";
import { addCallRoutes } from "./call-routes";
import { createCalls } from "./calls";
import { addHostRoutes } from "./host-routes";
import { createMediaGate } from "./media-gate";
import { addMemberRoutes } from "./member-routes";
import { createRings } from "./rings";

export type CallsSide = ReturnType<typeof addCallsSide>;

type Needs = Readonly<{ routes: Routes; chatRoutes: ChatRoutes; state: ChatState; address: string }>;

/** Calls among people and with the assistant. */
export function addCallsSide({ routes, chatRoutes, state, address }: Needs) {
  const calls = createCalls(state, address);
  const rings = createRings(state, calls);
  addCallRoutes(chatRoutes, { state, calls, rings, address });
  addMemberRoutes(chatRoutes, state, calls);
  addHostRoutes(chatRoutes, calls, () => {});

  // The media library asks here why it wasn't let in, and whether there is a network again.
  routes.on("GET rtc/validate", ({ query }) =>
    calls.admissionFor(query.get("access_token") ?? "") ? "success" : refuse(401, "invalid_token"),
  );
  routes.on("HEAD ", () => ({}));

  return { media: createMediaGate(calls) };
}
