/*
 * Runs the link card in a real browser, because the cases depend on measured sizes, scrolling,
 * focus and frames. They cover which site a card names, which addresses it uses, when a video
 * player comes and goes, and where its actions lead. A player is recognised by its `iframe`, and
 * `frames` lists those by title. The policy added to the head stays for the whole page, so the
 * frames exist without loading anything.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { YOUTUBE_PLAYER_ORIGIN } from "@/packages/app-config/service-addresses";
import type { LinkPreview } from "@/renderer/chat/model/link-preview";
import "@/renderer/design/foundation/tokens/tokens.css";
import { HostCapabilitiesProvider } from "@/renderer/transcript/host-capabilities";
import { numberedRows, textRow } from "@/renderer/transcript/list/testing/sample-rows";
import { expectAt, showTranscript } from "@/renderer/transcript/list/testing/show-transcript";
import { silenceOthers } from "@/renderer/transcript/media/video-playback";
import { LinkCard } from "./link-card";

const VIDEO = `${YOUTUBE_PLAYER_ORIGIN}/embed/1`;

/**
 * `fields` replace the defaults for address and title, but not `placement` and
 * `additionalPreviews`, which are set last.
 */
function card(fields: Partial<LinkPreview>) {
  const preview = { url: "https://www.example.com/a", title: "River loop", ...fields };
  return <LinkCard preview={{ ...preview, placement: "below", additionalPreviews: [] }} />;
}

const picture = (url: string) => ({ url, width: 1200, height: 630 });
const frames = () => [...document.querySelectorAll("iframe")].map(({ title }) => title);

// The players' frames are looked at, and never loaded.
document.head.insertAdjacentHTML(
  "beforeend",
  `<meta http-equiv="Content-Security-Policy" content="frame-src 'none'">`,
);

test("a card is one link that names its site and leaves the page no opener", async () => {
  await render(card({ title: "Your bank", url: "https://www.evil.test/bank.example", detail: "Sign in" }));
  const link = page.getByRole("link");
  await expect.element(link).toHaveAccessibleName("Your bank evil.test · Sign in");
  await expect.element(link).toHaveAttribute("rel", "noopener noreferrer");
});

// A string keeps the clock of its own offset: 20:00 at +05:00 reads 8:00 PM wherever the test
// runs. A `Date` no longer knows an offset, so its time must be followed by a zone.
test.each([
  ["by the clock there", "2026-06-11T20:00:00+05:00", /example\.com · Jun\s11,\s2026,\s8:00\sPM$/],
  ["or says whose clock it is", new Date("2026-06-11T12:00Z"), /\d\s[AP]M\s\S+$/],
])("an event’s card shows its start %s", async (_, startsAt, name) => {
  await render(card({ startsAt }));
  await expect.element(page.getByRole("link")).toHaveAccessibleName(name);
});

test("a long site shows the end that says whose it is", async () => {
  await render(
    card({
      title: "Your bank",
      url: "https://www.bank.example.sign-in.to.your.account.and.confirm.evil.test/",
    }),
  );
  const site = page.getByText(/evil\.test$/);
  await expect.element(site).toBeVisible();
  // Equal widths mean that nothing of the site's visible end is cut off.
  expect(site.element().scrollWidth).toBe(site.element().clientWidth);
});

test("a card keeps its size when its picture comes or fails", async () => {
  // At 3 by 900 it is nothing like the 1200 by 630 that `picture` declares, so a card sized by the
  // loaded image would show up here.
  const good = Object.assign(document.createElement("canvas"), { width: 3, height: 900 }).toDataURL();
  const { container } = await render(
    <>
      {card({ image: picture(good), iconUrl: good })}
      {card({ image: picture("data:image/png;base64,AAAA"), iconUrl: "data:image/png;base64,AAAA" })}
      {card({ image: picture("file:///never.png") })}
    </>,
  );
  // Only the good picture and the good icon remain. The poll waits until they have loaded and the
  // broken ones have left the page.
  await expect.poll(() => [...document.images].map(({ naturalWidth }) => naturalWidth)).toEqual([3, 3]);
  // One distinct height for all three cards: picture loaded, picture failed, and picture with an
  // address that isn't used.
  expect(new Set([...container.children].map(({ clientHeight }) => clientHeight)).size).toBe(1);
});

test.each([
  "javascript:alert(1)",
  " JAVA\tSCRIPT:alert(1)",
  "file:///etc/passwd",
  "vesk://app/",
  "data:text/html,<script>alert(1)</script>",
  "data:image/svg+xml,<svg/>",
  `blob:${YOUTUBE_PLAYER_ORIGIN}/embed/1`,
  "/relative",
])("the address %s is used nowhere", async (url) => {
  // The address is tried as the link itself, then in each media field beside a good link, then as
  // an icon alone.
  const { container } = await render(
    <>
      {card({ url })}
      {card({ image: picture(url), iconUrl: url, embedUrl: url })}
      {card({ iconUrl: url })}
    </>,
  );
  const used = [...container.querySelectorAll("[href], [src], button")];
  // Two links for three cards, since the first has no usable address. An image, frame or button
  // would add an entry of its own, with `null` for its `href`.
  expect(used.map((each) => each.getAttribute("href"))).toEqual(Array(2).fill("https://www.example.com/a"));
});

// The second host only begins like the player's, and the third path resolves to `/redirect`,
// outside `/embed/`. The last address is a good one, but the card is compact.
test.each([
  { embedUrl: "https://evil.test/embed/1" },
  { embedUrl: `${YOUTUBE_PLAYER_ORIGIN}.evil.test/embed/1` },
  { embedUrl: `${YOUTUBE_PLAYER_ORIGIN}/embed/../redirect?q=evil.test` },
  { embedUrl: VIDEO, compact: true },
])("%o gets no player", async (fields) => {
  const { container } = await render(card(fields));
  expect(container.querySelector("iframe, button")).toBeNull();
});

test("one video plays at a time, in a sandbox and its poster's place, until it leaves the view or a call begins", async () => {
  await render(
    <div data-testid="view" style={{ height: 600, overflow: "auto" }}>
      {card({ title: "One", embedUrl: VIDEO })}
      {card({ title: "Two", embedUrl: VIDEO })}
      <div style={{ height: 2000 }} />
    </div>,
  );
  const view = page.getByTestId("view").element();
  // Taken before anything plays, to show below that a player needs no more room than its poster.
  const { scrollHeight } = view;
  const play = page.getByRole("button", { name: "Play" });
  expect(frames()).toEqual([]);
  await play.first().click();
  expect(frames()).toEqual(["One"]);
  // The pressed button is gone once the player takes its place, so focus has to land on something
  // that remains.
  await expect.element(page.getByRole("link", { name: "One" })).toHaveFocus();
  // The locator is resolved again at each use. While One plays, the button of Two is the only
  // match, so `first()` isn't needed.
  await play.click();
  expect([frames(), view.scrollHeight]).toEqual([["Two"], scrollHeight]);
  expect(document.querySelector("iframe")?.sandbox.value).toBe(
    "allow-scripts allow-same-origin allow-popups",
  );
  // Scrolls into the tall spacer, which takes both cards out of the 600 pixel view.
  view.scrollTop = 1500;
  await expect.poll(frames).toEqual([]);
  await play.first().click();
  expect(frames()).toEqual(["One"]);
  // Stands for the call that begins: the player ends though its card is still in view.
  silenceOthers();
  await expect.poll(frames).toEqual([]);
});

test("what others write doesn’t push a video that plays out of view", async () => {
  const preview = { url: "https://www.example.com/a", title: "River loop", embedUrl: VIDEO };
  const linkPreview = { ...preview, placement: "below", additionalPreviews: [] } as const;
  const list = await showTranscript({ rows: [...numberedRows(0, 30), textRow("video", { linkPreview })] });
  await page.getByRole("button", { name: "Play" }).click();
  // Measured after the click, which may itself scroll the list to reach the button.
  const top = list.topOf("video");
  list.edit((rows) => [...rows, ...numberedRows(30, 60)]);
  await list.rest();
  // A player that left the view would have ended, so the frame must still be there as well as in
  // the same position.
  expect(frames()).toEqual(["River loop"]);
  expectAt(list.topOf("video"), top);
});

test("a post shows its text and its author, but only from its own site", async () => {
  // The second card has the same title, but `x.com` only in its path. It must be shown like any
  // other page, with the title uncut and its own host.
  const post = { title: "Maya Lin (@maya_l) on X", description: "Out for a run" };
  await render(
    <>
      {card({ ...post, url: "https://x.com/maya_l/status/1" })}
      {card({ ...post, url: "https://evil.test/x.com/status/1" })}
    </>,
  );
  await expect.element(page.getByRole("link").first()).toHaveAccessibleName("Out for a run Maya Lin @maya_l");
  await expect.element(page.getByRole("link").last()).toHaveAccessibleName(`${post.title} evil.test`);
});

test("directions open in the maps app, and without one in the browser", async () => {
  const openMaps = vi.fn();
  // The mock keeps a real window from opening. `null` is also what the browser returns for
  // `noopener`.
  const openWindow = vi.spyOn(window, "open").mockReturnValue(null);
  const url = "https://www.google.com/maps/search/?api=1&query=Pier+7";
  await render(
    <>
      <HostCapabilitiesProvider openMaps={openMaps}>
        {card({ url, action: "directions" })}
      </HostCapabilitiesProvider>
      {card({ url, action: "directions" })}
    </>,
  );
  for (const button of page.getByRole("button", { name: "Directions" }).all()) await button.click();
  // The app gets the address decoded, `Pier+7` as `Pier 7`. A single call shows that the card
  // outside the provider didn't reach it.
  expect(openMaps.mock.calls).toEqual([[{ kind: "directions", address: "Pier 7" }]]);
  // Likewise a single call, with the address unchanged: the card that has a maps app opens no
  // window.
  expect(openWindow.mock.calls).toEqual([[url, "_blank", "noopener,noreferrer"]]);
  openWindow.mockRestore();
});
