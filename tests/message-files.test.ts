/*
 * Sends files from another person into a chat and follows what becomes of them: how they are
 * shown, saved, filled in and kept. The service plays the sender, the page shows the file, and the
 * system answers the file dialog and records what it was asked for. The PDF tests run in the
 * browser that inUsualBrowser sets up, and they reach into the frame in which the browser draws
 * the file.
 */
import { readFile } from "node:fs/promises";
import { basename, join } from "node:path";
import { expect, test, vi } from "vitest";
import { inUsualBrowser } from "./harness/client";
import { attachPicture, composer, openChat, transcript } from "./harness/conversation";
import { button, startSignedIn } from "./harness/signed-in";
import { until } from "./harness/until";

/**
 * If this ran in any frame that can reach the top page, it would leave a data-hacked attribute on
 * its body, which the first test looks for at the end.
 */
const SCRIPT = "<script>top.document.body.dataset.hacked = 'yes'</script>";

/**
 * A single empty page of 200 by 200 points.
 */
const PDF = `%PDF-1.4
1 0 obj <</Type /Catalog /Pages 2 0 R>> endobj
2 0 obj <</Type /Pages /Kids [3 0 R] /Count 1>> endobj
3 0 obj <</Type /Page /Parent 2 0 R /MediaBox [0 0 200 200]>> endobj
trailer <</Root 1 0 R>>`;

/** One field, which fills the page. */
const FORM = `%PDF-1.4
1 0 obj <</Type /Catalog /Pages 2 0 R /AcroForm <</Fields [4 0 R] /DR 5 0 R>>>> endobj
2 0 obj <</Type /Pages /Kids [3 0 R] /Count 1>> endobj
3 0 obj <</Type /Page /Parent 2 0 R /MediaBox [0 0 200 200] /Annots [4 0 R]>> endobj
4 0 obj <</Type /Annot /Subtype /Widget /FT /Tx /T (name) /F 4 /Rect [0 0 200 200] /DA (/Helv 9 Tf 0 g)>> endobj
5 0 obj <</Font <</Helv <</Type /Font /Subtype /Type1 /BaseFont /Helvetica>>>>>> endobj
trailer <</Root 1 0 R>>`;

test("a stranger's files are shown as text or PDF and saved through the host, and run nothing", async () => {
  const { page, service, system, userData } = await startSignedIn(inUsualBrowser());
  const send = (filename: string, mimeType: string, content: string) =>
    service.chat.sendFile({ thread: "theo", by: "theo", filename, mimeType, content });
  // The name tries to climb out of its folder and holds a right-to-left override. Drawn as it is,
  // "gpj.html" after that character would read backwards as "lmth.jpg", like a picture. The client
  // has to drop both the path and the character, which leaves holidaygpj.html.
  send("../../holiday\u202Egpj.html", "text/html", SCRIPT);
  // Named like a PDF but declared as HTML, with the script inside. It must reach the frame as
  // application/pdf, for a page would run it.
  send("bill.pdf", "text/html", SCRIPT);
  send("ticket.pdf", "application/pdf", PDF);
  await openChat(page, service.chat.world.threads.theo);

  await button(page, "holidaygpj.html").click();
  await page.getByRole("complementary").getByText(SCRIPT).waitFor();
  await button(page, "More actions").click();
  await page.getByRole("menuitem", { name: "Save" }).click();
  const saved = join(userData, "saved.html");
  await system.answerFileDialog(saved);
  await expect.poll(() => readFile(saved, "utf8")).toBe(SCRIPT);
  const asked = (await system.requests()).find((request) => request.kind === "file-dialog");
  // Without a proposed path this compares an empty name and fails.
  expect(basename(asked?.defaultPath ?? "")).toBe("holidaygpj.html");
  // macOS marks files from elsewhere with this attribute; it is expected on the very path that was
  // chosen in the dialog.
  const mark = { kind: "file-attribute", name: "com.apple.quarantine", path: saved };
  await expect.poll(system.requests).toContainEqual(expect.objectContaining(mark));

  for (const name of ["bill.pdf", "ticket.pdf"]) {
    await button(page, name).click();
    // The type the browser gave the document in the frame, undefined while there is none, which is
    // why it is polled.
    const shownType = () =>
      page.locator("iframe").evaluate((frame: HTMLIFrameElement) => frame.contentDocument?.contentType);
    await expect.poll(shownType).toBe("application/pdf");
    await button(page, "Close").click();
  }
  // Asked last, after each of the three files has been opened.
  expect(await page.locator("body").getAttribute("data-hacked")).toBeNull();
});

test("what is filled into a form can be saved, also after a look at another file and another chat", async () => {
  const { page, service } = await startSignedIn(inUsualBrowser());
  const { theo, maya } = service.chat.world.threads;
  const files = { "form.pdf": FORM, "ticket.pdf": PDF };
  for (const [filename, content] of Object.entries(files))
    service.chat.sendFile({ thread: "theo", by: "theo", filename, mimeType: "application/pdf", content });
  await openChat(page, theo);

  const open = async () => {
    await button(page, "form.pdf").click();
    // Chromium draws PDFs in a built-in extension, so its frame is known by the scheme of its
    // address.
    const findViewer = () => page.frames().find((frame) => frame.url().startsWith("chrome-extension:"));
    const viewer = await vi.waitUntil(findViewer, { timeout: 30_000 });
    // Its menus close whenever its size changes, as when it comes back to its place.
    await viewer.evaluate(
      () =>
        new Promise<void>((resolve) => {
          // Resolves after 500 ms without a resize, and each resize starts the wait again: with
          // one at 300 ms it ends at 800 ms.
          let timer = setTimeout(resolve, 500);
          addEventListener("resize", () => {
            clearTimeout(timer);
            timer = setTimeout(resolve, 500);
          });
        }),
    );
    return {
      download: viewer.getByRole("button", { name: "Download" }),
      withChanges: viewer.locator("#downloads").getByRole("menuitem", { name: "With your changes" }),
    };
  };
  const { download, withChanges } = await open();
  // Until the page is drawn, the keys go nowhere, and there are no changes to ask about.
  await until(async () => {
    // The field fills the page, so a click there puts the cursor into it. A repeated round may
    // type the name again, which does no harm, as only the existence of changes counts.
    await page.locator("iframe").click({ position: { x: 200, y: 180 } });
    await page.keyboard.type("Maya");
    await download.click();
    // Turns the timeout into false, so that until tries again instead of failing.
    return withChanges.waitFor({ timeout: 1000 }).then(
      () => true,
      () => false,
    );
  });

  await button(page, "ticket.pdf").click();
  await page.locator("iframe[title='ticket.pdf']").waitFor();
  await openChat(page, maya);
  await openChat(page, theo);
  // The earlier locators belong to a viewer frame that has been left, so they are looked up anew.
  // Nothing is typed this time: the offer to save with changes can only stem from the first
  // filling.
  const again = await open();
  await again.download.click();
  await again.withChanges.waitFor();
});

test("a sent picture shows from its upload, also when the network has gone since", async () => {
  const { page, service } = await startSignedIn();
  await openChat(page, service.chat.world.threads.theo);
  await attachPicture(page, "map.png");
  // After the picture is attached but before it is sent, so that showing it can't depend on the
  // network.
  service.setOffline(true);
  await composer(page).press("Enter");
  // Only the beginning of the name is fixed, which leaves the extension open.
  const picture = transcript(page)
    .getByRole("button", { name: /^map\./ })
    .locator("img");
  // The natural width stays 0 until an image has loaded, so 320 shows that there is a real picture
  // and not an empty frame.
  await expect.poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBe(320);
});
