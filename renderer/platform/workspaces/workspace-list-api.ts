/*
 * Reads the viewer's workspaces and the chats of one workspace, and puts a thread into a
 * workspace. Answers are parsed with zod first, then their picture addresses are resolved against
 * the API's base URL, so callers get records ready to show. `withAbsolutePictures` is exported
 * because workspaces that come back from changes need the same treatment.
 */
import * as z from "zod/mini";
import { createLogger } from "@/packages/log/logger";
import { type ApiClient, apiPath, NO_ANSWER } from "@/renderer/platform/api/api-client";
import { resolveAddress } from "@/renderer/platform/api/resolve-address";
import { repeatUntilSettled } from "@/renderer/platform/api/settle-change";
import { skipUnreadableEntries } from "@/renderer/platform/api/wire-schemas";
import { type Person, withAbsolutePicture } from "@/renderer/platform/people/person";
import { type Workspace, type WorkspaceChatSummary, workspaceChatSchema, workspaceSchema } from "./workspace";

/** What a start needs to divide the chats into workspaces. `createWorkspacesApi` has everything else as well. */
export type WorkspaceListApi = Readonly<{
  /** Those that the person is in or is invited to, in the service's order. */
  list(signal?: AbortSignal): Promise<readonly Workspace[]>;
  chats(workspaceId: string, signal: AbortSignal): Promise<readonly WorkspaceChatSummary[]>;
  /** A visible thread is listed among the workspace's chats, for its members to join. */
  moveThread(threadId: string, workspaceId: string, visible: boolean): Promise<void>;
}>;

const log = createLogger("workspaces");

/**
 * Entries stay `unknown` at this stage, so that one malformed workspace can't fail the whole list.
 * `readWorkspace` then judges them one at a time.
 */
const listSchema = z.object({ workspaces: z.array(z.unknown()) });
const chatsSchema = z.object({ chats: skipUnreadableEntries("workspace.chats", workspaceChatSchema) });

export function createWorkspaceListApi(api: ApiClient): WorkspaceListApi {
  return {
    async list(signal) {
      const path = "api/v1/workspaces";
      const { workspaces } = await api.send({ method: "GET", path, response: listSchema, signal });
      // `?? []` makes `flatMap` drop what couldn't be read: of three entries with a bad second
      // one, the first and third remain, in that order.
      return workspaces
        .flatMap((entry) => readWorkspace(entry) ?? [])
        .map((workspace) => withAbsolutePictures(workspace, api.baseUrl));
    },
    async chats(workspaceId, signal) {
      const path = apiPath`api/v1/workspaces/${workspaceId}/chats`;
      const { chats } = await api.send({ method: "GET", path, response: chatsSchema, signal });
      return chats.map((chat) => ({
        ...chat,
        coverImageUrl: chat.coverImageUrl && resolveAddress(chat.coverImageUrl, api.baseUrl),
      }));
    },
    // Sets the thread's place outright, so sending it twice leaves the same result as once.
    moveThread: (threadId, workspaceId, visible) =>
      repeatUntilSettled(() =>
        api.send({
          method: "PUT",
          path: apiPath`api/v1/threads/${threadId}/workspace`,
          body: { workspace_id: workspaceId, visible },
          ...NO_ANSWER,
        }),
      ),
  };
}

/**
 * Returns a new object and leaves the given one as it was. Members and join requests both carry
 * pictures of people, so both lists are mapped.
 */
export function withAbsolutePictures(workspace: Workspace, baseUrl: string): Workspace {
  const withPicture = <Someone extends Person>(person: Someone) => withAbsolutePicture(person, baseUrl);
  return {
    ...workspace,
    imageUrl: workspace.imageUrl && resolveAddress(workspace.imageUrl, baseUrl),
    members: workspace.members.map(withPicture),
    joinRequests: workspace.joinRequests.map(withPicture),
  };
}

function readWorkspace(entry: unknown): Workspace | undefined {
  const { data, error } = workspaceSchema.safeParse(entry);
  if (error) {
    // Logs only where the parsing failed, not the values found there. Parts of a path are joined
    // with dots, `a` and `b` to `a.b`, and the set keeps a path with several issues from being
    // listed twice.
    const paths = [...new Set(error.issues.map(({ path }) => path.join(".")))].join(" ");
    log.warning("Skipped a workspace this build cannot read", { metadata: { paths } });
  }
  // Undefined after a failed parse, which is what `list` filters out.
  return data;
}
