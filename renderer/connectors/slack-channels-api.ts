/*
 * Lists the channels of a connected Slack account through the service, skipping entries that can't
 * be read. A service that has no such list is told apart from an account without channels.
 */
import * as z from "zod/mini";
import { type ApiClient, apiPath } from "@/renderer/platform/api/api-client";
import { hasStatus } from "@/renderer/platform/api/api-errors";
import { skipUnreadableEntries, wireRecord } from "@/renderer/platform/api/wire-schemas";

export type SlackChannelsApi = Readonly<{
  /** Nothing where the service can't list them. */
  list(account: string, signal: AbortSignal): Promise<readonly SlackChannel[] | undefined>;
}>;

type SlackChannel = Readonly<{ id: string; name: string; isPrivate: boolean }>;

const channelsSchema = z.object({
  channels: skipUnreadableEntries(
    "slack.channels",
    wireRecord({ id: z.string(), name: z.string(), isPrivate: z.boolean() }, { isPrivate: ["private"] }),
  ),
});

export function createSlackChannelsApi(api: ApiClient): SlackChannelsApi {
  return {
    async list(account, signal) {
      const path = apiPath`api/v1/slack/accounts/${account}/channels`;
      try {
        return (await api.send({ method: "GET", path, response: channelsSchema, signal })).channels;
      } catch (error) {
        // Undefined stands for "can't be listed", while an empty array means that there are no
        // channels. An abort or any other failure reaches the caller as an error.
        if (hasStatus(error, 404)) return undefined;
        throw error;
      }
    },
  };
}
