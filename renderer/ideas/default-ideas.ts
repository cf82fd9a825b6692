import type { IdeaSet } from "@/renderer/chat/model/ideas";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { nameAssistant } from "@/renderer/transcript/mentions/name-assistant";

/** For when the service has nothing to suggest. */
export const DEFAULT_IDEAS: IdeaSet = {
  ideas: (["meals", "trip", "gift", "write", "learn", "answer"] as const).map((id) => ({
    id,
    label: rendererCopy[`ideas.default.${id}.label`],
    description: "",
    prompt: rendererCopy[`ideas.default.${id}.prompt`],
    art: { kind: "default" },
  })),
};

/** The same for a chat in which others read them, too. */
export const DEFAULT_IDEAS_AMONG_PEOPLE: IdeaSet = {
  ideas: DEFAULT_IDEAS.ideas.map((idea) => ({ ...idea, prompt: nameAssistant(idea.prompt) })),
};
