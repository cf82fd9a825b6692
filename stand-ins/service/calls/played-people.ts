import type { Account } from "@/stand-ins/service/accounts";
import type { ChatState } from "@/stand-ins/service/chat/chat-state";
import type { Call } from "./call-records";
import type { Calls } from "./calls";
import { addPlayedMember, type PlayedMember } from "./played-member";

export type PlayedPeople = ReturnType<typeof createPlayedPeople>;

/** The voices of the faces that there are recordings of. */
const VOICES = {
  maya: "voice-high",
  theo: "voice-low",
  ines: "voice-middle",
  jonas: "voice-low",
  priya: "voice-high",
  samir: "voice-low",
  noor: "voice-middle",
  elif: "voice-high",
} as const;
type Face = keyof typeof VOICES;
const FACES = Object.keys(VOICES) as Face[];
/** What a client of theirs would say. */
const ABILITIES = { vesk_rooms: "true", vesk_host_transfer: "true" };
/** How long they wait for somebody to talk to. */
const PATIENCE_MS = 60_000;

/** The people of the world as callers, for whoever has no client of their own. */
export function createPlayedPeople(state: ChatState, calls: Calls) {
  const farewells = new Map<Call, () => void>();

  calls.listen({
    news(call, { kind }) {
      if (kind !== "member" && kind !== "gone") return;
      const isAlone = call.room.members().every(({ isPlayed }) => isPlayed);
      if (isAlone === farewells.has(call)) return;
      if (isAlone)
        farewells.set(
          call,
          state.clock.after(PATIENCE_MS, () => calls.end(call)),
        );
      else {
        farewells.get(call)?.();
        farewells.delete(call);
      }
    },
    ended: (call) => void farewells.delete(call),
  });

  return {
    join(call: Call, account: Account): PlayedMember {
      const face = FACES.find((name) => account.username.startsWith(name));
      return add(call, calls.memberOf({ call, account, identity: "", token: "" }), face);
    },
    /** Somebody without an account. */
    joinAsGuest: (call: Call, name: string) =>
      add(call, { name, attributes: {}, canPublish: !call.isAuditorium }),
  };

  function add(
    call: Call,
    {
      name,
      attributes,
      canPublish,
    }: Pick<ReturnType<Calls["memberOf"]>, "name" | "attributes" | "canPublish">,
    face = FACES[call.room.members().length % FACES.length] ?? "maya",
  ): PlayedMember {
    const looks = {
      face,
      voice: VOICES[face],
      name,
      canPublish,
      attributes: { ...attributes, ...ABILITIES },
    };
    return addPlayedMember(state, call, looks);
  }
}
