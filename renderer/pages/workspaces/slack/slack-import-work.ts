import type { QueryClient } from "@tanstack/react-query";
import type { ApiClient } from "@/renderer/platform/api/api-client";
import { hasStatus } from "@/renderer/platform/api/api-errors";
import { clientFor } from "@/renderer/platform/api/client-for";
import { invalidateAndRefetch } from "@/renderer/platform/query/invalidate-and-refetch";
import { workspaceQueryKeys } from "@/renderer/platform/query/query-keys";
import type { SlackImport } from "@/renderer/platform/workspaces/slack-import";
import { createWorkspacesApi } from "@/renderer/platform/workspaces/workspaces-api";

export type SlackImportWork = ReturnType<typeof createSlackImportWork>;

type Session = Readonly<{ api: ApiClient; queryClient: QueryClient }>;

/** What is done to a workspace's import. All screens that show it follow each answer of the service. */
export function createSlackImportWork({ api, queryClient }: Session, workspaceId: string) {
  const { slackImport } = clientFor(api, createWorkspacesApi);
  const queryKey = workspaceQueryKeys.slackImport(workspaceId);

  async function follow(answer: Promise<SlackImport>): Promise<SlackImport> {
    try {
      const record = await answer;
      await show(record);
      return record;
    } catch (error) {
      // Another admin has moved the import on, and every further try would be refused as well.
      if (hasStatus(error, 409)) void invalidateAndRefetch(queryClient, { queryKey });
      throw error;
    }
  }

  async function show(record: SlackImport): Promise<void> {
    // What an older read brings would take the answer's place.
    await queryClient.cancelQueries({ queryKey });
    queryClient.setQueryData<SlackImport | null>(queryKey, (shown) =>
      shown && shown.revision > record.revision ? shown : record,
    );
  }

  return {
    prepare: ({ account, channels, completedRevision }: ChosenChannels) =>
      follow(slackImport.prepare(workspaceId, account, channels, completedRevision)),

    /** Looks people up until all are found. */
    async search(signal: AbortSignal): Promise<void> {
      let isCollecting = true;
      while (isCollecting) isCollecting = (await follow(slackImport.scan(workspaceId, signal))).collecting;
    },

    review: (people: readonly string[], addresses: readonly string[], signal: AbortSignal) =>
      follow(slackImport.review(workspaceId, people, addresses, signal)),

    launch: (people: readonly string[], signal: AbortSignal) =>
      follow(slackImport.launch(workspaceId, people, [], signal)),

    /** Makes the chats and invites people until all is done. `retry` first takes up what failed or has expired. */
    async run({ retry }: Readonly<{ retry: boolean }>, signal: AbortSignal): Promise<void> {
      let record = await slackImport[retry ? "retry" : "read"](workspaceId, signal);
      if (!record) throw new Error("Import unavailable");
      await show(record);
      // Only the person renews what has expired.
      while (record.pending && !record.expired)
        record = await follow(slackImport.advance(workspaceId, signal));
      void invalidateAndRefetch(queryClient, { queryKey: workspaceQueryKeys.list() });
    },

    async revoke(personId: string): Promise<void> {
      await follow(slackImport.revoke(workspaceId, personId));
      const queryKey = workspaceQueryKeys.slackImportHistory(workspaceId);
      await invalidateAndRefetch(queryClient, { queryKey });
    },
  };
}

export type ChosenChannels = Readonly<{
  account: string;
  channels: readonly string[];
  /** Of the finished import after which this is another round. */
  completedRevision?: number;
}>;
