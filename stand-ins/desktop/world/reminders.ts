import type { Reminder } from "@/packages/desktop-contract/reminders";

/** The first list is where new reminders go. */
export const REMINDER_LISTS: readonly string[] = ["Reminders", "Groceries", "Lisbon"];

/** Days are counted from today. */
export const REMINDERS: readonly (Partial<Reminder> & { title: string; day?: number })[] = [
  { title: "Call the plumber back", day: 1, priority: "high" },
  { title: "Return the ladder to Jonas", notes: "It is still in the hallway" },
  { title: "Dentist at 08:30", day: 14 },
  { title: "Renew the library card", day: -3, completed: true },
  { title: "Oat milk", list: "Groceries" },
  { title: "Flour for Sunday’s bread", list: "Groceries", notes: "Two bags, the strong one" },
  { title: "Plug adapter", list: "Lisbon", day: 5 },
  { title: "Print the boat tickets", list: "Lisbon", day: 4, priority: "medium" },
];
