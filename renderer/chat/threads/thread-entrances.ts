import type { InvitationBatch, JoinOutcome } from "@/renderer/chat/api/invitations-api";
import type {
  NewDirectThread,
  NewGroup,
  PromptStart,
  ThreadScope,
  TopicTemplateVersion,
} from "@/renderer/chat/api/thread-creation-api";
import type { ChatApis } from "@/renderer/chat/chat-apis";
import { LATE_MS } from "@/renderer/chat/model/draft";
import type { Invitee, ThreadInvitation } from "@/renderer/chat/model/invitation";
import type { Thread } from "@/renderer/chat/model/thread";
import { logSetback } from "@/renderer/chat/store/log";
import { repeatUntilSettled } from "@/renderer/platform/api/settle-change";
import type { Creations } from "./creations";
import { createInvitationRounds } from "./invitation-rounds";
import type { ThreadRows } from "./thread-rows";

export type NewThread =
  | (ThreadScope & Readonly<{ kind: "private" }>)
  | (ThreadScope & Readonly<{ kind: "group"; title?: string; participantIds: readonly string[] }>)
  | (NewDirectThread & Readonly<{ kind: "direct"; restoreArchived?: boolean }>);

type Needs = Readonly<{
  apis: ChatApis;
  rows: ThreadRows;
  creations: Creations;
  viewerId: string;
  onInvitationsChanged(): void;
}>;

/** The ways by which a thread comes onto the list. Each has listed it before it resolves. */
export function createThreadEntrances({ apis, rows, creations, viewerId, onInvitationsChanged }: Needs) {
  function list(thread: Thread): string {
    rows.put(thread);
    return thread.id;
  }

  function findDirect({ peerId, workspaceId }: NewDirectThread): string | undefined {
    const isWanted = (thread: Thread) =>
      thread.kind === "direct" &&
      thread.participantIds.find((id) => id !== viewerId) === peerId &&
      thread.workspaceId === workspaceId &&
      !thread.isArchived &&
      !thread.isPending;
    return rows.listed().find(isWanted)?.id;
  }

  async function listUnarchived(thread: Thread): Promise<string> {
    list(thread);
    if (thread.isArchived)
      list(await apis.threads.setPreferences(thread.id, { ...thread, isArchived: false }));
    return thread.id;
  }

  async function readAndList(threadId: string, signal?: AbortSignal): Promise<string> {
    return list(await apis.threads.thread(threadId, signal));
  }

  const inviteInRounds = createInvitationRounds();

  /** Nobody hears of an invitation hours after it was asked for, unless the person asks again. */
  function sendInTime<Outcome>(invitation: () => Promise<Outcome>): Promise<Outcome> {
    const askedAt = Date.now();
    return repeatUntilSettled(invitation, undefined, () => Date.now() - askedAt <= LATE_MS);
  }

  function listJoined(outcome: JoinOutcome) {
    return outcome.kind === "joined" ? { kind: outcome.kind, threadId: list(outcome.thread) } : outcome;
  }

  async function invite(threadId: string, batch: InvitationBatch) {
    // Whoever begins something new before the answer is there mustn't write it here.
    creations.noteUse(threadId);
    const outcome = await sendInTime(() => apis.invitations.invite(threadId, batch));
    if (outcome.kind === "rejected") return outcome;
    return { kind: outcome.kind, threadId: list(outcome.thread), sms: outcome.sms };
  }

  return {
    /** A direct chat that isn't listed waits for the service. The others show at once, under `startedById`. */
    async create(input: NewThread): Promise<string> {
      if (input.kind === "direct") {
        const { emailView, firstDmFlowId, restoreArchived } = input;
        // The service follows those flows, and whoever leaves a chat archived wants the service's own answer.
        const isAsked = emailView || firstDmFlowId || restoreArchived === false;
        const listedId = isAsked ? undefined : findDirect(input);
        if (listedId) return listedId;
        const thread = await apis.creation.createDirect(input);
        return restoreArchived === false ? list(thread) : listUnarchived(thread);
      }
      const { kind, emailView, workspaceId } = input;
      const group = input.kind === "group" ? input : undefined;
      const participantIds = group?.participantIds ?? [];
      return creations.start({ kind, title: group?.title, participantIds, emailView, workspaceId });
    },

    retryCreation: creations.retry,

    /** There is no group when none of its invitees can be invited. The companions come along with whoever can. */
    async createGroup({
      companions = [],
      ...group
    }: NewGroup & Readonly<{ companions?: readonly Invitee[] }>) {
      const end = await inviteInRounds(group, async (batch, threadId) => {
        if (threadId !== undefined) return invite(threadId, batch);
        const wanted = {
          ...group,
          requestId: batch.requestId,
          invitees: [...companions, ...batch.invitees],
        };
        const outcome = await sendInTime(() => apis.creation.createGroup(wanted));
        if (outcome.kind === "rejected") return outcome;
        return { kind: "invited", threadId: list(outcome.thread), sms: outcome.sms };
      });
      return end.kind === "rejected" ? end : { ...end, kind: "created" as const };
    },

    invite: (threadId: string, batch: InvitationBatch) =>
      inviteInRounds(batch, (some) => invite(threadId, some)),

    async inviteContact(phoneNumber: string, requestId: string, firstDmFlowId?: string, emailView?: string) {
      const wanted = { phoneNumber, requestId, firstDmFlowId, emailView };
      const outcome = await sendInTime(() => apis.invitations.inviteContact(wanted));
      if (outcome.kind !== "opened") return outcome;
      return { kind: outcome.kind, threadId: await listUnarchived(outcome.thread) };
    },

    /** Nothing when the service started no thread. */
    async startFromPrompt(start: PromptStart): Promise<string | undefined> {
      const threadId = await repeatUntilSettled(() => apis.creation.startFromPrompt(start));
      // The thread exists whether or not it can be read just now, and its event will list it.
      if (threadId)
        await readAndList(threadId).catch((error) => logSetback("Could not read a new chat", error));
      return threadId;
    },

    startTopicTemplate: async (template: TopicTemplateVersion, requestId: string) =>
      readAndList(await repeatUntilSettled(() => apis.creation.startTopicTemplate(template, requestId))),

    async joinWorkspaceChat(workspaceId: string, chatId: string): Promise<void> {
      list(await repeatUntilSettled(() => apis.creation.joinWorkspaceChat(workspaceId, chatId)));
    },

    async previewGroupLink(token: string, signal?: AbortSignal) {
      const outcome = await apis.invitations.previewGroupLink(token, signal);
      if (outcome.kind === "preview" && outcome.preview.isMember)
        await readAndList(outcome.preview.thread.id, signal);
      return outcome;
    },

    joinGroupLink: async (token: string) =>
      listJoined(await repeatUntilSettled(() => apis.invitations.joinGroupLink(token))),

    async acceptInvitation({ token }: Pick<ThreadInvitation, "token">) {
      const outcome = listJoined(await repeatUntilSettled(() => apis.invitations.accept(token)));
      onInvitationsChanged();
      return outcome;
    },

    async declineInvitation({ token }: Pick<ThreadInvitation, "token">): Promise<void> {
      await repeatUntilSettled(() => apis.invitations.decline(token));
      onInvitationsChanged();
    },

    openImessage: async (setup?: boolean) => list(await apis.creation.openImessage(setup)),
  };
}
