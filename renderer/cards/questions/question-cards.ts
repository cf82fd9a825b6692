import { cardOnDemand } from "@/renderer/cards/kit/card-on-demand";
import type { ToolCardEntry } from "@/renderer/transcript/tools/tool-card";

/** What the assistant asks everybody in the chat. */
export const questionCards: ToolCardEntry = {
  toolNames: ["ask_question"],
  Card: cardOnDemand(() => import("./question-card"), "QuestionCard"),
};
