import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { createApiClient } from "@/renderer/platform/api/api-client";
import { AssistantImportStep } from "./assistant-import-step";

const button = (name: string) => page.getByRole("button", { name, exact: true });

test("a press copies the prompt that is still loading, and a new one once that has expired", async () => {
  const copied: string[] = [];
  const write = vi.spyOn(navigator.clipboard, "write").mockImplementation(async ([item]) => {
    const text = await item?.getType("text/plain");
    copied.push((await text?.text()) ?? "");
  });
  onTestFinished(() => write.mockRestore());

  const requests: string[] = [];
  const firstOpened = Promise.withResolvers<void>();
  let status = "open";
  const service = async (input: RequestInfo | URL, init?: RequestInit) => {
    const request = new Request(input, init);
    const path = new URL(request.url).pathname.replace("/api/v1/assistant-imports", "");
    requests.push(`${request.method} ${path}`);
    const opened = requests.filter((each) => each === "POST ").length;
    if (path === "") {
      status = "open";
      await firstOpened.promise;
    }
    return Response.json({ id: `import-${opened}`, prompt: `Prompt ${opened}`, status });
  };
  const api = createApiClient({ baseUrl: "https://api.example/", fetch: service });
  await renderScreen(<AssistantImportStep api={api} allowsSkip complete={vi.fn()} />);

  await button("Copy prompt").click();
  firstOpened.resolve();
  await expect.element(page.getByRole("heading", { name: "Copied" })).toBeVisible();
  await expect.element(button("Skip")).not.toBeInTheDocument();
  expect(await accessibilityFaults()).toEqual([]);
  await expect.poll(() => requests).toContain("POST /import-1/copied");

  // A word of the service's that this client doesn't know.
  status = "withdrawn";
  window.dispatchEvent(new Event("visibilitychange"));
  await expect.element(page.getByRole("status")).toHaveTextContent("This prompt has expired");
  await button("Copy again").click();
  await expect.element(page.getByRole("status")).not.toBeInTheDocument();
  await expect.poll(() => requests).toContain("POST /import-2/copied");
  expect(copied).toEqual(["Prompt 1", "Prompt 2"]);
});
