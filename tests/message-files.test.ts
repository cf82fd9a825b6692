import { readFile } from "node:fs/promises";
import { basename, join } from "node:path";
import { expect, test } from "vitest";
import { inUsualBrowser } from "./harness/client";
import { attachPicture, composer, openChat, transcript } from "./harness/conversation";
import { button, startSignedIn } from "./harness/signed-in";

const SCRIPT = "<script>top.document.body.dataset.hacked = 'yes'</script>";

const PDF = `%PDF-1.4
1 0 obj <</Type /Catalog /Pages 2 0 R>> endobj
2 0 obj <</Type /Pages /Kids [3 0 R] /Count 1>> endobj
3 0 obj <</Type /Page /Parent 2 0 R /MediaBox [0 0 200 200]>> endobj
trailer <</Root 1 0 R>>`;

test("a stranger's files are shown as text or PDF and saved through the host, and run nothing", async () => {
  const { page, service, system, userData } = await startSignedIn(inUsualBrowser());
  const send = (filename: string, mimeType: string, content: string) =>
    service.chat.sendFile({ thread: "theo", by: "theo", filename, mimeType, content });
  send("../../holiday\u202Egpj.html", "text/html", SCRIPT);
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
  expect(basename(asked?.defaultPath ?? "")).toBe("holidaygpj.html");
  const mark = { kind: "file-attribute", name: "com.apple.quarantine", path: saved };
  await expect.poll(system.requests).toContainEqual(expect.objectContaining(mark));

  for (const name of ["bill.pdf", "ticket.pdf"]) {
    await button(page, name).click();
    const shownType = () =>
      page.locator("iframe").evaluate((frame: HTMLIFrameElement) => frame.contentDocument?.contentType);
    await expect.poll(shownType).toBe("application/pdf");
    await button(page, "Close").click();
  }
  expect(await page.locator("body").getAttribute("data-hacked")).toBeNull();
});

test("a sent picture shows from its upload, also when the network has gone since", async () => {
  const { page, service } = await startSignedIn();
  await openChat(page, service.chat.world.threads.theo);
  await attachPicture(page, "map.png");
  service.setOffline(true);
  await composer(page).press("Enter");
  const picture = transcript(page).getByRole("button", { name: "map.jpg" }).locator("img");
  await expect.poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBe(320);
});
