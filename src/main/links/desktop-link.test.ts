import { expect, test } from "vitest";
import { linkHost, parseDesktopLink, pushedMessage, spotlightThread, webLink } from "./desktop-link";

const SCHEME = "example.vesk.phone://";
const token = "t".repeat(43);
const objectId = "0123456789abcdef01234567";

test.each<[link: string, opens: object]>([
  ["thread/lisbon", { kind: "thread", threadId: "lisbon" }],
  ["thread/lisbon?message_id=m1", { kind: "thread", threadId: "lisbon", messageId: "m1" }],
  ["thread/lisbon?message=m1", { kind: "thread", threadId: "lisbon", messageId: "m1" }],
  [`group/join/${token}`, { kind: "groupLink", token }],
  [`group/join/${token}?call=0`, { kind: "groupLink", token }],
  [`group/join/${token}?call=0&call=1`, { kind: "groupLink", token, call: true }],
  [`workspace/join/${token}`, { kind: "link", link: { kind: "workspace-invitation", token } }],
  [`workspace/link/${token}`, { kind: "link", link: { kind: "workspace-link", token } }],
  ["try/packing-list?from=site", { kind: "link", link: { kind: "use-case", reference: "packing-list" } }],
  ["app/a1", { kind: "link", link: { kind: "app", appId: "a1" } }],
  ["invite/i1?token=i2", { kind: "link", link: { kind: "invitation", token: "i1" } }],
  ["invite/?token=i2&from=mail", { kind: "link", link: { kind: "invitation", token: "i2" } }],
  ["my-invites/?from=mail", { kind: "link", link: { kind: "account-invites" } }],
  [
    `connect-agent/${"r".repeat(22)}`,
    { kind: "link", link: { kind: "connect-agent", requestId: "r".repeat(22) } },
  ],
  ["requests", { kind: "requests" }],
  ["home/", { kind: "home" }],
  ["new-chat", { kind: "newChat" }],
  ["quick-capture", { kind: "quickCapture" }],
  [
    "google_contacts-connected/done?code=1#top",
    { kind: "callback", href: `${SCHEME}google_contacts-connected/done?code=1#top` },
  ],
])("%s opens something", (link, opens) => {
  expect(parseDesktopLink(SCHEME + link)).toEqual(opens);
});

test.each([
  ...["", "Thread/lisbon", "constructor/x", "unknown-connected?code=1"],
  ...["thread", "thread/lisbon/", "thread/lisbon/more", "thread/lis%20bon", `thread/${"t".repeat(129)}`],
  ...[
    "thread/lisbon?message=m1&message_id=m1",
    "thread/lisbon?message=m1&from=mail",
    "thread/lisbon?from=mail",
  ],
  ...["thread/lisbon?message=m%201", "thread/lisbon?message=", "thread/lisbon#m1"],
  ...["person@thread/lisbon", ":secret@thread/lisbon", "thread:80/lisbon"],
  ...[`group/join/${token}t`, `group/join/${token.slice(1)}`, `group/join/${token}?call=1&from=mail`],
  ...[`group/link/${token}`, `workspace/join/${token}/`, `workspace/leave/${token}`],
  ...[`workspace/join/${token}?call=1`, "try/Packing-List", "try/packing-list/more", "app/", "invite"],
  ...["invite/?token=", "my-invites/all", `connect-agent/${"r".repeat(21)}`],
  ...["home?now=1", "home/now", "requests?id=1", "new-chat/now", "quick-capture?text=Hi"],
])("%s opens nothing", (link) => {
  expect(parseDesktopLink(SCHEME + link)).toBeUndefined();
});

test.each([
  "",
  "thread/lisbon",
  "vesk://thread/lisbon",
  "example.vesk.phone.evil://thread/lisbon",
  "http://[",
])("%j is no link of the client's", (text) => expect(parseDesktopLink(text)).toBeUndefined());

test.each<[link: string, opens: object | undefined]>([
  [
    `https://vesk.example/thread/${objectId}/?message_id=${objectId}`,
    { kind: "thread", threadId: objectId, messageId: objectId },
  ],
  [`https://app.vesk.example/group/join/${token}?call=1`, { kind: "groupLink", token, call: true }],
  [
    `https://www.vesk.example/workspace/join/${token}`,
    { kind: "link", link: { kind: "workspace-invitation", token } },
  ],
  ["https://vesk.example/@ada_l", undefined],
  [`https://vesk.example.evil.example/thread/${objectId}`, undefined],
])("the web link %s", (link, opens) => {
  expect(webLink(link)).toEqual(opens);
});

test("a log names only a link's host", () => {
  const links = [
    `${SCHEME}thread/secret?secret#secret`,
    "https://a:secret@vesk.example/secret",
    "mailto:secret",
  ];
  expect([...links, "secret"].map(linkHost)).toEqual(["thread", "vesk.example", "unreadable", "unreadable"]);
});

test("what the system says of a found chat or a push is read with care", () => {
  const found = (id: unknown) => spotlightThread({ kCSSearchableItemActivityIdentifier: id, more: 1 });
  expect(found("lisbon")).toEqual({ kind: "thread", threadId: "lisbon" });
  expect([found("lis bon"), found(1), spotlightThread(null)]).toEqual([undefined, undefined, undefined]);

  const pushed = (vesk: unknown) => pushedMessage({ userInfo: { aps: {}, vesk } });
  expect(pushed({ threadID: "lisbon", messageID: "m1" })).toEqual({ threadId: "lisbon", messageId: "m1" });
  expect(pushed({ threadID: "lisbon", messageID: {} })).toEqual({ threadId: "lisbon" });
  expect([pushed({ messageID: "m1" }), pushed(undefined), pushedMessage({})]).toEqual(
    Array(3).fill(undefined),
  );
});
