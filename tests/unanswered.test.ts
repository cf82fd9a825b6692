/*
 * Checks which hosts the page asks for pictures before and after a chat is answered. Four chats
 * get the same kinds of previews, each with hosts named after its sender, and a route notes every
 * https host in `asked` and answers in its place. Since `asked` only grows, the order matters:
 * first the chats that must ask for nothing, then the reply that allows it, then the chat with a
 * long history.
 */
import { PNG } from "pngjs";
import { expect, test } from "vitest";
import { composer, openChat, transcript, untilOpen } from "./harness/conversation";
import { startSignedIn } from "./harness/signed-in";

test("no other site learns of a reader who hasn't answered, and nobody before they were accepted", async () => {
  const { page, service } = await startSignedIn();
  const { chat } = service;
  const { maya, samir, climbing } = chat.world.threads;
  const jonas = chat.createThread({ by: "jonas", people: ["robin"], kind: "direct" });
  const asked = new Set<string>();
  // 4 by 2 pixels with 4 bytes each make the 32 bytes of data.
  const body = PNG.sync.write({ width: 4, height: 2, data: Buffer.alloc(32) });
  await page.route(/^https:/, (route) => {
    asked.add(new URL(route.request().url()).host);
    return route.fulfill({ contentType: "image/png", body });
  });

  for (let line = 1; line <= 50; line++) chat.write({ thread: maya, by: "maya", text: `Line ${line}` });
  for (const [thread, by] of [
    [samir, "samir"],
    [climbing, "noor"],
    [jonas, "jonas"],
    [maya, "maya"],
  ] as const) {
    const { user_id } = chat.write({ thread, by, text: "Hello" });
    // Sender and kind are both in the host, such as "samir.card.example", so each entry in `asked`
    // tells which chat and which preview it came from.
    const picture = (host: string) => `https://${by}.${host}.example/picture.png`;
    const link = { url: "https://site.example/", placement: "only" };
    const image = { url: picture("card"), width: 4, height: 2 };
    for (const preview of [
      { title: "A card", image },
      { title: "A site", icon_url: picture("icon") },
      { title: "A song", embed_url: `https://open.spotify.com/embed/${by}` },
    ]) {
      const blocks = [{ type: "text", text: link.url }];
      chat.post({ thread, user_id, blocks, link_previews: [{ ...link, ...preview }] });
    }
    const images = [{ id: by, url: picture("found"), source: link.url, label: "A picture" }];
    const use = { type: "tool_use", id: by, name: "show_images", display: "card", input: {} };
    const result = { type: "tool_result", tool_use_id: by, phase: "succeeded", content: { images } };
    chat.post({ thread, blocks: [use, result] });
  }
  chat.read({ thread: maya });
  // The absence of requests proves something only once the cards are drawn, so each visit waits
  // for a preview and for the pictures.
  const untilCardsShow = async () => {
    await transcript(page).getByRole("link", { name: "A song" }).waitFor();
    await transcript(page).getByRole("button", { name: "A picture" }).waitFor();
  };

  const pending = page.getByRole("region", { name: "Pending" });
  for (const [name, thread] of [
    ["Tuesday climbing", climbing],
    ["Samir", samir],
  ] as const) {
    // These two are only looked at and not accepted. Neither the sites nor the senders may learn
    // of it.
    await pending.getByText(name, { exact: true }).click();
    await untilOpen(page, thread);
    await untilCardsShow();
  }
  // Whoever leaves sooner has read nothing anywhere.
  await page.waitForTimeout(500);
  await openChat(page, jonas);
  await untilCardsShow();
  // The chat got five messages above: the greeting, three previews and the pictures. Fewer than
  // five unread means that this visit was reported.
  await expect.poll(() => chat.thread({ thread: jonas }).unread_count).toBeLessThan(5);
  // Checked before the reply, while no host at all may have been asked. Samir's count still
  // includes everything, although his chat was open for longer than the wait.
  expect([[...asked], chat.thread({ thread: samir }).unread_count]).toEqual([[], 6]);

  await composer(page).fill("Nice");
  await page.keyboard.press("Enter");
  const sites = (by: string) => ["card", "icon", "found"].map((kind) => `${by}.${kind}.example`);
  // The reply alone has to bring the pictures, as the chat isn't opened again.
  await expect.poll(() => [...asked]).toEqual(expect.arrayContaining(sites("jonas")));

  // Only the end of a long chat is loaded, and nothing there is the viewer's.
  await openChat(page, maya);
  await untilCardsShow();
  await expect.poll(() => [...asked]).toEqual(expect.arrayContaining(sites("maya")));
  expect([...asked].filter((host) => /samir|noor/.test(host))).toEqual([]);
});
