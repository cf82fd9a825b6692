import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { desktopCallbackScheme } from "@/packages/desktop-contract/provider-sign-in";
import { GLOBAL_CLOCK } from "@/stand-ins/service/clock";
import { type WatchedMedia, watchMedia } from "./harness/call-media";
import { chatRow } from "./harness/chat-list";
import { startClient } from "./harness/client";
import { openChat } from "./harness/conversation";
import {
  addressOf,
  button,
  chooseInSettings,
  signInByPhone,
  signInPage,
  signOut,
  startSignedIn,
} from "./harness/signed-in";
import { until, untilFocused } from "./harness/until";

const MAYAS_NUMBER = "5550100101";
const FLOATING = "about:blank";

const call = (page: Page) => page.getByRole("region", { name: /^Call: / });
/**
 * Exact matching keeps "Mute" from also finding "Unmute", as Playwright otherwise matches part of
 * a name in any case. For a regular expression it has no effect.
 */
const control = (page: Page, name: string | RegExp) => call(page).getByRole("button", { name, exact: true });
const tile = (page: Page, name: string) => call(page).locator("[data-regroup-key]").filter({ hasText: name });
/** A text that morphs stands there more than once. */
const line = (page: Page, text: string) => call(page).getByText(text).first();
const endedCall = (page: Page) => call(page).getByRole("heading", { name: "Call ended" });

/** By this computer's clock, which is ahead, every call has ended before it rings. */
const clock = { ...GLOBAL_CLOCK, now: () => Date.now() - 120_000 };

/** Two clients, of people who share chats. */
async function startTwoClients() {
  // Robin's client comes first because it brings the service whose address Maya's client needs.
  // The clock passed along runs 120 seconds behind this computer's.
  const robin = await startSignedIn({}, undefined, { clock });
  const maya = await startClient({ service: robin.service.address });
  await signInByPhone(maya.page, MAYAS_NUMBER);
  const { service } = robin;
  // Until her client listens, the service takes calls in her place.
  await expect.poll(() => service.events.isHeard({ id: service.chat.world.people.maya })).toBe(true);
  return { robin, maya, service };
}

/** Grows while something new comes in. */
async function expectLiveMedia(media: WatchedMedia): Promise<void> {
  // Both checks compare with the one reading taken at the start. With 40 frames before, the first
  // passes at 46, and loudness has to exceed its old value too, so a picture without sound isn't
  // enough.
  const before = await media.received();
  await expect.poll(async () => (await media.received()).frames).toBeGreaterThan(before.frames + 5);
  await expect.poll(async () => (await media.received()).loudness).toBeGreaterThan(before.loudness);
}

test("two people call, hear and see each other, and nothing of it stays on after the call", async () => {
  const { robin, maya, service } = await startTwoClients();
  const { threads } = service.chat.world;
  const [robinsMedia, mayasMedia] = await Promise.all([watchMedia(robin.page), watchMedia(maya.page)]);
  await robin.system.setAccess("allowed", "screen");
  await openChat(robin.page, threads.maya);
  // A locator is looked up afresh at each use, so this one may be made before Maya has any call on
  // her page.
  const mutedRobin = tile(maya.page, "Robin Ellery").getByLabel("Muted");

  await button(robin.page, "Call Maya").click();
  await tile(robin.page, "Maya Okafor").waitFor();
  await button(maya.page, "Decline").click();
  await endedCall(robin.page).waitFor();
  await control(robin.page, "Try again").click();
  await button(maya.page, "Join").first().click();
  for (const { page } of [robin, maya]) {
    await control(page, "Mute").waitFor();
    await control(page, "Turn camera on").click();
  }
  await expectLiveMedia(robinsMedia);
  await expectLiveMedia(mayasMedia);

  await control(maya.page, "Raise hand").click();
  await control(maya.page, "Mute").click();
  await call(robin.page).getByLabel("Hand raised").waitFor();
  const mutedMaya = call(robin.page).getByLabel("Muted");
  // Space is still held down when this returns. Whoever uses it has to let go of the key later, or
  // the next press would not begin a new hold.
  const talk = async () => {
    await mutedMaya.waitFor();
    await maya.page.keyboard.down("Space");
    await mutedMaya.waitFor({ state: "hidden" });
  };
  // The click has left the focus on a button, which the key would press, also once the focus comes back to it.
  await talk();
  // Leaving the application has to mute her while the key is still down. The key is released after
  // that was seen, so the release can't be what muted her.
  await maya.system.leaveApplication();
  await mutedMaya.waitFor();
  await maya.page.keyboard.up("Space");
  await maya.system.focusWindow();
  await maya.page.waitForFunction(() => document.hasFocus());
  await talk();
  // Letting go and pressing again follow each other without a wait. Her sound has to keep reaching
  // Robin, and the release after that leaves her muted.
  await maya.page.keyboard.up("Space");
  await maya.page.keyboard.down("Space");
  await expectLiveMedia(robinsMedia);
  await maya.page.keyboard.up("Space");
  await mutedMaya.waitFor();
  await control(robin.page, "React").click();
  await robin.page.getByRole("gridcell").first().waitFor();
  await untilFocused(robin.page.getByRole("combobox", { name: "Search emoji" }));
  await robin.page.keyboard.type("fire");
  await robin.page.keyboard.press("Enter");
  await call(maya.page).getByLabel("Robin Ellery: 🔥").waitFor();

  await control(robin.page, "Share screen").click();
  // What lies over the call brings its small window. The driver holds a page that opens one, which then hears no press.
  const floating = await robin.floatingCall();
  await button(floating, "Mute").waitFor();
  await robin.page.getByRole("radiogroup", { name: "Screens" }).getByRole("radio").first().check();
  await button(robin.page, "Share").click();
  await control(maya.page, "Zoom in").click();
  // The lookahead turns down a percentage that begins with 100: a label that ends in "125%"
  // matches, "100%" doesn't. So the wait ends once the zoom has really changed.
  await call(maya.page)
    .getByRole("button", { name: /^Zoom to fit, now at (?!100)/ })
    .waitFor();
  // Maya would read it, too.
  service.chat.write({ by: "theo", thread: threads.theo, text: "Between us" });
  // While the screen is shared, the row shows the word "Message" in place of the text. The same
  // locator finds the text itself once sharing has stopped.
  const words = (text: string) => chatRow(robin.page, threads.theo).getByText(text, { exact: true });
  const pushes = () => service.pushTokens.get(service.accounts.ready.id)?.notification_settings;
  await robin.page.getByRole("dialog").getByText("Message", { exact: true }).waitFor();
  await words("Message").waitFor();
  await expect.poll(pushes).toMatchObject({ preview: false });

  await robin.system.chooseMenuItem("View", "Reload");
  await robin.system.answerMessageBox("Later");
  // Under a dialog the key still mutes, and the call goes on in its small window, as it does over another chat.
  await robin.page.keyboard.press("Meta+k");
  await robin.page.keyboard.press("Meta+d");
  await mutedRobin.waitFor();
  await button(floating, "Unmute").click();
  await mutedRobin.waitFor({ state: "hidden" });
  await robin.page.keyboard.press("Escape");
  await openChat(robin.page, threads.theo);
  // Looked up by address at each call, so it gives undefined when the window is closed and finds
  // the new one that a later call opens.
  const place = async () => (await robin.system.windows()).find(({ address }) => address === FLOATING);
  // The protection goes with the sharing: it is on here and has to be off after "Stop sharing",
  // while the window stays.
  await expect.poll(place).toMatchObject({ isVisible: true, isProtected: true });
  await button(floating, "Stop sharing").click();
  await expect.poll(place).toMatchObject({ isProtected: false });
  await words("Between us").waitFor();
  await expect.poll(pushes).toMatchObject({ preview: true });
  await floating.getByRole("button", { name: "More" }).waitFor();
  const frames = () =>
    floating
      .locator("video")
      .first()
      .evaluate((video: HTMLVideoElement) => video.getVideoPlaybackQuality().totalVideoFrames);
  const seen = await frames();
  await expect.poll(frames).toBeGreaterThan(seen);
  const { x, y } = (await place())?.bounds ?? { x: 0, y: 0 };
  const moved = { x: x - 200, y: y + 150 };
  await robin.system.moveWindow(moved, FLOATING);
  // It is as wide as what it says, and keeps the edge that it stands at.
  const rightEdge = async () => {
    const bounds = (await place())?.bounds;
    // With x 800 and width 300 this gives 1100. When a longer text makes the window 340 wide, x
    // has to become 760 for the same result.
    return bounds && [bounds.x + bounds.width, bounds.y];
  };
  // Kept until the end of the test, where the small window of a later call has to open at this
  // very edge.
  const placed = await rightEdge();
  await robin.system.pressHeadset();
  await mutedRobin.waitFor();
  await button(floating, "Unmute").click();
  await mutedRobin.waitFor({ state: "hidden" });

  await control(maya.page, "Unmute").click();
  // Somebody has to be marked as speaking first, or the count of 0 while offline would prove
  // nothing.
  const speakers = call(maya.page).locator("[data-speaking]");
  await speakers.first().waitFor();
  service.setOffline(true);
  await line(maya.page, "Reconnecting…").waitFor();
  await expect.poll(() => speakers.count()).toBe(0);
  service.setOffline(false);
  await line(maya.page, "Reconnecting…").waitFor({ state: "hidden" });
  await expectLiveMedia(mayasMedia);
  await expectLiveMedia(robinsMedia);
  expect(await robin.system.isDisplayKeptAwake()).toBe(true);

  await button(floating, "Leave call").click();
  await endedCall(maya.page).waitFor();
  // Hands over the functions themselves, not their results, so each poll asks again. It is about
  // Robin's side alone and runs once more after the sign-out.
  const rests = async () => {
    await expect.poll(robinsMedia.open).toBe(0);
    await expect.poll(robin.system.isDisplayKeptAwake).toBe(false);
  };
  await rests();
  await expect.poll(mayasMedia.open).toBe(0);

  // With a third person they talk in a new group, to which the second comes from where the first call ended.
  await control(maya.page, "Try again").click();
  await robin.page.getByRole("button", { name: "Join" }).first().click();
  // The end of the last call has muted nobody.
  await control(maya.page, "Mute").click();
  await control(robin.page, "Mute").click();
  await control(robin.page, "Invite people").click();
  await robin.page.getByText("The call will go on in a new group.").waitFor();
  await robin.page.getByRole("checkbox", { name: /Priya/ }).check();
  await button(robin.page, "Invite").last().click();
  await control(maya.page, "Join").click();
  await tile(robin.page, "Maya Okafor").waitFor();
  // Until one has joined, the button sleeps.
  for (const { page } of [robin, maya]) await control(page, "Unmute").click({ trial: true });
  await mutedRobin.waitFor();
  await control(maya.page, "Leave call").click();
  await control(robin.page, "Leave call").click();

  // In a hurry: called by mistake. Theo would decline within seconds.
  for (const { page } of [robin, maya]) await openChat(page, threads.maya);
  await button(robin.page, "Call Maya").click();
  await control(robin.page, "Leave call").click();
  await button(robin.page, "Call Maya").click();
  await maya.page.getByRole("button", { name: "Join · Incoming call" }).waitFor();
  await openChat(robin.page, threads.theo);
  await expect.poll(place).toMatchObject({ isVisible: true });
  await expect.poll(rightEdge).toEqual(placed);
  // Signing out during a call that still rings has to end it, and release media and display as
  // hanging up does.
  await signOut(robin.page);
  await signInPage(robin.page).waitFor();
  await rests();
  // Read at the very end, so the log covers the whole run. The pattern looks for the name
  // access_token and for two parts of text joined by a dot that each begin with eyJ, as in a JSON
  // Web Token.
  const log = await robin.log();
  expect(log).not.toMatch(/access_token|eyJ[\w-]+\.eyJ/);
});

test("the host of a group's call has powers, which pass to another person with the role, and the assistant talks, too", async () => {
  const { robin, maya, service } = await startTwoClients();
  const { threads } = service.chat.world;
  await openChat(robin.page, threads.lisbon);
  await button(robin.page, "Call group").click();
  await control(robin.page, "Mute").waitFor();
  // A guest waits until the host presses "Let in", while Maya, who is in the group, joins without
  // it.
  service.calls.addGuest({ name: "Noor" });
  await control(robin.page, "Let in").click();
  await tile(robin.page, "Noor").waitFor();
  await button(maya.page, "Join").first().click();
  await control(maya.page, "Mute").waitFor();
  // Whoever comes next is seen wherever the host looks.
  await openChat(robin.page, threads.theo);
  service.calls.addGuest({ name: "Samir" });
  await button(await robin.floatingCall(), "Let in").click();
  await button(await robin.floatingCall(), "Return to call").click();
  await tile(robin.page, "Samir").waitFor();
  await control(robin.page, /^Lisbon weekend/).click();
  await button(robin.page, "Mute Maya Okafor").click();
  await line(maya.page, "You were muted").waitFor();

  await control(robin.page, "Call settings").click();
  await robin.page.getByRole("menuitemradio", { name: "Auditorium" }).click();
  await control(robin.page, "Start meeting").click();
  await line(maya.page, "You’re listening").waitFor();
  await button(robin.page, "Bring Maya Okafor on stage").click();
  await control(maya.page, "Unmute").click();
  await tile(robin.page, "Maya Okafor").waitFor();
  await button(robin.page, "Move Maya Okafor to audience").click();
  await line(maya.page, "You’re listening").waitFor();

  await button(robin.page, "Make Maya Okafor the host").click();
  await button(robin.page, "Confirm").click();
  await control(maya.page, "Ways to leave").click();
  // The menu item and the button of the question share a name, so each is looked up by its role,
  // the second within the question.
  await maya.page.getByRole("menuitem", { name: "End for everyone" }).click();
  await maya.page.getByRole("alertdialog").getByRole("button", { name: "End for everyone" }).click();
  await endedCall(robin.page).waitFor();
  await control(robin.page, "Back to chat").click();

  await button(robin.page, "New call").click();
  await robin.page.getByRole("menuitem", { name: "Call Vesk" }).click();
  // Each activity is set on the service and has to appear as its own words in the call. The const
  // assertion keeps the first entries literal types instead of plain strings.
  for (const [activity, state] of [
    ["speaks", "Speaking"],
    ["works", "Looking up the ferries"],
    ["listens", "Listening"],
  ] as const) {
    service.calls.leadAssistant({ activity });
    await line(robin.page, state).waitFor();
  }
  await openChat(robin.page, threads.theo);
  await expect
    .poll(() => service.calls.running()[0]?.views)
    .toMatchObject([{ thread_id: threads.theo, screen: "chat" }]);
  // Whoever ends it from another application isn't told of it there.
  await robin.system.leaveApplication();
  const endFromAfar = async () => {
    const floating = await robin.floatingCall();
    await button(floating, "End call").click();
    // It would pass for the next call's.
    await until(() => floating.isClosed());
  };
  await endFromAfar();
  await chatRow(robin.page, threads.main).getByText("Voice call").waitFor();

  // It calls back.
  service.calls.ring();
  // An array has to match in length too, so this also shows that the call which Robin ended left
  // no notification of its own.
  await expect
    .poll(robin.system.notifications)
    .toMatchObject([{ title: "Vesk", body: "You asked me to call", silent: true }]);
  await button(await robin.floatingCall(), "Answer").click();
  await line(robin.page, "Listening").waitFor();

  // The settings hide the call's screen, and then whatever else could answer the next one.
  await robin.system.focusWindow();
  await chooseInSettings(robin.page, "Notifications");
  // The call answered above still runs under the settings. It has to end first so that the next
  // ring finds no call.
  await endFromAfar();
  service.calls.ring();
  await button(await robin.floatingCall(), "Answer").click();
  await line(robin.page, "Listening").waitFor();
});

test("a call that can't begin says why, and one for later is joined by its link", async () => {
  const { page, system, service } = await startSignedIn();
  await openChat(page, service.chat.world.threads.maya);
  const openSettings = page.getByRole("alertdialog").getByRole("button", { name: "Open settings" });
  const openedPanes = async () => JSON.stringify(await system.requests());
  // Without this model the background can't be blurred, which is the failure that the camera menu
  // has to report further down.
  await page.route(/\.tflite$/, (route) => route.abort());

  await system.setAccess("denied", "microphone", "camera");
  await button(page, "Call Maya").click();
  await openSettings.click();
  await expect.poll(openedPanes).toContain("Privacy_Microphone");
  // The camera stays denied, so that the call can begin and switching the camera on still brings
  // the question.
  await system.setAccess("allowed", "microphone");

  service.faults.next("POST api/v1/threads/:thread/call/join", {
    refuse: { status: 403, error_code: "group_call_waiting" },
  });
  await button(page, "Call Maya").click();
  await control(page, "Try again").click();
  await control(page, "Turn camera on").click();
  await openSettings.click();
  await expect.poll(openedPanes).toContain("Privacy_Camera");
  await system.setAccess("allowed", "camera");

  // The focus comes back here from the question.
  await untilFocused(control(page, "Turn camera on"));
  await page.keyboard.press("Enter");
  await tile(page, "Robin Ellery").locator("video").waitFor();
  await control(page, "Camera").press("Enter");
  await page.getByRole("menuitemcheckbox", { name: "Blur background" }).click();
  await line(page, "The background can’t be blurred, so your camera is off.").waitFor();
  await page.keyboard.press("Escape");
  await control(page, "Turn camera on").waitFor();
  await control(page, "Leave call").click();

  await button(page, "New call").click();
  await page.getByRole("menuitem", { name: "Copy a call link" }).click();
  await page.getByText("Link copied").first().waitFor();
  const link = new URL(await page.evaluate(() => navigator.clipboard.readText()));
  const before = addressOf(page);
  // The path begins with a slash of its own, so one slash here gives two: "/a/b" becomes the
  // scheme followed by "://a/b".
  await system.openLink(`${desktopCallbackScheme}:/${link.pathname}${link.search}`);
  // It is their own, and nothing to decline.
  await button(page, "Close").waitFor();
  await button(page, "Join call").click();
  await control(page, "Mute").waitFor();
  // Whoever is seen can end that from wherever they are.
  await page.keyboard.press("Meta+e");
  await control(page, "Turn camera off").waitFor();
  await page.keyboard.press("Meta+,");
  await page.getByRole("navigation", { name: "Settings sections" }).waitFor();
  await page.keyboard.press("Meta+e");
  await page.keyboard.press("Escape");
  await control(page, "Turn camera on").waitFor();
  await control(page, "Leave call").click();
  await expect.poll(() => addressOf(page)).toBe(before);

  // The link to a group outlives its call, and whoever is new there rings nobody by it.
  const messages = service.chat.messages({ thread: service.chat.world.threads.links });
  // The match has no slash in front, so the address below writes both of them. Without a match the
  // empty array leaves groupLink undefined instead of throwing.
  const [groupLink] = /group\/join\/[\w-]{43}/.exec(JSON.stringify(messages)) ?? [];
  await system.openLink(`${desktopCallbackScheme}://${groupLink}?call=1`);
  await button(page, "Join call").click();
  await endedCall(page).waitFor();
  expect(service.calls.running()).toEqual([]);
  await control(page, "Back to chat").click();

  // A choice of what to share is good for the page in which it was made, not for the next one.
  await system.setAccess("allowed", "screen");
  // The expression is sent as text and uses desktopBridge, a global of the page. It takes the
  // first source that is listed.
  const choose = () =>
    page.evaluate(`desktopBridge.listDisplaySources().then(({ sources: [{ id: sourceId }] }) =>
      desktopBridge.prepareDisplayCapture({ sourceId, requestId: crypto.randomUUID() }))`);
  // Turns a refusal into the name of its error, so that both outcomes can be compared as plain
  // values.
  const record = () =>
    page.evaluate("navigator.mediaDevices.getDisplayMedia().then(() => 'recorded', ({ name }) => name)");
  // The first round shows that a choice does permit recording. Without it, the refusal after the
  // reload could have another cause.
  await choose();
  expect(await record()).toBe("recorded");
  await choose();
  await page.reload();
  expect(await record()).toBe("NotAllowedError");
});
