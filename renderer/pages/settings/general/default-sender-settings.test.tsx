/*
 * Renders the sender settings against faked account routes and walks one refused choice from the
 * list to the error text. The PUT handler records the body and answers 400, so the test can check
 * both what was sent and what the row shows afterwards.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { sampleScope, sampleWorkspace } from "@/renderer/pages/window-context/scope/testing/sample-scope";
import { workspaceSession } from "@/renderer/pages/workspaces/testing/workspace-session";
import { DefaultSenderSettings } from "./default-sender-settings";

const account = (email: string, status = "connected") => ({
  ...{ handle: email, label: email, email, permissions: [], status },
});

test("a workspace's sender is one of the usable addresses, and a refused one isn't taken for chosen", async () => {
  const saved: unknown[] = [];
  const session = workspaceSession({
    "GET api/v1/gmail/accounts": () => ({
      accounts: [account("Robin@example.com"), account("old@example.com", "reconnect_required")],
    }),
    "PUT api/v1/workspaces/fern/members/me/default-sender": (body) => {
      saved.push(body);
      return Response.json({}, { status: 400 });
    },
  });
  // This stored sender matches neither connected account, so the row can show it only through the
  // select's placeholder.
  const fern = sampleWorkspace("fern", { defaultSenderEmail: "former@example.com" });
  const { wrapper: Scope } = sampleScope({ workspaces: [fern] });
  await renderScreen(
    <Scope>
      <DefaultSenderSettings session={session} />
    </Scope>,
  );

  const sender = page.getByRole("combobox", { name: "fern" });
  await expect.element(sender).toHaveTextContent("former@example.com");
  await sender.click();
  await expect.element(page.getByRole("option")).toHaveTextContent("robin@example.com");
  await page.getByRole("option").click();
  await expect.element(page.getByText("The address wasn’t changed.")).toBeVisible();
  // After the 400 the row falls back to the stored sender.
  await expect.element(sender).toHaveTextContent("former@example.com");
  expect(saved).toEqual([{ email: "robin@example.com" }]);
});
