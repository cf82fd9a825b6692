import type { Routes } from "@/stand-ins/service/routes";
import { ServiceFile, ServiceStream } from "@/stand-ins/service/routes";
import type { ChatRoutes } from "./chat-routes";
import type { ChatState } from "./chat-state";
import { landscape } from "./pictures";

const IDEA_STEP_MS = 120;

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
];

/** What the service suggests to ask for, make or send. */
export function addIdeaRoutes(routes: Routes, { inThread }: ChatRoutes, state: ChatState): void {
  inThread("GET /ideas", ({ query }) => {
    const set = { mode: query.get("mode"), set_id: state.newId() };
    return new ServiceStream((connection) => {
      const cancels = IDEAS.map((_, index) =>
        state.clock.after(index * IDEA_STEP_MS, () => {
          const done = index === IDEAS.length - 1;
          connection.write(`data: ${JSON.stringify({ ...set, ideas: IDEAS.slice(0, index + 1), done })}\n\n`);
          if (done) connection.end();
        }),
      );
      return () => {
        for (const cancel of cancels) cancel();
      };
    });
  });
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
