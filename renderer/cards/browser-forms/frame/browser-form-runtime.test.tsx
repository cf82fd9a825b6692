/*
 * Loads a browser form into a real iframe and plays the host around it, so that the frame's
 * transport and runtime are exercised together over a message channel. openForm waits for the
 * load, hands over one port and answers what arrives there; the helpers it returns act on fields
 * inside the frame or push updates to it. Tests about sending then compare the recorded actions in
 * order of arrival. The frame works asynchronously, so sent has to be awaited before its requests
 * are judged.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { BROWSER_FORM_PAGES } from "@/stand-ins/service/cards/specimens/browser-form-pages";
import { buildBrowserFormDocument } from "./browser-form-document";
import type { BrowserFormFrameRequest, BrowserFormFrameState, TypedEntries } from "./frame-messages";

/**
 * Gives only what differs from a reply that accepts everything. Leaving out disabled allows every
 * binding again, while leaving out processing keeps the runtime's last value.
 */
type Answer = (payload: BrowserFormFrameRequest) => Partial<BrowserFormFrameState>;

/** The form in a frame without the sandbox, so that the test gets at its fields. */
async function openForm(html: string, answer: Answer = () => ({}), typedEarly = "") {
  const frame = document.createElement("iframe");
  // Listened for before the frame is attached, since attaching it starts the load.
  const hasLoaded = new Promise((resolve) => frame.addEventListener("load", resolve));
  frame.srcdoc = buildBrowserFormDocument(html);
  if (typedEarly) {
    const typing = `<script>document.querySelector("input").value = "${typedEarly}"</script>`;
    // The policy allows only the form's own scripts, before which this one runs.
    frame.srcdoc = frame.srcdoc.replace(/<meta http-equiv[^>]+>/, "").replace("</body>", `${typing}</body>`);
  }
  document.body.append(frame);
  onTestFinished(() => frame.remove());
  await hasLoaded;

  const requests: BrowserFormFrameRequest[] = [];
  const { port1: port, port2 } = new MessageChannel();
  const tell = (update: Partial<BrowserFormFrameState>) => ({
    ...{ ok: true, active: true, invalidCodeMessage: "Check the code" },
    ...update,
  });
  // Each request needs its reply under the same id. A run in the frame awaits every answer and
  // would stay busy without one.
  port.onmessage = ({ data: { id, payload } }) => {
    requests.push(payload);
    port.postMessage({ kind: "reply", id, state: tell(answer(payload)) });
  };
  // A port can be transferred only once, so a further call needs a port from another channel.
  const connect = (transferred: MessagePort) =>
    frame.contentWindow?.postMessage({ kind: "connect" }, "*", [transferred]);
  connect(port2);
  port.postMessage({ kind: "state", state: tell({}) });
  // The runtime measures itself before there is a port, and the transport keeps that request until
  // it gets one. Its arrival shows that the channel works.
  await expect.poll(() => requests).toMatchObject([{ kind: "height" }]);

  const find = (binding: string) => {
    const element = frame.contentDocument?.querySelector(
      `[data-bind="${binding}"], [data-action="${binding}"]`,
    );
    if (!element) throw new Error(`The form has no “${binding}”`);
    return element as HTMLInputElement;
  };
  return {
    find,
    connect,
    push: (update: Partial<BrowserFormFrameState>) =>
      port.postMessage({ kind: "state", state: tell(update) }),
    restore: (values: TypedEntries) => port.postMessage({ kind: "typed", values }),
    // Setting a value from script fires no event, so the input event that the runtime listens for
    // on the document is sent by hand.
    write(binding: string, text: string) {
      find(binding).value = text;
      find(binding).dispatchEvent(new InputEvent("input", { bubbles: true }));
    },
    // A scripted paste event inserts nothing itself. The text gets into the field only through the
    // runtime's own paste handler.
    paste(binding: string, text: string) {
      const clipboardData = new DataTransfer();
      clipboardData.setData("text/plain", text);
      find(binding).dispatchEvent(
        new ClipboardEvent("paste", { clipboardData, bubbles: true, cancelable: true }),
      );
    },
    /** Pairs of binding and value, once there are so many and nothing is left to send. */
    async sent(count: number) {
      // A run ends with a busy request of false, also when it was refused or failed. Waiting for
      // that as the last request makes a count of 0 meaningful, too.
      const actions = () => requests.filter((each) => each.kind === "action");
      await expect
        .poll(() => [requests.at(-1), actions().length >= count])
        .toEqual([{ kind: "busy", value: false }, true]);
      return actions().map(({ binding, value }) => [binding, value]);
    },
  };
}

const CODE = BROWSER_FORM_PAGES.code.html;

test("a whole code sends itself, once, also when it was pasted with a gap", async () => {
  const form = await openForm(CODE);
  // Seven digits have no gap to remove, so they go in whole and show as too long for a code of
  // six.
  form.paste("code", "1234567");
  expect(form.find("code")).toMatchObject({ value: "1234567", validationMessage: "Check the code" });
  form.write("code", "12345");
  form.write("code", "123456");
  expect(await form.sent(1)).toEqual([["code", "123456"]]);
  form.write("code", "123456");
  // This comes while the run begun by the line before still awaits its first answer. That run then
  // reads the field as 654321 and sends this.
  form.paste("code", "654-321");
  expect(form.find("code").value).toBe("654321");
  expect(await form.sent(2)).toEqual([
    ["code", "123456"],
    ["code", "654321"],
  ]);
});

test.each([
  ["all that was typed, for its button to send", '<button data-action="go">', "123456"],
  ["no code that nothing but typing it would send", "", ""],
])("a form that is drawn anew gets back %s", async (_, button, code) => {
  // Without a button, a restored code of full length would have nothing to send it, so the runtime
  // leaves the field empty. The name is restored either way.
  const form = await openForm(`${CODE}<input data-bind="name">${button}`);
  form.restore({ code: "123456", name: "Robin" });
  await expect.poll(() => form.find("name").value).toBe("Robin");
  expect(form.find("code").value).toBe(code);
});

test("a press sends no code that isn’t whole", async () => {
  // The primary action demands complete codes: 3 of 6 digits stop the run before anything is sent.
  // Another button would pass over the code and still send its own action.
  const form = await openForm(`<body data-primary-action="go">${CODE}<button data-action="go">Go</button>`);
  form.write("code", "123");
  form.find("go").click();
  expect(await form.sent(0)).toEqual([]);
  expect(form.find("code").validationMessage).toBe("Check the code");
});

test("what was typed before the form's scripts had loaded is sent, too", async () => {
  // The runtime compares with the value the HTML came with, not with what it finds on starting, so
  // the early address counts as a change.
  const form = await openForm(BROWSER_FORM_PAGES["sign-in"].html, undefined, "robin@example.com");
  form.find("sign-in").click();
  expect(await form.sent(2)).toEqual([
    ["email", "robin@example.com"],
    ["sign-in", null],
  ]);
});

test("a choice that was made before can be made again", async () => {
  const form = await openForm(BROWSER_FORM_PAGES.choice.html);
  for (const [before, binding] of ["by-text", "by-email", "by-text"].entries()) {
    form.find(binding).click();
    // A radio button that is unchecked again before its turn is skipped, so each choice must be
    // sent before the next click.
    await form.sent(before + 1);
  }
  expect(await form.sent(3)).toEqual([
    ["by-text", true],
    ["by-email", true],
    ["by-text", true],
  ]);
});

test("a choice that is made while the page works is sent as soon as it has done", async () => {
  const boxes = ["seat", "meal"].map((name) => `<input type="checkbox" data-bind="${name}">`);
  const form = await openForm(boxes.join(""), ({ kind }) => ({ processing: kind === "action" }));
  form.find("seat").click();
  // The first run is still busy, so this box only queues. The answer to seat then reports
  // processing, which stops the queue with meal still in it.
  form.find("meal").click();
  expect(await form.sent(1)).toEqual([["seat", true]]);
  expect(form.find("meal").disabled).toBe(true);
  // The new state enables the fields and starts a run for what is queued.
  form.push({ processing: false });
  expect(await form.sent(2)).toContainEqual(["meal", true]);
});

test.each([
  [
    "goes after them once they allow it",
    "b",
    [
      ["email", "a"],
      ["password", "b"],
      ["sign-in", null],
    ],
  ],
  ["stays away while they don’t", "", [["email", "a"]]],
])("a press sends the fields first, and %s", async (_, password, expected) => {
  const isFilled = (payload: BrowserFormFrameRequest) =>
    payload.kind === "action" && ["password", "sign-in"].includes(payload.binding);
  const form = await openForm(BROWSER_FORM_PAGES["sign-in"].html, (payload) => ({
    disabled: isFilled(payload) ? [] : ["sign-in"],
  }));
  form.push({ disabled: ["sign-in"] });
  await expect.poll(() => form.find("sign-in").disabled).toBe(true);
  form.write("email", "a");
  form.write("password", password);
  // The unsent email enables the button although the host refuses it. After the fields are sent,
  // the latest answer decides: password lifts the refusal, email alone doesn't.
  form.find("sign-in").click();
  expect(await form.sent(expected.length)).toEqual(expected);
});

test("a value that wasn’t taken is sent again, and nothing after it", async () => {
  let isTaken = false;
  const form = await openForm(BROWSER_FORM_PAGES["sign-in"].html, () => ({ ok: isTaken }));
  form.write("email", "a");
  form.write("password", "b");
  form.find("sign-in").click();
  // The refusal ends the run before the password, and email isn't noted as applied. The second
  // press therefore starts with email again, which makes four actions in all.
  expect(await form.sent(1)).toEqual([["email", "a"]]);
  isTaken = true;
  form.find("sign-in").click();
  expect((await form.sent(4)).map(([binding]) => binding)).toEqual(["email", "email", "password", "sign-in"]);
});

test("Enter goes from field to field, and only leaves the last", async () => {
  const form = await openForm(BROWSER_FORM_PAGES["sign-in"].html);
  const press = (binding: string) =>
    form
      .find(binding)
      .dispatchEvent(new KeyboardEvent("keydown", { key: "Enter", bubbles: true, cancelable: true }));
  // Focus is read from the frame's own document, as the outer one knows only the iframe.
  const focused = () => form.find("email").ownerDocument.activeElement;
  form.find("email").focus();
  expect(form.find("email").enterKeyHint).toBe("next");
  press("email");
  expect(focused()).toBe(form.find("password"));
  press("password");
  expect(focused()).toBe(form.find("email").ownerDocument.body);
});

test("only the first channel counts", async () => {
  const form = await openForm(CODE);
  const second = new MessageChannel();
  const hear = vi.fn();
  second.port1.onmessage = hear;
  // The transport ignores a connect message once it has a port, so the code still goes to the
  // first.
  form.connect(second.port2);
  form.write("code", "123456");
  expect(await form.sent(1)).toHaveLength(1);
  expect(hear).not.toHaveBeenCalled();
});
