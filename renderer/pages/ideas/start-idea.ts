/*
 * Turns a chosen idea into an open thread. startIdea first lets the service start private use
 * cases from a prompt; otherwise it builds a draft and hands it to createThread, which makes the
 * thread, opens it and sends the draft. Private and public threads differ in when the draft is
 * sent.
 */
import type { AccountSession } from "@/renderer/account/account-session";
import { EMPTY_DRAFT, type SendDraft } from "@/renderer/chat/model/draft";
import { waitForThreadCreation } from "@/renderer/chat/threads/wait-for-thread";
import { isLongText, pastedTextForLongText } from "@/renderer/composer/paste/pasted-text";
import type { LibraryIdea, LibraryIdeaSet } from "@/renderer/ideas/idea-library";
import { createUseCasesApi, type UseCase } from "@/renderer/ideas/use-cases-api";
import { clientFor } from "@/renderer/platform/api/client-for";
import { createRequestIds } from "@/renderer/platform/api/request-ids";
import { nameAssistant } from "@/renderer/transcript/mentions/name-assistant";

type Needs = Readonly<{
  session: Pick<AccountSession, "api" | "chat" | "workspaces" | "signal">;
  workspaceId: string | undefined;
  onOpenThread(threadId: string): void;
  /** The thread is open, but its first words couldn't be sent. */
  onUnsent(threadId: string, text: string): void;
}>;

/** Opens a thread that begins with the idea. */
export async function startIdea(
  needs: Needs,
  set: LibraryIdeaSet,
  idea: LibraryIdea,
  isPublic: boolean,
): Promise<void> {
  const { useCase, topic } = idea;
  if (useCase && !isPublic) {
    const { session, workspaceId } = needs;
    const requestIds = clientFor(session.api, createRequestIds);
    const start = { useCase: useCase.slug, recommendation: topic, workspaceId };
    // The request id is filed under the content of the request, and forgotten only after the call
    // succeeds. If the call throws, the entry stays under the same key for another attempt with
    // the same use case, topic and workspace.
    const key = JSON.stringify(start);
    const threadId = await session.chat.threads.startFromPrompt({ ...start, requestId: requestIds.get(key) });
    requestIds.forget(key);
    // Without a thread id, control falls through and the thread is made from a draft instead.
    if (threadId) return needs.onOpenThread(threadId);
  }
  const draft = await draftForIdea(needs, set, idea);
  const text = isPublic ? nameAssistant(draft.text) : draft.text;
  await createThread(needs, { draft: { ...draft, text }, isPublic, title: topic?.title });
}

type NewThread = Readonly<{
  /** Its first words. */
  draft?: SendDraft;
  /** Listed in the workspace, for its members to join. */
  isPublic: boolean;
  title?: string;
}>;

/** Opens the thread before the service has it, or with nothing to begin with, the blank one that there is. */
export async function createThread(
  { session, workspaceId, onOpenThread, onUnsent }: Needs,
  { draft, isPublic, title }: NewThread,
): Promise<void> {
  const { chat, workspaces, signal } = session;
  // Checked before anything is created, so this failure leaves no thread behind.
  if (isPublic && !workspaceId) throw new Error("Public threads require a workspace");
  // A blank thread is reused only when private and without a draft.
  const blankId = draft || isPublic ? undefined : chat.threads.findBlank(workspaceId);
  const threadId =
    blankId ??
    (await chat.threads.create(
      isPublic ? { kind: "group", title, participantIds: [], workspaceId } : { kind: "private", workspaceId },
    ));
  // What somebody types in it at once comes after that.
  if (draft && !isPublic) await chat.conversation(threadId).send(draft, { keepsDraft: true });
  // A private draft has been sent by now, but a public one waits until the thread exists and has
  // been moved.
  onOpenThread(threadId);
  try {
    await waitForThreadCreation(chat.threads, threadId, signal);
    if (!isPublic || !workspaceId) return;
    // Nothing is said in it before it is where it belongs.
    await workspaces.moveThread(threadId, workspaceId, true);
    if (draft) await chat.conversation(threadId).send(draft, { keepsDraft: true });
  } catch (error) {
    // Hands back the text of a public draft when waiting, moving or sending fails: "Ask" with one
    // pasted text "Body" becomes "Ask", a blank line, "Body". The error is still rethrown for the
    // caller.
    if (draft && isPublic)
      onUnsent(threadId, [draft.text, ...draft.pastedTexts.map(({ text }) => text)].join("\n\n"));
    throw error;
  }
}

async function draftForIdea(
  { session }: Needs,
  { setId }: LibraryIdeaSet,
  { id, prompt, useCase, topic }: LibraryIdea,
): Promise<SendDraft> {
  const idea = setId ? { setId, ideaId: id } : undefined;
  // Only a use case without a topic needs its message fetched; the rest begin with their own
  // prompt.
  if (!useCase || topic) return { ...EMPTY_DRAFT, text: prompt, idea };
  const message = await clientFor(session.api, createUseCasesApi).message(useCase.slug);
  return { ...EMPTY_DRAFT, ...withInstructions(useCase, message) };
}

function withInstructions({ ask }: UseCase, message: string): Pick<SendDraft, "text" | "pastedTexts"> {
  // A long message travels as a pasted text, leaving just the ask as the visible words; otherwise
  // both are joined in one text.
  const pasted = isLongText(message) ? pastedTextForLongText(message) : undefined;
  return pasted ? { text: ask, pastedTexts: [pasted] } : { text: `${ask}\n\n${message}`, pastedTexts: [] };
}
