/*
 * Plays the reader's side against createReaderLink. The fake window records what is posted to it;
 * connect() reports ready, picks the transferred port out of that record and talks through it as
 * the framed page would. Ports deliver asynchronously, so the tests poll what was heard instead of
 * reading it at once.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import type { DocumentEdit } from "@/renderer/chat/model/attachment";
import { createReaderLink } from "./reader-link";

const READY = { type: "vesk-document-ready" };
const EDIT: DocumentEdit = { line: 3, checked: true, revision: 1, request_id: "r" };

/** A reader whose window only notes what it is sent. */
function createReader() {
  // The revision tells the two calls apart: 2 answers an edit, 1 a plain read.
  const request = vi.fn(async (edit?: DocumentEdit) => ({ markdown: "- [ ] Bread", revision: edit ? 2 : 1 }));
  const posted = vi.fn((_message: unknown, _origin: string, _ports: MessagePort[]) => {});
  const window = { postMessage: posted } as unknown as Window;
  const link = createReaderLink({ reader: () => window, request: () => request });
  onTestFinished(link.close);
  const say = (data: unknown, source: unknown = window) =>
    link.onWindowMessage({ source, data } as MessageEvent);

  /** Announces itself, and answers the channel that it gets for it. */
  function connect() {
    say(READY);
    // The port travels in the transfer list, the third argument of the latest post.
    const port = posted.mock.lastCall?.[2][0];
    if (!port) throw new Error("No channel came");
    const heard: unknown[] = [];
    // Assigning onmessage also starts the port, so a revision that was posted while connecting is
    // still delivered.
    port.onmessage = ({ data }) => heard.push(data);
    onTestFinished(() => port.close());
    return { heard, ask: (message: unknown) => port.postMessage(message) };
  }
  return { link, request, posted, say, connect };
}

test("only the reader's own window gets a channel, and only for the word that it is ready", () => {
  const { say, posted } = createReader();
  say(READY, {});
  say(READY, null);
  for (const data of [null, "vesk-document-ready", {}, { type: "vesk-document-probe" }]) say(data);
  expect(posted).not.toHaveBeenCalled();
  // Only the type is compared, so further fields don't keep a reader from connecting.
  say({ ...READY, version: 2 });
  expect(posted).toHaveBeenCalledOnce();
});

test("each request gets its own answer, and what isn't one gets a refusal or nothing", async () => {
  const { connect, request } = createReader();
  const { heard, ask } = connect();
  // Meets the first call that gets through, which is the read with id 1.
  request.mockRejectedValueOnce(new Error("No network"));
  ask({ id: "1", type: "read" });
  ask({ id: "2", type: "toggle", edit: { ...EDIT, thread: "another" } });
  // Without an id that is a string there is nothing to address an answer to, so this one and the
  // next stay unanswered. The two after them have an id but fail the schema, and are refused: four
  // answers to six messages.
  ask({ type: "read" });
  ask({ id: 3, type: "read" });
  ask({ id: "4", type: "delete" });
  ask({ id: "5", type: "toggle", edit: { ...EDIT, line: "3" } });
  await expect.poll(() => heard).toHaveLength(4);
  expect(heard).toEqual(
    expect.arrayContaining([
      { id: "1", error: true },
      { id: "2", state: { markdown: "- [ ] Bread", revision: 2 } },
      { id: "4", error: true },
      { id: "5", error: true },
    ]),
  );
  // The extra thread field was stripped before the edit was passed on, and the malformed messages
  // never got this far.
  expect(request.mock.calls).toEqual([[undefined], [EDIT]]);
});

test("a reader out of sight hears of revisions once it is back, and a reloaded one at once", async () => {
  const { connect, link } = createReader();
  const first = connect();
  link.announce(undefined);
  link.announce(4);
  await expect.poll(() => first.heard).toEqual([{ type: "updated", revision: 4 }]);

  // Connecting again closes the first port and repeats the last announced revision on the new one.
  const second = connect();
  await expect.poll(() => second.heard).toEqual([{ type: "updated", revision: 4 }]);
  first.ask({ id: "old", type: "read" });
  second.ask({ id: "new", type: "read" });
  await expect.poll(() => second.heard).toHaveLength(2);
  // Still just the revision from before: the old port's read went nowhere.
  expect(first.heard).toHaveLength(1);
});
