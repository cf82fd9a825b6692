/*
 * Connects the client to the T3 Code app by way of its consent page and then calls the app's tool
 * that waits for a thread. The app's address replaces the known one, and the sign-in code travels
 * from the client's own state to the page, as a person would carry it. The environment and the
 * programs have to be set up before the servers are created.
 */
import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, onTestFinished, test, vi } from "vitest";
import { KNOWN_SERVERS } from "@/src/main/tool-servers/known-servers";
import { testCipher } from "@/src/main/tool-servers/testing/test-cipher";
import { createMcpServers } from "@/src/main/tool-servers/tool-servers";
import { folderOf, setFolder } from "@/stand-ins/desktop/app-folders";
import { findMacProgram } from "@/stand-ins/desktop/programs/mac-programs";
import { playPrograms } from "@/stand-ins/desktop/programs/play-programs";
import { startApp } from "@/stand-ins/desktop/t3-code/app";

test("a known app lets the client in with a code, and tells when a thread waits for the person", async () => {
  const folder = await mkdtemp(join(tmpdir(), "vesk-t3-"));
  // A client that somebody is trying may have the app's usual port.
  const { endpoint, stop } = await startApp(0);
  onTestFinished(async () => {
    stop();
    vi.unstubAllEnvs();
    await rm(folder, { recursive: true });
  });
  setFolder("userData", folder);
  vi.stubEnv("HOME", folderOf("home"));
  playPrograms(findMacProgram);

  const servers = createMcpServers({
    ...{ directory: join(folder, "mcp"), cipher: testCipher, version: "1.0.0" },
    known: KNOWN_SERVERS.map((known) => ({ ...known, endpoint })),
    showApp() {},
    // Runs while `connect` is still waiting, so `servers` is set by then and already shows the
    // code. A wrong code is tried first: it must be turned down without ending the sign-in.
    async openExternal(consent) {
      const [app] = await servers.servers();
      const answer = (code: string) =>
        fetch(consent, { method: "POST", body: new URLSearchParams({ code }) });
      expect(await (await answer("00000000")).text()).toContain("That code doesn’t work.");
      expect(await (await answer(app?.signInCode ?? "")).text()).toContain("T3 Code is connected");
    },
  });
  expect(await servers.connect("t3")).toBe("connected");
  const [app] = await servers.servers();
  expect(app?.catalog?.tools.map(({ name }) => name)).not.toContain("preview_open");

  const answer = await servers.call({
    ...{ callId: "1", server: "t3", tool: "t3_thread_wait", arguments: { threadId: "tickets" } },
    ...{ catalogHash: null, readOnly: true, longWait: true, deadline: Date.now() + 60_000 },
  });
  // The wait ends because the thread has a question for the person, and the answer carries that
  // question along.
  expect(answer).toMatchObject({
    wait: "waiting_on_you",
    structured: { waitingOn: { questions: [{ question: expect.stringContaining("qr-tickets") }] } },
  });
});
