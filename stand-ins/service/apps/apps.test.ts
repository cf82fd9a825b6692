/*
 * Runs the service's apps through its routes, as the person's client and as an app's own page.
 * `start` gives each test a service with helpers for both roles. Time is faked, so credentials
 * expire and builds end only when a test moves the clock.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { askService } from "@/stand-ins/service/testing/ask-service";

type App = Readonly<{
  id: string;
  title: string;
  status: string;
  render_manifest: { frame_url: string } | null;
  screenshots: { square_url: string; full_url: string } | null;
}>;

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/**
 * Adds to what `askService` returns. `ask` and `answerTo` speak for the client, while `askAsApp`
 * calls the apps' host with a bearer token and turns into a POST when it is given a body.
 */
function start() {
  const asked = askService();
  const { service, ask, threads } = asked;
  return {
    ...asked,
    apps: service.chat.world.apps,
    appsIn: async (thread = threads.apps) => (await ask(`GET threads/${thread}/apps`)).items as App[],
    credentialOf: async (app: string) => (await ask(`POST apps/${app}/principal`)).token as string,
    /** As an app's page asks. */
    async askAsApp(app: string, token: string, path = "data", body?: object) {
      const response = await service.fetch(`${service.address}app-host/apps/${app}/${path}`, {
        method: body ? "POST" : "GET",
        headers: { authorization: `Bearer ${token}`, "content-type": "application/json" },
        body: body && JSON.stringify(body),
      });
      return { status: response.status, body: await response.json() };
    },
  };
}

test("every app that has been built has a page with its files, and pictures", async () => {
  const { service, appsIn } = start();
  const built = (await appsIn()).filter(({ render_manifest }) => render_manifest);
  // Twelve apps stand in the thread, and five of them have `version` null and thus no manifest,
  // which leaves seven.
  expect(built).toHaveLength(7);
  for (const { title, render_manifest, screenshots } of built) {
    const frameUrl = render_manifest?.frame_url ?? "";
    const page = await (await service.fetch(frameUrl)).text();
    expect(page).toContain(`<title>${title}</title>`);
    // The page's own links resolve against the frame's address, as in a browser, but the pictures
    // against the service's.
    const addresses = [
      ...[...page.matchAll(/(?:href|src)="([^"]+)"/g)].map(([, path = ""]) => new URL(path, frameUrl)),
      new URL(screenshots?.square_url ?? "", service.address),
      new URL(screenshots?.full_url ?? "", service.address),
    ];
    for (const address of addresses) expect((await service.fetch(address)).status).toBe(200);
  }
});

test("a credential opens the data of its one app, for its time, and nothing of the client's", async () => {
  const { service, apps, threads, people, answerTo, credentialOf, askAsApp } = start();
  const token = await credentialOf(apps.clock);
  expect(await askAsApp(apps.clock, token)).toMatchObject({ status: 200, body: { title: "World clock" } });
  // The token is valid but was issued for the clock, hence 403 and not 401.
  expect((await askAsApp(apps.packing, token)).status).toBe(403);
  const headers = { authorization: `Bearer ${token}` };
  const ownRoute = `${service.address}api/v1/threads/${threads.apps}/apps`;
  expect((await service.fetch(ownRoute, { headers })).status).toBe(401);
  // She isn't in the thread that holds the app, so for her it doesn't exist.
  expect((await answerTo(`POST apps/${apps.clock}/principal`, {}, people.maya)).status).toBe(404);

  // Exactly the default lifetime of 600 seconds. A credential whose end equals the current time
  // already counts as expired, so no further millisecond is needed.
  vi.advanceTimersByTime(600_000);
  expect((await askAsApp(apps.clock, token)).status).toBe(401);
});

test("an app's e-mail goes once, for whom it was drafted", async () => {
  const { apps, people, ask, answerTo, chat, credentialOf, askAsApp } = start();
  const email = { to: ["maya@example.com"], subject: "Thanks", body: "For everything" };
  // The answer is `{ confirmation_token }`, just the body that both the review and the execute
  // route read, so `draft` is passed on as it is.
  const { body: draft } = await askAsApp(apps.thanks, await credentialOf(apps.thanks), "emails", email);
  const send = (app: string, by?: string) =>
    answerTo(`POST gmail/execute-write?app_id=${app}`, draft, by).then(({ status }) => status);

  expect(await ask(`POST gmail/review-write?app_id=${apps.thanks}`, draft)).toMatchObject({
    from: "robin@example.com",
    ...email,
  });
  // A wrong app and a wrong person, each with the right token. Neither uses up the draft, as the
  // 200 below shows.
  expect([await send(apps.clock), await send(apps.thanks, people.maya)]).toEqual([404, 404]);
  expect(chat.sentEmails()).toEqual([]);
  // The awaits run one after the other: the first sends, the second meets the draft already marked
  // as sent.
  expect([await send(apps.thanks), await send(apps.thanks)]).toEqual([200, 409]);
  expect(chat.sentEmails()).toEqual([email]);
});

test("the assistant makes an app when its tool ends, and builds it after its answer", async () => {
  const { chat, appsIn, threads } = start();
  const made = async () => (await appsIn(threads.sourdough))[0];
  // Holds the assistant at its tool, so that the app can be shown to be missing while the tool
  // call is already in the chat.
  chat.setAssistant({ holdsAt: "tool" });
  chat.write({ thread: "sourdough", text: "Please build an app called Loaf timer." });
  await vi.advanceTimersByTimeAsync(60_000);
  const use = chat.messages({ thread: "sourdough" }).at(-1)?.blocks.at(-1);
  expect(use).toMatchObject({ type: "tool_use", name: "create_app", input: { title: "Loaf timer" } });
  expect(await made()).toBeUndefined();

  chat.setAssistant({ holdsAt: null });
  // Long enough for the tool to end but not for the build, so the app is seen in between, without
  // a manifest. The next 4000 ms finish it.
  await vi.advanceTimersByTimeAsync(1500);
  expect(await made()).toMatchObject({ title: "Loaf timer", status: "building", render_manifest: null });
  await vi.advanceTimersByTimeAsync(4000);
  expect(await made()).toMatchObject({ status: "ready", render_manifest: { client_bundle_version: "1" } });

  chat.failBuild({ message: "The oven is cold" });
  chat.write({ thread: "sourdough", text: "build me an app" });
  await vi.advanceTimersByTimeAsync(60_000);
  // New apps are appended to the thread, so the last is the one just asked for and the first is
  // still the loaf timer.
  expect((await appsIn(threads.sourdough)).at(-1)).toMatchObject({
    title: "Shopping list",
    status: "failed",
    operation: { error_message: "The oven is cold" },
  });
});

test("whoever has an app on Home hears that somebody has deleted it", async () => {
  const { service, apps, threads, people, ask, answerTo } = start();
  const asMaya = (route: string) => answerTo(route, undefined, people.maya);
  // Pinning requires the app to be in one of the person's own threads. The move below brings it
  // into one that she shares.
  expect((await asMaya(`PUT home-pins/${apps.clock}`)).status).toBe(404);
  await ask(`POST apps/${apps.clock}/move`, { target_thread_id: threads.lisbon });
  expect((await asMaya(`PUT home-pins/${apps.clock}`)).body.widgets).toMatchObject([{ id: apps.clock }]);

  const maya = service.accounts.byId(people.maya) ?? service.accounts.ready;
  const headers = { authorization: `Bearer ${service.accounts.issueToken(maya)}` };
  // The stream is opened before the deletion, so that the event can't be missed.
  const { body } = await service.fetch(`${service.address}api/v1/chat/events`, { headers });
  const events = body?.pipeThrough(new TextDecoderStream()).getReader();
  await ask(`DELETE apps/${apps.clock}`);
  let heard = "";
  // An event may arrive in pieces or after others, so the text is gathered until the name appears
  // in it.
  while (!heard.includes('"home_pins_updated"')) heard += (await events?.read())?.value;
  expect((await asMaya("GET home-pins")).body).toEqual({ items: [], widgets: [] });
});
