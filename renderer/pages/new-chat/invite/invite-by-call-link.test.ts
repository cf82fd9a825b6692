import { QueryClient } from "@tanstack/react-query";
import { expect, test } from "vitest";
import type { AccountSession } from "@/renderer/account/account-session";
import { inviteByCallLink } from "./invite-by-call-link";

test("a second try sends the link only to those who didn't get it, not to somebody blocked, and numbers are left to the person", async () => {
  const told: string[] = [];
  let isMayaOut = true;
  const chat = {
    threads: {
      groupLink: async () => ({ url: "https://example/link", shareText: "Join us: https://example/link" }),
      create: async ({ peerId }: { peerId: string }) => peerId,
    },
    conversation: (threadId: string) => ({
      async send({ text }: { text: string }, options: object) {
        if (threadId === "maya" && isMayaOut) throw new Error("The connection was lost");
        expect(options).toEqual({ keepsDraft: true });
        told.push(`${threadId}: ${text}`);
      },
    }),
  } as unknown as AccountSession["chat"];
  const needs = {
    chat,
    queryClient: new QueryClient(),
    sent: new Set<string>(),
    workspaceId: undefined,
    isBlocked: async (id: string) => id === "noor",
  };
  const batch = {
    requestId: "request",
    invitees: [
      { kind: "person", userId: "maya" },
      { kind: "person", userId: "theo" },
      { kind: "person", userId: "noor" },
      { kind: "phone", phoneNumber: "+15550100201" },
    ],
  } as const;

  await expect(inviteByCallLink(needs, "call", batch)).rejects.toThrow("The connection was lost");
  isMayaOut = false;
  const outcome = await inviteByCallLink(needs, "call", batch);
  const shareText = "Join us: https://example/link";
  const refused = [{ kind: "person", userId: "noor" }];
  expect(outcome).toEqual({
    kind: "invited",
    refused,
    sms: { recipients: ["+15550100201"], body: shareText },
  });
  expect(told).toEqual([`theo: ${shareText}`, `maya: ${shareText}`]);
});
