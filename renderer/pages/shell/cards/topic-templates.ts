/*
 * Lends the topic template cards the chat's own functions for assets and for starting a template,
 * passed on as bare references, along with the host's way to open a thread.
 */
import type { TopicTemplateHost } from "@/renderer/cards/templates/topic-template-cards";
import type { CardHost } from "./build-workspace-pane-services";

export function topicTemplatesOf({ session, onOpenThread }: CardHost): TopicTemplateHost {
  const { threads } = session.chat;
  return {
    assetUrl: threads.topicTemplateAsset,
    start: threads.startTopicTemplate,
    useOpenThread: () => onOpenThread,
  };
}
