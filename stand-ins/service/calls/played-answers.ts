import type { Account } from "@/stand-ins/service/accounts";
import type { ChatState } from "@/stand-ins/service/chat/chat-state";
import type { Call } from "./call-records";
import type { Calls } from "./calls";
import type { PlayedMember } from "./played-member";
import type { PlayedPeople } from "./played-people";
import type { Rings } from "./rings";

type Needs = Readonly<{
  state: ChatState;
  calls: Calls;
  rings: Rings;
  people: PlayedPeople;
  /** The group in which everybody joins. */
  livelyThread: string;
  /** They have a client open, which answers by itself. */
  isOnline(account: Account): boolean;
}>;

/** What becomes of a call to one of them. Nobody else picks up. */
const ANSWERS: Readonly<Record<string, "answers" | "declines">> = {
  maya: "answers",
  ines: "answers",
  theo: "declines",
};
const RINGS_MS = 3_000;
const ARRIVAL_GAP_MS = 1_500;

type Act = (member: PlayedMember) => void;

const speak =
  (seconds: number): Act =>
  (member) =>
    member.speak(seconds * 1000);

/** Seconds from the start of a round, who of the group it is, and what they do. */
const ROUND: readonly (readonly [at: number, who: number, act: Act])[] = [
  [0, 0, speak(4)],
  [4.5, 1, speak(3)],
  [6, 2, (member) => member.react("😂")],
  [8, 2, speak(4)],
  [9, 0, (member) => member.showCamera(false)],
  [10, 1, (member) => member.raiseHand(true)],
  [13, 1, speak(4)],
  [14, 1, (member) => member.raiseHand(false)],
  [16, 0, (member) => member.react("👍")],
  [17, 0, (member) => member.showCamera(true)],
  [18, 0, (member) => member.shareScreen(true)],
  [19, 0, speak(6)],
  [26, 2, speak(2)],
  [29, 1, (member) => member.react("🎉")],
  [34, 0, (member) => member.shareScreen(false)],
];
const ROUND_SECONDS = 40;

export type PlayedAnswers = ReturnType<typeof playAnswers>;

/** The world's people answer a call, or join the one of their lively group and talk there. */
export function playAnswers({ state, calls, rings, people, livelyThread, isOnline }: Needs) {
  const { accounts, clock } = state;

  calls.listen({
    begun(call) {
      const others = [...call.thread.members.keys()]
        .flatMap((id) => accounts.byId(id) ?? [])
        .filter(
          (account) => account !== call.beginning?.by && account !== accounts.ready && !isOnline(account),
        );
      if (call.thread.id === livelyThread) gather(call, others);
      else if (call.thread.kind === "direct" && others[0]) answer(call, others[0]);
    },
  });

  return { talk };

  function answer(call: Call, callee: Account): void {
    clock.after(RINGS_MS, () => {
      const ring = rings.byCallId(call.id);
      if (ring?.status !== "ringing") return;
      if (ANSWERS[callee.username] === "declines") rings.settle(ring, "declined");
      if (ANSWERS[callee.username] === "answers") talk(call, [people.join(call, callee)]);
    });
  }

  function gather(call: Call, others: readonly Account[]): void {
    const members: PlayedMember[] = [];
    for (const [index, account] of others.entries()) {
      clock.after((index + 1) * ARRIVAL_GAP_MS, () => {
        if (call.hasEnded) return;
        members.push(people.join(call, account));
        if (members.length === others.length) talk(call, members);
      });
    }
  }

  /** Round after round. With fewer people, each has several parts. */
  function talk(call: Call, members: readonly PlayedMember[]): void {
    for (const [at, who, act] of ROUND) {
      const member = members[who % members.length];
      clock.after(at * 1000, () => {
        if (member && !call.hasEnded) act(member);
      });
    }
    clock.after(ROUND_SECONDS * 1000, () => {
      if (!call.hasEnded) talk(call, members);
    });
  }
}
