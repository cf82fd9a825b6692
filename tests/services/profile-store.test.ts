/*
 * Tests the store that holds the person's own profile: how refreshes and saves that overlap are
 * settled, how the picture's address is completed, and what a username check answers. Each test
 * starts from a profile loaded from the service, then changes the account behind the store's back
 * or through it. Timers are fake throughout, so the order in which answers arrive is set by the
 * time a test advances.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createProfileStore } from "@/renderer/platform/account/profile-store";
import { loadProfile, type UserProfile } from "@/renderer/platform/account/user-profile";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { startChatService } from "@/tests/chat/api-clients";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

async function startProfile() {
  const { service, robin } = startChatService();
  // Time passes only where a test says so, and none of it for a late answer.
  service.moods.set(undefined);
  // Collects the names handed to storage. The profile loaded at the start is not among them, so a
  // test sees just what the store wrote itself.
  const written: (string | undefined)[] = [];
  const users = createProfileStore({
    api: robin.api,
    profile: await loadProfile(robin.api, NEVER_ABORTED),
    stored: { write: async ({ displayName }: UserProfile) => void written.push(displayName) },
  });
  return { service, users, written };
}

test.each(["a save", "a later refresh"])("a refresh that %s overtook brings nothing old back", async (by) => {
  const { service, users, written } = await startProfile();
  service.faults.next("GET api/v1/me", { answerDelayMs: 1000 });
  const slow = users.refresh(NEVER_ABORTED);
  // Lets the slow request get under way before the name changes, so that its answer is the
  // outdated one.
  await vi.advanceTimersByTimeAsync(0);
  if (by === "a save") {
    await users.saveProfile({ displayName: "Rob" }, NEVER_ABORTED);
  } else {
    service.accounts.update(service.accounts.ready, { display_name: "Rob" });
    await users.refresh(NEVER_ABORTED);
  }
  await vi.advanceTimersByTimeAsync(1000);
  // The overtaken refresh resolves with the newer profile, the very object in the snapshot, and
  // writes nothing to storage: “Rob” is there once, from the save or the later refresh.
  expect((await slow).displayName).toBe("Rob");
  expect(users.getSnapshot()).toBe(await slow);
  expect(written).toEqual(["Rob"]);
});

test("of two refreshes that answer in order, the later one counts", async () => {
  const { service, users } = await startProfile();
  // Both answers take 1000 ms. The refreshes start at 0 and 500, so they answer at 1000 and 1500,
  // which is where the two advances below end.
  service.faults.next("GET api/v1/me", { answerDelayMs: 1000, times: 2 });
  users.refresh(NEVER_ABORTED);
  await vi.advanceTimersByTimeAsync(500);
  service.accounts.update(service.accounts.ready, { display_name: "Rob" });
  users.refresh(NEVER_ABORTED);
  await vi.advanceTimersByTimeAsync(1000);
  expect(users.getSnapshot().displayName).toBe("Rob");
});

test("the person’s own picture is found where the service keeps it, as it was read and as it was saved", async () => {
  const { service, users } = await startProfile();
  const picture = "media/face";
  service.accounts.update(service.accounts.ready, { avatar_url: picture });
  // The service gives a path without a host, and the store puts the service's address before it,
  // after a refresh as well as after a save.
  const own = { avatarUrl: service.address + picture };
  expect(await users.refresh(NEVER_ABORTED)).toMatchObject(own);
  expect(await users.saveProfile({ displayName: "Rob" }, NEVER_ABORTED)).toMatchObject(own);
});

// Without a refusal the service judges the name itself, and an available one comes back in lower
// case. A 422 with the code for a taken name and a bare 409 both read as taken, whereas a 500
// rejects, which the catch below turns into “failed”.
test.each([
  ["Free_Name", undefined, { kind: "available", username: "free_name" }],
  ["admin", undefined, { kind: "reserved" }],
  ["a b", undefined, { kind: "invalid" }],
  ["free_name", { status: 422, error_code: "username_taken" }, { kind: "taken" }],
  ["free_name", { status: 409 }, { kind: "taken" }],
  ["free_name", { status: 500 }, "failed"],
])("the username %j, refused with %o, is %o", async (name, refuse, answer) => {
  const { service, users } = await startProfile();
  service.faults.next("GET api/v1/me/username-availability", { refuse });
  expect(await users.checkUsername(name, NEVER_ABORTED).catch(() => "failed")).toEqual(answer);
});
