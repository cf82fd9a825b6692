/*
 * Builds suggestions of topic templates in three forms: cards with app previews, one card without
 * apps or description, and orbs to choose from under a question. All of them vary the same two
 * templates by spreading them and laying other fields on top.
 */
import type { SpecimenFamily } from "./specimen";

export const template: SpecimenFamily = ({ picture }) => {
  const garden = {
    id: "balcony-garden",
    version: 3,
    title: "Balcony garden",
    description: "What to plant when, with a reminder on the days that need watering.",
    apps: [
      { title: "Planting calendar", preview_path: picture("landscape") },
      { title: "Watering", preview_path: picture("facade") },
    ],
    presentation: "card",
  };
  const dinner = {
    id: "dinner-for-friends",
    version: 1,
    title: "Dinner for friends, from the invitation to the last plate",
    description: "A menu for everybody who comes, and one shopping list.",
    apps: [{ title: "Menu", preview_path: picture("dish") }],
  };
  // Has to be spread after a template, so that its empty list of apps and its presentation replace
  // the template's.
  const orb = { presentation: "orb", apps: [] };

  // A description set to undefined covers the garden's own, and JSON leaves such a field out.
  return {
    open: { tool: "suggest_topic_templates", content: { templates: [garden, dinner] } },
    "without apps": {
      tool: "get_suggested_threads",
      content: { templates: [{ ...garden, apps: [], description: undefined }] },
    },
    choices: {
      tool: "suggest_topic_templates",
      input: { question: "What would you like to begin with?" },
      content: {
        templates: [
          {
            ...garden,
            ...orb,
            cover_url: picture("landscape"),
            start_message: "Help me start a balcony garden.",
          },
          { ...dinner, ...orb, main_color: "#c9524a" },
        ],
      },
    },
  };
};
