/*
 * Registers the routes by which a signed-in account gets a thread: with one person, with invitees,
 * from a phone number, from a prompt or template, by joining a workspace chat, or for "imessage".
 * The handlers read and check fields, then leave the changes to the thread and invitation actions.
 * Owned threads and topics are made inside `state.once`, keyed by account and `request_id`.
 * `scopeWith` decides whether a new thread belongs to a workspace, and `startTopic` ends by
 * handing the first message to the assistant.
 */
import * as z from "zod/mini";
import type { Account } from "@/stand-ins/service/accounts";
import { readFields } from "@/stand-ins/service/read-fields";
import { refuse } from "@/stand-ins/service/routes";
import { workspaceOf } from "@/stand-ins/service/workspaces/workspace-actions";
import type { Assistant } from "./assistant";
import type { ChatRoutes, SignedInRequest } from "./chat-routes";
import type { ChatState } from "./chat-state";
import { findRecipients, invite, type Recipient, smsInvitation } from "./invitation-actions";
import { inviteesField } from "./invitation-routes";
import { textBlocks, writeMessage } from "./message-actions";
import { addThread, join, openDirectThread } from "./thread-actions";
import type { Opening, UseCases } from "./use-cases";

/**
 * The field may be missing but not empty, so the code below needs only `undefined` to mean "not
 * given".
 */
const optionalText = z.optional(z.string().check(z.minLength(1)));

type Needs = Readonly<{ state: ChatState; assistant: Assistant; useCases: UseCases }>;

/** The ways to a new thread. */
export function addCreationRoutes({ signedIn }: ChatRoutes, { state, assistant, useCases }: Needs): void {
  signedIn("POST api/v1/threads", (request) => {
    const { kind } = readFields(request, { kind: z.enum(["direct", "group", "private"]) });
    // The chosen function reads the request again, because the fields differ by kind: a direct
    // thread needs `peer_id`, the others `request_id`.
    const { thread, sms_invitation } = kind === "direct" ? createDirect(request) : createOwned(request, kind);
    return { thread: state.view(thread, request.account), sms_invitation };
  });

  signedIn("POST api/v1/direct-chat-invitations", (request) => {
    const { account } = request;
    const { phone_number } = readFields(request, { phone_number: z.string(), request_id: z.string() });
    const [contact] = findRecipients(state, account, [{ phone_number }]);
    // A string here is the number itself, which no account has. No thread is made then, and the
    // caller gets only a text to send.
    if (typeof contact !== "object")
      return { thread: null, sms_invitation: smsInvitation(account, [phone_number]) };
    return { thread: state.view(openDirectThread(state, account, contact), account) };
  });

  signedIn("POST api/v1/threads/from-prompt", (request) => {
    const { request_id, use_case, recommendation, workspace_id } = readFields(request, {
      request_id: z.string(),
      use_case: z.string(),
      recommendation: z.optional(z.object({ title: z.string(), summary: z.string() })),
      workspace_id: optionalText,
    });
    return state.once(request.account, request_id, () =>
      startTopic(request.account, useCases.opening(use_case, recommendation), workspace_id),
    );
  });

  signedIn("POST api/v1/topic-templates/:template/start", (request) => {
    const { request_id } = readFields(request, {
      version: z.union([z.number(), z.string()]),
      request_id: z.string(),
    });
    // For "home-garden" the thread is titled "Home garden" and opens with "Help me plan this: Home
    // garden".
    const title = titleOf(request.parameters.template ?? "");
    return state.once(request.account, request_id, () =>
      startTopic(request.account, { title, blocks: textBlocks(`Help me plan this: ${title}`) }),
    );
  });

  signedIn("POST api/v1/workspaces/:workspace/chats/:thread/join", ({ account, parameters }) => {
    const { id } = workspaceOf(state, account, parameters.workspace);
    const thread = state.threads.get(parameters.thread ?? "");
    // A thread that doesn't exist, isn't visible or belongs to another workspace gets the same
    // 404, so the answer doesn't tell which it was.
    if (!thread?.is_workspace_visible || thread.workspace_id !== id) refuse(404, "thread_not_found");
    join(state, thread, account);
    return state.view(thread, account);
  });

  signedIn("GET api/v1/threads/imessage/availability", () => ({ enabled: true }));
  signedIn("POST api/v1/threads/imessage", ({ account }) => {
    if (account.pending_steps.length > 0) refuse(403, "onboarding_required");
    if (!account.phone_number) refuse(409, "phone_number_required");
    // An "imessage" thread the account already has is used again, so asking repeatedly doesn't
    // pile up threads.
    const thread =
      state.threadsOf(account).find(({ external_channel }) => external_channel === "imessage") ??
      addThread(state, [account], { kind: "private", title: "Messages", external_channel: "imessage" });
    state.announce(thread);
    return state.view(thread, account);
  });

  function createDirect(request: SignedInRequest) {
    const { peer_id, workspace_id } = readFields(request, {
      peer_id: z.string(),
      workspace_id: optionalText,
    });
    const peer = state.accounts.byId(peer_id) ?? refuse(404, "user_not_found");
    // If either of the two is outside the workspace, the scope is `undefined` and the direct
    // thread is opened as a personal one.
    const scope = scopeWith([request.account, peer], workspace_id);
    return { thread: openDirectThread(state, request.account, peer, scope), sms_invitation: null };
  }

  function createOwned(request: SignedInRequest, kind: "group" | "private") {
    const { account } = request;
    const {
      request_id,
      thread_id,
      title = "",
      invitees = [],
      workspace_id,
      call_only = false,
    } = readFields(request, {
      request_id: z.string(),
      thread_id: z.optional(z.uuid()),
      title: optionalText,
      invitees: z.optional(inviteesField),
      workspace_id: optionalText,
      call_only: z.optional(z.boolean()),
    });
    // What can be refused here comes before `addThread`: a taken id, then any invitee who can't be
    // invited. A refusal at those steps therefore leaves no thread behind.
    return state.once(account, request_id, () => {
      if (thread_id && state.threads.has(thread_id)) refuse(409, "thread_id_taken");
      const recipients = findRecipients(state, account, invitees);
      const scope = scopeWith([account, ...recipients], workspace_id);
      const thread = addThread(state, [account], {
        id: thread_id,
        kind,
        title,
        workspace_id: scope,
        call_only,
      });
      // The account starts as the only member, and `invite` brings in the rest. It also announces
      // the thread, even with no recipients, which is why nothing is announced here.
      return { thread, sms_invitation: invite(state, thread, account, recipients) };
    });
  }

  /** With anybody from outside the workspace, the thread is a personal one. */
  function scopeWith(people: readonly Recipient[], workspace_id?: string): string | undefined {
    // A bare phone number counts as outside, so one such invitee makes a workspace group personal.
    // Without a `workspace_id` the result is `undefined` whatever this check says.
    const isInside = (person: Recipient) =>
      typeof person !== "string" && state.workspaceOf(person, workspace_id) !== undefined;
    return people.every(isInside) ? workspace_id : undefined;
  }

  function startTopic(account: Account, { title, blocks }: Opening, workspace_id?: string) {
    const scope = scopeWith([account], workspace_id);
    const thread = addThread(state, [account], { kind: "private", title, workspace_id: scope });
    // The thread is announced before its first message is written. The message in turn is written
    // before `hear` runs, being its argument, so the assistant gets a finished record.
    state.announce(thread);
    assistant.hear(thread, writeMessage(state, thread, account, { blocks }));
    return { thread_id: thread.id };
  }
}

/** "home-garden" gives "Home garden". */
function titleOf(identifier: string): string {
  // A run of separators becomes one space and only the first letter is raised: "trip_to--lisbon"
  // gives "Trip to lisbon".
  return identifier.replace(/[-_]+/g, " ").replace(/^./, (letter) => letter.toUpperCase());
}
