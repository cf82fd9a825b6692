/*
 * Lets the protocol's conformance suite judge the client's connection and sign-in. The suite
 * starts a small client program, which passes the address of the suite's server to a relay in this
 * process, and the relay runs the code under test there. Success or failure goes back as an HTTP
 * status, and the suite's own verdict decides the test.
 */
import { execFile } from "node:child_process";
import { once } from "node:events";
import { createServer } from "node:http";
import { createRequire } from "node:module";
import type { AddressInfo } from "node:net";
import { text } from "node:stream/consumers";
import { fileURLToPath } from "node:url";
import { promisify } from "node:util";
import { expect, test } from "vitest";
import { createConnection } from "@/src/main/tool-servers/session";
import { SignInUnsupported, signIn } from "@/src/main/tool-servers/sign-in";

const SUITE = createRequire(import.meta.url).resolve("@modelcontextprotocol/conformance/dist/index.js");
const CLIENT = fileURLToPath(new URL("../harness/conformance-client.mjs", import.meta.url));
const REACH = { fetch, version: "1.0.0" };

test.concurrent.each([
  { scenario: "initialize", use: (endpoint: string) => connect(endpoint).list() },
  {
    scenario: "tools_call",
    use: (endpoint: string) => connect(endpoint).call("add_numbers", { a: 5, b: 3 }, 5000),
  },
  { scenario: "auth/2025-03-26-oauth-metadata-backcompat", use: listSignedIn },
])("the protocol's own suite passes $scenario", ({ scenario, use }) => runSuite(scenario, use));

test.concurrent("a sign-in on another port than the server's is refused", async () => {
  // `runSuite` turns a failed attempt into a mere status, so the promise is kept here to look at
  // its error afterwards.
  const attempts: Promise<unknown>[] = [];
  const run = runSuite("auth/metadata-default", (endpoint) => {
    const attempt = listSignedIn(endpoint);
    attempts.push(attempt);
    return attempt;
  });
  // The suite would have the client follow.
  await expect(run).rejects.toThrow("FAILED");
  await expect(attempts[0]).rejects.toThrow(new SignInUnsupported("Discovery left the server's origin"));
});

function connect(endpoint: string, accessToken = "") {
  return createConnection({ ...REACH, endpoint, accessToken });
}

async function listSignedIn(endpoint: string): Promise<unknown> {
  const token = await signIn(endpoint, {
    ...REACH,
    now: Date.now,
    signal: new AbortController().signal,
    title: "Suite",
    returned() {},
    // The suite consents at once.
    openExternal: async (url) => void (await fetch(url)),
  });
  return token === "not_running" ? token : connect(endpoint, token.accessToken).list();
}

/** Fails with the suite's report unless the scenario passes. `use` gets the address of the suite's server. */
async function runSuite(scenario: string, use: (endpoint: string) => Promise<unknown>): Promise<void> {
  // Takes the server's address from the request's body and answers only when `use` has settled,
  // with 200 if it succeeded and 500 if it failed. Port 0 gives each run a free port, so
  // concurrent scenarios don't collide.
  const relay = createServer(async (request, response) => {
    const isDone = await use(await text(request)).then(
      () => true,
      () => false,
    );
    response.writeHead(isDone ? 200 : 500).end();
  }).listen(0, "127.0.0.1");
  await once(relay, "listening");
  const address = `http://127.0.0.1:${(relay.address() as AddressInfo).port}`;
  const command = [process.execPath, CLIENT, address].join(" ");
  try {
    // A suite that exits with an error makes this reject, which fails the scenario. The relay is
    // closed either way.
    await promisify(execFile)(process.execPath, [
      ...[SUITE, "client", "--scenario", scenario, "--command", command, "--timeout", "60000"],
    ]);
  } finally {
    relay.close();
  }
}
