/*
 * Creates or opens threads in several ways: direct chats, groups, threads shown ahead of the
 * service's answer, prompts, topic templates, workspace chats and iMessage. The first three share
 * one POST and differ in the body they build; the rest have their own endpoints. Optional values
 * that are empty or false are mostly turned into undefined before sending, and the scope is
 * encoded in one place. Answers are unwrapped to the thread or its id, except for a group, whose
 * rejection is an outcome of its own.
 */
import * as z from "zod/mini";
import type { Invitee, SmsInvitation } from "@/renderer/chat/model/invitation";
import type { Thread } from "@/renderer/chat/model/thread";
import { id, optionalId } from "@/renderer/chat/wire/fields";
import { createdThreadSchema, encodeInvitee } from "@/renderer/chat/wire/invitation-schemas";
import { threadSchema } from "@/renderer/chat/wire/thread-schemas";
import { type ApiClient, apiPath } from "@/renderer/platform/api/api-client";
import { repeatUntilSettled } from "@/renderer/platform/api/settle-change";
import { wireRecord } from "@/renderer/platform/api/wire-schemas";
import { whenInviteesRejected, whenRefused } from "./refusals";

/** Where a new thread belongs: among the chats of a work address, in a workspace, or neither. */
export type ThreadScope = Readonly<{ emailView?: string; workspaceId?: string }>;

export type NewDirectThread = ThreadScope & Readonly<{ peerId: string; firstDmFlowId?: string }>;

/** A thread that already shows under an id of the client's making. */
export type PredictedThread = ThreadScope &
  Readonly<{
    kind: "private" | "group";
    threadId: string;
    /**
     * Chosen by the caller, like `threadId`, and sent unchanged with each attempt made from the
     * same input.
     */
    requestId: string;
    title?: string;
    participantIds?: readonly string[];
  }>;

export type NewGroup = ThreadScope &
  Readonly<{
    requestId: string;
    title?: string;
    invitees: readonly Invitee[];
    callOnly?: boolean;
    callKeepsLink?: boolean;
  }>;

export type PromptStart = ThreadScope &
  Readonly<{
    requestId: string;
    useCase: string;
    recommendation?: Readonly<{ title: string; summary: string }>;
  }>;

export type TopicTemplateVersion = Readonly<{ id: string; version: number | string }>;

export type GroupCreation = Readonly<
  { kind: "created"; thread: Thread; sms?: SmsInvitation } | { kind: "rejected" }
>;

/** The service sets the whole topic up before it answers. */
const TEMPLATE_TIMEOUT_MS = 60_000;

/** The ways to a thread that the viewer isn't in yet, invitations apart. */
export function createThreadCreationApi(api: ApiClient) {
  const thread = threadSchema(api.baseUrl);
  // Shared by direct, predicted and group creation. The answer holds the thread under `thread`,
  // next to whatever else the schema lets through, so two of the callers unwrap it and
  // `createGroup` keeps it whole.
  const create = (body: object, signal?: AbortSignal, query?: Record<string, string | undefined>) =>
    api.send({
      method: "POST",
      path: "api/v1/threads",
      query,
      body,
      signal,
      response: createdThreadSchema(api.baseUrl),
    });
  // Without a body this is the plain form of the request; with one it asks for the setup form.
  const openImessage = (body: object | undefined, signal?: AbortSignal) =>
    api.send({ method: "POST", path: "api/v1/threads/imessage", body, signal, response: thread });

  return {
    /** Answers the existing chat with that person when there is one. */
    async createDirect(
      { peerId, firstDmFlowId, ...scope }: NewDirectThread,
      signal?: AbortSignal,
    ): Promise<Thread> {
      // Only a chat in a scope gets a request id: a `workspaceId` of "w1" brings a new UUID, no
      // scope leaves it undefined. It is made here, outside the repeated function, so that each
      // repetition carries the same id. Moving it inside would make every attempt look like a new
      // request.
      const requestId = scope.emailView || scope.workspaceId ? crypto.randomUUID() : undefined;
      const body = { kind: "direct", peer_id: peerId, request_id: requestId, ...encodeScope(scope) };
      const query = { first_dm_flow_id: firstDmFlowId };
      return (await repeatUntilSettled(() => create(body, signal, query), signal)).thread;
    },

    async createPredicted(input: PredictedThread, signal?: AbortSignal): Promise<Thread> {
      // A missing list and an empty one end alike: both leave `invitees` undefined in the body
      // below, so an empty array is never sent.
      const invitees = input.participantIds?.map((userId) => encodeInvitee({ kind: "person", userId }));
      const body = {
        kind: input.kind,
        thread_id: input.threadId,
        request_id: input.requestId,
        title: input.title || undefined,
        invitees: invitees?.length ? invitees : undefined,
        ...encodeScope(input),
      };
      // Refusals aren't mapped here as they are in `createGroup`, so an invitee the service won't
      // take makes this reject.
      return (await create(body, signal)).thread;
    },

    createGroup(input: NewGroup, signal?: AbortSignal): Promise<GroupCreation> {
      // An empty title and false flags become undefined, so the service gets `call_only` and
      // `call_keeps_link` only as true. The invitees are sent even when the list is empty, unlike
      // in `createPredicted`.
      const body = {
        kind: "group",
        request_id: input.requestId,
        title: input.title || undefined,
        invitees: input.invitees.map(encodeInvitee),
        call_only: input.callOnly || undefined,
        call_keeps_link: input.callKeepsLink || undefined,
        ...encodeScope(input),
      };
      // Only the failures that `whenInviteesRejected` knows become `rejected`. On success the
      // thread and any SMS details are spread beside `kind`.
      return create(body, signal).then((created) => ({ kind: "created", ...created }), whenInviteesRejected);
    },

    /** The new thread's id, or nothing when the service started none. */
    async startFromPrompt({ requestId, useCase, recommendation, ...scope }: PromptStart) {
      // The recommendation is rebuilt from its two fields, so further properties on the caller's
      // object don't reach the service. The schema lets the id be absent, which is how the caller
      // learns that no thread was started.
      const { threadId } = await api.send({
        method: "POST",
        path: "api/v1/threads/from-prompt",
        body: {
          request_id: requestId,
          use_case: useCase,
          recommendation: recommendation && { title: recommendation.title, summary: recommendation.summary },
          ...encodeScope(scope),
        },
        response: maybeThreadIdSchema,
      });
      return threadId;
    },

    /** The new thread's id. */
    async startTopicTemplate(template: TopicTemplateVersion, requestId: string) {
      // Both the template's version and the request id come from the caller. The longer timeout is
      // set on this request alone.
      const { threadId } = await api.send({
        method: "POST",
        path: apiPath`api/v1/topic-templates/${template.id}/start`,
        body: { version: template.version, request_id: requestId },
        timeoutMs: TEMPLATE_TIMEOUT_MS,
        response: threadIdSchema,
      });
      return threadId;
    },

    joinWorkspaceChat: (workspaceId: string, chatId: string) =>
      api.send({
        method: "POST",
        path: apiPath`api/v1/workspaces/${workspaceId}/chats/${chatId}/join`,
        response: thread,
      }),

    async imessageAvailable(signal?: AbortSignal): Promise<boolean> {
      const path = "api/v1/threads/imessage/availability";
      return (await api.send({ method: "GET", path, signal, response: availabilitySchema })).enabled;
    },

    // Tries the setup form only when `setup` is true. A 404 or 405 from it counts as no result;
    // any other failure rejects without trying the plain form.
    async openImessage(setup: boolean | undefined, signal?: AbortSignal): Promise<Thread> {
      // An older service doesn't know the setup form.
      const setUp =
        setup && (await openImessage({ setup }, signal).catch(whenRefused([404, 405], undefined)));
      // With `setup` true and a 405, `setUp` is undefined and a second request goes out without a
      // body. With `setup` false or undefined, this is the only request.
      return setUp || openImessage(undefined, signal);
    },
  };
}

/**
 * The id is required here but optional in the next schema: a template has to yield a thread, a
 * prompt may not.
 */
const threadIdSchema = wireRecord({ threadId: id });
const maybeThreadIdSchema = wireRecord({ threadId: optionalId });
const availabilitySchema = z.object({ enabled: z.boolean() });

/**
 * Picks out just the two scope fields, so callers may pass their whole input. An empty string
 * counts as no scope and becomes undefined.
 */
function encodeScope({ emailView, workspaceId }: ThreadScope) {
  return { email_view: emailView || undefined, workspace_id: workspaceId || undefined };
}
