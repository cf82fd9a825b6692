/*
 * Drives the setup of a connector by code under a clock that the tests move themselves. A started
 * setup asks the service every so often how it stands, and the tests step through these questions
 * in units of 2000 ms, with a fault placed on one of them where needed. What the session shows is
 * read from its snapshot, and what it did from the requests that reached the service. Each setup
 * is disposed when its test ends, which stops its timers.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { connectorServices } from "@/renderer/connectors/connector-services";
import { createConnectorSetupSession } from "@/renderer/connectors/connector-setup-session";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { present } from "@/tests/chat/api-clients";
import { startConnectorSession } from "./connector-session";

/**
 * The question that is repeated while a setup runs. Faults on it hit the next time it is asked.
 */
const STATUS = "GET api/v1/connectors/:connector/setup/:state";

/** The setup of “Larkspur Code”, whose code goes to the provider's page, or “Quill Code”, whose comes back from there. */
async function start(id: "larkspur_code" | "quill_code", threadId?: string | null) {
  // Only these are replaced. Everything else, such as promises, goes on by itself.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout", "Date"] });
  onTestFinished(() => void vi.useRealTimers());
  const started = startConnectorSession();
  const { service, session, ids, reservePresenter } = started;
  // Time passes only where a test says so, and none of it for a late answer.
  service.moods.set(undefined);
  const { setups } = connectorServices(session);
  const read = async () => present((await setups.list(NEVER_ABORTED)).find((entry) => entry.id === id));
  // Leaving the thread out means the main one, while null means none at all.
  const setup = createConnectorSetupSession(setups, await read(), threadId === null ? undefined : ids.main);
  onTestFinished(setup.dispose);
  return {
    ...started,
    setup,
    setups,
    // The async form also lets promises settle between timers, which a question that follows on an
    // answer needs.
    pass: (ms: number) => vi.advanceTimersByTimeAsync(ms),
    progress: () => setup.getSnapshot().progress,
    openPage: () => void setup.open(reservePresenter()),
    isConnected: async () => (await read()).connected,
    /** The methods of all requests about the setup, but those that only ask how it stands. */
    steps: () =>
      service.requests
        .filter(({ path, method }) => path.includes("/setup") && method !== "GET")
        .map(({ method }) => method),
  };
}

test("a device code connects over lost answers, and disconnecting takes that back", async () => {
  const { service, setup, pass, progress, openPage, browser, desktop, isConnected } =
    await start("larkspur_code");
  await setup.start();
  expect(setup.getSnapshot()).toMatchObject({ busy: false, progress: { status: "preparing" } });
  await pass(2000);
  const { userCode } = present(progress());
  openPage();
  // A wrong code on the provider's page changes nothing for the setup, which goes on waiting.
  await browser.enter("wrong");
  await browser.enter(present(userCode));
  // Two questions in a row go wrong within the next 4000 ms, one lost and one answered with 502.
  // Neither counts as a failure, and the third, 2000 ms later, finds the setup connected.
  service.faults.next(STATUS, { lose: "answer" });
  service.faults.next(STATUS, { refuse: { status: 502 } });
  await pass(4000);
  expect(setup.getSnapshot()).toMatchObject({ failed: false, progress: { status: "waiting" } });
  await pass(2000);
  expect(setup.getSnapshot()).toMatchObject({ connected: true, progress: { status: "connected" } });
  expect(desktop.listenerCount()).toBe(0);
  expect(await isConnected()).toBe(true);

  await setup.disconnect();
  expect(setup.getSnapshot()).toEqual({ connected: false, busy: false, failed: false, progress: undefined });
  expect(await isConnected()).toBe(false);
});

test("a code from the provider's page can be wrong once, and the setup goes on", async () => {
  const { service, setup, pass, progress, openPage, browser, isConnected, steps } = await start("quill_code");
  await setup.start();
  await pass(2000);
  openPage();
  const code = present(/Your code is (\w+)/.exec(await browser.read())?.[1]);
  // Blank input is never sent: the only request so far is the one that started the setup.
  await setup.submit("  ");
  expect(steps()).toEqual(["POST"]);
  await setup.submit("wrong");
  expect(setup.getSnapshot()).toMatchObject({ failed: true, busy: false, progress: { status: "waiting" } });

  // The answer to a question from before the code came says that the setup still waits for it.
  await setup.start();
  await pass(2000);
  openPage();
  const next = present(/Your code is (\w+)/.exec(await browser.read())?.[1]);
  expect(next).not.toBe(code);
  // The question is asked at 2000 ms and its answer comes 1000 ms later, after the code was
  // submitted. At 3500 ms that late answer has arrived saying that the setup waits, and the status
  // must still be verifying.
  service.faults.next(STATUS, { answerDelayMs: 1000 });
  await pass(2000);
  // The spaces around the code, as pasting may leave them, don't keep it from being accepted.
  await setup.submit(` ${next} `);
  await pass(1500);
  expect(progress()?.status).toBe("verifying");
  await pass(2000);
  expect(setup.getSnapshot()).toMatchObject({ connected: true, failed: false });
  expect(await isConnected()).toBe(true);
  // In order: the start, the wrong code, the cancelling of the first setup, the second start and
  // the right code. Starting again thus doesn't leave the old setup behind.
  expect(steps()).toEqual(["POST", "POST", "DELETE", "POST", "POST"]);
});

test("a code that has arrived connects, also where the answer to it was lost", async () => {
  const { service, setup, pass, openPage, browser, steps } = await start("quill_code");
  await setup.start();
  await pass(2000);
  openPage();
  service.faults.next("POST api/v1/connectors/:connector/setup/:state", { lose: "answer" });
  await setup.submit(present(/Your code is (\w+)/.exec(await browser.read())?.[1]));
  // The code did arrive, so the regular questions find out that it worked. The two POSTs are the
  // start and the code, which shows that the code wasn't sent a second time.
  await pass(4000);
  expect(setup.getSnapshot()).toMatchObject({ connected: true, failed: false, busy: false });
  expect(steps()).toEqual(["POST", "POST"]);
});

test("what fails or ends asks for another try, and the person's next step takes it up again", async () => {
  const { service, setup, pass, openPage, browser } = await start("larkspur_code");
  // Unlike a 502, a 403 stops the setup at once and shows it as failed. Starting again clears
  // that.
  service.faults.next(STATUS, { refuse: { status: 403 } });
  await setup.start();
  await pass(2000);
  expect(setup.getSnapshot()).toMatchObject({ failed: true, busy: false });
  await setup.start();
  await pass(2000);
  expect(setup.getSnapshot()).toMatchObject({ failed: false, progress: { status: "waiting" } });
  service.faults.next(STATUS, { refuse: { status: 403 } });
  await pass(2000);
  expect(setup.getSnapshot().failed).toBe(true);
  // After the second 403, opening the page is enough to take the setup up again. That is how the
  // cancel on the page gets noticed at all.
  openPage();
  await browser.press("Cancel");
  await pass(2000);
  expect(setup.getSnapshot()).toMatchObject({
    failed: true,
    progress: { status: "declined", acceptsCode: false },
  });
});

test("a setup that is left is cancelled, also while it begins", async () => {
  const waiting = await start("quill_code");
  await waiting.setup.start();
  waiting.setup.dispose();
  // No time has to pass, but the request that cancels the setup needs a turn to go out.
  await waiting.pass(0);
  expect(waiting.steps()).toEqual(["POST", "DELETE"]);

  const beginning = await start("quill_code");
  // The start is answered after 500 ms and the session is left after 100. The setup exists at the
  // service by the end, so it has to be cancelled once the answer is in, and its progress must not
  // show up in a session that is gone.
  beginning.service.faults.next("POST api/v1/connectors/:connector/setup", { answerDelayMs: 500 });
  const begun = beginning.setup.start();
  await beginning.pass(100);
  beginning.setup.dispose();
  await beginning.pass(1000);
  await begun;
  expect(beginning.steps()).toEqual(["POST", "DELETE"]);
  expect(beginning.progress()).toBeUndefined();
});

test("without a thread nothing starts", async () => {
  const { setup, steps } = await start("quill_code", null);
  await setup.start();
  expect(setup.getSnapshot()).toMatchObject({ failed: true, busy: false });
  // The failure is found before anything is sent, so the service never hears of the setup.
  expect(steps()).toEqual([]);
});
