/*
 * Drives a Slack import through the service and handles the invitation links that lead a person
 * into a workspace. The service holds the import's state: `prepare` sets the account and channels,
 * `scan` looks people up, `review` and `launch` submit the chosen people, and `advance` carries
 * out the sending. Each of them resolves to the import as the service answered it, and nothing is
 * kept here between calls, so the caller decides from that answer which step comes next. Steps go
 * through `repeatUntilSettled`, while `prepare` and `accept` use `settleChange` with a check that
 * reads the current state.
 */
import * as z from "zod/mini";
import { type ApiClient, type ApiRequest, apiPath } from "@/renderer/platform/api/api-client";
import { errorCodeOf } from "@/renderer/platform/api/api-errors";
import { resolveAddress } from "@/renderer/platform/api/resolve-address";
import { repeatUntilSettled, settleChange } from "@/renderer/platform/api/settle-change";
import { orNull, skipUnreadableEntries } from "@/renderer/platform/api/wire-schemas";
import {
  type SlackChannel,
  type SlackImport,
  type SlackImportRecipient,
  slackChannelSchema,
  slackImportSchema,
  slackRecipientSchema,
} from "./slack-import";
import {
  type ResendWait,
  resendWaitSchema,
  type WorkspaceInvitationPreview,
  workspaceInvitationSchema,
} from "./workspace-joining";

/** Brings the people of a Slack workspace over, and lets in those who open its invitations. */
export type SlackImportApi = Readonly<{
  channels(workspaceId: string, account: string, signal: AbortSignal): Promise<readonly SlackChannel[]>;
  /** Whom earlier rounds invited. */
  history(workspaceId: string, signal: AbortSignal): Promise<readonly SlackImportRecipient[]>;
  /**
   * Resolves to null when there is no import, so test for that before looking at `started` or
   * `channels`.
   */
  read(workspaceId: string, signal: AbortSignal): Promise<SlackImport | null>;
  /** Chooses the channels. `completedRevision` is that of a finished import, to begin another round after it. */
  prepare(
    workspaceId: string,
    account: string,
    channels: readonly string[],
    completedRevision?: number,
  ): Promise<SlackImport>;
  /** Looks some more people up. To be repeated while the import is `collecting`. */
  scan(workspaceId: string, signal: AbortSignal): Promise<SlackImport>;
  review: ChoosePeople;
  launch: ChoosePeople;
  /** Makes some more chats and sends some more invitations. To be repeated while the import is `pending`. */
  advance(workspaceId: string, signal: AbortSignal): Promise<SlackImport>;
  /** Takes up again what failed or has expired. */
  retry(workspaceId: string, signal: AbortSignal): Promise<SlackImport>;
  revoke(workspaceId: string, personId: string): Promise<SlackImport>;

  invitation(token: string, signal: AbortSignal): Promise<WorkspaceInvitationPreview>;
  sendCode(token: string): Promise<ResendWait>;
  accept(
    token: string,
    code: string | undefined,
    permissionsVersion: string,
  ): Promise<Readonly<{ workspace_id: string }>>;
}>;

/**
 * `review` and `launch` share this signature because they send the same body and differ only in
 * the last part of the path.
 */
type ChoosePeople = (
  workspaceId: string,
  people: readonly string[],
  manualEmails: readonly string[],
  signal: AbortSignal,
) => Promise<SlackImport>;

export function createSlackImportApi(api: ApiClient): SlackImportApi {
  // An import is required here, so an answer to a step without one fails to parse. `read` shadows
  // this schema with one that allows null, as a read may well find nothing.
  const response = z.object({ import: slackImportSchema });
  /** Each step goes on from where the import is, so it may be sent again. */
  const change = async (request: Pick<ApiRequest<unknown>, "method" | "path" | "body" | "signal">) =>
    (await repeatUntilSettled(() => api.send({ ...request, response }), request.signal)).import;
  // Fixes the step when the API object is built and leaves a function of workspace and signal:
  // `work("scan")` posts to a path ending in `slack-import/scan`. These steps carry no body, since
  // the service knows where the import stands.
  const work =
    (step: "scan" | "advance" | "retry") =>
    (workspaceId: string, signal: AbortSignal): Promise<SlackImport> =>
      change({
        method: "POST",
        path: apiPath`api/v1/workspaces/${workspaceId}/slack-import/${step}`,
        signal,
      });
  // `manual_emails` is spelt as on the wire so that the shorthand in the body gives the right
  // field name. Renaming the parameter alone would change what is sent.
  const choose =
    (step: "review" | "launch"): ChoosePeople =>
    (workspaceId, people, manual_emails, signal) =>
      change({
        method: "POST",
        path: apiPath`api/v1/workspaces/${workspaceId}/slack-import/${step}`,
        body: { people, manual_emails },
        signal,
      });

  // The signal is optional because the check in `prepare` also calls this, and `prepare` has no
  // signal to hand on.
  async function read(workspaceId: string, signal?: AbortSignal): Promise<SlackImport | null> {
    const path = apiPath`api/v1/workspaces/${workspaceId}/slack-import`;
    const response = z.object({ import: orNull(slackImportSchema) });
    return (await api.send({ method: "GET", path, response, signal })).import;
  }

  // Serves both the preview screen and the check in `accept`, which passes no signal.
  async function invitation(token: string, signal?: AbortSignal): Promise<WorkspaceInvitationPreview> {
    const path = apiPath`api/v1/workspaces/invitations/${token}`;
    const preview = await api.send({ method: "GET", path, response: workspaceInvitationSchema, signal });
    const { image_url } = preview;
    // A missing image stays missing through `&&`; one that is there is resolved against the API's
    // base URL.
    return { ...preview, image_url: image_url && resolveAddress(image_url, api.baseUrl) };
  }

  return {
    async channels(workspaceId, account, signal) {
      const path = apiPath`api/v1/workspaces/${workspaceId}/slack/accounts/${account}/channels`;
      // Shadows the outer `response`, which expects an import. Channels are read entry by entry,
      // so one unreadable channel doesn't cost the whole list.
      const response = z.object({
        channels: skipUnreadableEntries("slack_import.channels", slackChannelSchema),
      });
      return (await api.send({ method: "GET", path, response, signal })).channels;
    },
    async history(workspaceId, signal) {
      const path = apiPath`api/v1/workspaces/${workspaceId}/slack-import/history`;
      const response = z.object({
        recipients: skipUnreadableEntries("slack_import.recipients", slackRecipientSchema),
      });
      return (await api.send({ method: "GET", path, response, signal })).recipients;
    },
    read,
    // Writes the choice with PUT, then, where the answer doesn't settle it, compares the import
    // that the service now has with what was asked for.
    prepare(workspaceId, account, channels, completed_revision) {
      const path = apiPath`api/v1/workspaces/${workspaceId}/slack-import`;
      const body = { account, channels, completed_revision };
      const prepare = async () => (await api.send({ method: "PUT", path, body, response })).import;
      // After a finished import, only one further can begin.
      return settleChange(prepare, async () => {
        const now = await read(workspaceId);
        // An import that has started, or that belongs to another account, can't be taken for the
        // result of this request. Undefined says that the current state doesn't show the change.
        if (!now || now.started || now.account !== account) return undefined;
        // Order doesn't matter in this comparison: asking for `a, b` matches an import with `b,
        // a`, while one with `a, b, c` fails on length, 3 against 2. It counts on the ids in
        // `channels` being distinct.
        const ids = now.channels.map(({ id }) => id);
        return ids.length === channels.length && channels.every((id) => ids.includes(id)) ? now : undefined;
      });
    },
    scan: work("scan"),
    review: choose("review"),
    launch: choose("launch"),
    advance: work("advance"),
    retry: work("retry"),
    // Uses `change` without a signal, so the caller can't abort it once it is under way.
    revoke: (workspaceId, person_id) =>
      change({
        method: "POST",
        path: apiPath`api/v1/workspaces/${workspaceId}/slack-import/revoke`,
        body: { person_id },
      }),

    invitation,
    // Goes straight to `api.send`, with no repeat from here, because a second request may send a
    // second code. The answer tells how long to wait before asking again.
    sendCode: (token) =>
      api.send({
        method: "POST",
        path: apiPath`api/v1/workspaces/invitations/${token}/code`,
        response: resendWaitSchema,
      }),
    // An empty `code` counts as none. The preview's `can_accept` tells beforehand whether the
    // invitation can do without one.
    accept(token, code, permissions_version) {
      // A function, because it may run again: when the check finds `is_member` true, the same
      // request is sent once more and its answer becomes the result. Otherwise the check gives
      // undefined.
      const join = () =>
        api.send({
          method: "POST",
          path: apiPath`api/v1/workspaces/invitations/${token}/accept`,
          body: { code: code || undefined, permissions_version },
          response: z.object({ workspace_id: z.string() }),
        });
      // Who is a member by now may still lack the chats.
      return settleChange(join, async () => ((await invitation(token)).is_member ? join() : undefined));
    },
  };
}

/** What the person can do about it: wait, connect Slack again, or just try again. */
export function slackImportFailureKind(error: unknown): "rate-limited" | "reconnect" | "other" {
  // An error that carries no known code falls through both tests and ends as `other`.
  const code = errorCodeOf(error);
  if (code === "rate_limited") return "rate-limited";
  return code === "missing_scopes" || code === "reconnect_required" ? "reconnect" : "other";
}
