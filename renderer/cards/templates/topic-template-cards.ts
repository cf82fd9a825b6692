import { cardOnDemand } from "@/renderer/cards/kit/card-on-demand";
import type { ToolCardEntry } from "@/renderer/transcript/tools/tool-card";
import { readSuggestedTemplates, type SuggestedTopicTemplate } from "./suggested-templates";

export type TopicTemplateHost = Readonly<{
  /** The address of a template's picture. */
  assetUrl(path: string): string;
  /** Resolves to the new chat's id. A request that comes again under its id starts no second chat. */
  start(template: SuggestedTopicTemplate, requestId: string): Promise<string>;
  useOpenThread(): (threadId: string) => unknown;
}>;

/** Ideas of the assistant's for a new chat, or for how this one could go on. */
export function topicTemplateCards(host: TopicTemplateHost): ToolCardEntry {
  return {
    toolNames: ["suggest_topic_templates", "get_suggested_threads"],
    showsContent: (invocation) => readSuggestedTemplates(invocation).length > 0,
    Card: cardOnDemand(() => import("./topic-template-card"), "TopicTemplateCard", {
      host,
      requestIds: new Map<string, string>(),
    }),
  };
}
