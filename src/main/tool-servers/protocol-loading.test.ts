/*
 * Checks that the MCP client library is imported only once a server is connected, by counting runs
 * of its mock factory.
 */
import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, onTestFinished, test, vi } from "vitest";
import { agree, createScriptedServer } from "./testing/scripted-server";
import { testCipher } from "./testing/test-cipher";
import { createMcpServers } from "./tool-servers";

/**
 * Vitest moves vi.mock above the imports, so what its factory uses must be hoisted too.
 */
const loaded = vi.hoisted(() => vi.fn());
// The factory runs when the module is first imported, and passes the real one on.
vi.mock("@modelcontextprotocol/sdk/client/index.js", (original) => {
  loaded();
  return original();
});

test("a run without a connected server never loads the protocol's library", async () => {
  const directory = await mkdtemp(join(tmpdir(), "vesk-mcp-"));
  onTestFinished(() => rm(directory, { recursive: true, force: true }));
  const { spec, fetch } = createScriptedServer("notes");
  const mcp = createMcpServers({
    ...{ directory, fetch, openExternal: agree, showApp() {}, version: "1.0.0" },
    cipher: testCipher,
    known: [spec],
  });
  await mcp.forget();
  await mcp.add({ url: "http://localhost:4000/", key: null });
  await mcp.servers();
  expect(loaded).not.toHaveBeenCalled();
  // Connecting shows that the mock does notice a load, without which the check before would prove
  // nothing.
  await mcp.connect("notes");
  expect(loaded).toHaveBeenCalled();
});
