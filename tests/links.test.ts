/*
 * Follows links with the client's own scheme into a hidden window, over an open dialog, through
 * cold starts and while the service is offline. One client is carried through the whole test and
 * restarted twice, so each part builds on the chat, workspace and window that the one before it
 * left. Links to single messages come from linkTo, which looks up the ids in the service.
 */
import { expect, test } from "vitest";
import { desktopCallbackScheme } from "@/packages/desktop-contract/provider-sign-in";
import { composer, messageRow, openChat } from "./harness/conversation";
import { addressOf, button, chooseInSettings, signedInWindow, startSignedIn } from "./harness/signed-in";

const SCHEME = `${desktopCallbackScheme}://`;

test("a link opens its message in a running client and from a cold start", async () => {
  const client = await startSignedIn();
  const { page, service, system } = client;
  const { theo, lisbon } = service.chat.world.threads;
  service.chat.seedMessages({ thread: theo, count: 200 });
  // Counts from 1 within the last 200 messages, so linkTo(20) takes ids[19]. The slice drops
  // whatever the thread held before the seeding.
  const linkTo = (number: number) => {
    const ids = service.chat
      .messages({ thread: theo })
      .slice(-200)
      .map(({ id }) => id);
    return `${SCHEME}thread/${theo}?message_id=${ids[number - 1]}`;
  };

  await openChat(page, lisbon);
  await system.closeWindow();
  await system.openLink(linkTo(20));
  // The word boundary matters with 200 messages, as "Message 20" alone would also match "Message
  // 200".
  await messageRow(page, /Message 20\b/).waitFor();
  expect(await system.windows()).toMatchObject([{ isVisible: true }]);

  // No chat has this app, and that must not take the person away from the one that is open.
  await system.openLink(`${SCHEME}app/a1`);
  await system.openLink(`${SCHEME}thread/${lisbon}/secret`);
  // Leaves the settings open, so that the next link has to close them to show its message.
  await chooseInSettings(page, "Appearance");
  await system.openLink(linkTo(120));
  await messageRow(page, /Message 120\b/).waitFor();
  await page.getByRole("dialog", { name: "Settings" }).waitFor({ state: "detached" });
  expect(addressOf(page)).toMatch(`/threads/${theo}`);
  await expect.poll(client.log).toContain("Dropped a link Vesk does not open");
  // Checked only after the warning has arrived, since a log that is still empty would pass. The
  // word comes from the path of the refused link.
  expect(await client.log()).not.toContain("secret");

  // Moves to the other workspace before the restart, so that the link to a personal chat has to
  // bring the sidebar back.
  service.chat.letIntoWorkspace();
  await signedInWindow(page).click();
  await page.getByRole("menuitemradio", { name: "Harbour Press" }).click();
  await button(page, "Workspaces: Harbour Press").waitFor();
  const again = await client.restart({ parameters: [linkTo(60)] });
  await messageRow(again.page, /Message 60\b/).waitFor();
  // The sidebar shows the chat, but a reload leaves it as the person has turned it.
  await button(again.page, "Workspaces: Personal").waitFor();
  await again.page.keyboard.press("Meta+`");
  await again.page.reload();
  await messageRow(again.page, /Message \d/).waitFor();
  await button(again.page, "Workspaces: Harbour Press").waitFor();

  service.setOffline(true);
  await again.system.openLink(linkTo(120));
  await again.page.getByRole("alert").getByText("Messages couldn’t be loaded").waitFor();
  // The link isn't opened a second time: back online, the message has to appear by itself.
  service.setOffline(false);
  await messageRow(again.page, /Message 120\b/).waitFor();

  // Before the list has come, nobody knows whether the person is in it.
  await again.quit();
  const regatta = service.chat.createThread({ by: "maya", kind: "group", title: "Regatta" });
  service.chat.write({ thread: regatta, by: "maya", text: "Bring a coat" });
  service.chat.invite({ thread: regatta, by: "maya" });
  // Set after the client has quit, so that it can't use up the delays. Both lists then come four
  // seconds late in the next start.
  for (const route of ["GET api/v1/threads", "GET api/v1/thread-invitations"])
    service.faults.next(route, { delayMs: 4000 });
  const invited = await again.restart({ parameters: [`${SCHEME}thread/${regatta}`] });
  await messageRow(invited.page, "Bring a coat").waitFor();
  // count() doesn't wait, so it is asked only once the message shows that the chat is open.
  expect(await composer(invited.page).count()).toBe(0);
});
