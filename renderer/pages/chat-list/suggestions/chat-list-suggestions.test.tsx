/*
 * Runs the chat list's suggestions in a real browser page against a played service, from loading
 * to dismissal, cooldown and invitation. One helper mounts the section with observable stores and
 * mocks and hands these back, so a test can change the service or the chats and watch both the
 * list and the stored settings. Most expectations on the list poll, as it settles after requests
 * and renders. Where a change must show at once, the test reads without polling.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { QueryClientProvider } from "@tanstack/react-query";
import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import type { Thread } from "@/renderer/chat/model/thread";
import { AnalyticsContext } from "@/renderer/design/foundation/analytics/analytics-provider";
import { createScreenTracker } from "@/renderer/design/foundation/analytics/screen-tracker";
import { ToastProvider } from "@/renderer/design/foundation/notices/toast-provider";
import { pressAtOnce } from "@/renderer/design/foundation/overlays/testing/press-at-once";
import { ChatListContext, type ChatListState } from "@/renderer/pages/chat-list/chat-list-context";
import type { ChatListDensity } from "@/renderer/pages/chat-list/model/chat-list-row";
import { usePeopleSuggestions } from "@/renderer/pages/people/suggestions/use-people-suggestions";
import type { SuggestionsDismissal } from "@/renderer/pages/people/suggestions/use-suggestion-cooldown";
import { type Invitations, InvitationsContext } from "@/renderer/pages/window-context/invitations";
import { playApi } from "@/renderer/platform/api/testing/play-api";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import type { LocalSetting } from "@/renderer/platform/settings/local-setting";
import {
  EMPTY_SUGGESTION_PROGRESS,
  type SuggestionProgress,
} from "@/renderer/platform/settings/suggestion-progress";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { sampleList, sampleThread } from "@/renderer/threads/testing/sample-threads";
import { ChatListSuggestions } from "./chat-list-suggestions";

const DAY_MS = 24 * 60 * 60 * 1000;
/**
 * With the contact Rose these make five suggestions, of which three show at a time. The expected
 * names in the tests follow from this order.
 */
const NAMES = ["Ana", "Ben", "Cleo", "Dev"];

const button = (name: string) => page.getByRole("button", { name, exact: true });
/**
 * Reads the names in page order at the moment of the call and waits for nothing, so it is passed
 * to `expect.poll` where the list may still change.
 */
const shownNames = () =>
  page
    .getByRole("listitem")
    .elements()
    .map((row) => row.querySelector("[dir=auto]")?.textContent);

type SectionProps = Readonly<{
  session: Parameters<typeof usePeopleSuggestions>[0];
  dismissal: SuggestionsDismissal;
  density: ChatListDensity;
}>;

/**
 * Exists because the hook has to run inside a component, below the providers.
 */
function Section({ session, dismissal, density }: SectionProps) {
  return <ChatListSuggestions {...usePeopleSuggestions(session, dismissal)} density={density} />;
}

/**
 * Mounts the section and returns once the first three names are there, so a test starts from a
 * settled list. Every call builds its own service, settings and mocks, and no state carries over
 * between tests.
 */
async function showSuggestions(density: ChatListDensity = "full") {
  // Read anew at each request: a test sets `refuses` midway to make the following ones fail.
  const service = { users: [...NAMES], refuses: false };
  // One handler answers loading and dismissing alike. A request without a `user_id` filters out
  // nobody, since no name equals undefined, and gets the list as it stands. Contacts are fixed, so
  // Rose never leaves by way of `users`.
  const { api } = playApi<{ user_id: string } | undefined>(({ body: dismissed }) => {
    if (service.refuses) return 500;
    service.users = service.users.filter((name) => name !== dismissed?.user_id);
    return {
      users: service.users.map((name) => ({ id: name, username: name, display_name: name })),
      contacts: [{ display_name: "Rose", phone_number: "+15550100203" }],
    };
  });
  const threads = createObservableValue(sampleList([]));
  const progress = settingOf<SuggestionProgress>(EMPTY_SUGGESTION_PROGRESS);
  const dismissal = settingOf<number | "permanent" | null>(null);
  const session = {
    api,
    signal: new AbortController().signal,
    account: { profileId: "me" },
    chat: { threads },
    suggestionProgress: progress,
  };
  // Replaces the whole list of chats rather than adding to it. A chat is direct unless it says
  // otherwise.
  const setChats = (chats: readonly Partial<Thread>[]) =>
    threads.set(
      sampleList(chats.map((chat, index) => sampleThread(`t${index}`, { kind: "direct", ...chat }))),
    );
  const invitations = {
    openPerson: vi.fn<Invitations["openPerson"]>(),
    inviteContact: vi.fn<Invitations["inviteContact"]>(),
  };
  const track = vi.fn();
  const pageVisibility = createObservableValue(true);
  const reporting = {
    analytics: { track, elementTapped() {} },
    tracker: createScreenTracker({ analytics: { screenView() {} }, pageVisibility }),
  };

  // The window is larger than the 315 by 800 box below, which leaves a corner where the pointer
  // rests on nothing.
  await page.viewport(400, 900);
  // Its load has no place in the tests' waiting.
  await import("./people-suggestion-row");
  const client = createQueryClient();
  onTestFinished(() => client.clear());
  await render(
    <QueryClientProvider client={client}>
      <ToastProvider>
        <AnalyticsContext value={reporting}>
          <InvitationsContext value={invitations as unknown as Invitations}>
            <ChatListContext value={{ list: sampleList([]), needle: "" } as ChatListState}>
              <div style={{ position: "relative", width: 315, height: 800 }}>
                <div style={{ height: 735 }}>
                  <Section session={session} dismissal={dismissal} density={density} />
                </div>
              </div>
            </ChatListContext>
          </InvitationsContext>
        </AnalyticsContext>
      </ToastProvider>
    </QueryClientProvider>,
  );
  await expect.poll(shownNames).toEqual(["Ana", "Ben", "Cleo"]);
  return { service, invitations, setChats, progress, dismissal, track };
}

/**
 * Turns an observable value into a setting held in memory; `publish` and `set` are the same
 * function here.
 */
function settingOf<Value>(first: Value): LocalSetting<Value> {
  const value = createObservableValue(first);
  return { ...value, publish: value.set };
}

// Goes round five suggestions in steps of three. The first step takes the fourth and fifth and
// begins again with Ana, and the second continues from Ben.
test("a refresh brings those who waited, and a second one the first again", async () => {
  await showSuggestions();
  await button("Show other people").click();
  await expect.poll(shownNames).toEqual(["Dev", "Rose", "Ana"]);
  await button("Show other people").click();
  await expect.poll(shownNames).toEqual(["Ben", "Cleo", "Dev"]);
});

test("a dismissed suggestion makes room at once, and returns when the service refuses", async () => {
  const { service } = await showSuggestions();
  // Uses the keyboard, to show that focus moves to the next row's button when the focused row
  // goes, and is not lost with it.
  button("Hide Ana").element().focus();
  await pressAtOnce("{Enter}");
  await expect.element(button("Hide Ben")).toHaveFocus();
  await button("Hide Ben").click();
  await expect.poll(shownNames).toEqual(["Cleo", "Dev", "Rose"]);
  await expect.element(button("Hide Cleo")).toHaveFocus();
  // The list drops a name before the service has heard of it, so the service's side is polled.
  // Rose is missing because she is a contact and not one of its users.
  await expect.poll(() => service.users).toEqual(["Cleo", "Dev"]);

  // From here the dismissal fails, and Dev has to be back in his old place between Cleo and Rose
  // by the time the notice shows.
  service.refuses = true;
  await button("Hide Dev").click();
  await expect.element(page.getByText("couldn’t be saved")).toBeVisible();
  expect(shownNames()).toEqual(["Cleo", "Dev", "Rose"]);
});

test("a low window shows fewer, while a call's bar below takes none away", async () => {
  await showSuggestions();
  // The region's parent is the 735px room, and the parent of that is the 800px column. The test
  // resizes the two separately.
  const room = page.getByRole("region", { name: "People you may know" }).element().parentElement;
  const column = room?.parentElement;
  // The room loses 65px while the column stays at 800px, as when a bar takes space below the list.
  room?.style.setProperty("height", "670px");
  // That nothing changes can't be polled for, as it would pass at once. The wait gives a wrong
  // update time to appear.
  await new Promise((done) => setTimeout(done, 100));
  expect(shownNames()).toEqual(["Ana", "Ben", "Cleo"]);
  // Now the column is lower as well. The gap between the two is 125px, close to the 130px before,
  // yet the third name goes.
  column?.style.setProperty("height", "735px");
  room?.style.setProperty("height", "610px");
  await expect.poll(shownNames).toEqual(["Ana", "Ben"]);
});

test("hiding lasts a day, and then for good, unless it is taken back", async () => {
  const { dismissal } = await showSuggestions();
  // Moves the pointer into the empty corner, so the button is seen first without hover.
  await page.elementLocator(document.documentElement).hover({ position: { x: 390, y: 890 } });
  await expect.element(button("Hide suggestions")).toHaveStyle({ opacity: "0" });
  await button("Hide Ana").hover();
  await expect.element(button("Hide suggestions")).toHaveStyle({ opacity: "1" });
  await button("Hide suggestions").click();
  expect(shownNames()).toEqual([]);
  // The stored value is the time at which hiding ends. The minute subtracted leaves room for the
  // time that passes between click and check.
  expect(dismissal.getSnapshot()).toBeGreaterThan(Date.now() + DAY_MS - 60_000);
  // Brings the end forward to 300 ms from now, so the return can be awaited without a day's wait.
  dismissal.set(Date.now() + 300);
  await expect.poll(shownNames).toEqual(["Ana", "Ben", "Cleo"]);
  // In so small a window, the first toast may still lie over it.
  button("Hide suggestions").element().focus();
  // A second hiding, after the first has run out, stores "permanent" in place of a time.
  await pressAtOnce("{Enter}");
  expect(dismissal.getSnapshot()).toBe("permanent");
  // Both toasts may still be on screen, each with its own button, hence `first()`.
  await button("Undo").first().click();
  await expect.poll(shownNames).toEqual(["Ana", "Ben", "Cleo"]);
});

test("suggestions rest once the person has written to two of them", async () => {
  const { invitations, setChats, progress, track } = await showSuggestions();
  const chats: Partial<Thread>[] = [];
  // Stands in for sending a first message: the new chat goes to the front and takes the person's
  // id as its own, which is why "Ben" later appears as a thread id.
  invitations.openPerson.mockImplementation(async ({ id }) => {
    chats.unshift({ id, participantIds: ["me", id] });
    setChats(chats);
    return "sent";
  });
  await button("Message Ana").click();
  await button("Message Ben").click();
  await expect.poll(() => progress.getSnapshot().pending).toEqual(["Ana", "Ben"]);
  expect(shownNames()).toEqual(["Cleo", "Dev", "Rose"]);
  // Opening the chats only makes them pending; the event waits until the person is among a chat's
  // speakers.
  expect(track).not.toHaveBeenCalled();

  // Rebuilds all chats, with "me" as a recent speaker in those named and no speaker in the others.
  const written = (...ids: string[]) =>
    setChats(chats.map((chat) => ({ ...chat, recentSpeakerIds: ids.includes(chat.id ?? "") ? ["me"] : [] })));
  written("Ben");
  // Read without polling, so the event has to be tracked within the call that changes the chats.
  expect(track.mock.calls).toEqual([
    ["Suggestion Message Sent", { suggestion_thread_id: "Ben", attribution_version: 1 }],
  ]);
  // Ben is named again because the list is replaced as a whole, and would otherwise lose his
  // speaker.
  written("Ben", "Ana");
  expect(progress.getSnapshot()).toMatchObject({ pending: [], messaged: ["Ben", "Ana"] });
  await expect.poll(shownNames).toEqual([]);

  // Puts the end of the rest into the past, then fires a focus event as if the person came back to
  // the window. The two already written to stay out of the new list.
  progress.set({ ...progress.getSnapshot(), cooldownUntil: Date.now() - 1 });
  dispatchEvent(new Event("focus"));
  await expect.poll(shownNames).toEqual(["Cleo", "Dev", "Rose"]);
});

test("an invitation goes out once, however often it is pressed, and a rejected one can be tried again", async () => {
  const { invitations } = await showSuggestions("compact");
  // Rose is fifth in line, so she shows only after a refresh.
  await button("Show other people").click();
  // Left open until resolved below, so the second press of the double click falls while the first
  // invitation is still under way.
  const answer = Promise.withResolvers<"rejected">();
  const refusal = "Rose couldn’t be invited.";
  // Answers for three attempts in order: a plain rejection with the general notice, a refusal that
  // brings its own text, and a success.
  invitations.inviteContact
    .mockReturnValueOnce(answer.promise)
    .mockResolvedValueOnce({ refusal })
    .mockResolvedValueOnce("sent");
  await button("Invite Rose").dblClick();
  expect(invitations.inviteContact).toHaveBeenCalledOnce();
  answer.resolve("rejected");
  await expect.element(page.getByText("couldn’t be saved")).toBeVisible();
  await button("Invite Rose").click();
  await expect.element(page.getByText(refusal)).toBeVisible();
  await button("Invite Rose").click();
  // Once invited, Rose leaves the three on show and Ben moves up as the next in the round.
  await expect.poll(shownNames).toEqual(["Dev", "Ana", "Ben"]);
});
