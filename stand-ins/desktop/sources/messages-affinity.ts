/*
 * Adds up, person by person and week by week, how many messages went to and fro over the last 51
 * weeks, and answers in JSON. allChats() supplies the messages, findCard() merges the handles of
 * one card, and weekOf() names the week. Without access to messages it counts nothing and says
 * "denied".
 */
import type { MessagesAffinity } from "@/packages/desktop-contract/messages";
import { accessTo } from "@/stand-ins/desktop/privacy";
import { findCard } from "./contacts";
import { allChats } from "./messages-store";

type Counts = { sent: number; received: number; groups: number };
type Counted = Readonly<{ handles: readonly string[]; weeks: Record<string, Counts> }>;
type People = Extract<MessagesAffinity, { people: unknown }>["people"];

const DAY_MS = 24 * 60 * 60_000;
/**
 * 357 days, a whole number of weeks, so the span up to now touches at most 52 different Mondays.
 */
const YEAR_MS = 51 * 7 * DAY_MS;
const MAXIMUM_PEOPLE = 200;

/** The client's own module counts with whom the person writes. */
export const messagesAffinity = {
  messagesAffinity(): string {
    const access = accessTo("messages");
    return JSON.stringify(access === "allowed" ? { access, people: countPeople() } : { access: "denied" });
  },
};

function countPeople(): People {
  const counted = new Map<string, Counted>();
  const earliest = Date.now() - YEAR_MS;
  for (const { people, isGroup, messages } of allChats()) {
    for (const { at, from } of messages.filter((message) => message.at > earliest)) {
      for (const person of people) {
        const { weeks } = entryOf(counted, person);
        weeks[weekOf(at)] ??= { sent: 0, received: 0, groups: 0 };
        const counts = weeks[weekOf(at)] as Counts;
        // One message to a group of four adds 0.25 to each of them, so a big group weighs no more
        // in total than a small one.
        if (isGroup) counts.groups += 1 / people.length;
        else counts[from === null ? "sent" : "received"]++;
      }
    }
  }
  // Only sent messages decide the order, and so who stays within the first MAXIMUM_PEOPLE;
  // somebody who only writes to the person sums to 0.
  const sentTo = ({ weeks }: Counted) => Object.values(weeks).reduce((sum, { sent }) => sum + sent, 0);
  return [...counted.values()]
    .sort((one, other) => sentTo(other) - sentTo(one))
    .slice(0, MAXIMUM_PEOPLE)
    .map(({ handles, weeks }) => ({
      handles,
      weeks: Object.entries(weeks).map(([week, counts]) => ({ week, ...counts })),
    }));
}

/** All numbers and addresses of one card count as one person. */
function entryOf(counted: Map<string, Counted>, person: string): Counted {
  const card = findCard(person);
  const key = card?.id ?? person;
  const entry = counted.get(key) ?? {
    handles: card ? [...card.phones, ...card.emails] : [person],
    weeks: {},
  };
  counted.set(key, entry);
  return entry;
}

/** The Monday that it begins with. */
function weekOf(time: number): string {
  // getUTCDay() starts at Sunday with 0, and this shift starts at Monday: Wednesday, 3, becomes 2
  // and goes back two days, while Sunday becomes 6.
  const weekday = (new Date(time).getUTCDay() + 6) % 7;
  return new Date(time - weekday * DAY_MS).toISOString().slice(0, 10);
}
