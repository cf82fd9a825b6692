/*
 * Calls the chat clients as one or more accounts of a running service, and checks both what the
 * clients return and what the service then holds. Each test starts with startChatService, which
 * gives the service, Robin's clients and the ids of the seeded threads and people; clientsOf adds
 * the view of another account on the same service. Requests the service has recorded show what was
 * really sent. Faults are queued just before the call they are meant for, so that lost answers and
 * refusals hit a known request.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { ownLink } from "@/packages/desktop-contract/own-link";
import { isPhoneNumberRequiredError } from "@/renderer/chat/model/account-errors";
import type { SharedMediaItem, SharedMediaKind } from "@/renderer/chat/model/shared-media";
import type { Thread } from "@/renderer/chat/model/thread";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { clientsOf, present, startChatService } from "./api-clients";

/**
 * Inviting this number yields a text to send, not an opened chat. Its last four digits are what
 * the pending invitation later shows, as "•••• 9999".
 */
const OUTSIDER = "+15550109999";

test("every thread and message of the ready account’s world reads without a part being dropped", async () => {
  // The spy has to be in place before anything is read, since the last assertion covers the
  // warnings of the whole test.
  const warn = vi.spyOn(console, "warn");
  const { service, robin, ids } = startChatService();
  const { threads, unreadTotal } = await robin.threads.list(undefined);
  // Keyed by id, so that the assertions below don't depend on the order of the list.
  const byId = new Map(threads.map((thread) => [thread.id, thread]));

  // The service's own count is the measure: a thread lost while the answer is read would leave the
  // list shorter, with no error.
  expect(threads).toHaveLength(service.chat.threads().length);
  expect(byId.get(ids.lisbon)).toMatchObject({
    title: "Lisbon weekend",
    isPinned: true,
    unreadCount: 2,
    appearance: { hue: "coral" },
  });
  expect([byId.get(ids.bookClub), byId.get(ids.move), byId.get(ids.samir)]).toMatchObject([
    { isMuted: true },
    { isArchived: true },
    { isPending: true },
  ]);
  expect(unreadTotal).toBe(3);
  for (const { id } of threads) {
    // The cursor isn't followed here, so the limit must cover the longest seeded thread; with more
    // than 200 messages the comparison of lengths would fail.
    const { messages } = await robin.messages.page(id, { limit: 200 });
    expect(messages).toHaveLength(service.chat.messages({ thread: id }).length);
    // The number of messages can be right while a part inside one was not understood, so the
    // blocks of all messages are searched as well.
    expect(messages.flatMap(({ blocks }) => blocks)).not.toContainEqual({ type: "unknown" });
  }
  expect(warn).not.toHaveBeenCalled();
});

test("a new account has only its main chat, and can’t reach those of others", async () => {
  const { service, ids } = startChatService();
  // The new account lives on the same service as Robin, so the id of Lisbon is a real one. Reading
  // it and sending to it both give 404, as if there were no such thread.
  const newcomer = clientsOf(service, service.accounts.add().id);

  expect((await newcomer.threads.list(undefined)).threads).toMatchObject([
    { kind: "main_agent", unreadCount: 0 },
  ]);
  await expect(newcomer.threads.thread(ids.lisbon)).rejects.toMatchObject({ status: 404 });
  await expect(newcomer.send(ids.lisbon, { text: "Hello" })).rejects.toMatchObject({ status: 404 });
  // This comes last because it ends the session: the same list call that succeeded at the start is
  // now refused with 401.
  service.accounts.expireTokens();
  await expect(newcomer.threads.list(undefined)).rejects.toMatchObject({ status: 401 });
});

test("the pages of a long list hold each thread once, whatever happens between them", async () => {
  const { service, robin } = startChatService();
  // Enough threads that the list should need several pages, with a supply of ids for the posts
  // made between them.
  const seeded = service.chat.seedThreads({ count: 1_200 });
  const read: Thread[] = [];
  let cursor: string | undefined;
  // The first call has no cursor, and the loop ends with the page that brings none. The body must
  // run at least once, hence do and not while.
  do {
    const page = await robin.threads.list(cursor);
    read.push(...page.threads);
    cursor = page.nextCursor;
    // A new message between two pages can change the order of threads while they are being read.
    // Paging by position in a list sorted by activity would then repeat one thread or skip
    // another.
    service.chat.post({ thread: present(seeded.shift()) });
  } while (cursor);
  // Compared as sorted arrays and not as sets: a thread read twice makes the left side longer, one
  // that was skipped makes it shorter, and the order in which they came doesn't matter.
  expect(read.map(({ id }) => id).sort()).toEqual(
    service.chat
      .threads()
      .map(({ id }) => id)
      .sort(),
  );
});

test("preferences, pin order and read marks are each person’s own", async () => {
  const { service, robin, ids, people } = startChatService();
  await robin.threads.setPreferences(ids.theo, { isPinned: true, isMuted: true, isArchived: false });
  await robin.threads.setPinOrder([ids.theo, ids.maya, ids.lisbon]);
  const pinned = (await robin.threads.list(undefined)).threads.filter(({ isPinned }) => isPinned);
  // The rank rises in the order given to setPinOrder, so sorting by it must give back that same
  // list. The sort works in place, but on the new array that filter returned.
  expect(pinned.sort((a, b) => present(a.pinRank) - present(b.pinRank)).map(({ id }) => id)).toEqual([
    ids.theo,
    ids.maya,
    ids.lisbon,
  ]);
  // This is the same direct thread seen by its other person, for whom Robin's pin and mute must
  // not show.
  expect(await clientsOf(service, people.theo).threads.thread(ids.theo)).toMatchObject({
    isPinned: false,
    isMuted: false,
  });

  const messageIds = service.chat.messages({ thread: ids.lisbon }).map(({ id }) => id);
  // Marking the last but one as read leaves exactly one message after it, hence an unread count of
  // 1, down from the 2 that Lisbon starts with.
  const moved = { unreadCount: 1, lastReadMessageId: present(messageIds.at(-2)) };
  expect(await robin.threads.markRead(ids.lisbon, moved.lastReadMessageId)).toMatchObject(moved);
  // Read marks move forward only: naming the first message afterwards leaves both the count and
  // the position where they were.
  expect(await robin.threads.markRead(ids.lisbon, present(messageIds[0]))).toMatchObject(moved);
  expect((await robin.threads.members(ids.lisbon)).readPositions.get(people.robin)).toBe(
    moved.lastReadMessageId,
  );

  // Everything goes to zero first, so the total of 1 below can come only from the thread marked
  // unread after it; accepting Samir's chat must add nothing.
  await robin.threads.markAllRead();
  await robin.threads.markUnread(ids.taxes);
  expect((await robin.threads.accept(ids.samir)).isPending).toBe(false);
  expect((await robin.threads.list(undefined)).unreadTotal).toBe(1);
});

test("a creation that is repeated after a lost answer makes one thread", async () => {
  const { service, robin, people } = startChatService();
  const before = service.chat.threads().length;
  // The id of the thread is chosen here, before the service has answered. Both attempts send this
  // same object, so the second can be recognised as a repeat of the first.
  const predicted = {
    kind: "group",
    threadId: crypto.randomUUID(),
    requestId: "r1",
    title: "",
    participantIds: [people.maya],
  } as const;

  // Losing the answer means that the service has done the work while the client sees a network
  // failure. The thread therefore exists already when the second attempt is made.
  service.faults.next("POST api/v1/threads", { lose: "answer" });
  await expect(robin.creation.createPredicted(predicted)).rejects.toMatchObject({ failure: "network" });
  // The request names Maya alone; the service puts the creator in front of her.
  expect(await robin.creation.createPredicted(predicted)).toMatchObject({
    id: predicted.threadId,
    participantIds: [people.robin, people.maya],
  });

  // Each helper has a fixed request id, so calling it twice is a repeat and must lead to the same
  // thread.
  const fromPrompt = () => robin.creation.startFromPrompt({ requestId: "r2", useCase: "meal-plan" });
  const fromTemplate = () => robin.creation.startTopicTemplate({ id: "garden", version: 1 }, "r3");
  expect(await fromPrompt()).toBe(await fromPrompt());
  expect((await robin.threads.thread(await fromTemplate())).id).toBe(await fromTemplate());
  // Six calls were made, two for each of three request ids, and they add up to three threads.
  expect(service.chat.threads()).toHaveLength(before + 3);
});

test("a direct chat is found again, and a stranger’s waits to be accepted", async () => {
  const { service, robin, ids, people } = startChatService();
  // Robin and Maya have a chat already, so creating one returns the id of that chat.
  expect((await robin.creation.createDirect({ peerId: people.maya, firstDmFlowId: "flow" })).id).toBe(
    ids.maya,
  );
  // The flow id travels in the query and stays out of the body. The last recorded request is
  // looked at before another call can take its place.
  expect(service.requests.at(-1)?.query.get("first_dm_flow_id")).toBe("flow");
  expect(service.requests.at(-1)?.body).toEqual({ kind: "direct", peer_id: people.maya });

  const { id } = await robin.creation.createDirect({ peerId: people.noor, workspaceId: "w" });
  // The caller gave no request id here, so the one in the body was added by the client.
  expect(service.requests.at(-1)?.body).toMatchObject({ workspace_id: "w", request_id: expect.any(String) });
  // Pending is looked up as Noor, the one who has been written to and has yet to accept.
  expect(await clientsOf(service, people.noor).threads.thread(id)).toMatchObject({ isPending: true });
});

test("inviting tells people on the service from those who need a text, and from those it won’t invite", async () => {
  const { service, robin, ids, people } = startChatService();
  // The number doubles as request id, which keeps the three attempts below apart from each other.
  const contact = (phoneNumber: string) =>
    robin.invitations.inviteContact({ phoneNumber, requestId: phoneNumber });
  const sms = { recipients: [OUTSIDER] };

  // The number belongs to an account that Robin has a chat with, so that chat is opened and there
  // is nobody to text.
  expect(await contact(present(service.accounts.byId(people.maya)?.phone_number ?? undefined))).toMatchObject(
    { kind: "opened", thread: { id: ids.maya } },
  );
  expect(await contact(OUTSIDER)).toMatchObject({ kind: "pending", sms });
  expect(await contact("12")).toEqual({ kind: "rejected" });
  // Robin alone is no group. The refusal arrives as a result to be handled, not as an exception.
  expect(
    await robin.creation.createGroup({
      requestId: "r1",
      invitees: [{ kind: "person", userId: people.robin }],
    }),
  ).toEqual({ kind: "rejected" });

  // One person with an account and one number without: the recipients of the text must be the
  // number alone, both for a new group and for an existing thread.
  const invitees = [
    { kind: "person", userId: people.noor },
    { kind: "phone", phoneNumber: OUTSIDER },
  ] as const;
  expect(
    await robin.creation.createGroup({ requestId: "r2", title: "Call", invitees, callOnly: true }),
  ).toMatchObject({ kind: "created", thread: { callOnly: true }, sms });
  expect(await robin.invitations.invite(ids.lisbon, { requestId: "r3", invitees })).toMatchObject({
    kind: "invited",
    sms,
  });

  // Lisbon may hold older invitations, so the last two are taken, which are those made just above.
  // It is a function because the list has to be fetched again after the revocation.
  const pending = async () => (await robin.threads.members(ids.lisbon)).pendingInvitations?.slice(-2) ?? [];
  const pendingInvitations = await pending();
  // In the order of the invitees: somebody with an account is named, while of a phone number no
  // more than a hint is shown.
  expect(pendingInvitations).toMatchObject([
    { inviterId: people.robin, recipient: { username: "noor" } },
    { recipientPhoneHint: "•••• 9999" },
  ]);
  await robin.invitations.revoke(ids.lisbon, present(pendingInvitations[0]).id);
  // With one invitation gone, an older one may move into the last two, so what is checked is that
  // Noor's is absent and not how many are left.
  expect(await pending()).not.toContainEqual(pendingInvitations[0]);

  // A status such as 429 says nothing about the invitees, so it must reject the promise and not be
  // turned into the "rejected" result.
  service.faults.next("POST api/v1/threads/:thread/invitations", {
    refuse: { status: 429, error_code: "slow_down" },
  });
  await expect(robin.invitations.invite(ids.lisbon, { requestId: "r4", invitees })).rejects.toMatchObject({
    status: 429,
  });
});

test("a group with somebody who needs a text, tried again after a lost answer, is one group", async () => {
  const { service, robin, people } = startChatService();
  const before = service.chat.threads().length;
  // Shared by both attempts, so that the request id is the same and the second counts as a repeat.
  const group = {
    requestId: "r1",
    title: "Picnic",
    invitees: [
      { kind: "person", userId: people.maya },
      { kind: "phone", phoneNumber: OUTSIDER },
    ],
  } as const;
  service.faults.next("POST api/v1/threads", { lose: "answer" });
  await expect(robin.creation.createGroup(group)).rejects.toMatchObject({ failure: "network" });
  const created = await robin.creation.createGroup(group);

  // The repeated answer must still say whom to text: the first one, which said so too, never
  // arrived.
  expect(created).toMatchObject({ thread: { title: "Picnic" }, sms: { recipients: [OUTSIDER] } });
  expect(service.chat.threads()).toHaveLength(before + 1);
  // Relies on the service listing its newest thread last.
  const [thread] = service.chat.threads().slice(-1);
  // Maya needs no invitation, so one is pending, for the phone number. Inviting again on the
  // repeat would make it two.
  expect((await robin.threads.members(present(thread).id)).pendingInvitations).toHaveLength(1);
});

test("whoever is blocked, either way, can't be invited", async () => {
  const { service, robin, ids, people } = startChatService();
  // Noor does the blocking and Robin the inviting. The result below is compared in full, so it may
  // carry nothing more than "rejected", such as who blocked whom.
  service.chat.block({ by: "noor", person: people.robin });
  const invitees = [{ kind: "person", userId: people.noor }] as const;
  expect(await robin.invitations.invite(ids.lisbon, { requestId: "r1", invitees })).toEqual({
    kind: "rejected",
  });
  service.chat.block({ by: "noor", person: people.robin, isBlocked: false });
  // A new request id, so that this can't pass for a repeat of the invitation that was refused.
  expect(await robin.invitations.invite(ids.lisbon, { requestId: "r2", invitees })).toMatchObject({
    kind: "invited",
  });
});

test("an invitation can be accepted until it is declined", async () => {
  const { service, robin, ids } = startChatService();
  const { token, inviter } = present((await robin.invitations.received())[0]);
  expect(inviter.username).toBe("noor");
  expect(await robin.invitations.preview(token)).toMatchObject({
    threadId: ids.climbing,
    canAccept: true,
    isMember: false,
  });

  await robin.invitations.decline(token);
  // A declined token gives a result and not an exception, as it is something that a person can run
  // into.
  expect(await robin.invitations.accept(token)).toEqual({ kind: "unavailable" });
  // Declining ended one invitation, not the way into the thread: a new token for the same group,
  // from somebody else, still works.
  expect(
    await robin.invitations.accept(service.chat.invite({ thread: "climbing", by: "samir" })),
  ).toMatchObject({ kind: "joined", thread: { id: ids.climbing } });
  expect(await robin.invitations.received()).toEqual([]);
});

test("a group’s link lets anybody in for as long as the group exists", async () => {
  const { service, robin, ids, people } = startChatService();
  const noor = clientsOf(service, people.noor);
  // The address is read back by the app's own link parser, so that the token and the call flag are
  // shown to survive in it. The check below also narrows the type for the lines that use them.
  const link = ownLink((await robin.invitations.groupLink(ids.lisbon, { call: true })).url);
  if (link?.kind !== "group-link") throw new Error("Not a group link");

  expect(link.call).toBe(true);
  expect(await noor.invitations.previewGroupLink(link.token)).toMatchObject({
    preview: { memberCount: 4, isMember: false },
  });
  // Lisbon has messages from before Noor came. None of them counts as unread for somebody who has
  // just joined.
  expect(await noor.invitations.joinGroupLink(link.token)).toMatchObject({
    kind: "joined",
    thread: { unreadCount: 0 },
  });
  // By now Noor is a member, so the thread is no secret and the answer is 403, where an account
  // outside it gets 404.
  await expect(noor.threads.delete(ids.lisbon)).rejects.toMatchObject({ status: 403 });
  await robin.threads.delete(ids.lisbon);
  // The link ends with the group. Preview and joining both report this as a result, although the
  // same token worked a moment ago.
  expect(await noor.invitations.previewGroupLink(link.token)).toEqual({ kind: "unavailable" });
  expect(await noor.invitations.joinGroupLink(link.token)).toEqual({ kind: "unavailable" });
});

test("members come, set a status, are removed and leave", async () => {
  const { service, robin, people } = startChatService();
  const workspace_id = service.chat.world.workspaces.press;
  // Maya is let into the workspace but not put into the thread. Being visible there is what allows
  // her to join by herself.
  service.chat.letIntoWorkspace({ person: "maya" });
  const id = service.chat.createThread({
    kind: "group",
    people: ["theo"],
    workspace_id,
    is_workspace_visible: true,
  });
  const maya = clientsOf(service, people.maya);

  await maya.creation.joinWorkspaceChat(workspace_id, id);
  // No label is given, so the emoji stands in for it. Date(0) is an edge case: its time value is
  // 0, which a check for truthiness would take for no expiry at all.
  expect((await maya.threads.setMemberStatus(id, { emoji: "🌴", expiresAt: new Date(0) })).status).toEqual({
    emoji: "🌴",
    label: "🌴",
    expiresAt: new Date(0),
  });
  // Theo goes first, so that when Robin leaves Maya is the one person left, and the thread must
  // pass to her.
  await robin.threads.removeMember(id, people.theo);
  await robin.threads.leave(id);
  expect(await maya.threads.members(id)).toMatchObject({
    ownerId: people.maya,
    members: [{ username: "maya" }],
  });
  // The name in a notice is that of the person it is about: Robin removed Theo, and it reads "theo
  // removed". The limit of 9 leaves room for a fifth notice, which would fail the comparison.
  expect(
    (await maya.messages.page(id, { limit: 9 })).messages.map(
      ({ notice }) => `${notice?.user?.username} ${notice?.kind}`,
    ),
  ).toEqual(["maya joined", "maya status_changed", "theo removed", "robin left"]);
});

test("widgets are ordered, and messages pinned and unpinned", async () => {
  const { service, robin, ids } = startChatService();
  const messageId = present(service.chat.messages({ thread: ids.lisbon })[0]).id;

  expect(await robin.threads.setAppOrder(ids.lisbon, ["b", "a"])).toEqual({
    appOrder: ["b", "a"],
    appOrderUpdatedAt: expect.any(Date),
  });
  // A pin has an id of its own besides that of the message, and it is this id that unpinning
  // takes.
  const pin = present((await robin.threads.pinMessage(ids.lisbon, messageId, "text:0")).pinnedMessages?.[0]);
  expect(pin).toMatchObject({ messageId, cardId: "text:0" });
  expect((await robin.threads.unpinMessage(ids.lisbon, pin.id)).pinnedMessages).toEqual([]);
});

test("settings saved over a newer revision are a conflict", async () => {
  const { robin, ids } = startChatService();
  const settings = await robin.settings.settings(ids.lisbon);
  // The copy keeps the revision that was read, and so does the later one made from it. The first
  // save is therefore up to date and the second is not, even though the same person makes both.
  const change = { ...settings, title: "Porto", imagePrompt: "Tiles" };

  expect(await robin.settings.saveSettings(ids.lisbon, change)).toMatchObject({
    kind: "saved",
    settings: { title: "Porto", imagePrompt: "Tiles" },
  });
  const late = { ...change, title: "Sintra" };
  expect(await robin.settings.saveSettings(ids.lisbon, late)).toEqual({ kind: "conflict" });
  await robin.settings.saveProactivity(ids.lisbon, "low");
  const appearance = { hue: "teal", finish: "flat" } as const;
  // Appearance has its own revision: the one read at the start still holds after the title and the
  // proactivity were saved. The answer also shows the "low" saved just before, under the name
  // excitability.
  expect(
    await robin.settings.saveAppearance(ids.lisbon, settings.appearanceRevision, appearance),
  ).toMatchObject({ appearance, excitability: "low" });
});

test("the assistant’s commitments are listed and cancelled", async () => {
  const { robin, ids } = startChatService();
  const { items } = await robin.goals.commitments(ids.lisbon);
  expect(items.map(({ state }) => state)).toEqual(["open", "waiting", "reminder", "recurring", "recurring"]);
  // Index 3 is the first of two recurring commitments; the other must stay. toSpliced returns a
  // copy without that one item, so the rest is compared in full and in order.
  await robin.goals.cancelCommitment(ids.lisbon, present(items[3]));
  expect((await robin.goals.commitments(ids.lisbon)).items).toEqual(items.toSpliced(3, 1));
});

test("only an administrator sees how the assistant tracks a thread", async () => {
  const { service, robin, ids } = startChatService();
  await expect(robin.goals.topicInfo(ids.lisbon)).rejects.toMatchObject({ status: 403 });
  // Robin, a member, was refused above; the role alone makes the same call succeed.
  service.chat.changePerson({ is_admin: true });
  const { items, activity } = await robin.goals.topicInfo(ids.lisbon);
  expect(items.map(({ status }) => status)).toEqual(["open", "waiting", "completed", "canceled"]);
  expect(activity).toMatchObject({ threshold: 6, ambientReady: false });
  await robin.settings.saveProactivity(ids.lisbon, "high");
  // Nothing is written between the two readings, so the higher proactivity by itself must turn
  // ambientReady from false to true.
  expect((await robin.goals.topicInfo(ids.lisbon)).activity).toMatchObject({ ambientReady: true });
});

test("what a group shared comes in pages over several months", async () => {
  const warn = vi.spyOn(console, "warn");
  const { robin, ids } = startChatService();
  // Follows the cursor to the end in pages of 20, so that more than 60 items need at least four
  // requests.
  const shared = async (kind: SharedMediaKind) => {
    const items: SharedMediaItem[] = [];
    let cursor: string | undefined;
    do {
      const page = await robin.sharedMedia(ids.lisbon, kind, cursor, 20);
      items.push(...page.items);
      cursor = page.nextCursor;
    } while (cursor);
    return items;
  };
  const media = await shared("media");
  // getMonth gives 0 to 11 without the year, so the same month of two years counts once. More than
  // 4 means at least five different months.
  const months = new Set(media.map(({ createdAt }) => createdAt.getMonth()));
  const types = media.flatMap(({ attachments }) => attachments.map(({ mimeType }) => mimeType));

  expect([media.length > 60, months.size > 4]).toEqual([true, true]);
  expect(new Set(types)).toEqual(new Set(["image/svg+xml", "video/mp4"]));
  // Gifs lie in a field of their own beside the attachments, which is why their type isn't among
  // those above.
  expect(media.flatMap(({ gifs }) => gifs)).toHaveLength(3);
  expect((await shared("files")).length).toBeGreaterThan(10);
  expect((await shared("links")).filter(({ link }) => link?.preview).length).toBeGreaterThan(20);
  expect(warn).not.toHaveBeenCalled();
});

test("pins say what they hold, and a call’s summary names its transcript", async () => {
  const { robin, ids } = startChatService();
  expect((await robin.threads.thread(ids.bookClub)).pinnedMessages).toMatchObject([
    { document: { title: "Reading list", revision: 0, cover: { alt: "Three books on a shelf" } } },
    { image: { kind: "image" } },
    { cardId: "text:0", text: expect.stringContaining("at seven") },
  ]);
  const { messages } = await robin.messages.page(ids.bookClub, { limit: 50 });
  // The fallbacks let the test fail at an assertion, and not while destructuring, if no message
  // has a call summary.
  const { attachments = [], callSummary } = messages.find((message) => message.callSummary) ?? {};
  expect(attachments.map(({ id }) => id)).toContain(callSummary?.transcriptId);
  expect(attachments.flatMap(({ document }) => document?.call?.people ?? [])).toHaveLength(3);
});

test("the texting thread opens on a service that doesn’t know the setup form, but not without a number", async () => {
  const { service, robin } = startChatService();
  expect(await robin.creation.imessageAvailable()).toBe(true);
  // Only the next request is refused. The client must then try again by itself, without the body
  // that such a service doesn't know.
  service.faults.next("POST api/v1/threads/imessage", { refuse: { status: 405 } });
  expect((await robin.creation.openImessage(true)).externalChannel).toBe("imessage");
  // The two attempts in order: first with the setup form, then with no body.
  expect(service.requests.slice(-2).map(({ body }) => body)).toEqual([{ setup: true }, undefined]);
  await expect(clientsOf(service, service.accounts.add().id).creation.openImessage(true)).rejects.toSatisfy(
    isPhoneNumberRequiredError,
  );
});

test("ideas grow until the set is done, and suggestions come with the newest message", async () => {
  // The clock is replaced before the service starts, so that the waits between ideas run on it.
  // The restoring is registered at once and so happens even if an assertion fails.
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const { service, robin, ids } = startChatService();
  const sizes: number[] = [];
  // Not awaited yet: the promise can't settle until the clock is moved on below.
  const growing = robin.ideas.ideas(
    ids.main,
    "existing_thread",
    ({ ideas }) => sizes.push(ideas.length),
    NEVER_ABORTED,
  );
  await vi.advanceTimersByTimeAsync(1_000);
  const set = await growing;
  // The callback hears of the growing set six times, with 1 to 6 ideas. The full set of seven
  // comes as the result, without being reported as progress.
  expect([sizes, set.ideas.length, set.mode]).toEqual([[1, 2, 3, 4, 5, 6], 7, "existing_thread"]);

  expect((await robin.ideas.createSuggestions(ids.main, undefined)).poll).toHaveLength(1);
  expect(await robin.ideas.gifSuggestions(ids.main, "m7")).toContain("thumbs up");
  // Without a message the parameter is left out, which reads as null, and is not sent as an empty
  // text.
  expect(service.requests.slice(-2).map(({ query }) => query.get("message_id"))).toEqual([null, "m7"]);
});
