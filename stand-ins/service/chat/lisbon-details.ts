/*
 * Dresses a group thread that already exists with member statuses, two invitations, and the
 * commitments and goals of the assistant. Apart from the invitations, which go through their own
 * action, it writes straight into the thread and member records and announces nothing. Times are
 * counted from the service's clock, so they keep their distance from now whenever it runs. The
 * goals name the thread's last message as their source, so the conversation has to be in place
 * before this is called.
 */
import type { Account } from "@/stand-ins/service/accounts";
import type { ChatState } from "./chat-state";
import { addInvitation } from "./invitation-actions";
import { iso, type ThreadRecord } from "./records";
import { DAY, HOUR } from "./scene";

type Needs = Readonly<{ state: ChatState } & Record<"robin" | "maya" | "theo" | "ines" | "samir", Account>>;

/** What stands around the group's conversation: statuses, invitations, and what the assistant has taken on. */
export function addLisbonDetails(
  thread: ThreadRecord,
  { state, robin, maya, theo, ines, samir }: Needs,
): void {
  // Turns an offset in minutes into a timestamp, with negative offsets in the past. HOUR and DAY
  // therefore have to be numbers of minutes here, not milliseconds.
  const inMinutes = (minutes: number) => iso(state.clock.now() + minutes * 60_000);

  // The three statuses differ on purpose in shape: emoji with text and no end, text alone, and
  // emoji alone, the last two with an end.
  state.memberOf(thread, maya).status = { emoji: "🧳", text: "Packing already", expires_at: null };
  state.memberOf(thread, theo).status = {
    emoji: null,
    text: "On call today",
    expires_at: inMinutes(5 * HOUR),
  };
  state.memberOf(thread, ines).status = { emoji: "🌴", text: null, expires_at: inMinutes(3 * DAY) };
  // One invitee is an account and the other only a phone number, so both forms of invitation are
  // present.
  addInvitation(state, thread, theo, samir);
  addInvitation(state, thread, robin, "+15550100201");

  const commitments = [
    ["open", "Keep the trip under €400 each"],
    ["waiting", "Hear from Theo which flight he takes home"],
    ["reminder", "Remind everyone to check in on Thursday evening"],
    ["recurring", "Every Sunday: what is still to book"],
    ["recurring", "Every morning there: the weather, and the first tram"],
  ] as const;
  thread.commitments = commitments.map(([kind, text]) => ({
    id: state.newId(),
    revision: 1,
    state: kind,
    text,
  }));

  thread.user_goals = [
    {
      id: state.newId(),
      title: "Keep the trip under €400 each",
      status_line: "€333 so far",
      tags: ["tracking"],
      activity: [
        { at: inMinutes(-2 * DAY), text: "Maya paid for the flights" },
        { at: inMinutes(-DAY), text: "Theo paid for three nights in Alfama" },
      ],
      is_done: false,
    },
    {
      id: state.newId(),
      title: "Check in online before the good seats are gone",
      tags: ["critical"],
      next_reminder_at: inMinutes(2 * DAY),
      is_done: false,
    },
    {
      id: state.newId(),
      title: "Learn ten words of Portuguese",
      status_line: "Four so far, and all of them food",
      tags: ["for fun"],
      next_reminder_at: inMinutes(DAY),
      reminders: [
        { at: inMinutes(DAY), text: "Three words for the tram" },
        { text: "How to ask for the bill, once you’re there" },
      ],
      is_done: false,
    },
    {
      id: state.newId(),
      title: "Find a flat with four beds",
      activity: [{ at: inMinutes(-DAY), text: "Theo found one with a roof terrace" }],
      is_done: true,
    },
    { id: state.newId(), title: "Choose a weekend", is_done: true },
  ];

  // Read once for all the goals below; in an empty thread it would be undefined, and the sources
  // would point nowhere.
  const message_id = thread.messages.at(-1)?.id;
  // Takes a positive number of minutes ago and negates it for inMinutes, so entry(DAY, …) is dated
  // yesterday.
  const entry = (minutesAgo: number, text: string) => ({
    text,
    created_at: inMinutes(-minutesAgo),
    sources: [{ message_id }],
  });
  // Holds the defaults of a goal. Callers spread the result first and put their own fields after
  // it, because the later property wins.
  const goal = (objective: string, status: string) => ({
    id: state.newId(),
    thread_id: thread.id,
    objective,
    status,
    active: true,
    revision: 1,
    historical: false,
    updated_at: inMinutes(-DAY),
    entries: [entry(DAY, "Agreed in this chat.")],
    reminders: [],
    sources: [],
  });
  // The amounts add up across the scene: 148 + 165 + 20 is the €333 that the user goal above
  // reports, which stays below the limit of €400.
  thread.goals = [
    {
      ...goal("Keep the trip under €400 each", "open"),
      revision: 4,
      entries: [
        entry(3 * DAY, "Robin named a limit of €400."),
        entry(2 * DAY, "Flights: €148."),
        entry(DAY, "Three nights: €165."),
        entry(5 * HOUR, "Trams and ferries: about €20."),
      ],
      reminders: ["Ask who pays for the trams", "Add it all up on the way home"],
      sources: [{ message_id }],
    },
    { ...goal("Hear from Theo which flight he takes home", "waiting"), active: false },
    goal("Find a flat with four beds", "completed"),
    { ...goal("Go by train", "canceled"), active: false, historical: true },
  ];
}
