import type { Catalogue } from "@/renderer/locales/catalogue";

/** Ideas for what to ask the assistant. */
export const ideas = {
  "ideas.button": "Ideas",
  "ideas.default.answer.label": "Think something through",
  "ideas.default.answer.prompt": "Help me think something through. Ask me what it’s about.",
  "ideas.default.gift.label": "Find a gift",
  "ideas.default.gift.prompt": "Help me find a gift. Ask me who it’s for.",
  "ideas.default.learn.label": "Learn something new",
  "ideas.default.learn.prompt": "Teach me something new. Ask me what I’m curious about.",
  "ideas.default.meals.label": "Plan this week’s dinners",
  "ideas.default.meals.prompt": "Plan dinners for this week. Ask me what we like to eat.",
  "ideas.default.trip.label": "Plan a trip",
  "ideas.default.trip.prompt": "Help me plan a trip. Ask me where and when.",
  "ideas.default.write.label": "Write something together",
  "ideas.default.write.prompt": "Help me write something. Ask me what it’s for.",
  "ideas.dismiss": "Hide ideas in this chat",
  "ideas.loading": "Looking for ideas…",
  "ideas.refresh": "More ideas",
  "use_case.link.error_title": "That idea couldn’t be opened.",
  "use_case.link.unavailable": "It may no longer be available. Try again, or ask Vesk in your own words.",
} as const satisfies Catalogue;
