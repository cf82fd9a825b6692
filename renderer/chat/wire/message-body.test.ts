/*
 * Pins down the JSON that a draft is sent as, down to which keys are absent, and the limits of the
 * two receipts that are checked before sending. The tests go through `encodeMessageBody`, apart
 * from the last, which fixes a derived client id.
 */
import { expect, test } from "vitest";
import { EMPTY_DRAFT, type SendDraft } from "@/renderer/chat/model/draft";
import type { WalletFill } from "@/renderer/chat/model/receipts";
import { connectorClientId, encodeMessageBody } from "./message-body";

/**
 * Laid over the empty draft, so that a test names just the parts it is about.
 */
const encode = (fields: Partial<SendDraft>) => encodeMessageBody("c1", { ...EMPTY_DRAFT, ...fields });
/**
 * Passes as it stands, so a refusal below comes from the field that was put over it.
 */
const FILL: WalletFill = { kind: "fill", label: "Bank", fields: [] };

// `toStrictEqual` also fails on a key that is there but undefined, which `toEqual` would let
// through.
test("a blank text makes no block, and absent parts are left out", () => {
  expect(encode({ text: " \n" })).toStrictEqual({
    client_id: "c1",
    blocks: [],
    attachment_ids: [],
    source: "typed",
  });
});

test("everything that a send can carry goes under the service’s names, and what is local stays", () => {
  // Carries local extras on purpose: the id of the pasted text, the reply's kind and preview, and
  // the size of the link's picture.
  const draft: SendDraft = {
    text: "Look",
    attachments: [{ id: "a1", filename: "f", mimeType: "text/plain", sizeBytes: 1 }],
    pastedTexts: [{ id: "local", text: "one two", preview: "one", wordCount: 2 }],
    gif: { provider: "klipy", id: "g", width: 2, height: 1 },
    replyTo: { messageId: "m1", kind: "text", preview: "local" },
    cardSelection: { messageId: "m2", cardId: "c" },
    source: "voice",
    idea: { setId: "s", ideaId: "i" },
    pastedLinkPreview: { url: "https://a.test/", title: "A", image: "AAAA", width: 4, height: 3 },
    walletFill: { ...FILL, account: "", card_last4: "0042" },
    connectorRegistration: { provider: "gmail", tool_call_id: "call_1" },
  };
  // The order of the blocks matters too: pasted text, typed text, gif. The empty `account` is
  // gone, and "0042" keeps its zeros because it stays text.
  expect(encodeMessageBody("c1", draft, { openAppId: "app", visibleAppIds: ["b", "a"] })).toStrictEqual({
    client_id: "c1",
    blocks: [
      { type: "pasted_text", text: "one two", preview: "one", word_count: 2 },
      { type: "text", text: "Look" },
      { type: "gif", provider: "klipy", id: "g", width: 2, height: 1 },
    ],
    attachment_ids: ["a1"],
    source: "voice",
    reply_to: { message_id: "m1" },
    card_selection: { message_id: "m2", card_id: "c" },
    idea: { set_id: "s", idea_id: "i" },
    pasted_link_preview: { url: "https://a.test/", title: "A", image: "AAAA" },
    wallet_fill: { ...FILL, card_last4: "0042" },
    connector_registration: { provider: "gmail", tool_call_id: "call_1" },
    page_context: { open_app_id: "app", visible_app_ids: ["b", "a"] },
  });
});

test.each([
  ["label", 120],
  ["handle", 64],
  ["tool_call_id", 200],
  ["account", 320],
  ["card_brand", 32],
  ["card_issuer", 120],
  ["card_country", 8],
  ["card_funding", 32],
])("a wallet receipt’s %s takes %i characters and no more", (name, limit) => {
  // Gives back a function, since `expect` has to make the call itself to catch what it throws.
  const withLength = (length: number) => () =>
    encode({ walletFill: { ...FILL, [name]: "x".repeat(length) } });
  // Tries both sides of the limit: a label of 120 characters passes and one of 121 throws.
  expect(withLength(limit)).not.toThrow();
  expect(withLength(limit + 1)).toThrow();
});

// `%#` puts the index of the case in the test's name, as the cases have no names.
test.each<Partial<SendDraft>>([
  { walletFill: { ...FILL, label: "" } },
  { walletFill: { ...FILL, fields: Array(33).fill("f") } },
  { walletFill: { ...FILL, fields: ["f".repeat(65)] } },
  { walletFill: { ...FILL, card_last4: "4242424242424242" } },
  { connectorRegistration: { provider: "Gmail", tool_call_id: "c" } },
  { connectorRegistration: { provider: "gmail", tool_call_id: "" } },
])("refuses receipt %#", (fields) => expect(() => encode(fields)).toThrow());

// The hash is written out so that a change to the prefix, the separator or the order of the parts
// shows up here.
test("a connector registration has the client id that other devices give it", async () => {
  expect(await connectorClientId({ provider: "gmail", tool_call_id: "call_1" })).toBe(
    "connector-register:d16b1d6a291a7ab850cbd274b723e4c28dcc2a5cdcbb87ac00c731279902290a",
  );
});
