import { expect, test } from "vitest";
import { page } from "vitest/browser";
import type { AccountSession } from "@/renderer/account/account-session";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { playApi } from "@/renderer/platform/api/testing/play-api";
import { AgentConsentHost } from "./agent-consent-host";

test("an answer that the browser can’t take to the agent counts as none", async () => {
  const { api } = playApi(() => ({ redirect: "http://localhost:1455/callback" }));
  const session = { api, signal: new AbortController().signal, signIn: { api } };
  await renderScreen(
    <AgentConsentHost
      session={session as unknown as AccountSession}
      reservePage={() => ({ open: () => false, close() {} })}
      request={{
        id: "r1",
        clientName: "Codex",
        scopes: ["read"],
        asksAllChats: false,
        redirectHost: "localhost",
      }}
      onClose={() => {}}
    />,
  );
  await page.getByRole("button", { name: "Don’t connect" }).click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("couldn’t be answered");
});
