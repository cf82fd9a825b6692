/*
 * Tests content that comes from outside the client: a GIF found through a lookup, and a document
 * in the service's reader. For the GIF, the requests recorded by the service show what was passed
 * on. For the document, the test plays the conversation's part: it frames the reader, gives it one
 * end of a message channel and hands its edits to the client's engine. A tick so travels from the
 * box through the engine to the service, whose revision number confirms it.
 */
import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { openChat, transcript } from "./harness/conversation";
import { chatOf } from "./harness/session";
import { startSignedIn } from "./harness/signed-in";

const GIF_LOOKUP = "GET gifs/api/v1/:key/gifs/items";

test("a GIF plays after a failed lookup, and its service learns nothing of the account", async () => {
  const { page, service, log } = await startSignedIn();
  service.faults.next(GIF_LOOKUP, { refuse: { status: 500 } });
  await openChat(page, service.chat.world.threads.lunch);
  await transcript(page)
    .getByRole("button", { name: /On my way/ })
    .click();
  const clip = transcript(page).getByLabel("GIF: On my way").locator("video");
  // A time above 0 means that the clip is playing, not just that it has been put on the page.
  await expect.poll(() => clip.evaluate((video: HTMLVideoElement) => video.currentTime)).toBeGreaterThan(0);

  const asked = service.requests.filter(({ path }) => path.startsWith("gifs/"));
  // The key is read from the recorded path. Without a match it is empty, and the length check ends
  // the test before the log is searched for it.
  const [, key = ""] = /api\/v1\/(\w+)/.exec(asked[0]?.path ?? "") ?? [];
  expect(key.length).toBeGreaterThan(30);
  expect(JSON.stringify(asked)).not.toMatch(/authorization|cookie|x-device|64a000000000000000000001/i);
  expect(await log()).toContain("Could not look a GIF up");
  expect(await log()).not.toContain(key);
});

test("the service’s reader shows a document, ticks its boxes, and takes a channel only from the client", async () => {
  const { page, service } = await startSignedIn();
  const { sourdough } = service.chat.world.threads;
  const file = () => service.chat.messages({ thread: sourdough }).at(-1)?.attachments[0];
  const { id = "", document: shown } = file() ?? {};
  const updated = await frameReader(page, sourdough, id, `${service.address}${shown?.reader_url}`);
  const box = (name: string) => page.frameLocator("#reader").getByRole("checkbox", { name });

  await box("Fold four times").check();
  await expect.poll(() => file()?.document?.revision).toBe(1);
  service.chat.reviseDocument({ thread: sourdough, text: "- [ ] Buy bread" });
  // The function lives in the page and is called there through its handle. The tick made revision
  // 1 and the new text revision 2, which the reader is now told of.
  await updated.evaluate((tell) => tell(2));
  await box("Buy bread").waitFor();

  // A second frame offers the reader a channel of its own, whose other end nobody listens to. Had
  // the reader switched to it, the next tick would get lost and the revision would stay at 2.
  await page.evaluate(() => document.body.append(document.createElement("iframe")));
  await page
    .frames()
    .at(-1)
    ?.evaluate(() => {
      parent.frames[0]?.postMessage({ type: "vesk-document-connect" }, "*", [new MessageChannel().port2]);
    });
  await box("Buy bread").check();
  await expect.poll(() => file()?.document?.revision).toBe(3);
});

/** Frames the reader as a conversation does. Answers the way to tell it of a revision. */
async function frameReader(page: Page, threadId: string, attachmentId: string, address: string) {
  const chat = await chatOf(page);
  return chat.evaluateHandle(
    (engine, { threadId, attachmentId, address }) => {
      const frame = Object.assign(document.createElement("iframe"), { id: "reader", src: address });
      // Without allow-same-origin the frame's origin is opaque. No target origin could name it,
      // which is why the message below is posted to "*".
      frame.sandbox.add("allow-scripts");
      frame.style.cssText = "position: fixed; inset: 0; width: 100%; height: 100%; z-index: 99";
      let port: MessagePort | undefined;
      // Listens before the frame is added, so that the reader's first message can't be missed.
      addEventListener("message", ({ source, data }) => {
        if (source !== frame.contentWindow || data.type !== "vesk-document-ready") return;
        const { port1, port2 } = new MessageChannel();
        // Setting onmessage also starts the port. The id goes back with the state, so an answer
        // can be matched to its request.
        port1.onmessage = async ({ data: { id, edit } }) => {
          const state = await engine.conversation(threadId).document(attachmentId, edit);
          port1.postMessage({ id, state });
        };
        port = port1;
        frame.contentWindow?.postMessage({ type: "vesk-document-connect" }, "*", [port2]);
      });
      document.body.append(frame);
      return (revision: number) => port?.postMessage({ type: "updated", revision });
    },
    { threadId, attachmentId, address },
  );
}
