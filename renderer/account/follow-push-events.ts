import type { QueryClient } from "@tanstack/react-query";
import * as z from "zod/mini";
import { createLogger } from "@/packages/log/logger";
import type { ChatEngine } from "@/renderer/chat/chat-engine";
import { person } from "@/renderer/chat/wire/fields";
import type { ProfileStore } from "@/renderer/platform/account/profile-store";
import { normalizeBaseUrl } from "@/renderer/platform/api/request-context";
import { readUntilAnswered, type ServiceReach } from "@/renderer/platform/api/retries";
import type { AbortableScope } from "@/renderer/platform/async/abortable-scope";
import { createLatestQueue } from "@/renderer/platform/async/latest-queue";
import type { Person } from "@/renderer/platform/people/person";
import type { PresenceStore } from "@/renderer/platform/presence/presence-store";
import { peopleQueryKeys } from "@/renderer/platform/query/query-keys";
import { patchCachedProfile } from "./patch-cached-profile";

const log = createLogger("people");

type Services = Readonly<{
  chat: ChatEngine;
  users: ProfileStore;
  presence: PresenceStore | undefined;
  queryClient: QueryClient;
  reach: ServiceReach;
}>;

/** Hands what the event stream tells of other things than chats to the services that it concerns. */
export function followPushEvents(
  { chat, users, presence, queryClient, reach }: Services,
  apiBaseUrl: string,
  scope: AbortableScope,
): void {
  const refreshProfile = createLatestQueue<void>(scope, (_, signal) =>
    readUntilAnswered(() => users.refresh(signal), { reach, signal }),
  );
  scope.defer(chat.follow([], refreshProfile));
  scope.defer(
    chat.hostEvents.subscribe(({ type, payload }) => {
      if (type === "presence_updated") presence?.receive(payload);
    }),
  );
  const refreshRelationships = () => {
    void queryClient.invalidateQueries({ queryKey: peopleQueryKeys.relationship() });
    // Nobody is to write to somebody whom they have just blocked.
    void queryClient.invalidateQueries({ queryKey: peopleQueryKeys.suggestions() });
  };
  scope.defer(chat.follow(["relationship_updated"], refreshRelationships));
  scope.defer(
    subscribePersonUpdates(chat, apiBaseUrl, (updated) => {
      scope.fork(() => patchCachedProfile(queryClient, updated));
      if (updated.id === users.getSnapshot().id) refreshProfile();
    }),
  );
}

/** Hears of people's changed profiles, whose pictures may be relative to `apiBaseUrl`. Returns the end of it. */
export function subscribePersonUpdates(
  chat: Pick<ChatEngine, "hostEvents">,
  apiBaseUrl: string,
  handler: (person: Person) => void,
): () => void {
  const schema = z.object({ user: person(normalizeBaseUrl(apiBaseUrl)) });
  return chat.hostEvents.subscribe(({ type, payload }) => {
    if (type !== "person_updated") return;
    const { data, error } = schema.safeParse(payload);
    if (data) handler(data.user);
    else log.warning("Skipped a profile change this build cannot read", { error });
  });
}
