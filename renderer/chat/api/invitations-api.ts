/*
 * Sends, lists, previews and answers thread invitations, and makes, previews and joins group
 * links. Refusals that the caller is expected to show become outcome values with a `kind`, while
 * other failures still reject. The mapping sits in the rejection handlers from the refusals
 * module, so each method decides which statuses or codes count as an answer.
 */
import * as z from "zod/mini";
import type {
  GroupLinkPreview,
  Invitee,
  SmsInvitation,
  ThreadInvitation,
} from "@/renderer/chat/model/invitation";
import type { Thread } from "@/renderer/chat/model/thread";
import {
  contactInvitationSchema,
  encodeInvitee,
  groupLinkPreviewSchema,
  groupLinkSchema,
  invitationPreviewSchema,
  invitationSchema,
  invitedThreadSchema,
} from "@/renderer/chat/wire/invitation-schemas";
import { threadSchema } from "@/renderer/chat/wire/thread-schemas";
import { type ApiClient, apiPath, NO_ANSWER } from "@/renderer/platform/api/api-client";
import { skipUnreadableEntries } from "@/renderer/platform/api/wire-schemas";
import { whenInviteesRejected, whenRefused } from "./refusals";

/**
 * `requestId` comes from the caller and is sent as it is, so whoever repeats a batch decides
 * whether it goes out under the same id.
 */
export type InvitationBatch = Readonly<{ requestId: string; invitees: readonly Invitee[] }>;
export type ContactInvitation = Readonly<{
  phoneNumber: string;
  requestId: string;
  firstDmFlowId?: string;
  emailView?: string;
}>;

export type InviteOutcome = Readonly<
  { kind: "invited"; thread: Thread; sms?: SmsInvitation } | { kind: "rejected" }
>;
export type ContactOutcome = Readonly<
  { kind: "opened"; thread: Thread } | { kind: "pending"; sms: SmsInvitation } | { kind: "rejected" }
>;
export type JoinOutcome = Readonly<{ kind: "joined"; thread: Thread } | { kind: "unavailable" }>;
export type GroupLinkOutcome = Readonly<
  { kind: "preview"; preview: GroupLinkPreview } | { kind: "unavailable" }
>;

/**
 * One constant serves invitations and group links alike, since the result has no details about why
 * the thing can't be used.
 */
const UNAVAILABLE = { kind: "unavailable" } as const;

/** Invitations that the viewer sends and receives, and the links of groups. */
export function createInvitationsApi(api: ApiClient) {
  // Built once because it depends only on the base URL. Accepting an invitation and joining by
  // link both answer a bare thread, which `joined` then wraps.
  const thread = threadSchema(api.baseUrl);
  const received = z.object({ items: skipUnreadableEntries("invitations", invitationSchema(api.baseUrl)) });
  const joined = (answered: Thread): JoinOutcome => ({ kind: "joined", thread: answered });

  return {
    // The handlers are the two arguments of one `then`, so the second sees only a failed request.
    // The fields of the parsed answer are spread beside `kind`.
    invite: (threadId: string, { requestId, invitees }: InvitationBatch): Promise<InviteOutcome> =>
      api
        .send({
          method: "POST",
          path: apiPath`api/v1/threads/${threadId}/invitations`,
          body: { request_id: requestId, invitees: invitees.map(encodeInvitee) },
          response: invitedThreadSchema(api.baseUrl),
        })
        .then((invited) => ({ kind: "invited", ...invited }), whenInviteesRejected),

    // There is no success handler, unlike in `invite`: the schema itself has to yield the `opened`
    // or `pending` outcome, and only the rejection is mapped. The flow id travels in the query,
    // everything else in the body.
    inviteContact: (contact: ContactInvitation): Promise<ContactOutcome> =>
      api
        .send({
          method: "POST",
          path: "api/v1/direct-chat-invitations",
          query: { first_dm_flow_id: contact.firstDmFlowId },
          body: {
            phone_number: contact.phoneNumber,
            request_id: contact.requestId,
            email_view: contact.emailView,
          },
          response: contactInvitationSchema(api.baseUrl),
        })
        .catch(whenInviteesRejected),

    revoke: (threadId: string, invitationId: string) =>
      api.send({
        method: "DELETE",
        path: apiPath`api/v1/threads/${threadId}/invitations/${invitationId}`,
        ...NO_ANSWER,
      }),

    received: async (signal?: AbortSignal): Promise<readonly ThreadInvitation[]> =>
      (await api.send({ method: "GET", path: "api/v1/thread-invitations", signal, response: received }))
        .items,

    preview: (token: string, signal?: AbortSignal) =>
      api.send({
        method: "GET",
        path: apiPath`api/v1/thread-invitations/${token}`,
        signal,
        response: invitationPreviewSchema(api.baseUrl),
      }),

    // A 403, 404 or 410 resolves to `unavailable`. A 500 or a lost connection still rejects, so
    // the caller can tell an unusable invitation from a failed attempt.
    accept: (token: string): Promise<JoinOutcome> =>
      api
        .send({
          method: "POST",
          path: apiPath`api/v1/thread-invitations/${token}/accept`,
          response: thread,
        })
        .then(joined, whenRefused([403, 404, 410], UNAVAILABLE)),

    decline: (token: string) =>
      api.send({
        method: "POST",
        path: apiPath`api/v1/thread-invitations/${token}/decline`,
        ...NO_ANSWER,
      }),

    // `call` is sent as true or left undefined; false is never sent.
    groupLink: (threadId: string, { call }: Readonly<{ call?: boolean }>, signal?: AbortSignal) =>
      api.send({
        method: "POST",
        path: apiPath`api/v1/threads/${threadId}/group-link`,
        body: { call: call || undefined },
        signal,
        response: groupLinkSchema,
      }),

    // The token goes in the body, not in the path as with invitations. A 410 isn't among the
    // refusals here, so it would reject.
    previewGroupLink: (token: string, signal?: AbortSignal): Promise<GroupLinkOutcome> =>
      api
        .send({
          method: "POST",
          path: "api/v1/group-links/resolve",
          body: { token },
          signal,
          response: groupLinkPreviewSchema(api.baseUrl),
        })
        .then((preview) => ({ kind: "preview", preview }), whenRefused([403, 404], UNAVAILABLE)),

    joinGroupLink: (token: string): Promise<JoinOutcome> =>
      api
        .send({ method: "POST", path: "api/v1/group-links/join", body: { token }, response: thread })
        .then(joined, whenRefused([403, 404], UNAVAILABLE)),
  };
}
