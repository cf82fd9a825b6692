/*
 * Creates, changes and ends workspaces, and manages their members, invitations, join links and the
 * confirming of work addresses. It builds on the list API, whose `list` also serves as the way to
 * find out what became of a change. Requests fall into three kinds: values that are simply set are
 * repeated through `set`; changes that can be recognised afterwards go through `settleChange` with
 * a test on the workspace read anew; and those that do neither, such as `create`, are sent
 * directly. Workspaces in answers pass through `withAbsolutePictures`.
 */
import * as z from "zod/mini";
import { type ApiClient, type ApiRequest, apiPath, NO_ANSWER } from "@/renderer/platform/api/api-client";
import { errorCodeOf, hasStatus } from "@/renderer/platform/api/api-errors";
import { resolveAddress } from "@/renderer/platform/api/resolve-address";
import { repeatUntilSettled, settleChange } from "@/renderer/platform/api/settle-change";
import type { ThemeHue } from "@/renderer/platform/chat-colors";
import { permissionsToWire } from "@/renderer/platform/people/access-permissions";
import { areSameItems, haveSameMembers } from "@/renderer/platform/state/shallow-equality";
import { createSlackImportApi, type SlackImportApi } from "./slack-import-api";
import {
  type Workspace,
  type WorkspaceBaseDefaults,
  type WorkspaceConnectorShare,
  type WorkspaceRole,
  workspaceSchema,
} from "./workspace";
import {
  emailOptionsSchema,
  joinPageSchema,
  type ResendWait,
  resendWaitSchema,
  type WorkspaceEmailOptions,
  type WorkspaceJoinPage,
  type WorkspaceOnboardingTarget,
} from "./workspace-joining";
import { createWorkspaceListApi, type WorkspaceListApi, withAbsolutePictures } from "./workspace-list-api";

/**
 * Everything that the service does with workspaces. Screens ask for it with `clientFor(session.api, createWorkspacesApi)`;
 * `session.workspaces` has only what a start needs. Each change answers with the workspace as it then is.
 */
export type WorkspacesApi = WorkspaceListApi &
  Readonly<{
    /** A sender that the service refuses is left out: the workspace then has none. */
    create(name: string, defaultSenderEmail?: string): Promise<Workspace>;
    rename(workspaceId: string, name: string): Promise<Workspace>;
    delete(workspaceId: string): Promise<void>;
    /** The viewer's own part in it ends, and with an owner's the whole workspace. */
    leave(workspace: Pick<Workspace, "id" | "role">, viewerId: string): Promise<void>;
    /** Nothing where the service has no colours for workspaces. */
    setChatHue(workspaceId: string, hue: ThemeHue): Promise<Workspace | undefined>;
    /** The viewer's own. */
    setDefaultSender(workspaceId: string, email: string): Promise<Workspace>;
    setBaseDefaults(workspaceId: string, defaults: WorkspaceBaseDefaults): Promise<Workspace>;
    /**
     * Changes the defaults that the workspace has by now. The service takes them only as a whole, and another admin may
     * have changed some meanwhile.
     */
    changeBaseDefaults(workspaceId: string, change: DefaultsChange): Promise<Workspace>;
    uploadImage(workspaceId: string, file: Blob, signal?: AbortSignal): Promise<Workspace>;
    /** Writes the whole list, with `unread` as it came. Fails when it isn't at `expectedVersion` any more. */
    setConnectors(
      workspaceId: string,
      connectors: readonly WorkspaceConnectorShare[],
      expectedVersion?: string,
      unread?: Workspace["unreadConnectors"],
    ): Promise<Workspace>;

    invite(workspaceId: string, userIds: readonly string[]): Promise<Workspace>;
    /** Answers the viewer's own invitation. Nothing after a decline. */
    respond(workspaceId: string, accept: boolean, answer?: InvitationAnswer): Promise<Workspace | undefined>;
    /** As `owner`, the member takes over from the viewer. */
    setRole(workspaceId: string, userId: string, role: WorkspaceRole): Promise<void>;
    /** Also takes an invitation back. */
    removeMember(workspaceId: string, userId: string): Promise<void>;

    joinLink(workspaceId: string, signal: AbortSignal): Promise<string>;
    /** Also resolves where another admin has answered first: the workspace's members tell how. */
    answerJoin(workspaceId: string, userId: string, approve: boolean, requestId?: string): Promise<Workspace>;
    joinPage(token: string, signal: AbortSignal): Promise<WorkspaceJoinPage>;
    requestJoin: Join;
    acceptJoin: Join;

    /** Confirms the work address that joining may ask for. */
    onboarding: WorkspaceOnboardingApi;
    slackImport: SlackImportApi;
  }>;

/**
 * Must work from its argument alone and have no side effects: `changeBaseDefaults` may call it
 * again with newer defaults when the change is repeated.
 */
export type DefaultsChange = (now: WorkspaceBaseDefaults) => WorkspaceBaseDefaults;

/** What the person has seen and confirmed. */
export type InvitationAnswer = Readonly<{
  permissionsVersion?: string;
  invitationId?: string;
  primaryEmail?: string;
}>;

/**
 * The permissions version is the one the person was shown on the join page. Both calls answer with
 * the page as it is after joining or asking to.
 */
type Join = (token: string, permissionsVersion: string, primaryEmail?: string) => Promise<WorkspaceJoinPage>;

export type WorkspaceOnboardingApi = Readonly<{
  emails(target: WorkspaceOnboardingTarget, signal: AbortSignal): Promise<WorkspaceEmailOptions>;
  sendCode(target: WorkspaceOnboardingTarget, email: string): Promise<ResendWait>;
  /** Gives the confirmed address. One that the service offered needs no code. */
  verify(
    target: WorkspaceOnboardingTarget,
    email: string,
    code: string | undefined,
  ): Promise<Readonly<{ email: string }>>;
}>;

/**
 * A request without its response schema, which the helpers below add according to what the answer
 * should be.
 */
type Change = Pick<ApiRequest<unknown>, "method" | "path" | "body" | "signal" | "timeoutMs">;

/**
 * Three minutes, used for the image upload alone.
 */
const UPLOAD_TIMEOUT_MS = 180_000;

/**
 * The returned methods use helpers declared after the `return`; as function declarations these are
 * hoisted, so they exist by then. Constants such as `change` and `set` have to stay above it.
 */
export function createWorkspacesApi(api: ApiClient): WorkspacesApi {
  const lists = createWorkspaceListApi(api);
  // Sends once and reads the answer as a workspace. Whether it may be repeated is for the caller
  // to decide, through `set` or `settle`.
  const change = async (request: Change) =>
    withAbsolutePictures(await api.send({ ...request, response: workspaceSchema }), api.baseUrl);
  /** What is simply set may be set again. */
  const set = (request: Change) => repeatUntilSettled(() => change(request));
  // Not wrapped in `set`: the request has no id of its own, so a repeat could make a second
  // workspace of the same name.
  const create = (body: object) => change({ method: "POST", path: "api/v1/workspaces", body });

  return {
    ...lists,
    async create(name, defaultSenderEmail) {
      // An empty sender is treated like a missing one.
      if (!defaultSenderEmail) return create({ name });
      try {
        // The `await` is needed: without it the promise would leave the `try` before failing, and
        // the `catch` would never see the refusal.
        return await create({ name, default_sender_email: defaultSenderEmail });
      } catch (error) {
        // Only a 400 with `invalid_request` leads to a second attempt without the sender. After
        // any other failure, such as a lost answer, the workspace may exist already, so trying
        // again here could double it.
        if (!hasStatus(error, 400) || error.errorCode !== "invalid_request") throw error;
        return create({ name });
      }
    },
    rename: (workspaceId, name) =>
      set({ method: "PATCH", path: apiPath`api/v1/workspaces/${workspaceId}`, body: { name } }),
    delete: deleteWorkspace,
    // The role comes from the caller's copy and decides between two requests: `owner` deletes the
    // workspace for everyone, any other role removes only the viewer's membership. Both count as
    // done once the workspace is gone from the viewer's list.
    leave: ({ id, role }, viewerId) =>
      endOwn(id, () => (role === "owner" ? deleteWorkspace(id) : send("DELETE", memberPath(id, viewerId)))),
    async setChatHue(workspaceId, hue) {
      const path = apiPath`api/v1/workspaces/${workspaceId}/chat-hue`;
      try {
        // Awaited so that the `catch` below can turn a 404 into undefined. Other failures still
        // reach the caller.
        return await set({ method: "PUT", path, body: { hue } });
      } catch (error) {
        if (hasStatus(error, 404)) return undefined;
        throw error;
      }
    },
    setDefaultSender: (workspaceId, email) =>
      set({
        method: "PUT",
        path: apiPath`api/v1/workspaces/${workspaceId}/members/me/default-sender`,
        body: { email },
      }),
    setBaseDefaults: (workspaceId, defaults) => set(defaultsRequest(workspaceId, defaults)),
    // Reading and writing are repeated together, so each attempt applies `wanted` to the defaults
    // as they are at that moment. Were the read outside, a repeat could write back what another
    // admin has replaced in between.
    changeBaseDefaults: (workspaceId, wanted) =>
      repeatUntilSettled(async () => {
        // Any state of the workspace will do here; only its presence matters, as its defaults are
        // the starting point.
        const workspace = await find(workspaceId, () => true);
        if (!workspace) throw new Error("The workspace is no longer available.");
        return change(defaultsRequest(workspaceId, wanted(workspace.baseDefaults)));
      }),
    uploadImage(workspaceId, file, signal) {
      const body = new FormData();
      // The file name takes its ending from the media type: `image/jpeg` gives `workspace.jpeg`. A
      // blob without a type splits into a single empty part, so the ending falls back to `png`.
      body.append("file", file, `workspace.${file.type.split("/")[1] || "png"}`);
      const path = apiPath`api/v1/workspaces/${workspaceId}/image`;
      return set({ method: "POST", path, body, timeoutMs: UPLOAD_TIMEOUT_MS, signal });
    },
    // The list is written whole, so leaving out `unread` would end the shares that this build
    // can't read. The check for a lost answer compares only the readable ones. It asks for
    // `isAdmin` too, because `connectors` defaults to an empty list when absent, which would
    // otherwise look like a successful removal of all shares.
    setConnectors: (workspaceId, connectors, expectedVersion, unread = []) =>
      settle(
        workspaceId,
        {
          method: "PUT",
          path: apiPath`api/v1/workspaces/${workspaceId}/connectors`,
          body: {
            expected_version: expectedVersion || undefined,
            connectors: [
              ...connectors.map(({ ownerId, source, handle }) => ({ owner_id: ownerId, source, handle })),
              ...unread,
            ],
          },
        },
        (workspace) => workspace.isAdmin && areSameItems(workspace.connectors, connectors, haveSameMembers),
      ),

    // Invited people appear among the members with the status `invited`, so the change shows as
    // soon as each id is found there, whether or not anybody has accepted. With no ids, the test
    // holds for any workspace that is found.
    invite: (workspaceId, user_ids) =>
      settle(
        workspaceId,
        {
          method: "POST",
          path: apiPath`api/v1/workspaces/${workspaceId}/invitations`,
          body: { user_ids },
        },
        ({ members }) => user_ids.every((userId) => members.some(({ id }) => id === userId)),
      ),
    // The default `{}` lets callers leave out the answer altogether. Accepting and declining are
    // confirmed in opposite ways: by an active workspace in the list, or by none.
    async respond(workspaceId, accept, { permissionsVersion, invitationId, primaryEmail } = {}) {
      const answer = { invitation_id: invitationId };
      if (accept) {
        // Only accepting sends the permissions version and the address. A decline needs no more
        // than the invitation's id.
        const body = {
          ...answer,
          permissions_version: permissionsVersion,
          primary_email: primaryEmail || undefined,
        };
        const path = apiPath`api/v1/workspaces/${workspaceId}/accept`;
        return settle(workspaceId, { method: "POST", path, body }, ({ status }) => status === "active");
      }
      const path = apiPath`api/v1/workspaces/${workspaceId}/decline`;
      // Declining takes the workspace off the viewer's list, so there is none to return and
      // `endOwn` waits for its absence.
      await endOwn(workspaceId, () => send("POST", path, answer));
      return undefined;
    },
    // Settled when that member has exactly the wanted role. What becomes of the viewer's own role
    // in a handover isn't tested.
    setRole: (workspaceId, userId, role) =>
      changeMember(
        workspaceId,
        () => send("PATCH", memberPath(workspaceId, userId), { role }),
        ({ members }) => members.some((member) => member.id === userId && member.role === role),
      ),
    // The workspace itself must still be listed, with the member missing from it. If it can't be
    // found, that proves nothing about the removal, and the check gives undefined.
    removeMember: (workspaceId, userId) =>
      changeMember(
        workspaceId,
        () => send("DELETE", memberPath(workspaceId, userId)),
        ({ members }) => !members.some(({ id }) => id === userId),
      ),

    // The answer must hold a well-formed URL, or the call fails instead of handing out a link that
    // can't be opened.
    async joinLink(workspaceId, signal) {
      const path = apiPath`api/v1/workspaces/${workspaceId}/join-link`;
      return (await api.send({ method: "POST", path, response: z.object({ url: z.url() }), signal })).url;
    },
    // The check asks only whether the request is gone, not which way it was answered. `isAdmin`
    // matters because `joinRequests` defaults to an empty list when absent, and that would pass
    // for an answered request.
    answerJoin: (workspaceId, userId, approve, request_id) =>
      settle(
        workspaceId,
        {
          method: "POST",
          path: apiPath`api/v1/workspaces/${workspaceId}/join-requests/${userId}`,
          body: { approve, request_id },
        },
        ({ isAdmin, joinRequests }) => isAdmin && !joinRequests.some(({ id }) => id === userId),
      ),
    joinPage,
    // An empty step asks to join, and `/accept` joins directly. `confirmed` carries the
    // permissions version and the optional address on to `join`.
    requestJoin: (token, ...confirmed) => join(token, "", ...confirmed),
    acceptJoin: (token, ...confirmed) => join(token, "/accept", ...confirmed),

    onboarding: createWorkspaceOnboardingApi(api),
    slackImport: createSlackImportApi(api),
  };

  /** Where the answer was lost, the workspace tells by itself whether it has changed. */
  function settle(
    workspaceId: string,
    request: Change,
    hasChanged: (workspace: Workspace) => boolean,
  ): Promise<Workspace> {
    // The second function gives the workspace when the test holds and undefined when it doesn't.
    // So `hasChanged` must be true only of a state that the request would have brought about.
    return settleChange(
      () => change(request),
      () => find(workspaceId, hasChanged),
    );
  }

  // For member requests, whose answers have no content. The parameter `change` hides the outer one
  // of that name, which would try to read a workspace.
  async function changeMember(
    workspaceId: string,
    change: () => Promise<void>,
    hasChanged: (workspace: Workspace) => boolean,
  ): Promise<void> {
    // The request resolves to nothing, and undefined already stands for an unproven change in the
    // check. Both sides therefore give `true` for success.
    await settleChange(
      () => change().then(() => true),
      async () => (await find(workspaceId, hasChanged)) && true,
    );
  }

  /** For a change after which the viewer has no such workspace any more. */
  async function endOwn(workspaceId: string, change: () => Promise<void>): Promise<void> {
    // The test is turned round compared with `changeMember`: finding the workspace means that the
    // change hasn't shown yet. If the list can't be read, `find` rejects, so a failed read isn't
    // mistaken for a workspace that is gone.
    await settleChange(
      () => change().then(() => true),
      async () => ((await find(workspaceId, () => true)) ? undefined : true),
    );
  }

  // For requests whose answer isn't read, unlike `change`, which needs a workspace in it.
  function send(method: Change["method"], path: string, body?: object): Promise<void> {
    return api.send({ method, path, body, ...NO_ANSWER });
  }

  function deleteWorkspace(workspaceId: string): Promise<void> {
    return send("DELETE", apiPath`api/v1/workspaces/${workspaceId}`);
  }

  // Reads the whole list anew each time, so the test runs on the service's present state and not
  // on a cached copy. Undefined covers two cases: the workspace isn't listed, or it is but doesn't
  // fit.
  async function find(workspaceId: string, fits: (workspace: Workspace) => boolean) {
    return (await lists.list()).find((workspace) => workspace.id === workspaceId && fits(workspace));
  }

  // Opening the page, asking to join and joining all answer with the same page, so parsing and
  // resolving the image are done here for all three.
  async function openJoinPage(request: Change): Promise<WorkspaceJoinPage> {
    const page = await api.send({ ...request, response: joinPageSchema });
    return { ...page, imageUrl: page.imageUrl && resolveAddress(page.imageUrl, api.baseUrl) };
  }

  // `join` calls this without a signal for its check.
  function joinPage(token: string, signal?: AbortSignal): Promise<WorkspaceJoinPage> {
    return openJoinPage({ method: "GET", path: apiPath`api/v1/workspaces/join/${token}`, signal });
  }

  function join(token: string, step: "" | "/accept", permissions_version: string, primaryEmail?: string) {
    // The step is added after the template because it brings its own slash: for a token `T` the
    // path ends in `join/T` or `join/T/accept`.
    const path = apiPath`api/v1/workspaces/join/${token}` + step;
    const body = { permissions_version, primary_email: primaryEmail || undefined };
    return settleChange(
      () => openJoinPage({ method: "POST", path, body }),
      async () => {
        const page = await joinPage(token);
        // `active` settles both steps. `requested` is enough only when asking to join; after
        // `/accept` it means that the person isn't in yet, so the check gives undefined, as it
        // does for `none` and `invited`.
        return page.status === "active" || (page.status === "requested" && !step) ? page : undefined;
      },
    );
  }
}

/**
 * Shared by the plain and the read-then-write way of changing defaults. The preset is called
 * `mode` on the wire, the reverse of what `baseDefaultsSchema` does when reading.
 */
function defaultsRequest(workspaceId: string, { preset, permissions }: WorkspaceBaseDefaults): Change {
  return {
    method: "PUT",
    path: apiPath`api/v1/workspaces/${workspaceId}/defaults`,
    body: { mode: preset, permissions: permissionsToWire(permissions) },
  };
}

const memberPath = (workspaceId: string, userId: string) =>
  apiPath`api/v1/workspaces/${workspaceId}/members/${userId}`;

/**
 * These calls come before membership, so the target is sent with each of them, together with
 * whichever token it has.
 */
function createWorkspaceOnboardingApi(api: ApiClient): WorkspaceOnboardingApi {
  return {
    // Only reads, yet uses POST, which lets the tokens travel in the body and not in the path.
    emails: (target, signal) =>
      api.send({
        method: "POST",
        path: "api/v1/workspaces/onboarding/email/options",
        body: targetToWire(target),
        response: emailOptionsSchema,
        signal,
      }),
    // Sent without a repeat from here, as another request may send another code.
    sendCode: (target, email) =>
      api.send({
        method: "POST",
        path: "api/v1/workspaces/onboarding/email/code",
        body: { ...targetToWire(target), email },
        response: resendWaitSchema,
      }),
    // An address that is confirmed already needs no code.
    verify: (target, email, code) =>
      repeatUntilSettled(() =>
        api.send({
          method: "POST",
          path: "api/v1/workspaces/onboarding/email/verify",
          body: { ...targetToWire(target), email, code: code || undefined },
          response: z.object({ email: z.string() }),
        }),
      ),
  };
}

/**
 * `||` and not `??`, so that an empty token is dropped like a missing one and isn't sent as a
 * token.
 */
function targetToWire({ workspaceId, linkToken, invitationToken }: WorkspaceOnboardingTarget) {
  return {
    workspace_id: workspaceId,
    link_token: linkToken || undefined,
    invitation_token: invitationToken || undefined,
  };
}

/** The service wants a confirmed work address before the person may join. */
export function isWorkspaceEmailRequired(error: unknown): boolean {
  // Goes by the error code, since the status alone wouldn't tell this refusal from others.
  return errorCodeOf(error) === "workspace_email_required";
}

export function isWorkspaceMissing(error: unknown): boolean {
  // Goes by the status alone, so it means a missing workspace only for errors from requests about
  // a workspace.
  return hasStatus(error, 404);
}
