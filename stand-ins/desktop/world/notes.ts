/**
 * Lists the folders and notes of a notes app as fixed data, where a note names its folder and
 * holds its text line by line.
 */
type Note = Readonly<{
  /**
   * Has to be spelled as in NOTE_FOLDERS, since the type takes any string.
   */
  folder: string;
  days: number;
  lines: readonly string[];
  /**
   * Only one note sets this, so undefined has to count as not locked.
   */
  isLocked?: boolean;
  attachments?: readonly string[];
}>;

/** The first folder is where new notes go. */
export const NOTE_FOLDERS: readonly string[] = ["Notes", "Recipes", "Allotment"];

/** The first line is a note's name. */
export const NOTES: readonly Note[] = [
  {
    folder: "Notes",
    days: 1,
    lines: [
      "Lisbon weekend",
      "Keys are with Inês’s aunt, third floor.",
      "Buy: plug adapter, sun cream, film.",
    ],
  },
  { folder: "Notes", days: 6, lines: ["Wifi and doors", "Lisbon flat: custard-tart"], isLocked: true },
  { folder: "Notes", days: 12, lines: ["Presents", "Grandma Rose: binoculars", "Ben: nothing, he owes me"] },
  {
    folder: "Recipes",
    days: 20,
    lines: ["Sunday bread", "800 g flour, 560 g water, 18 g salt", "", "Bake at 240°."],
  },
  {
    folder: "Allotment",
    days: 3,
    lines: ["Beds", "1: beans", "2: chard & kale", "3: nothing yet"],
    attachments: ["Plan of the beds.pdf"],
  },
];
