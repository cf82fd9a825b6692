import { ClipboardItem, clipboard } from "./clipboard";
import type { DevtoolsSession } from "./devtools-connection";
import { runScript } from "./web-frame-main";

type Box = Readonly<{ x: number; y: number; width: number; height: number }>;

/** Copies the picture at a point as the page shows it, which works for pictures of other sites as well. */
export async function copyImage(page: DevtoolsSession, x: number, y: number): Promise<void> {
  const box = (await runScript(
    page,
    `document.elementsFromPoint(${x}, ${y}).find((element) => element.tagName === "IMG")
      ?.getBoundingClientRect().toJSON()`,
    false,
  )) as Box | undefined;
  if (!box) return;
  const { data } = await page.send("Page.captureScreenshot", { clip: { ...box, scale: 1 } });
  await clipboard.write([new ClipboardItem({ "image/png": new Blob([Buffer.from(data, "base64")]) })]);
}
