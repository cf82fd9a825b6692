import type { MessagesAffinity } from "@/packages/desktop-contract/messages";
import { accessTo } from "@/stand-ins/desktop/privacy";
import { findCard } from "./contacts";
import { allChats } from "./messages-store";

type Person = Extract<MessagesAffinity, { people: unknown }>["people"][number];
type Counts = { sent: number; received: number; groups: number };

const DAY_MS = 24 * 60 * 60_000;
const YEAR_MS = 51 * 7 * DAY_MS;
const MAXIMUM_PEOPLE = 200;

/** The client's own module counts with whom the person writes. */
export const messagesAffinity = {
  messagesAffinity(): string {
    const access = accessTo("messages");
    return JSON.stringify(access === "allowed" ? { access, people: people() } : { access: "denied" });
  },
};

function people(): readonly Person[] {
  const weeksOf = new Map<string, Map<string, Counts>>();
  for (const { people, name, messages } of allChats()) {
    const isGroup = name !== null || people.length > 1;
    for (const { at, from } of messages) {
      if (at < Date.now() - YEAR_MS) continue;
      for (const person of people) {
        const counts = countsOf(weeksOf, JSON.stringify(handlesOf(person)), weekOf(at));
        if (isGroup) counts.groups += 1 / people.length;
        else counts[from === null ? "sent" : "received"]++;
      }
    }
  }
  const sentBy = ({ weeks }: Person) => weeks.reduce((sum, { sent }) => sum + sent, 0);
  return [...weeksOf]
    .map(([handles, weeks]) => ({
      handles: JSON.parse(handles) as string[],
      weeks: [...weeks].map(([week, counts]) => ({ week, ...counts })),
    }))
    .sort((one, other) => sentBy(other) - sentBy(one))
    .slice(0, MAXIMUM_PEOPLE);
}

/** All of somebody's card count as one. */
function handlesOf(person: string): readonly string[] {
  const card = findCard(person);
  return card ? [...card.phones, ...card.emails] : [person];
}

function countsOf(weeksOf: Map<string, Map<string, Counts>>, handles: string, week: string): Counts {
  const weeks = weeksOf.get(handles) ?? new Map<string, Counts>();
  weeksOf.set(handles, weeks);
  const counts = weeks.get(week) ?? { sent: 0, received: 0, groups: 0 };
  weeks.set(week, counts);
  return counts;
}

/** The Monday that it begins with. */
function weekOf(time: number): string {
  const weekday = (new Date(time).getUTCDay() + 6) % 7;
  return new Date(time - weekday * DAY_MS).toISOString().slice(0, 10);
}
