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
/** Where they call from: Maya and Inês near each other, and of Theo nobody knows. */
const PLACES: Readonly<Partial<Record<Face, Readonly<{ lat: number; lon: number; city: string }>>>> = {
  maya: { lat: 38.72, lon: -9.14, city: "Lisbon" },
  ines: { lat: 38.8, lon: -9.38, city: "Sintra" },
  jonas: { lat: 59.33, lon: 18.07, city: "Stockholm" },
  priya: { lat: 12.97, lon: 77.59, city: "Bengaluru" },
  samir: { lat: 33.57, lon: -7.59, city: "Casablanca" },
  noor: { lat: 40.71, lon: -74.01, city: "New York" },
  elif: { lat: 41.01, lon: 28.98, city: "Istanbul" },
};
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
    const place = PLACES[face];
    const looks = {
      face,
      voice: VOICES[face],
      name,
      canPublish,
      attributes: { ...attributes, ...ABILITIES, vesk_place: place ? JSON.stringify(place) : "" },
    };
    return addPlayedMember(state, call, looks);
  }
}
