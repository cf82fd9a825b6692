/*
 * Puts a signed-in client through one situation after another, lets the test service bring news,
 * and checks both where it shows and which of the client's sounds play. Entering a situation
 * returns the function that leaves it, and leaving brings the main window back to the front, so
 * the rounds can share one client. `listen` works inside the page and has to start after the last
 * reload, and `holdSend` keeps a message in flight until the person has moved away. The situations
 * then run a second time during a call, when another call must not ring but a guest at the door is
 * still heard.
 */
import type { Page, Route } from "playwright-core";
import { expect, test } from "vitest";
import { SOUND_CUES, type SoundCue } from "@/renderer/platform/sounds/sound-cues";
import { composer, openChat } from "./harness/conversation";
import { openCapture } from "./harness/open-capture";
import { button, type ClientOnService, signedInWindow, startSignedIn } from "./harness/signed-in";
import { until } from "./harness/until";

/** Whoever is at the window finds it there, and the system tells everybody else. */
type Where = "window" | "system";

/** Where the person is when something wants them. Each ends in front of the window. */
const SITUATIONS: readonly [string, Where, (client: ClientOnService) => Promise<() => Promise<unknown>>][] = [
  ["in another scope", "window", (client) => choose(client, "Harbour Press", "Personal")],
  [
    "in a search that finds nothing",
    "window",
    async ({ page }) => {
      const search = page.getByRole("searchbox", { name: "Search" });
      await search.fill("zzzz");
      return () => search.fill("");
    },
  ],
  ["in the settings", "window", (client) => openOver(client, "Settings")],
  ["in a dialog that fills the window", "window", (client) => openOver(client, "Vault")],
  [
    "in another application",
    "system",
    async ({ system }) => {
      await system.leaveApplication();
      return () => system.focusWindow();
    },
  ],
  [
    "without a window",
    "system",
    async ({ system }) => {
      await system.closeWindow();
      return () => system.activateApplication();
    },
  ],
  [
    "behind a locked screen",
    "system",
    async ({ system }) => {
      await system.lockScreen();
      return () => system.unlockScreen();
    },
  ],
  [
    "in quick capture",
    "system",
    async (client) => {
      await (await openCapture(client)).waitFor();
      return () => client.system.focusWindow();
    },
  ],
  [
    "in an app on the desktop",
    "system",
    async ({ page, system, service }) => {
      await openChat(page, service.chat.world.threads.apps);
      await page.getByRole("button", { name: /^Thank-you note/ }).click({ button: "right" });
      await page.getByRole("menuitem", { name: "Show on desktop" }).click();
      // The window opens some time after the menu entry is clicked, and `windows()` gives only
      // what is there at that moment, so it is asked until the visible popout is among them.
      const { address } = await until(async () =>
        (await system.windows()).find((window) => window.isVisible && window.address.includes("/popout/")),
      );
      await system.focusWindow(address);
      // The popout goes first. Left open, it would still be there in the later rounds.
      return async () => {
        await system.closeWindow(address);
        await system.focusWindow();
      };
    },
  ],
];

test("whatever wants the person reaches them, wherever they are", async () => {
  const client = await startSignedIn();
  const { page, service, system } = client;
  const { chat, calls } = service;
  const { threads } = chat.world;
  const badge = async () => Number((await system.dock()).badge);
  await expect.poll(badge).toBeGreaterThan(0);
  const unread = await badge();
  await page.evaluate(() => localStorage.setItem("duvo.message-sounds", "true"));
  await page.reload();
  chat.letIntoWorkspace();
  await button(page, "Workspaces: Personal").waitFor();
  // This has to follow the reload: a new document comes with its own `OscillatorNode` prototype,
  // and an earlier replacement would be gone.
  const heard = await listen(page);
  const tables = chat.createThread({ kind: "private", title: "Tables" });
  chat.post({
    thread: tables,
    phone_call: { id: "table", title: "Casa Mira", state: "live", lines: [] },
  });
  // What was there before the page looked for news is none.
  await expect.poll(badge).toBeGreaterThan(unread);
  // Takes one look at banners and toasts and returns a lookup in it, so that several texts are
  // judged by the same moment. A text that is in both places counts as the system's.
  const findShown = async () => {
    const banners = await system.notifications();
    const toasts = await page.getByRole("dialog").allTextContents();
    return (text: string): Where | undefined => {
      if (banners.some(({ title, body }) => `${title} ${body}`.includes(text))) return "system";
      return toasts.some((toast) => toast.includes(text)) ? "window" : undefined;
    };
  };
  const shownIn = async (text: string) => (await findShown())(text);

  for (const [situation, where, enter] of SITUATIONS) {
    await openChat(page, threads.theo);
    // The message must leave while Theo's chat is open, as its composer sends it. Its refusal
    // waits for `refuse`, by which time another chat is open and the situation entered.
    const refuse = await holdSend(client, `Unsent ${situation}`);
    await openChat(page, threads.bookClub);
    const leave = await enter(client);
    // Throws away whatever sounded on the way into the situation, so that it isn't counted as this
    // round's.
    await heard();

    const title = `Group ${situation}`;
    // The situation is part of these texts, as in “News in the settings”, so an earlier round's
    // toast or banner can't be taken for this one's.
    const wishes = ["News", "mention", "Answer", "Question", "Unsent"].map((what) => `${what} ${situation}`);
    wishes.push("You’re invited", title);
    // Remembers across polls where each text was seen. Without it, a toast that has gone before
    // the last of the news arrives would make the full list impossible to reach.
    const found = new Map<string, Where>();
    const look = async () => {
      // A toast goes after its time.
      const shownNow = await findShown();
      for (const text of wishes) {
        const place = shownNow(text);
        if (place) found.set(text, place);
      }
      // Keeps the order of `wishes` and leaves the place undefined for what hasn't been seen, so
      // the poll goes on until each text has its place.
      return wishes.map((text) => [text, found.get(text)]);
    };
    chat.write({ by: "maya", thread: threads.maya, text: `News ${situation}` });
    // By then the page knows where the person is, too.
    await expect.poll(look).toContainEqual([`News ${situation}`, where]);
    chat.write({ by: "ines", thread: threads.lisbon, text: `@robin mention ${situation}` });
    chat.post({ thread: threads.main, blocks: [{ type: "text", text: `Answer ${situation}` }] });
    chat.askByPhone({ thread: tables, text: `Question ${situation}` });
    chat.inviteToWorkspace({ workspace: "studio" });
    chat.invite({ by: "noor", thread: chat.createThread({ by: "noor", kind: "group", title }) });
    // Lets the held request go on to the service, whose refusal then brings the “Unsent” text.
    await refuse();
    await expect.poll(look).toEqual(wishes.map((text) => [text, where]));
    // `heard` empties the notes it reads, so the cues of several polls are gathered here. The set
    // drops repeats, and sorting makes the order of arrival irrelevant.
    const sounds = new Set<SoundCue>();
    const listenOn = async () => {
      for (const cue of await heard()) sounds.add(cue);
      return [...sounds].toSorted();
    };
    // In front of the window the three cues stand for the refused message, the question and the
    // messages. Where the system tells the person, the client plays none of its own.
    const expected = where === "window" ? ["failed", "handRaised", "message"] : [];
    await expect.poll(listenOn, { message: situation }).toEqual(expected);
    chat.removeFromWorkspace({ workspace: "studio" });

    calls.ring({ by: "maya" });
    await expect.poll(heard, { message: situation }).toContain("ringing");
    const floating = await client.floatingCall();
    await button(floating, "Answer").waitFor();
    if (where === "system") await expect.poll(() => shownIn("Incoming call")).toBe("system");
    calls.end();
    // It would pass for the next call's.
    await until(() => floating.isClosed());
    // The next round begins with clicks in the main window, so the situation has to be left first.
    await leave();
  }

  // Nothing else tells of a call that rings in front of the person.
  calls.ring();
  // Once the button is there the call is known to ring, so the missing notice below isn't merely a
  // late one.
  await button(await client.floatingCall(), "Answer").waitFor();
  expect(await shownIn("Incoming call")).toBeUndefined();
  const floating = await client.floatingCall();
  await button(floating, "Decline").click();
  await until(() => floating.isClosed());

  // During a call another one doesn't ring, and shows all the same.
  await openChat(page, threads.lisbon);
  await button(page, "Call group").click();
  await button(page, "Mute").last().waitFor();
  await heard();
  calls.ring({ by: "maya" });
  await button(page, "Answer").waitFor();
  chat.write({ by: "theo", thread: threads.theo, text: "Are you in a call?" });
  await expect.poll(() => shownIn("Are you in a call?")).toBe("window");
  // Read only after the toast is up, when the second call and the message have both reached the
  // page. Neither may have sounded.
  const sounds = await heard();
  expect([sounds.includes("ringing"), sounds.includes("message")]).toEqual([false, false]);
  chat.askByPhone({ thread: tables, text: "Inside or outside?" });
  await expect.poll(heard).toContain("handRaised");
  // Names the thread so that only Maya's call ends. The group call has to go on for the guests
  // below.
  calls.end({ thread: threads.maya });
  await button(page, "Answer").waitFor({ state: "detached" });
  for (const [situation, , enter] of SITUATIONS) {
    // That would end the call.
    if (situation === "without a window") continue;
    const leave = await enter(client);
    await heard();
    calls.addGuest({ name: `Guest ${situation}` });
    await expect.poll(heard, { message: situation }).toContain("handRaised");
    const atTheDoor = (window: Page) => window.getByText(`“Guest ${situation}”`).count();
    // The guest may be announced in the page or in the floating call. Counts of 0 and 1 give 1 and
    // pass, while 0 and 0 or 2 and 0 don't.
    await expect
      .poll(async () => Math.max(await atTheDoor(page), await atTheDoor(await client.floatingCall())))
      .toBe(1);
    await leave();
  }
});

/** Notes the client's own sounds from now on. Each call gives those since the last. */
async function listen(page: Page): Promise<() => Promise<readonly SoundCue[]>> {
  // The handle keeps the array in the page, where the replaced `start` goes on adding to it after
  // this call has returned.
  const played = await page.evaluateHandle(() => {
    const notes: number[] = [];
    const { start } = OscillatorNode.prototype;
    // A `function` and not an arrow, because `this` has to be the oscillator that starts. The
    // original is still called, so the sound plays as before.
    OscillatorNode.prototype.start = function (when) {
      notes.push(Math.round(this.frequency.value));
      start.call(this, when);
    };
    return notes;
  });
  // Works out the run of frequencies that each cue leaves behind. A note of 440 would give 440,
  // 880 and 1760, followed by the same three multiples of the next note.
  const cues = (Object.keys(SOUND_CUES) as SoundCue[]).map((cue) => ({
    cue,
    // Each note has its harmonics.
    melody: SOUND_CUES[cue].notes.flatMap(({ frequency }) =>
      [1, 2, 4].map((multiple) => Math.round(frequency * multiple)),
    ),
  }));
  return async () => {
    // `splice(0)` hands over the notes and empties the array in one step, so no note is given
    // twice or lost between two reads.
    const notes = (await played.evaluate((all) => all.splice(0))).join();
    // A cue counts as heard when its whole run stands unbroken and in order among the notes.
    return cues.filter(({ melody }) => notes.includes(melody.join())).map(({ cue }) => cue);
  };
}

async function choose({ page }: ClientOnService, scope: string, back: string) {
  const pick = async (name: string) => {
    await signedInWindow(page).click();
    await page.getByRole("menuitemradio", { name }).click();
  };
  await pick(scope);
  return () => pick(back);
}

async function openOver({ page }: ClientOnService, entry: string) {
  await signedInWindow(page).click();
  await page.getByRole("menuitem", { name: entry, exact: true }).click();
  await page.getByRole("dialog", { name: entry, exact: true }).waitFor();
  return () => page.keyboard.press("Escape");
}

/** Sends a message whose refusal comes only when the person is elsewhere. */
async function holdSend({ page, service }: ClientOnService, text: string) {
  // Quick capture's page may be the first to send it, and the other tries as well.
  for (let time = 0; time < 2; time++)
    service.faults.next("POST api/v1/threads/:thread/messages", { refuse: { status: 422 } });
  // A promise runs its executor at once, so `hold` is already the resolver when the route is
  // registered. The empty function only gives the variable its type.
  let hold = (_route: Route) => {};
  const held = new Promise<Route>((resolve) => {
    hold = resolve;
  });
  // Set on the context, so that a request from quick capture's page is caught too. Only the first
  // is held, and a second attempt goes straight through.
  await page.context().route(/\/messages$/, (route) => hold(route), { times: 1 });
  await composer(page).fill(text);
  await composer(page).press("Enter");
  // Returns to the caller only when the request is really under way, so moving to another chat
  // can't come before the send.
  const route = await held;
  return () => route.continue();
}
