/*
 * Serves fixed suggestions: ideas for a chat, their pictures, things to create and GIF searches.
 * The ideas go out as a stream of events, each with a longer part of the list than the one before.
 * The `art` of an idea is the path of the picture route below, and its last part is the number
 * handed to `landscape`.
 */
import { isPersonal } from "@/stand-ins/service/calls/call-records";
import type { Routes } from "@/stand-ins/service/routes";
import { ServiceFile, ServiceStream } from "@/stand-ins/service/routes";
import type { ChatRoutes } from "./chat-routes";
import type { ChatState } from "./chat-state";
import { landscape } from "./pictures";

/**
 * The gap between two events. With seven ideas the first is due at 0 ms and the last at 6 × 80 =
 * 480 ms.
 */
const IDEA_STEP_MS = 80;

const IDEAS = [
  {
    id: "week",
    label: "Plan my week",
    description: "Find room for what matters",
    prompt: "Help me plan my week.",
    art: "idea-art/20",
  },
  {
    id: "dinner",
    label: "Decide on dinner",
    description: "From what’s in the fridge",
    prompt: "What can I cook tonight?",
    art: "idea-art/150",
  },
  {
    id: "trip",
    label: "Dream up a trip",
    description: "Three days, by train",
    prompt: "Plan a three-day trip by train.",
    art: "idea-art/260",
  },
  {
    id: "letter",
    label: "Write a kind refusal",
    description: "Short, warm and final",
    prompt: "Help me say no to an invitation.",
    art: "idea-art/330",
  },
  {
    id: "budget",
    label: "See where my money went last month",
    description: "On one page",
    prompt: "Help me go through last month’s spending.",
    art: "idea-art/90",
  },
  {
    id: "read",
    label: "Find my next book",
    description: "From those you loved",
    prompt: "What should I read next?",
    art: "idea-art/200",
  },
  {
    id: "run",
    label: "Start running",
    description: "Eight gentle weeks",
    prompt: "Make me a running plan for eight weeks.",
    art: "idea-art/60",
  },
];

/** What the service suggests to ask for, make or send. */
export function addIdeaRoutes(routes: Routes, { inThread }: ChatRoutes, state: ChatState): void {
  inThread("GET /ideas", ({ thread, query }) => {
    // Made once per request, so every event of one stream carries the same `set_id`. `mode` is
    // null if the query has none.
    const set = { mode: query.get("mode"), set_id: state.newId() };
    // They are made for this chat, as it is.
    const address = isPersonal(thread) ? "" : "@vesk ";
    const made = IDEAS.map((idea) => ({ ...idea, prompt: address + idea.prompt }));
    return new ServiceStream((connection) => {
      const cancels = IDEAS.map((_, index) =>
        state.clock.after(index * IDEA_STEP_MS, () => {
          const done = index === IDEAS.length - 1;
          // Repeats the earlier ideas, so a reader can replace its list instead of adding to it:
          // the third event holds three, the seventh all with `done` true. The blank line ends an
          // event in the server-sent format.
          connection.write(`data: ${JSON.stringify({ ...set, ideas: made.slice(0, index + 1), done })}\n\n`);
          if (done) connection.end();
        }),
      );
      // Handed back as the clean-up: steps still waiting are cancelled, so they don't write to a
      // connection that is gone.
      return () => {
        for (const cancel of cancels) cancel();
      };
    });
  });
  // A hue that isn't a number parses to NaN, which `|| 0` turns into 0.
  routes.on(
    "GET idea-art/:hue",
    ({ parameters }) => new ServiceFile("image/svg+xml", landscape(Number(parameters.hue) || 0).svg),
  );

  inThread("GET /suggestions/create", () => ({
    image: [{ label: "A postcard", prompt: "Draw a postcard from this chat." }],
    widget: [{ label: "A countdown", prompt: "Make a countdown to our next plan." }],
    video: [{ label: "A recap", prompt: "Make a short recap of this week." }],
    poll: [{ label: "Pick a day", prompt: "Ask everyone which day suits them." }],
  }));
  inThread("GET /suggestions/gifs", () => ({ items: ["thumbs up", "on my way", "happy dance"] }));
}
