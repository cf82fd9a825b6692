import { setTimeout as wait } from "node:timers/promises";
import { expect, test, vi } from "vitest";
import { textOf } from "@/stand-ins/service/chat/records";
import { chatRow, scrollToChat } from "./harness/chat-list";
import { messageRow, untilOpen } from "./harness/conversation";
import { startWithHands } from "./harness/hands";
import { button } from "./harness/signed-in";
import { untilFocused } from "./harness/until";

test("a press is for what lies under the pointer, and letters are for the window in front", async (context) => {
  const { page, service, system, hands, floatingCall } = await startWithHands(context, ({ chat }) => {
    chat.seedThreads({ count: 60 });
    chat.setAssistant({ answers: false });
  });
  const { chat, calls } = service;
  const { threads } = chat.world;

  // Notes what lies under the pointer at the moment of the press. The listener is on the window
  // and in the capture phase, so it runs before handlers on the rows can change the list.
  await page.evaluate(() => {
    const note = ({ clientX, clientY }: PointerEvent) => {
      const row = document
        .elementFromPoint(clientX, clientY)
        ?.closest<HTMLElement>("[data-thread-id], [role=option]");
      // A row of the chat list has an id, while an option in the forwarding list may only be known
      // by its title, such as "Topic 12" at the start of its text. "nothing" stands for a gap. It
      // must not be empty, since the wait for it ends only on a truthy value.
      const title = /^Topic \d+/.exec(row?.textContent ?? "")?.[0];
      Object.assign(window, { pressed: row?.dataset.threadId ?? title ?? "nothing" });
    };
    addEventListener("pointerdown", note, true);
  });
  // The chat that is expected to be open. A press into a gap leaves it as it is.
  let open = threads.main;
  /** Answers the chat that lay there as the press began. Between two there is a gap, where a press changes nothing. */
  async function pressAfterWheel(pauseMs: number): Promise<string> {
    // Without this, the wait below would end at once with the answer of the previous press.
    await page.evaluate("delete window.pressed");
    await hands.wheel(2);
    await wait(pauseMs);
    await hands.press();
    const pressed = await vi.waitUntil(() => page.evaluate("window.pressed"), { timeout: 5000 });
    return chat.threads().find(({ id, title }) => id === pressed || title === pressed)?.id ?? open;
  }

  await hands.glide(chatRow(page, threads.maya));
  // What the wheel has brought under a pointer, the browser mostly tells after half a second.
  for (const pause of [20, 500, 550, 600, 650, 1000]) {
    open = await pressAfterWheel(pause);
    await untilOpen(page, open);
  }
  for (const pause of [20, 500, 1000]) {
    // The pause makes each text unique, so chats that got an earlier round's message don't count
    // as receivers in this one.
    const text = `Bring wine, ${pause}`;
    // `open` changes before the receivers are looked up, and the source has the same text as its
    // last message. It has to be kept to be left out.
    const source = open;
    chat.write({ thread: source, text });
    await hands.press(messageRow(page, text).locator("[data-message-text]"), "right");
    await hands.press(page.getByRole("menuitem", { name: "Forward" }));
    await hands.glide(page.getByRole("option").nth(5));
    open = await pressAfterWheel(pause);
    const receivers = () =>
      chat.threads().filter(({ id, last_message_text }) => id !== source && last_message_text === text);
    await expect.poll(() => receivers().map(({ id }) => id)).toEqual([open]);
    await untilOpen(page, open);
  }

  // One press closes the menu, and the next isn't the second half of a double one.
  const elsewhere = chatRow(page, threads.maya);
  await scrollToChat(page, threads.maya);
  // A trial waits until the row is still and can be reached, without moving the pointer. It has to
  // come before the menu opens, which could cover the row.
  await elsewhere.hover({ trial: true });
  await hands.press(messageRow(page, "Bring wine").locator("[data-message-text]"), "right");
  const menu = page.locator("[role=menu][data-open]");
  await menu.waitFor();
  await hands.glide(elsewhere);
  await hands.press();
  await Promise.all([menu.waitFor({ state: "detached" }), wait(300)]);
  await hands.press();
  await untilOpen(page, threads.maya);

  calls.ring({ by: "maya" });
  await hands.press(page.getByRole("button", { name: /^Join/ }).first());
  await button(page, "Mute").first().waitFor();
  const field = await hands.openOther();
  // The played Mac doesn't see what lies over the client.
  await system.leaveApplication(1);
  await hands.press(button(await floatingCall(), "Mute"));
  await page
    .getByRole("region", { name: /^Call: / })
    .getByLabel("Muted")
    .waitFor();
  await hands.press(field);
  await hands.type("My password ");
  // The call rings in the middle of the sentence. Both halves and the Return must still reach the
  // field, which then holds the whole sentence and a line break, and the ring must take none of
  // them.
  calls.ring({ by: "theo" });
  await page.getByText("Incoming call").first().waitFor();
  await hands.type("is hunter2");
  await hands.key("Return");
  await expect.poll(() => field.inputValue()).toBe("My password is hunter2\n");
});

test("a message goes on after each press elsewhere", async (context) => {
  const { page, service, system, hands } = await startWithHands(context, ({ chat }) => {
    // Puts a poll and a message card into the chat, whose buttons are pressed further down.
    for (const card of ["polls", "message"]) chat.write({ thread: "main", text: `card ${card} open` });
  });
  const { chat } = service;
  const words = (text: string) => messageRow(page, text).locator("[data-message-text]");
  const card = page.getByRole("group", { name: "Message" });
  await button(page, "Sunday").waitFor();
  await card.waitFor();
  // The answer stays unfinished.
  chat.setAssistant({ holdsAt: "tool" });
  chat.write({ thread: "main", text: "Can you plan it?" });
  await words("Let me look").waitFor();

  // Each name is also what gets typed after the press on its target, so a gap in the sent text
  // tells which press took the letters away.
  const targets = {
    "a message": words("Can you plan it?"),
    "an empty spot": messageRow(page, "Can you plan it?"),
    "an unfinished answer": words("Let me look"),
    "a poll": button(page, "Sunday"),
    "a card": card.getByRole("button", { name: "Send" }),
    "the sidebar": button(page, "Collapse sidebar"),
  };
  await hands.type("After");
  for (const [name, target] of Object.entries(targets)) {
    await hands.press(target);
    await hands.type(` ${name}`);
  }
  await hands.press(targets["a message"]);
  // With shift, Return starts a new line in the draft. The plain one below sends it, although a
  // press elsewhere came just before.
  await hands.key("shift+Return");
  await hands.type("all is there");
  await hands.press(targets["an empty spot"]);
  await hands.key("Return");
  const said = () => chat.messages({ thread: "main" }).filter(({ user_id }) => user_id);
  // Reads "After a message an empty spot an unfinished answer a poll a card the sidebar", then
  // "all is there" on a second line. Keys keep the order in which the loop typed them.
  const whole = `After ${Object.keys(targets).join(" ")}\nall is there`;
  await expect.poll(() => said().map(textOf).at(-1)).toBe(whole);

  const { lisbon, maya, theo } = chat.world.threads;
  await hands.press(chatRow(page, lisbon));
  const question = messageRow(page, "shall I book dinner");
  await hands.press(question.locator("[data-message-text]"));
  await hands.press(question.getByRole("button", { name: "Reply" }));
  const reply = page.getByRole("complementary", { name: "Replies" }).getByRole("textbox");
  await untilFocused(reply);
  await hands.type("I can bring");
  // In the narrow window, the replies cover the chat.
  for (const [width, word] of [
    [1180, " the"],
    [720, " wine"],
  ] as const) {
    await system.moveWindow({ x: 0, y: 0, width, height: 800 });
    await hands.press(chatRow(page, maya));
    await untilOpen(page, maya);
    await hands.pressTwice(chatRow(page, lisbon));
    await hands.type(word);
  }
  // Opening the details and closing them with Escape has to give the focus back to the reply, not
  // to the chat's composer.
  await hands.key("super+i");
  await page.getByRole("complementary", { name: "Details" }).waitFor();
  await hands.key("Escape");
  await untilFocused(reply);
  await hands.type(" too");
  await expect.poll(() => reply.inputValue()).toBe("I can bring the wine too");

  // A sent message that is being changed.
  await hands.press(chatRow(page, maya));
  await hands.type("Coffee");
  await hands.key("Return");
  await messageRow(page, "Coffee").last().waitFor();
  // Takes the message just sent back for changing, with the caret at its end, so " at" continues
  // "Coffee".
  await hands.key("Up");
  await hands.type(" at");
  await hands.press(chatRow(page, theo));
  await untilOpen(page, theo);
  await hands.press(chatRow(page, maya));
  await hands.type(" nine");
  await hands.key("Return");
  // The last message must be the changed one. Had the visit to the other chat ended the change, "
  // nine" would have gone out as a message of its own.
  await expect.poll(() => chat.messages({ thread: maya }).map(textOf).at(-1)).toBe("Coffee at nine");
});
