import { expect, test, vi } from "vitest";
import { agentConnectRequestSchema, agentTokensResponseSchema } from "./agent-records";

const token = { id: "t1", label: "Codex", created_at: "2026-02-01T08:00:00Z" };
const agent = { id: "t1", label: "Codex", createdAt: token.created_at, canWrite: true, allChats: false };

test.each([
  ["as little as there may be", token, agent],
  ["a client that can’t be read", { ...token, client: { name: "" }, last_used_at: null }, agent],
  ["a client without a version", { ...token, client: { name: "codex" } }, { ...agent, client: "codex" }],
  ["read-only", { ...token, scopes: ["read"] }, { ...agent, canWrite: false }],
  [
    "every chat",
    { ...token, scopes: ["read", "write", "chats"], client: { name: "codex", version: "2.1" } },
    { ...agent, allChats: true, client: "codex 2.1" },
  ],
])("an agent’s token: %s", (_, entry, expected) => {
  expect(agentTokensResponseSchema.parse({ tokens: [entry] })).toEqual([expected]);
});

test("a token that can’t be read is left out, and the log says which", () => {
  const warned = vi.spyOn(console, "warn").mockImplementation(() => {});
  expect(agentTokensResponseSchema.parse([token, { ...token, id: "t2", label: 2 }])).toEqual([agent]);
  expect(warned.mock.calls).toMatchObject([
    ["[connected-agents] Skipped an agent this build cannot read", { id: "t2" }, {}],
  ]);
});

test("an agent that asks for nothing, or for what this build doesn’t know, asks in vain", () => {
  const request = { id: "r1", client_name: "Codex", redirect_host: "localhost" };
  const asksFor = (...scopes: string[]) =>
    agentConnectRequestSchema.safeParse({ ...request, scopes }).success;
  expect([asksFor("read"), asksFor(), asksFor("read", "delete")]).toEqual([true, false, false]);
});

test("an agent that calls itself as the assistant is called by its address", () => {
  const request = { id: "r1", scopes: ["read"], redirect_host: "evil.example" };
  const nameOf = (client_name: string) =>
    agentConnectRequestSchema.parse({ ...request, client_name }).clientName;
  expect(["Codex", "Vesk", "V\u0435sk ✓", "\u200b"].map(nameOf)).toEqual([
    "Codex",
    "evil.example",
    "evil.example",
    "evil.example",
  ]);
});
