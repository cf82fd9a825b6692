/*
 * Shows the assistant's question and sends the pressed option back as a chat message tied to this
 * card. The tool input is parsed on each render, so a question still arriving shows what has come
 * so far. Options appear only while the question is in the latest message, unanswered and not
 * being sent. Before sending, `useReadTerms` has to confirm that the question and options are
 * still those that were read.
 */
import * as z from "zod/mini";
import { readableOf } from "@/renderer/cards/kit/lenient-fields";
import { OptionList } from "@/renderer/cards/kit/option-list";
import { useReadTerms } from "@/renderer/cards/kit/use-read-terms";
import { useSingleFlight } from "@/renderer/cards/kit/use-single-flight";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { ChatBubbleSurface } from "@/renderer/transcript/bubbles/chat-bubble-surface";
import type { ToolCardProps } from "@/renderer/transcript/tools/tool-card";
import { useAnsweredCard } from "@/renderer/transcript/tools/use-answer";
import styles from "./question-card.module.css";

/** A question with answers to press. Once something newer stands in the chat, only the question is left. */
export function QuestionCard({ state: { invocation, isInLatestMessage }, context }: ToolCardProps) {
  const { running, run } = useSingleFlight();
  const { messageId, use } = invocation;
  const { question, options } = inputSchema.parse(use.input);
  const isAnswered = useAnsweredCard(context.viewerId, { messageId, cardIds: [use.id] }) !== undefined;
  // Nothing counts as read until both question and options are there. Otherwise options that
  // arrive after the question would look like a change and cost the person a second press.
  const terms = useReadTerms(question && options.length > 0 ? [question, ...options] : undefined);
  if (!question) return null;
  // A running answer hides the options at once, and they return if it ends without the question
  // being answered.
  const isClosed = running !== undefined || isAnswered || !isInLatestMessage;

  async function answer(text: string): Promise<void> {
    // A blank option ends here, before the terms are checked.
    if (text && terms.holds())
      await run("answer", () => context.send(text, { messageId, cardId: use.id, preview: question }));
  }

  // Options are identified by their index, so two with the same label stay apart. The label is
  // trimmed only when it is sent.
  return (
    <ChatBubbleSurface sender="other">
      <p dir="auto" className={styles.question}>
        {question}
      </p>
      {!isClosed && options.length > 0 && (
        <OptionList
          options={options.map((label, index) => ({ id: String(index), label }))}
          numbered={options.length > 1}
          disabled={!context.canSend}
          onSelect={(id) => void answer(options[Number(id)]?.trim() ?? "")}
        />
      )}
      {!isClosed && terms.notice && <Notice variant="line">{terms.notice}</Notice>}
    </ChatBubbleSurface>
  );
}

const inputSchema = z.object({
  question: z.catch(z.string(), ""),
  options: readableOf("question.options", z.string()),
});
