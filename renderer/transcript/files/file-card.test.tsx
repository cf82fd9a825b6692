/*
 * Presses file cards in a real browser and follows what comes of it: a save, a framed PDF, a
 * markdown sheet, a notice or a failed chip. showMedia renders a card with a loader that the test
 * supplies, and watchSaves collects the files that are saved. Tests that depend on timing hold the
 * load back with a promise and settle it once the page is in the state they need.
 */
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { ToastProvider } from "@/renderer/design/foundation/notices/toast-provider";
import {
  attachment,
  drawing,
  HOSTILE_SCRIPT,
  showMedia,
  watchSaves,
} from "@/renderer/transcript/media/testing/sample-media";
import { FileCard } from "./file-card";

/**
 * Exact, because "notes.txt" would otherwise also match "notes.txt, failed to load".
 */
const button = (name: string) => page.getByRole("button", { name, exact: true });
/**
 * The default type says nothing about the content, so the name alone has to decide.
 */
const card = (filename: string, mimeType = "application/octet-stream") => (
  <FileCard file={attachment(filename, { mimeType })} />
);

test("a file is saved once however often it is pressed meanwhile, and can be tried again after a failure", async () => {
  const saves = watchSaves();
  // The loader reads this variable at each call, so assigning a new promise below gives the second
  // try a load of its own.
  let arrival = Promise.withResolvers<Blob | undefined>();
  await showMedia(card("notes.txt", "text/plain"), () => arrival.promise);
  await button("notes.txt").click();
  await expect.element(button("notes.txt")).toHaveAttribute("aria-busy", "true");
  // A load that yields no blob counts as a failure.
  arrival.resolve(undefined);
  await expect.element(button("notes.txt, failed to load")).toHaveTextContent("Try again");

  arrival = Promise.withResolvers();
  // The second press of the double click falls into the running load and must not lead to a second
  // save.
  await button("notes.txt, failed to load").dblClick();
  arrival.resolve(new Blob(["milk"]));
  await expect.element(button("notes.txt")).toHaveAttribute("aria-busy", "false");
  expect(saves.map(({ filename }) => filename)).toEqual(["notes.txt"]);
  expect(await (await saves[0]?.blob)?.text()).toBe("milk");
});

test("a file that couldn’t be loaded is told of to whoever has left its message by then", async () => {
  const arrival = Promise.withResolvers<undefined>();
  const { screen } = await showMedia(
    <ToastProvider>{card("notes.txt")}</ToastProvider>,
    () => arrival.promise,
  );
  await button("notes.txt").click();
  // Takes the card away but keeps the provider, so the failure has to be told outside the card.
  await screen.rerender(<ToastProvider>{null}</ToastProvider>);
  arrival.resolve(undefined);
  await expect
    .element(page.getByRole("alert"))
    .toHaveTextContent("Something went wrong. Try again.notes.txt");
});

test("a program that dresses up as a picture shows and saves with its real extension", async () => {
  const saves = watchSaves();
  // 17 characters eight times over, 136 in all: long enough that the end of the name may be cut
  // off.
  const long = "a very long name ".repeat(8);
  // U+202E turns the direction of what follows, so "gpj.exe" would read as "exe.jpg". Both it and
  // the leading "../" have to be gone from the shown and the saved name.
  await showMedia(card(`../${long}\u202Egpj.exe`, "image/heic"));
  // The badge comes from the extension, not from the type image/heic.
  await expect.element(page.getByText("EXE", { exact: true })).toBeVisible();
  await button(`${long}gpj.exe`).click();
  await expect.poll(() => saves.map(({ filename }) => filename)).toEqual([`${long}gpj.exe`]);
});

test("a page is only saved, as bare bytes", async () => {
  const saves = watchSaves();
  await showMedia(card("page.html", "text/html"), () => new Blob([HOSTILE_SCRIPT], { type: "text/html" }));
  await button("page.html").click();
  // The blob came as text/html; its type is replaced on the way to being saved.
  await expect.poll(async () => (await saves[0]?.blob)?.type).toBe("application/octet-stream");
  expect(document.querySelector("iframe")).toBeNull();
});

// Name and content disagree: the card goes by .pdf, while the blob's own type is HTML or SVG.
test.each([
  ["HTML", new Blob([HOSTILE_SCRIPT], { type: "text/html" })],
  ["SVG", drawing(10, 10, HOSTILE_SCRIPT)],
])("%s that calls itself a PDF is framed as a PDF", async (_, content) => {
  const { asked } = await showMedia(card("bill.pdf", content.type), () => content);
  const frameAddress = () => document.querySelector("iframe")?.src ?? "";
  await button("bill.pdf").click();
  await expect.poll(frameAddress).toMatch(/^blob:/);
  // A blob address is served with its blob's type, so this shows that the content was given the
  // PDF type before it was framed.
  expect((await fetch(frameAddress())).headers.get("content-type")).toBe("application/pdf");

  await button("Close").click();
  await expect.element(button("bill.pdf")).toHaveFocus();
  // Focus is back on the card, so Enter opens the file a second time.
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByRole("dialog", { name: "bill.pdf" })).toBeVisible();
  // One load served both openings, and no script has left its mark on the body.
  expect([asked.length, document.body.dataset.hacked]).toEqual([1, undefined]);
});

test("markdown opens as text that runs nothing, and the card gets the focus back", async () => {
  const saves = watchSaves();
  // A link with a script for an address and an image whose error handler would mark the body.
  const text = `# Plan\n\n[run](javascript:alert(1)) <img src=x onerror="document.body.dataset.hacked=1">`;
  await showMedia(card("PLAN.MD"), () => new Blob([text]));
  await button("PLAN.MD").click();
  const sheet = page.getByRole("dialog", { name: "PLAN.MD" });
  await expect.element(sheet.getByRole("heading", { name: "Plan", exact: true })).toBeVisible();
  // The sheet keeps neither the image nor a link that can be followed.
  expect(sheet.element().querySelector("img, a[href]")).toBeNull();
  await button("Save").click();
  // What is saved is the source as it was loaded, not what the sheet made of it.
  expect(await (await saves[0]?.blob)?.text()).toBe(text);
  await button("Close").click();
  await expect.element(button("PLAN.MD")).toHaveFocus();
});

test("a file that takes long to load doesn’t open over somebody who writes by then", async () => {
  const arrival = Promise.withResolvers<Blob>();
  await showMedia(
    <ToastProvider>
      {card("plan.md")}
      <textarea aria-label="Message" />
    </ToastProvider>,
    () => arrival.promise,
  );
  await button("plan.md").click();
  // Filling the field also focuses it, so the file arrives while somebody is writing. It then
  // waits behind a notice, whose press opens it.
  await page.getByRole("textbox", { name: "Message" }).fill("Dear Maya");
  arrival.resolve(new Blob(["# Plan"]));
  await button("It’s ready now. Click to open it.").click();
  await expect.element(page.getByRole("heading", { name: "Plan", exact: true })).toBeVisible();
});

test("markdown that is too long to draw is saved", async () => {
  const saves = watchSaves();
  // 100,000 list items of four characters each, 400,000 characters in all.
  await showMedia(card("log.md"), () => new Blob(["* a\n".repeat(100_000)]));
  await button("log.md").click();
  await expect.poll(() => saves.length).toBe(1);
});

// No address at all, and two whose schemes are not for fetching.
test.each([undefined, "javascript:alert(1)", "file:///etc/passwd"])(
  "the address %s fails unused",
  async (url) => {
    const { asked } = await showMedia(<FileCard file={attachment("a.zip", { url })} />);
    await button("a.zip").click();
    await expect.element(button("a.zip, failed to load")).toBeVisible();
    // The refusal comes before the loader is asked for anything.
    expect(asked).toEqual([]);
  },
);
