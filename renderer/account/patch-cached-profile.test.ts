/*
 * Follows a pushed change of a person from the host event to the query cache:
 * subscribePersonUpdates makes a person of the event, and patchCachedProfile writes it into the
 * cached answers. The same builder, answersWith, fills the cache with the old Ann and then states
 * what it should hold with the new one.
 */
import { expect, onTestFinished, test } from "vitest";
import type { HostEvent } from "@/renderer/chat/wire/stream-events";
import type { Person } from "@/renderer/platform/people/person";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import {
  chatQueryKeys,
  invitationQueryKeys,
  peopleQueryKeys,
  workspaceQueryKeys,
} from "@/renderer/platform/query/query-keys";
import { createEmitter } from "@/renderer/platform/state/emitter";
import { subscribePersonUpdates } from "./follow-push-events";
import { patchCachedProfile } from "./patch-cached-profile";

const BEN = { id: "ben", username: "ben" };
/**
 * Bears Ann's old name but has no id to match, so it must come through unchanged.
 */
const CONTACT = { displayName: "Ann Lee", phoneNumber: "+15550100001" };
/**
 * Shared by both sets of answers, since toEqual compares functions by identity.
 */
const searchText = () => "";

const answersWith = (ann: Person) =>
  [
    [
      chatQueryKeys.members("with"),
      { members: [BEN, { ...ann, status: { label: "Away" } }], pendingInvitations: [{ recipient: ann }, {}] },
    ],
    [chatQueryKeys.members("without"), { members: [BEN], pendingInvitations: [] }],
    [invitationQueryKeys.received(), [{ inviter: BEN }, { inviter: ann }]],
    [invitationQueryKeys.preview("token"), { inviter: ann, members: [ann, BEN] }],
    [
      peopleQueryKeys.list("all"),
      { users: [BEN, ann], contacts: [CONTACT], suggested: [CONTACT, ann], searchText },
    ],
    [peopleQueryKeys.suggestions(), { users: [ann, BEN], contacts: [CONTACT] }],
    [peopleQueryKeys.usernameMatch(undefined, "ann"), ann],
    [peopleQueryKeys.usernameMatch(undefined, "nobody"), null],
    [workspaceQueryKeys.list(), [{ members: [BEN, { ...ann, role: "admin" }] }]],
    [chatQueryKeys.messageSearch("tea"), { pages: [{ hits: [{}] }, { hits: [{ author: ann }] }] }],
  ] as const;

test("a pushed change of a person shows in every cached answer that holds them, and touches no other", async () => {
  const client = createQueryClient();
  onTestFinished(() => client.clear());
  for (const [key, answer] of answersWith({ id: "ann", username: "ann", displayName: "Ann Lee" }))
    client.setQueryData(key, answer);
  // Keeps the state object itself: a write would replace it even if the data stayed equal, and
  // toBe below would notice.
  const untouched = client.getQueryState(chatQueryKeys.members("without"));

  const hostEvents = createEmitter<HostEvent>();
  const patches: Promise<void>[] = [];
  subscribePersonUpdates({ hostEvents }, "https://service.example/", (person) =>
    patches.push(patchCachedProfile(client, person)),
  );
  // The first event lacks a username and leads to no patch, so two events give the one result
  // expected below.
  for (const user of [{ id: "ann" }, { id: "ann", username: "anna", avatar_url: "media/1" }])
    hostEvents.emit({ type: "person_updated", payload: { user } });
  expect(await Promise.all(patches)).toHaveLength(1);

  // The event brought no display name, so the old one must vanish rather than linger. Its relative
  // picture path is resolved against the service's address.
  const anna = { id: "ann", username: "anna", avatarUrl: "https://service.example/media/1" };
  for (const [key, answer] of answersWith(anna)) expect(client.getQueryData(key)).toEqual(answer);
  expect(client.getQueryState(chatQueryKeys.members("without"))).toBe(untouched);
});
