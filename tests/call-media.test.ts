/*
 * Puts two browser pages into the media room of one thread and checks what each receives from the
 * other, by loudness and by colour. The pages are built for this test and served from a local
 * server, and the browser's invented devices stand for camera and microphone. After each break in
 * the connection the same checks run again, so a room that only says it is connected isn't enough.
 * At the end the one who leaves must hold no live capture.
 */
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { join } from "node:path";
import { chromium, type JSHandle, type Page } from "playwright-core";
import { expect, inject, onTestFinished, test } from "vitest";
import { APP_PAGES_URL } from "@/packages/app-config/service-addresses";
import type { CallRoom } from "@/renderer/calls/records/call-media";
import { createGroupCallApi } from "@/renderer/calls/service/group-call-api";
import { findBrowser } from "@/scripts/browser.mjs";
import { serveAsset } from "@/src/main/pages/asset-server";
import { developerServerSources } from "@/src/main/run/developer-server";
import { type ServiceStandIn, startService } from "@/stand-ins/service/service";
import { clientsOf } from "./chat/api-clients";
import { runBuild } from "./harness/run-build";

type Caller = Readonly<{ page: Page; room: JSHandle<CallRoom>; name: string }>;

test("two people hear and see each other, also after a lost connection, and whoever leaves lets go of everything", async () => {
  const service = await startService();
  onTestFinished(service.stop);
  const { threads, people } = service.chat.world;
  const enter = await openCallPages(service);
  const robin = await enter(threads.theo, service.accounts.ready.id);
  const theo = await enter(threads.theo, people.theo);

  await Promise.all([robin, theo].map(({ room }) => room.evaluate((each) => each.setMicrophone(true))));
  // A string, since `captures` is a global of the page. The comparison below wants exactly one
  // microphone, the chosen one.
  const microphones = `captures.filter(({ kind }) => kind === "audio").map((each) => each.getSettings().deviceId)`;
  expect(await robin.page.evaluate(microphones)).toEqual([await robin.page.evaluate("chosenMicrophone")]);
  // Without what finds the person in its picture, the camera stays off until they no longer want it blurred.
  await robin.page.route("**/*.tflite", (route) => route.abort());
  await robin.room.evaluate((room) => room.setCamera(true));
  await robin.page.getByText("The camera can’t be blurred").waitFor();
  // A room lists its own person first and the other after them, which the helpers below rely on
  // too.
  expect(await robin.room.evaluate((room) => room.members()[0]?.video)).toBeUndefined();
  await robin.room.evaluate((room) => {
    room.setBackgroundBlur(false);
    return room.setCamera(true);
  });
  await robin.room.evaluate((room) => room.setScreenShare("screen"));
  // Each value is polled because sound and picture arrive some time after the room says that it is
  // connected.
  const hearAndSee = async () => {
    await expect.poll(() => loudnessOfOther(theo)).toBeGreaterThan(0.001);
    await expect.poll(() => loudnessOfOther(robin)).toBeGreaterThan(0.001);
    await expect.poll(() => colorOf(theo, `${robin.name}’s camera`)).toBe("green");
    await expect.poll(() => colorOf(theo, `${robin.name}’s screen`)).toBe("red");
  };
  await hearAndSee();
  await expect
    .poll(() => theo.page.evaluate("qualityLines"))
    .toContainEqual(expect.objectContaining({ direction: "receive", kind: "video" }));

  service.setOffline(true);
  // The page writes the state of its connection into its title, which serves as the signal here.
  await expect.poll(() => robin.page.title()).toBe("reconnecting");
  service.setOffline(false);
  const isBack = () => expect.poll(() => robin.page.title()).toBe("connected");
  await isBack();
  await hearAndSee();
  const joinAnew = async () => {
    // It is back too soon to be looked for.
    await robin.page.evaluate(`Promise.all([
      new Promise((resolve) => {
        const look = () => document.title === "reconnecting" && resolve();
        new MutationObserver(look).observe(document.head, { childList: true, subtree: true });
      }),
      joinAnew(),
    ])`);
    // Before the new join the title already said "connected". This wait means something only
    // because "reconnecting" was seen in between.
    await isBack();
  };
  await joinAnew();
  await hearAndSee();

  // They mute themselves meanwhile.
  await robin.page.evaluate("isMuted = true");
  // Emptied so that it holds nothing but what this join brings.
  await theo.page.evaluate("microphonesOfOther = []");
  await joinAnew();
  // "gone,off" and "on,gone,off" pass, while "gone,on,off" fails: once Robin is back, their
  // microphone may not show as on even for a moment.
  await expect.poll(() => theo.page.evaluate("microphonesOfOther.join()")).toMatch(/^(on,)?gone,off$/);

  // In a hurry, while the camera is on its way.
  await robin.room.evaluate((room) => {
    // Not awaited, so the camera is asked for again while the room is already being left.
    void room.setCamera(false).then(() => room.setCamera(true));
    return room.disconnect();
  });
  const live = () =>
    robin.page.evaluate<number>('captures.filter((each) => each.readyState === "live").length');
  expect(await live()).toBe(0);
  await expect.poll(() => theo.room.evaluate((room) => room.members().length)).toBe(1);
  // Looked at a second time, since a camera that came late would be live only now.
  expect(await live()).toBe(0);
});

/** Lets people into a thread's media room, each with a page that only shows that room. */
async function openCallPages(service: ServiceStandIn) {
  const folder = join(inject("clientFolder"), "test-pages/call-room");
  await runBuild("--page=call-room", `--out=${folder}`);
  const origin = await servePages(join(folder, "pages"), developerServerSources(service.address));
  const browser = await chromium.launch({
    executablePath: findBrowser(),
    args: [
      "--use-fake-device-for-media-stream",
      "--use-fake-ui-for-media-stream",
      "--allow-loopback-in-peer-connection",
      "--autoplay-policy=no-user-gesture-required",
    ],
  });
  onTestFinished(() => browser.close());

  // Joins through the same API as the client, in the name of the given account, and hands the page
  // its server and token in the address.
  return async (threadId: string, accountId: string): Promise<Caller> => {
    const { serverUrl, participantToken } = await createGroupCallApi(clientsOf(service, accountId).api).join(
      threadId,
    );
    const page = await browser.newPage();
    await page.goto(`${origin}?${new URLSearchParams({ server: serverUrl, token: participantToken })}`);
    const room = (await page.evaluateHandle("room")) as JSHandle<CallRoom>;
    const name = await room.evaluate((each) => each.members()[0]?.name ?? "");
    return { page, room, name };
  };
}

/** As the host does, since a worklet's script comes past a driver that answers for the network. */
async function servePages(folder: string, sources: readonly string[]): Promise<string> {
  const server = createServer(async ({ url = "/" }, response) => {
    // The path is put onto the address that the app's pages have in the host, so "/" is asked for
    // as their root.
    const answer = await serveAsset(new Request(new URL(url, APP_PAGES_URL)), folder, sources);
    response.writeHead(answer.status, Object.fromEntries(answer.headers));
    response.end(Buffer.from(await answer.arrayBuffer()));
  });
  // Port 0 lets the system choose a free one, which is read back below.
  await new Promise<void>((resolve) => server.listen(0, "127.0.0.1", resolve));
  onTestFinished(() => void server.close());
  return `http://127.0.0.1:${(server.address() as AddressInfo).port}/`;
}

function loudnessOfOther({ room }: Caller): Promise<number> {
  // While the other isn't there, an empty identity is asked for, and the poll goes on.
  return room.evaluate((each) => each.level(each.members()[1]?.identity ?? ""));
}

/** The invented camera is green, and the page's screen red. */
function colorOf({ page }: Caller, title: string): Promise<string> {
  return page.getByTitle(title).evaluate(async (video: HTMLVideoElement) => {
    // A picture that has stopped still has a colour. So a new frame must come within two seconds,
    // or the answer is "still".
    const isMoving = await new Promise((resolve) => {
      video.requestVideoFrameCallback(() => resolve(true));
      setTimeout(resolve, 2000, false);
    });
    const pen = new OffscreenCanvas(1, 1).getContext("2d");
    // Draws the whole picture into one pixel, whose channels then tell the colour: red 20 and
    // green 200 give "green".
    pen?.drawImage(video, 0, 0, 1, 1);
    const [red = 0, green = 0] = pen?.getImageData(0, 0, 1, 1).data ?? [];
    return isMoving ? (red > green ? "red" : "green") : "still";
  });
}
