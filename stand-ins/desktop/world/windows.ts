/**
 * Gives a fixed set of windows, each with its app, its title and its text line by line. The order
 * matters, as it tells which window lies in front. Columns within a line are set apart by spaces
 * alone.
 */
type Window = Readonly<{ app: string; title: string; lines: readonly string[] }>;

/** What stands open on this Mac beside the client, the front window first. */
export const WINDOWS: readonly Window[] = [
  {
    app: "Safari",
    title: "Northern Ferries – Timetable",
    lines: [
      "Friday crossings to Harbour Island",
      "08:15   10:40   13:05   17:30",
      "Bicycles travel free in winter.",
    ],
  },
  {
    app: "Notes",
    title: "Notes – Lisbon weekend",
    lines: [
      "Lisbon weekend",
      "Keys are with Inês’s aunt, third floor.",
      "Buy: plug adapter, sun cream, film for the camera.",
    ],
  },
  {
    app: "Numbers",
    title: "Allotment budget",
    lines: ["Seeds   24.50", "Timber   61.00", "Ladder   borrowed", "Total   85.50"],
  },
];
