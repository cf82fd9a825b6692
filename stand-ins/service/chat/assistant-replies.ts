import { NOTION_PAGES } from "@/stand-ins/service/connectors/document-world";
import type { AttachmentRecord } from "./records";

/** A text, which is streamed a few words at a time, or the use of a tool. */
export type ReplyPart =
  | string
  | Readonly<{
      name: string;
      kind: string;
      label: string;
      loading_label: string;
      input: object;
      /** Where the tool's use has no row of its own. */
      display?: "hidden";
      summary: string;
      /** How long the tool takes, where that isn't the usual. */
      steps?: number;
      /** What the client makes something of. */
      content?: object;
      /** Does the tool's work as it ends, and returns its content. */
      finish?(): object;
      /** For a tool that really runs, which may take a while. What it gives is said next. */
      run?(): Promise<ToolAnswer>;
    }>;

export type ToolAnswer = Readonly<{ text: string; attachments: readonly AttachmentRecord[] }>;

/** Has headings, a list, a table and code. */
export const LONG_ANSWER = `## A week that leaves room

Three things matter most, in this order:

1. **Protect two mornings** for the work that needs a clear head.
2. **Batch the small things** into one hour after lunch.
3. **Keep Friday light**, so that nothing spills into the weekend.

### How it could look

| Day | Morning | Afternoon |
| --- | --- | --- |
| Monday | Planning | Calls |
| Tuesday | Deep work | Errands |
| Thursday | Deep work | Reviews |

### To see what’s left

\`\`\`ts
const free = week.filter((slot) => !slot.booked);
console.log(\`\${free.length} hours are still yours\`);
\`\`\`

Shall I put the two mornings in your calendar?`;

/** The long answer over and over, until it streams in at least that many deltas. */
export function answerOfDeltas(count: number): string {
  const length = Math.ceil(count / (deltasOf(LONG_ANSWER).length - 1));
  return Array.from({ length }, () => LONG_ANSWER).join("\n\n");
}

export function deltasOf(text: string): readonly string[] {
  return text.match(/\s*(?:\S+\s*){1,3}/g) ?? [];
}

/**
 * Greetings and thanks get a line, a question a search, and a table or a wish for a plan the long answer. Whoever names a
 * document is handed one.
 */
export function replyFor(text: string, askerId: string | null = null): ReplyPart[] {
  if (/\bdocument\b/i.test(text)) return handOver(PACKING_LIST, askerId);
  if (/\b(?:plan|explain|compare|long|table|code)\b|\| --- \|/i.test(text)) {
    const notes = {
      name: "read_notes",
      kind: "read",
      label: "Read your notes",
      loading_label: "Reading your notes",
    };
    return [
      "Let me look at what you have first.",
      { ...notes, input: {}, summary: "Read 4 notes" },
      LONG_ANSWER,
    ];
  }
  if (text.includes("?")) {
    const search = {
      name: "web_search",
      kind: "web",
      label: "Searched the web",
      loading_label: "Searching the web",
    };
    return [
      { ...search, input: { query: text.slice(0, 200) }, summary: "Found 3 sources" },
      "I looked at three sources, and they agree on the main point: **start small, and check again after a week**. Ask me to explain, and I’ll go through it step by step.",
    ];
  }
  if (/\b(?:thanks|thank you)\b/i.test(text)) return ["Any time."];
  if (/^\W*(?:hi|hello|hey|good morning)\b/i.test(text)) return ["Hello. What’s on your mind today?"];
  return ["Got it. I’ll keep that in mind, and I can turn it into a plan whenever you like."];
}

const [PACKING_LIST] = NOTION_PAGES;

function handOver({ id, title, url }: (typeof NOTION_PAGES)[number], viewerId: string | null): ReplyPart[] {
  const open = {
    name: "open_document",
    kind: "read",
    label: "Found a document",
    loading_label: "Looking through your documents",
  };
  const resource = { viewer_id: viewerId, provider: "notion", account: "notion-robin", resource_id: id };
  return [{ ...open, input: {}, summary: title, content: { resource } }, `Here’s your [${title}](${url}).`];
}
