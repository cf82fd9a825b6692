/*
 * Runs the profile card and the participant rows in a real browser page, against a played service
 * and a memory router. `openProfile` builds the session, the routes and the query client anew for
 * each test, and returns the handles a test needs: the requests asked for, the mock that creates
 * chats, the person shown and the current path. Whatever a test doesn't list as an answer is
 * refused with 500, so many tests get their failures by leaving an answer out. The last test
 * renders `ParticipantFaces` alone and needs none of this.
 */
import { QueryClientProvider } from "@tanstack/react-query";
import {
  createMemoryHistory,
  createRootRoute,
  createRoute,
  createRouter,
  RouterProvider,
} from "@tanstack/react-router";
import { expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { pressAndSee } from "@/renderer/design/foundation/overlays/testing/press-and-see";
import { sampleScope, sampleWorkspace } from "@/renderer/pages/window-context/scope/testing/sample-scope";
import { playApi } from "@/renderer/platform/api/testing/play-api";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import type { Person } from "@/renderer/platform/people/person";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import { createObservableValue, type ObservableValue } from "@/renderer/platform/state/observable";
import { useStore } from "@/renderer/platform/state/use-store";
import { MemberProfile } from "./member-profile";
import { ParticipantFaces } from "./participant-faces";

const ANN: Person = { id: "ann", username: "ann_b", displayName: "Ann Berg" };
/**
 * The exact name matters, as "Block" would otherwise match "Unblock" too.
 */
const button = (name: string) => page.getByRole("button", { name, exact: true });
const toast = (text: string) => page.getByText(text).first();

type Subject = ObservableValue<Person | undefined>;

function OpenProfile({ subject }: Readonly<{ subject: Subject }>) {
  const opened = useStore(subject);
  // The last person stays rendered after `subject` becomes undefined, so the dialog is told
  // `open={false}` and can close rather than vanish from the tree.
  const shown = useLastDefined(opened);
  const close = () => subject.set(undefined);
  return shown && <MemberProfile member={shown} open={opened !== undefined} onOpenChange={close} />;
}

/** Opens a profile in a signed-in window. The service answers by the end of the path, and refuses what isn't here. */
async function openProfile(answers: Readonly<Record<string, object>>, member = ANN, path = "/") {
  const create = vi.fn(async (_: object) => "direct");
  // The key is the method and the last segment of the path, such as "GET relationship". An answer
  // may also be a promise, which lets a test hold it back.
  const { api, asked } = playApi(({ method, path }) => answers[`${method} ${path.split("/").at(-1)}`] ?? 500);
  const session = {
    api,
    account: { profileId: "me" },
    queryClient: createQueryClient(),
    signal: NEVER_ABORTED,
    chat: { threads: { create, peek: () => ({ workspaceId: "fern" }) } },
  };

  // Held outside React, so a test can change the person or close the card without pressing
  // anything.
  const subject: Subject = createObservableValue<Person | undefined>(member);
  const component = () => <OpenProfile subject={subject} />;
  const root = createRootRoute();
  const account = createRoute({
    getParentRoute: () => root,
    id: "_account",
    // The components read the session from the route with the id "_account", so the context has to
    // hang there and not on the root.
    context: () => ({ session, host: { sharing: {} } }),
  });
  const home = createRoute({ getParentRoute: () => account, path: "/", component });
  // Both paths render the same component. A test therefore tells that a chat was opened by the
  // path and not by what is on the page.
  const thread = createRoute({ getParentRoute: () => account, path: "/threads/$threadId", component });
  const history = createMemoryHistory({ initialEntries: [path] });
  const router = createRouter({
    routeTree: root.addChildren([account.addChildren([home, thread])]),
    history,
  });
  const { wrapper: Scope } = sampleScope({ workspaces: [sampleWorkspace("fern")] });
  await renderScreen(
    <Scope>
      <QueryClientProvider client={session.queryClient}>
        <RouterProvider router={router} />
      </QueryClientProvider>
    </Scope>,
  );
  // `place` is a function because the path changes after this returns.
  return { asked, create, subject, place: () => history.location.pathname };
}

/**
 * In the shape the service answers with, the viewer's side first.
 */
const relationship = (has_blocked: boolean, is_blocked_by: boolean) => ({ has_blocked, is_blocked_by });

test.each([
  ["nobody was blocked", relationship(false, false), ["Start chat", "Share", "Block", "Report"]],
  ["the viewer has blocked them", relationship(true, false), ["Share", "Unblock", "Report"]],
  ["they have blocked the viewer", relationship(false, true), ["Share", "Block", "Report"]],
  ["that isn't known", undefined, ["Start chat", "Share", "Block", "Report"]],
])("what a profile offers when %s", async (_, answer, names) => {
  const persona = { text: "Ann paints." };
  // An undefined answer leaves its key out altogether, so the last case gets a 500 for the
  // relationship and must still offer everything.
  await openProfile({ "GET public-persona": persona, ...(answer && { "GET relationship": answer }) });
  await expect.element(page.getByText("Ann paints.")).toBeVisible();
  // A button without text yields an empty array, which `flatMap` drops, so only labelled ones are
  // compared, in document order.
  const offered = () => [...document.querySelectorAll("button")].flatMap((each) => each.textContent || []);
  await expect.poll(offered).toEqual(names);
  expect(await accessibilityFaults()).toEqual([]);
});

// The two extremes: a persona without text, which renders nothing, and one long enough to wrap
// over several lines.
test.each(["", "Ann paints. ".repeat(40)])(
  "what is told late of somebody moves no button: %j",
  async (text) => {
    // Held back until the button has been measured, so the spinner is what stands above it at
    // first.
    const persona = Promise.withResolvers<object>();
    await openProfile({ "GET public-persona": persona.promise });
    await expect.element(button("Start chat")).toBeVisible();
    const top = () => button("Start chat").element().getBoundingClientRect().top;
    const before = top();
    persona.resolve({ text });
    // The spinner has to be gone before measuring again, or the comparison would be of the waiting
    // state with itself.
    await expect.element(page.getByRole("status")).not.toBeInTheDocument();
    expect(top()).toBe(before);
  },
);

test("a space presses nothing in a profile that has just opened", async () => {
  const { create } = await openProfile({});
  await expect.element(button("Start chat")).toBeVisible();
  await expect.poll(() => document.activeElement?.closest("[role=dialog]")).not.toBeNull();
  // The space goes to whatever has the focus on opening. That Tab then reaches Start chat shows
  // that the focus stood before the button and not on it.
  await userEvent.keyboard(" {Tab}");
  await expect.element(button("Start chat")).toHaveFocus();
  expect(create).not.toHaveBeenCalled();
});

test("the viewer's own profile offers nothing against them, and a persona that fails says so", async () => {
  // The id is that of the session's account, which is what makes the profile the viewer's own. No
  // persona answer is given, hence the alert.
  const { asked } = await openProfile({}, { id: "me", username: "sam" });
  await expect.element(page.getByRole("alert")).toHaveTextContent("Something went wrong");
  await expect.element(button("Report")).not.toBeInTheDocument();
  // Nothing is asked because `ProfileSafety`, which holds the query, isn't rendered at all.
  expect(asked().join()).not.toContain("relationship");
});

test("a refused unblock keeps its row and the focus, and blocking turns the row over", async () => {
  const blocked = { relationship: relationship(true, false) };
  // Only blocking has an answer here. The unblock further down finds none and is refused.
  await openProfile({ "GET relationship": relationship(false, false), "POST block": blocked });
  await button("Block").click();
  await page.getByRole("alertdialog").getByRole("button", { name: "Block" }).click();
  await page.getByRole("alertdialog").getByRole("button", { name: "Not now" }).click();
  // Block and Unblock are one row, so the focus that returns after the dialogs lands on the same
  // element under its new name. Two separate rows would lose it.
  await expect.element(button("Unblock")).toHaveFocus();
  await expect.element(button("Start chat")).not.toBeInTheDocument();
  // Pressed from the keyboard, so it also shows that the focused row is the one that acts.
  await userEvent.keyboard("{Enter}");
  await expect.element(toast("That person couldn’t be unblocked. Try again.")).toBeInTheDocument();
  await expect.element(button("Unblock")).toHaveFocus();
});

test("a profile stays until its chat is there, which is started once, and again after a failure", async () => {
  const { create, place } = await openProfile({});
  // Only the first call fails. Later ones resolve to "direct", the thread id in the path expected
  // at the end.
  create.mockRejectedValueOnce(new Error("refused"));
  await button("Start chat").dblClick();
  await expect.element(toast("That didn’t work. Try again.")).toBeInTheDocument();
  // The whole list of calls is compared, so a second call from the double click would fail here.
  expect(create.mock.calls).toEqual([[{ kind: "direct", peerId: "ann" }]]);
  expect(place()).toBe("/");
  await button("Start chat").click();
  await expect.poll(place).toBe("/threads/direct");
});

test("while a chat with one person is made, one with another can be started", async () => {
  const { create, subject } = await openProfile({});
  // Never settles, so the first chat is still being made when the second person is shown. Without
  // the key on `Profile` the button would still be loading for them.
  create.mockReturnValueOnce(new Promise(() => {}));
  await button("Start chat").click();
  await userEvent.keyboard("{Escape}");
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
  subject.set({ id: "bo", username: "bo" });
  await button("Start chat").click();
  expect(create).toHaveBeenLastCalledWith({ kind: "direct", peerId: "bo" });
});

test("whoever is met in a workspace’s chat is written to in that workspace, whatever the sidebar shows", async () => {
  // The chat in the path is what counts: `peek` gives it the workspace "fern", which has to reach
  // the request. From "/" the same press sends no `workspaceId`.
  const { create, place } = await openProfile({}, ANN, "/threads/fair");
  await button("Start chat").click();
  await expect.poll(place).toBe("/threads/direct");
  expect(create).toHaveBeenCalledWith({ kind: "direct", peerId: "ann", workspaceId: "fern" });
});

test("a profile is shared with its link", async () => {
  const write = vi.spyOn(navigator.clipboard, "writeText").mockResolvedValue();
  // Registered before anything can fail, so the clipboard is put back for the next test either
  // way.
  onTestFinished(() => write.mockRestore());
  await openProfile({});
  await pressAndSee(button("Share"), toast("Copied"));
  expect(write.mock.lastCall?.[0]).toMatch(/^Chat with @ann_b on Vesk:\nhttps:\/\/.+\/@ann_b$/);
});

test("of a chat's people the viewer stands first, and only others open a profile", async () => {
  // Five people with the viewer third, so one is left over for the button and the viewer has to
  // move.
  const people = ["ann", "bo", "me", "cy", "di"].map((id) => ({ id, username: id }));
  const calls = { onOpenMembers: vi.fn(), onOpenProfile: vi.fn() };
  await renderScreen(<ParticipantFaces participants={people} viewerId="me" {...calls} />);
  const rows = page.getByRole("listitem");
  expect(rows.elements().map((row) => row.textContent)).toEqual(["me", "ann", "bo", "cy"]);
  // The viewer's row gets no click handler, so it holds no button.
  expect(rows.first().getByRole("button").elements()).toEqual([]);
  await button("bo").click();
  await button("1 more").click();
  expect(calls.onOpenProfile).toHaveBeenCalledWith(people[1]);
  expect(calls.onOpenMembers).toHaveBeenCalledOnce();
});
