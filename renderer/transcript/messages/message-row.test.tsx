import { describe, expect, onTestFinished, test, vi } from "vitest";
import { cdp, page, userEvent } from "vitest/browser";
import type { ReplyTarget } from "@/renderer/chat/model/message";
import { centreOf, clickMouse, moveMouse } from "@/renderer/design/foundation/overlays/testing/real-mouse";
import { showTranscript } from "@/renderer/transcript/list/testing/show-transcript";
import { addressOf, attachment } from "@/renderer/transcript/media/testing/sample-media";
import { replyCaption, replySnippet } from "./reply-texts";
import { attachmentsRow, GROUP, showRows, textRow } from "./testing/show-rows";

const articles = page.getByRole("article");
const replyButton = page.getByRole("button", { name: "Reply", exact: true });
const outside = page.getByRole("textbox");
const actions = { onReact() {}, onReply() {} };
const QUOTE: ReplyTarget = { messageId: "m0", kind: "text", preview: "Lunch?", senderId: "kit" };

/** As the browser hands it to the system, which no other reckoning follows closely enough. */
async function readDescription(): Promise<unknown> {
  const { frameTree } = await cdp().send("Page.getFrameTree");
  const frames = [frameTree, ...(frameTree.childFrames ?? [])];
  const trees = await Promise.all(
    frames.map(({ frame }) => cdp().send("Accessibility.getFullAXTree", { frameId: frame.id })),
  );
  const article = trees.flatMap(({ nodes }) => nodes).find(({ role }) => role?.value === "article");
  return article?.description?.value;
}

const topOf = (element: Element) => element.getBoundingClientRect().top;

describe("attention", () => {
  test("the hover bar comes and goes with the pointer, even after a click, and the text stays mounted", async () => {
    await showRows({ rows: [textRow("Hello")], actions, after: <input /> });
    await outside.hover();
    await expect.element(replyButton).not.toBeInTheDocument();
    const text = page.getByText("Hello").element();

    await page.getByText("Hello").click();
    await expect.element(replyButton).toBeVisible();
    await outside.hover();
    await expect.element(replyButton).not.toBeInTheDocument();
    expect(text.isConnected).toBe(true);
  });

  test("the hover bar names the day of what was sent after midnight, since the date above is the day before’s", async () => {
    const night = (minutes: number) => new Date(2026, 2, 11, 23, minutes).getTime();
    const rowOf = (key: string, minutes: number) =>
      textRow(key, { key, messageId: key, sentAt: night(minutes) });
    await showTranscript({
      now: new Date(2026, 2, 12, 15),
      rows: [
        { kind: "dateSeparator", key: "date", at: night(40) },
        rowOf("before", 40),
        rowOf("after", 70),
        { kind: "dateSeparator", key: "next", at: night(300) },
        rowOf("morning", 300),
      ],
      actions,
    });
    const times = () =>
      [...document.querySelectorAll("article time")].map((time) => time.textContent?.trim());
    for (const [key, time] of [
      ["before", "11:40 PM"],
      ["after", "Today 12:10 AM"],
      ["morning", "4:00 AM"],
    ] as const) {
      await page.getByText(key, { exact: true }).hover();
      await expect.poll(times).toEqual([time]);
    }
  });

  test("the hover bar is for the message under the pointer, though another has just moved away from there", async () => {
    const onReply = vi.fn();
    const rowOf = (key: string) => textRow("·", { key, messageId: key });
    const { change } = await showRows({ rows: [rowOf("one")], actions: { ...actions, onReply } });
    await page.getByText("·").hover();
    const at = centreOf(replyButton.element());
    await moveMouse(at);
    await change({ rows: [rowOf("two"), rowOf("one")] });
    // In a frame, the browser tells only with the next move what has come under the pointer.
    articles
      .first()
      .element()
      .dispatchEvent(new PointerEvent("pointerover", { bubbles: true, clientX: at.x, clientY: at.y }));
    // A hand that rests shakes a little, and means the message that lay there.
    await moveMouse({ ...at, x: at.x + 1 });
    await clickMouse(at, "left");
    expect(onReply).not.toHaveBeenCalled();
    await page.getByText("·").first().hover();
    await expect.poll(() => replyButton.elements()).toHaveLength(1);
    await replyButton.click();
    expect(onReply).toHaveBeenCalledExactlyOnceWith("two");
  });

  test("a message's buttons stand above it for a hand whose way there leads over another one", async () => {
    const onReply = vi.fn();
    const rowOf = (key: string) => textRow("Lunch at the harbour. ".repeat(20), { key, messageId: key });
    await showRows({ rows: [rowOf("one"), rowOf("two")], actions: { ...actions, onReply }, compact: true });
    await articles.last().hover();
    await expect.element(replyButton).toBeVisible();
    const button = centreOf(replyButton.element());
    const other = centreOf(articles.first().element());
    expect(button.y).toBeLessThan(articles.first().element().getBoundingClientRect().bottom);
    vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
    onTestFinished(() => void vi.useRealTimers());
    await moveMouse(other);
    // The list has moved them under a resting hand, which doesn't see them.
    await clickMouse(button, "left");
    expect(onReply).not.toHaveBeenCalled();
    await moveMouse(other);
    await moveMouse(button);
    await clickMouse(button, "left");
    vi.useRealTimers();
    await expect.poll(() => onReply.mock.calls).toEqual([["two"]]);
  });

  test("Tab reaches a row's small controls only from within that row", async () => {
    const fields = { quote: QUOTE, reactions: [{ userId: "kit", reaction: "👍" }] };
    await showRows({
      rows: [textRow("One", fields), textRow("Two", { ...fields, key: "two" })],
      actions,
      people: { ...GROUP, onOpenProfile() {} },
      onShowMessage() {},
      after: <input />,
    });
    await outside.hover();
    await userEvent.keyboard("{Shift}");
    articles.first().element().focus();
    const reached: (string | null | undefined)[] = [];
    for (let stop = 0; stop < 5; stop++) {
      await userEvent.tab();
      reached.push(document.activeElement?.ariaLabel ?? document.activeElement?.textContent);
    }
    expect(reached).toEqual([
      "Anna B.",
      "Replying to kit_k: Lunch?",
      "Add reaction",
      "Reply",
      "1 reaction with 👍",
    ]);
    await userEvent.tab();
    await expect.element(outside).toHaveFocus();
    await expect.element(replyButton).not.toBeInTheDocument();
  });

  test("a screen reader hears the message without the buttons that come with the focus", async () => {
    await showRows({ rows: [textRow("Hello")], actions });
    await userEvent.keyboard("{Shift}");
    articles.element().focus();
    await expect.element(replyButton).toBeVisible();
    await expect.poll(readDescription).toBe("Hello");
  });

  test("a row is marked at every show, but not when it only scrolls back into view", async () => {
    const marks = () => articles.element().getAnimations({ subtree: true });
    const shown = { messageId: "m1", rowKey: "row", at: 1 };
    const { change } = await showRows({ rows: [textRow("Hello")], shown });
    expect(marks()).toHaveLength(1);
    await new Promise((ended) => document.addEventListener("animationend", ended, { once: true }));
    await change({ rows: [] });
    await change({});
    expect(marks()).toHaveLength(0);
    await change({ shown: { ...shown, at: 2 } });
    expect(marks()).toHaveLength(1);
  });
});

describe("who wrote it", () => {
  const rows = ["berg", "kit", "assistant", "me", "gone", "new"].map((author) =>
    textRow("·", { author, key: author }),
  );
  const shownNames = () => articles.elements().map((row) => row.querySelector("bdi")?.textContent ?? "");

  test.for([
    ["a group", true, false, ["Anna B.", "kit_k", "Vesk", "", "Former member", ""]],
    ["a direct chat", false, false, ["", "", "", "", "", ""]],
    ["compact messages", false, true, ["Anna B.", "kit_k", "Vesk", "You", "Former member", ""]],
  ] as const)("in %s, and always for a screen reader", async ([, isGroup, compact, names]) => {
    await showRows({ rows, compact, people: { ...GROUP, isGroup } });
    expect(shownNames()).toEqual(names);
    expect(articles.elements().map(({ ariaLabel }) => ariaLabel)).toEqual(
      ["Anna B.", "kit_k", "Vesk", "You", "Former member", "Someone"].map(
        (name) => `${name}, March 5, 2026 at 14:32`,
      ),
    );
  });

  test("nobody counts as gone while it isn’t known who is there", async () => {
    await showRows({ rows, people: { ...GROUP, members: new Map() } });
    expect(shownNames()).toEqual(["", "", "Vesk", "", "", ""]);
    await expect.element(articles.first()).toHaveAccessibleName(/^Someone,/);
  });
});

test.for([
  [false, /Anna B\.🌴 On holiday/],
  [true, /Anna B\.🌴·/],
] as const)(
  "a status stands beside the name; compact messages (%s) show its emoji",
  async ([compact, shown]) => {
    const away = {
      id: "berg",
      username: "berg",
      displayName: "Anna Berg",
      status: { emoji: "🌴", label: "🌴 On holiday" },
    };
    const members = new Map(GROUP.members).set("berg", away);
    await showRows({ rows: [textRow("·")], compact, people: { ...GROUP, members } });
    await expect.element(articles).toHaveTextContent(shown);
  },
);

describe("contents", () => {
  test.for(["above", "below"] as const)("a link's card stands %s the rest of the text", async (placement) => {
    const linkPreview = {
      url: "https://a.test/",
      title: "Menu",
      additionalPreviews: [],
      placement,
      remainingText: "Look",
    };
    await showRows({ rows: [textRow("Look https://a.test/", { linkPreview })] });
    const [card, text] = [
      page.getByRole("link").element(),
      page.getByText("Look", { exact: true }).element(),
    ];
    expect(topOf(card) < topOf(text)).toBe(placement === "above");
  });

  test("a picture opens among the pictures of its row, and a reply without text keeps its quote", async () => {
    const onOpenImage = vi.fn();
    const images = [attachment("a.png"), attachment("b.png")];
    const song = attachment("song.mp3", { mimeType: "audio/mpeg" });
    await showRows({ rows: [attachmentsRow([song, ...images], { quote: QUOTE })], actions: { onOpenImage } });
    await expect.element(page.getByRole("note")).toHaveTextContent("kit_k Lunch?");
    await expect.element(page.getByRole("listitem")).toHaveTextContent("song");
    await page.getByRole("button", { name: "b.png" }).click();
    expect(onOpenImage).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ images, index: 1 }));
  });

  test("the replies are a button only where they can be opened", async () => {
    const onOpenReplies = vi.fn();
    const replies = { rootId: "m1", count: 2, unread: false, authors: ["kit", "assistant"] };
    const { change } = await showRows({ rows: [textRow("Hello", { replies })] });
    await expect.element(page.getByText("2 replies")).toBeVisible();
    await change({ rows: [textRow("Hello", { replies: { ...replies, count: undefined } })] });
    await expect.element(page.getByText(/^Replies/)).toBeVisible();
    await change({ rows: [textRow("Hello", { replies })] });
    expect(page.getByRole("button").query()).toBeNull();
    await change({ actions: { onOpenReplies } });
    await expect.element(page.getByRole("button")).toHaveAccessibleDescription("kit_k, Vesk");
    await page.getByRole("button", { name: "2 replies" }).click();
    expect(onOpenReplies).toHaveBeenCalledExactlyOnceWith("m1");
  });
});

describe("quotes", () => {
  test("lead to their message; a deleted one shows nothing of it and leads nowhere", async () => {
    const onShowMessage = vi.fn();
    const quote = { ...QUOTE, thumbnail: { url: addressOf("a.png") } };
    const { change } = await showRows({ rows: [textRow("Yes", { quote })], onShowMessage });
    await expect.poll(() => document.querySelector("button img")).not.toBeNull();
    await page.getByRole("button").click();
    expect(onShowMessage).toHaveBeenCalledExactlyOnceWith("m0");

    await change({ rows: [textRow("Yes", { quote: { ...quote, deleted: true } })] });
    expect(page.getByRole("note").element().textContent).toBe("kit_k Deleted message");
    expect(document.querySelector("button, img")).toBeNull();
  });

  test.for<[Partial<ReplyTarget>, string, string]>([
    [{ senderId: undefined, preview: "## Plan **A** is `ready`" }, "Replying to Vesk", "Plan A is ready"],
    [
      { preview: "So:\n\n## Day one - Alfama\n\n| Hotel | Price |\n|---|---|\n| Lis | 90 |" },
      "Replying to kit_k",
      "So: Day one - Alfama Hotel Price Lis 90",
    ],
    [{ senderId: "me", preview: "Meet at ~~7~~ 8" }, "Replying to yourself", "Meet at 8"],
    [{ senderId: "me", preview: "~~Milk~~" }, "Replying to yourself", "Milk"],
    [{ senderId: "me", kind: "image", attachmentCount: 4 }, "Replying to yourself", "4 photos"],
    [{ senderId: "me", preview: "2 * 3 in snake_case" }, "Replying to yourself", "2 * 3 in snake_case"],
    [{ senderId: "gone", kind: "image", preview: "IMG_1.png" }, "Replying to a message", "Photo"],
    [
      { senderId: "me", kind: "file", preview: "../bill\u202Efdp.exe" },
      "Replying to yourself",
      "billfdp.exe",
    ],
    [{ senderId: undefined, deleted: true }, "Replying to a message", "Deleted message"],
  ])("of %j read well", ([fields, caption, snippet]) => {
    const target = { ...QUOTE, ...fields };
    expect([replyCaption(target, GROUP.members, "me"), replySnippet(target)]).toEqual([caption, snippet]);
  });
});
