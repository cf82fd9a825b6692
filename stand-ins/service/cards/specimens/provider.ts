/*
 * Shows one finished use for each of a number of connected services. It takes nothing from the
 * scene, as the specimens have neither ids nor times.
 */
import type { SpecimenFamily } from "./specimen";

const SUMMARIES = {
  gmail: "Found 12 messages about the flat",
  calendar: "Moved Thursday’s call to 16:00",
  drive: "Read “Lisbon budget”",
  google_contacts: "Found Maya’s new number",
  tasks: "Added “Book the ferry”",
  sheets: "Filled in the totals for June",
  docs: "Wrote a first draft of the speech",
  slack: "Looked through #harbour-press for the last week, and found two questions that nobody has answered",
  notion: "Read “Packing list”",
  granola: "Read the notes of two meetings",
  postedly: "Scheduled a post for Friday at noon",
  spotify: "Made a playlist with 24 songs",
  github: "Read the comments on 3 pull requests",
  telegram: "Read the last 40 messages of “Climbing”",
  whatsapp: "Read the last 10 messages with Theo",
};

/**
 * The key serves twice, as the name of the specimen and as the end of the tool's name: `gmail`
 * gives an entry `gmail` with the tool `use_gmail` and its summary.
 */
export const provider: SpecimenFamily = () =>
  Object.fromEntries(
    Object.entries(SUMMARIES).map(([name, summary]) => [name, { tool: `use_${name}`, summary }]),
  );
