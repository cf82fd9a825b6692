/*
 * Shows templates as options below the assistant's question, and sends the picked one to this chat
 * as a message. The question comes from the tool's input and is drawn only if it is a string with
 * something in it. The options are disabled while a pick is being sent and wherever the context
 * can't send.
 */
import { OptionList } from "@/renderer/cards/kit/option-list";
import { useSingleFlight } from "@/renderer/cards/kit/use-single-flight";
import { OrbPicture } from "@/renderer/design/foundation/brand/orb-picture";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { MessageBubble } from "@/renderer/transcript/bubbles/message-bubble";
import { pictureAddress } from "@/renderer/transcript/media/media-addresses";
import type { ToolCardProps } from "@/renderer/transcript/tools/tool-card";
import type { SuggestedTopicTemplate } from "./suggested-templates";
import type { TopicTemplateHost } from "./topic-template-cards";

type Props = ToolCardProps &
  Readonly<{ templates: readonly SuggestedTopicTemplate[]; host: TopicTemplateHost }>;

/** Templates as answers to a question. A pick goes on in this chat. */
export function TopicTemplateChoices({ state: { invocation }, context, templates, host }: Props) {
  const { running, run } = useSingleFlight();
  const { messageId, use } = invocation;
  const { question } = use.input;

  async function pick(id: string): Promise<void> {
    const template = templates.find((each) => each.id === id);
    // The list hands back only an id, so one that matches no template ends here, as does a pick in
    // a chat that can't be written to.
    if (!template || !context.canSend) return;
    const { title, startMessage } = template;
    // Only a missing start message falls back to the localized sentence, which is built around the
    // title.
    const text = startMessage ?? rendererCopy["create.template.start_request"]({ title });
    // The second argument would be a quote, and a pick has none. The third names the message and
    // the chosen template, so the answer stays tied to its option.
    await run("pick", () => context.send(text, undefined, { messageId, cardId: id }));
  }

  return (
    <MessageBubble sender="other">
      {typeof question === "string" && question && <p dir="auto">{question}</p>}
      <OptionList
        options={templates.map(({ id, title, coverUrl, mainColor }) => ({
          id,
          label: title,
          leading: (
            <OrbPicture
              src={coverUrl && pictureAddress(host.assetUrl(coverUrl))}
              tint={mainColor}
              size={30}
              hasShadow={false}
            />
          ),
        }))}
        disabled={!context.canSend || running !== undefined}
        onSelect={(id) => void pick(id)}
      />
    </MessageBubble>
  );
}
