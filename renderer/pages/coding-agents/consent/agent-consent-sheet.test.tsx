import { useState } from "react";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { pressAndSee } from "@/renderer/design/foundation/overlays/testing/press-and-see";
import type { AgentConnectRequest } from "@/renderer/pages/coding-agents/agent-records";
import type { ConsentAnswer } from "@/renderer/pages/coding-agents/connected-agents";
import { ApiStatusError } from "@/renderer/platform/api/api-errors";
import { abortError } from "@/renderer/platform/async/abort";
import { AgentConsentSheet } from "./agent-consent-sheet";

const CODEX: AgentConnectRequest = {
  id: "r1",
  clientName: "Codex",
  scopes: ["read", "write"],
  asksAllChats: true,
  redirectHost: "localhost",
};

const sheet = page.getByRole("dialog", { name: "wants to connect" });
const button = (name: string) => page.getByRole("button", { name, exact: true });
const press = (name: string) => button(name).click();
const pressAndHear = (name: string, text: string) => pressAndSee(button(name), page.getByText(text));
const choices = () => page.getByRole("radio").all();

async function show(request: AgentConnectRequest) {
  const answer = vi.fn<Answer>(async () => {});
  const { rerender } = await renderScreen(<Window request={request} answer={answer} />);
  return { answer, open: (next: AgentConnectRequest) => rerender(<Window request={next} answer={answer} />) };
}

type Answer = (id: string, answer: ConsentAnswer) => Promise<void>;

function Window({ request, answer }: Readonly<{ request: AgentConnectRequest; answer: Answer }>) {
  const [closed, setClosed] = useState<AgentConnectRequest>();
  return (
    <AgentConsentSheet
      request={request === closed ? undefined : request}
      answer={answer}
      onClose={() => setClosed(request)}
    />
  );
}

test("an agent that asks for every chat gets its own one, unless the person chooses otherwise", async () => {
  const { answer } = await show(CODEX);
  await expect.element(page.getByRole("radio", { name: "in its own chat" })).toBeChecked();
  expect(choices()).toHaveLength(3);
  expect(await accessibilityFaults()).toEqual([]);
  await pressAndHear("Connect", "Codex is connected");
  await expect.element(sheet).not.toBeInTheDocument();
  expect(answer.mock.calls).toEqual([["r1", { approve: true, scopes: ["read", "write"] }]]);
});

test.each([
  ["localhost:1455", 1],
  ["[::1]", 1],
  ["agents.example", 0],
  ["localhost.example:443", 0],
])("a known agent that waits at %s has %i logo", async (redirectHost, logos) => {
  await show({ ...CODEX, clientName: "Claude Code", redirectHost });
  await expect.element(sheet).toBeVisible();
  expect(sheet.element().querySelectorAll("img")).toHaveLength(logos);
});

test("an agent that only reads has one choice", async () => {
  const { answer } = await show({ ...CODEX, scopes: ["read"] });
  await expect.element(page.getByRole("radio", { name: "Read only" })).toBeChecked();
  expect(choices()).toHaveLength(1);
  await pressAndHear("Don’t connect", "Codex wasn’t connected");
  expect(answer.mock.calls).toEqual([["r1", { approve: false }]]);
});

test("whoever closes the passkey’s prompt, or isn’t heard, can answer again until the request has ended", async () => {
  const { answer } = await show(CODEX);
  answer.mockRejectedValueOnce(abortError()).mockRejectedValueOnce(new Error("This device has no passkeys"));
  await press("Connect");
  await expect.element(page.getByRole("button", { name: "Connect", exact: true })).toBeEnabled();
  await expect.element(page.getByRole("alert")).not.toBeInTheDocument();
  await press("Connect");
  await expect.element(sheet.getByRole("alert")).toHaveTextContent("couldn’t be answered");
  answer.mockRejectedValueOnce(new ApiStatusError(404));
  await pressAndHear("Connect", "This request has expired");
  await expect.element(sheet).not.toBeInTheDocument();
});

test("a choice stays while the same agent asks again, also for less", async () => {
  const { answer, open } = await show(CODEX);
  await page.getByRole("radio", { name: "Read only" }).click();
  await open({ ...CODEX, id: "r2", asksAllChats: false });
  await expect.element(page.getByRole("radio", { name: "Read only" })).toBeChecked();
  await open({ ...CODEX, id: "r2" });
  await press("Connect");
  await expect.poll(() => answer.mock.calls).toEqual([["r2", { approve: true, scopes: ["read"] }]]);
});

test("another agent’s request takes the place of one that is being answered, and stays", async () => {
  const { answer, open } = await show(CODEX);
  const answered = Promise.withResolvers<void>();
  answer.mockReturnValueOnce(answered.promise);
  await press("Connect");
  await open({ ...CODEX, id: "r2", clientName: "Claude Code" });
  await expect.element(page.getByRole("button", { name: "Connect", exact: true })).toBeEnabled();
  answered.reject(new Error("The answer was lost"));
  await expect.element(page.getByText("couldn’t be answered")).toBeVisible();
  await expect.element(page.getByText("Claude Code wants to connect")).toBeVisible();
  // Whoever presses now may still mean the first.
  await press("Connect");
  await expect.element(sheet.getByRole("alert")).toHaveTextContent("CodexClaude Code");
  expect(answer).toHaveBeenCalledOnce();
  const pressAgain = () => press("Connect").then(() => answer.mock.lastCall?.[0]);
  await expect.poll(pressAgain, { interval: 600 }).toBe("r2");
});
