import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { renderHook } from "vitest-browser-react";
import { cardOf, SAMPLE_SCENE, specimenCard, specimenStates } from "@/renderer/cards/testing/specimen-cards";
import { PollError } from "@/renderer/chat/api/polls-api";
import type { Poll, PollView } from "@/renderer/chat/model/poll";
import { readPoll } from "@/renderer/chat/wire/poll-schemas";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { pressAndSee } from "@/renderer/design/foundation/overlays/testing/press-and-see";
import { SPECIMENS } from "@/stand-ins/service/cards/specimens";
import { type PollHost, pollCards } from "./poll-cards";
import { usePollState } from "./use-poll-state";

const BASE = "https://service.example/";
const choice = (name: string) => page.getByRole("button", { name, exact: true });
const never = () => new Promise<never>(() => {});

function specimenPoll(name: string) {
  const specimen = SPECIMENS.polls?.(SAMPLE_SCENE)[name];
  const [state] = specimen ? specimenStates(specimen) : [];
  const poll = readPoll(state?.invocation.result?.content, BASE);
  if (!state || !poll) throw new Error("The specimen has no poll");
  return { state, poll };
}

/** Has the specimen's poll, in which the viewer votes. */
function hostOf(name: string, changes: Partial<Pick<PollHost, "view" | "vote">> = {}) {
  const { state, poll } = specimenPoll(name);
  let revision = poll.revision;
  const viewOf = (ballot: readonly string[], change: Partial<Poll> = {}): PollView => {
    revision += 1;
    const results = poll.options.map(({ id }) => ({
      optionId: id,
      count: ballot.includes(id) ? 1 : 0,
      voterIds: ballot.includes(id) ? [SAMPLE_SCENE.viewer.id] : [],
    }));
    const next = { ...poll, revision, results, voterCount: ballot.length > 0 ? 1 : 0, ...change };
    return { revision, poll: next, ballot, canVote: !next.isClosed, canClose: true };
  };
  const host = {
    baseUrl: BASE,
    view: vi.fn(changes.view ?? (async () => viewOf([]))),
    vote: vi.fn(changes.vote ?? (async (_: string, optionIds: readonly string[]) => viewOf(optionIds))),
    retract: vi.fn(async () => viewOf([])),
    close: vi.fn(async () => viewOf([], { isClosed: true })),
  };
  const cards = [pollCards(host)];
  return { host, draw: (key = "") => <main key={key}>{cardOf(cards, [state])}</main> };
}

test("a vote shows what it did, and can be taken back until the poll is closed", async () => {
  const { host, draw } = hostOf("open");
  await renderScreen(draw());
  await choice("Tuesday").dblClick();
  await expect.element(page.getByText("Tuesday, 100%, 1 vote, You")).toBeInTheDocument();
  expect(host.vote).toHaveBeenCalledOnce();
  expect(await accessibilityFaults()).toEqual([]);

  await choice("Poll actions").click();
  await page.getByRole("menuitem", { name: "Take back vote" }).click();
  await expect.element(choice("Tuesday")).toBeVisible();
  await choice("Poll actions").click();
  await page.getByRole("menuitem", { name: "Close poll" }).click();
  await page.getByRole("menuitem", { name: "Close it for everyone" }).click();
  await expect.element(page.getByText("Poll closed")).toBeVisible();
  expect(choice("Tuesday").elements()).toEqual([]);
});

test("a vote that is on its way shows what was pressed", async () => {
  const { draw } = hostOf("open", { vote: never });
  await renderScreen(draw());
  await choice("Tuesday").click();
  const options = page.getByRole("list", { name: /./ }).getByRole("listitem");
  await expect
    .poll(() => options.elements().map((option) => option.querySelector("svg") !== null))
    .toEqual([true, false, false]);
});

test("several answers go together, in the poll's order, also after another chat was opened in between", async () => {
  const { host, draw } = hostOf("several answers");
  const { rerender } = await renderScreen(draw());
  await choice("Something sweet").click();
  await rerender(draw("again"));
  await choice("Bread").click();
  await choice("Vote").click();
  expect(host.vote).toHaveBeenCalledExactlyOnceWith(expect.any(String), ["option-1", "option-3"]);
});

test.each([
  ["closed", "This poll has just been closed.", 1],
  ["uncertain", "That didn’t work. Try again.", 1],
  ["failed", "That didn’t work. Try again.", 0],
] as const)(
  "a vote that fails as %s says so, and looks again where it has to",
  async (reason, text, looks) => {
    const { host, draw } = hostOf("open", { vote: () => Promise.reject(new PollError(reason)) });
    await renderScreen(draw());
    await expect.element(choice("Tuesday")).toBeVisible();
    const before = host.view.mock.calls.length;
    await pressAndSee(choice("Tuesday"), page.getByRole("alert").getByText(text));
    expect(host.view).toHaveBeenCalledTimes(before + looks);
  },
);

test("whoever is no member reads the question and nothing else", async () => {
  const { draw } = hostOf("open", { view: () => Promise.reject(new PollError("notMember")) });
  await renderScreen(draw());
  await expect.element(choice("Tuesday")).not.toBeInTheDocument();
  await expect.element(page.getByText("Tuesday")).toBeVisible();
});

test("whoever has voted elsewhere can't replace that by a press before their own view is there", async () => {
  const { draw } = hostOf("voted", { view: never });
  await renderScreen(draw());
  await expect.element(page.getByText("The long one, 67%, 2 votes, You")).toBeInTheDocument();
  expect(choice("The short one").elements()).toEqual([]);
});

test("a closed poll crowns all that came first", async () => {
  const host = { baseUrl: BASE, view: never, vote: never, retract: never, close: never };
  await renderScreen(<main>{specimenCard([pollCards(host)], "polls", "closed")}</main>);
  await expect.element(page.getByText("👑").first()).toBeVisible();
  expect(page.getByText("👑").elements()).toHaveLength(2);
});

test("a poll is read every few seconds at most, however fast people vote, and to the last vote", async () => {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout", "performance"] });
  onTestFinished(() => void vi.useRealTimers());
  const { poll } = specimenPoll("open");
  let latest = { ...poll, revision: 1 };
  const host = {
    // It takes longer than the next vote.
    view: vi.fn(async (): Promise<PollView> => {
      const asked = latest;
      await new Promise((resolve) => setTimeout(resolve, 300));
      return { revision: asked.revision, poll: asked, ballot: [], canVote: true, canClose: false };
    }),
  };
  const { result, rerender } = await renderHook(() => usePollState(host, latest));
  const pass = async (seconds: number, vote = false) => {
    for (let tenth = 0; tenth < seconds * 10; tenth++) {
      if (vote) latest = { ...latest, revision: latest.revision + 1 };
      await rerender();
      await vi.advanceTimersByTimeAsync(100);
    }
    await rerender();
  };
  await pass(10, true);
  expect(host.view).toHaveBeenCalledTimes(3);
  expect(result.current.view?.revision).toBeGreaterThan(50);
  await pass(4);
  expect(result.current.view?.revision).toBe(latest.revision);
  await pass(10);
  expect(host.view).toHaveBeenCalledTimes(4);

  // After a pause, the next vote shows at once.
  latest = { ...latest, revision: latest.revision + 1 };
  await pass(0.4);
  expect(result.current.view?.revision).toBe(latest.revision);
});
