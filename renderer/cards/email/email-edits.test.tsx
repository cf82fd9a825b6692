/*
 * Plays what can happen to an e-mail between the person typing and a service that may refuse,
 * answer late or bring somebody else's text. It then checks what `useEmailEdits` shows, what it
 * sets aside and whether anything stays stored. `startEmail` keeps one `unfinished` throughout,
 * while each client gets a new store over it, so `restart` leaves just what was really stored. The
 * order of the steps is what makes each case.
 */
import { expect, test } from "vitest";
import { renderHook } from "vitest-browser-react";
import { createUnfinished } from "@/renderer/chat/outbox/unfinished";
import { createEmailEditStore, useEmailEdits } from "./email-edits";
import { type EmailFields, fieldsOf } from "./email-fields";
import type { EmailEdit, EmailRequest } from "./email-request";

const CARD = { threadId: "thread", id: "email" };
/**
 * Has the name under which the store files its records, but accepts whatever it finds there, so
 * `isKept` also notices a record of the wrong shape.
 */
const EDITS = { name: "email", fits: (_: unknown): _ is unknown => true };
const DRAFT = { from: "", to: ["Maya"], cc: [], bcc: [], subject: "Keys", body: "Hi!", attachments: [] };

/** One e-mail between its person, whose client may start anew, and the service. */
async function startEmail() {
  const unfinished = createUnfinished(undefined, new AbortController().signal);
  const shown = async (request: EmailRequest) => {
    const store = createEmailEditStore(unfinished);
    return renderHook(
      (props) => useEmailEdits(store, CARD, props?.request, { isSettled: false, isInUse: false }),
      { initialProps: { request } },
    );
  };
  const requestOf = (draft: object = {}, email?: Partial<EmailEdit>): EmailRequest => {
    const request = { owner_id: "viewer", draft: { ...DRAFT, ...draft }, email };
    // Each request is its own source. After `says`, an e-mail taken earlier can't be recognised by
    // an identical source, and its content has to be compared.
    return { ...request, source: request };
  };
  let request = requestOf();
  let client = await shown(request);
  // Reads the result anew on each call, as a change draws the hook again and `restart` replaces
  // `client`.
  const edits = () => {
    const { current } = client.result;
    if (!current) throw new Error("There is no e-mail");
    return current;
  };
  const type = (fields: Partial<EmailFields>) =>
    client.act(() => edits().change({ ...edits().fields, ...fields }));
  return {
    edits,
    type,
    /** What the service answers, if it does. */
    async save(answer?: "taken") {
      // Read once, so that the service is offered and takes the very same e-mail. Without an
      // answer it is just offered, which is how both a refusal and a lost reply look.
      const { email } = edits();
      await client.act(() => edits().offer(email));
      if (answer) await client.act(() => edits().keep(email));
      return email;
    },
    async says(draft: object, email?: Partial<EmailEdit>) {
      request = requestOf(draft, email);
      await client.rerender({ request });
    },
    async restart() {
      await client.unmount();
      client = await shown(request);
    },
    isKept: () => unfinished.find(EDITS).length > 0,
  };
}

type Mail = Awaited<ReturnType<typeof startEmail>>;
type Outcome = Readonly<{ shown: Partial<EmailEdit>; left?: readonly object[]; isSaved: boolean }>;

test.for<readonly [what: string, steps: (mail: Mail) => Promise<unknown>, Outcome]>([
  [
    "typed and refused",
    async (mail) => {
      await mail.type({ subject: "Cake" });
      await mail.save();
      await mail.restart();
    },
    { shown: { subject: "Cake" }, isSaved: false },
  ],
  [
    "put back to the original, and refused",
    async (mail) => {
      await mail.type({ subject: "Cake" });
      const saved = await mail.save("taken");
      // “Keys” is what the draft says, and still an edit, because the service has taken “Cake” by
      // now.
      await mail.type({ subject: "Keys" });
      await mail.save();
      await mail.says({}, saved);
      await mail.restart();
    },
    { shown: { subject: "Keys" }, isSaved: false },
  ],
  [
    "typed on before the service has answered",
    async (mail) => {
      await mail.type({ subject: "Cake" });
      const saved = await mail.save();
      await mail.type({ subject: "Cake and tea" });
      await mail.restart();
      // “Cake” was offered before, so it stands in `base` and isn't mistaken for somebody else's
      // text. Otherwise “Cake and tea” would be moved to `left`.
      await mail.says({}, saved);
    },
    { shown: { subject: "Cake and tea" }, isSaved: false },
  ],
  [
    "corrected by both",
    async (mail) => {
      await mail.type({ subject: "Cake" });
      // The argument is awaited first, so the edit is taken before the draft changes. That edit
      // holds the whole e-mail, still with Maya alone. As the person never wrote in `to`, the
      // draft's newer list shows, and the e-mail differs from what the service would send.
      await mail.says({ to: ["Maya", "Theo"] }, await mail.save("taken"));
      await mail.restart();
    },
    { shown: { subject: "Cake", to: ["Maya", "Theo"] }, isSaved: false },
  ],
  [
    "tidied by the service while more was typed",
    async (mail) => {
      await mail.type({ body: "Hi!\r\nRobin\n" });
      await mail.save("taken");
      await mail.type({ body: "Hi!\r\nRobin Hale" });
      // Differs from the text that was given just in its line breaks. It has to count as the same,
      // or the longer text typed since would be set aside.
      await mail.says({}, { body: "Hi!\nRobin" });
    },
    { shown: { body: "Hi!\r\nRobin Hale" }, isSaved: false },
  ],
  [
    "saved, tidied and undone elsewhere",
    async (mail) => {
      await mail.type({ body: "Hello!\n" });
      await mail.save("taken");
      await mail.says({}, { body: "Hello!" });
      // This is also what the edit was typed over, and would be covered by it if it were still
      // held. The edit must have ended when “Hello!” arrived in the step before.
      await mail.says({}, { body: "Hi!" });
    },
    { shown: { body: "Hi!" }, isSaved: true },
  ],
  [
    "written over by somebody else",
    async (mail) => {
      await mail.type({ subject: "Cake" });
      // “Tea” is neither what was typed nor what it was typed over, so it shows and “Cake” goes to
      // `left`, where it keeps the record stored although the service lacks nothing.
      await mail.says({}, { subject: "Tea" });
      await mail.restart();
    },
    { shown: { subject: "Tea" }, left: [{ subject: "Cake" }], isSaved: true },
  ],
])("an email that was %s", async ([, steps, { shown, left = [], isSaved }]) => {
  const mail = await startEmail();
  await steps(mail);
  const { email } = mail.edits();
  // `fieldsOf` gives recipients as rows with their typing, whereas an e-mail has plain lists;
  // hence the three overrides before the expected parts.
  expect(email).toEqual({ ...fieldsOf(DRAFT), to: ["Maya"], cc: [], bcc: [], ...shown });
  expect(mail.edits().left ?? []).toEqual(left);
  expect(mail.edits().isSaved(email)).toBe(isSaved);
  // Until the service has all of it, and nothing is left to be read.
  expect(mail.isKept()).toBe(!isSaved || left.length > 0);
});

test("a recipient can be taken in hand while the same card, drawn twice, isn't in use", async () => {
  const { type, edits } = await startEmail();
  // Maya is back in the input, as after a double click on her chip, and the e-mail is still to
  // her. An edit equal to both the saved text and what it was typed over must not be cleared as
  // arrived, or the chip would snap back.
  const inHand = { addresses: [], typing: "Maya" };
  await type({ to: inHand });
  expect(edits().fields.to).toEqual(inHand);
});
