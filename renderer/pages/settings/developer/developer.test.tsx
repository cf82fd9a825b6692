import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import type { DeveloperServers } from "@/renderer/platform/host/system";
import { createMediaLoader } from "@/renderer/platform/media/media-loader";
import { MediaLoaderContext } from "@/renderer/transcript/media/media-contexts";
import type { BugReport, BugReportResult } from "./bug-reports-api";
import { DeveloperSettings } from "./developer-settings";
import { SessionIdentifiers } from "./session-identifiers";

const media = createMediaLoader({ apiOrigin: location.origin, getToken: async () => "token" });
const ids = { userId: "u-1", thread: { id: "t-1", appIds: ["a-1"] } };

test("a report that may not have arrived goes again as the same one, and its pictures stay until then", async () => {
  const sent: BugReport[] = [];
  const outcomes: BugReportResult[] = [
    { kind: "failed", reason: "unconfirmed" },
    { kind: "failed", reason: "unconfirmed" },
    { kind: "filed", ticket: { issue: "VSK-7", url: "https://tickets.example/7" } },
  ];
  const discard = vi.fn();
  const reporter = {
    send: async (report: BugReport) => {
      sent.push(report);
      return outcomes[sent.length - 1] ?? { kind: "filed" as const };
    },
    uploader: {
      upload: async (_: Blob, filename: string) =>
        ({ id: "picture", filename, mimeType: "image/png", sizeBytes: 1 }) as MessageAttachment,
      discard,
    },
  };
  await renderScreen(
    <MediaLoaderContext value={media}>
      <DeveloperSettings reporter={reporter} ids={ids} servers={undefined} />
    </MediaLoaderContext>,
  );
  const send = page.getByRole("button", { name: "Send report" });
  const field = page.getByRole("textbox");

  await field.fill(`${"🙂".repeat(3001)}`);
  await expect.element(page.getByRole("alert")).toHaveTextContent("too long");
  await expect.element(send).toBeDisabled();
  await field.fill(` ${"🙂".repeat(3000)} `);
  await expect.element(send).toBeEnabled();

  await field.fill("It broke");
  document.querySelector("textarea")?.dispatchEvent(pasteOf(await picture()));
  await send.click();
  await expect.element(page.getByText("may not have arrived")).toBeVisible();
  await send.click();
  await expect.poll(() => sent.length).toBe(2);
  expect(sent[1]).toEqual(sent[0]);
  expect(sent[0]).toMatchObject({ message: "It broke", threadId: "t-1", attachmentIds: ["picture"] });

  await field.fill("It broke badly");
  await send.click();
  await expect.element(page.getByText("Filed as VSK-7.")).toBeVisible();
  expect(sent[2]?.id).not.toBe(sent[0]?.id);
  await expect.element(field).toHaveValue("");
  await expect.element(send).toHaveFocus();
  expect(discard).not.toHaveBeenCalled();
});

test("whoever has left before a report failed hears of it, and has the text back", async () => {
  const answer = Promise.withResolvers<BugReportResult>();
  const reporter = { send: () => answer.promise, uploader: { upload: vi.fn(), discard: vi.fn() } };
  const screen = await renderScreen(<DeveloperSettings {...{ reporter, ids }} servers={undefined} />);
  await page.getByRole("textbox").fill("It broke");
  await page.getByRole("button", { name: "Send report" }).click();
  await screen.rerender(<p>Chats</p>);
  answer.resolve({ kind: "failed", reason: "failed" });
  await expect.element(page.getByText("The report couldn’t be sent.")).toBeVisible();
  await expect.element(page.getByText("It broke")).toBeVisible();
});

test("another server counts from the next start, and a wrong address is refused", async () => {
  const record = {
    build: "https://api.vesk.example/",
    active: "https://api.vesk.example/",
    next: null as string | null,
  };
  const servers: DeveloperServers = {
    openToEveryone: true,
    read: async () => ({ ...record }),
    async save(next) {
      record.next = next;
    },
    relaunch: vi.fn(async () => {}),
  };
  await renderScreen(<DeveloperSettings reporter={undefined} ids={{ userId: "u-1" }} servers={servers} />);
  await expect.element(page.getByRole("radio", { name: "Production (default)" })).toBeChecked();
  const field = page.getByRole("textbox");
  await field.fill("https://me:secret@example.com");
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByRole("alert")).toHaveTextContent("https://");
  await field.fill("https://example.com");
  await userEvent.keyboard("{Enter}");
  await page.getByRole("button", { name: "Restart Vesk" }).click();
  expect(servers.relaunch).toHaveBeenCalledOnce();
  expect(record.next).toBe("https://example.com/");

  await page.getByRole("radio", { name: "Production (default)" }).click();
  await expect.element(page.getByRole("button", { name: "Restart Vesk" })).not.toBeInTheDocument();
  expect(record.next).toBeNull();
});

test("a log is read afresh, copied, and closes once it is gone", async () => {
  const copy = vi.spyOn(navigator.clipboard, "writeText").mockResolvedValue();
  let logs = [{ name: "vesk.log" as const, contents: "one" }];
  await renderScreen(<SessionIdentifiers ids={ids} readLogs={async () => logs} />);
  await page.getByRole("button", { name: "Log files" }).click();
  await page.getByRole("button", { name: "vesk.log" }).click();
  await page.getByRole("button", { name: "Copy log" }).click();
  await expect.element(page.getByRole("button", { name: "Copied" })).toBeVisible();
  expect(copy).toHaveBeenCalledWith("one");

  logs = [{ name: "vesk.log", contents: "two" }];
  await page.getByRole("button", { name: "Read again" }).last().click();
  await expect.element(page.getByRole("button", { name: "Copy log" })).toBeVisible();
  logs = [];
  await page.getByRole("button", { name: "Read again" }).last().click();
  await expect.element(page.getByText("There are no logs yet.")).toBeVisible();
});

async function picture(): Promise<File> {
  const canvas = new OffscreenCanvas(2, 2);
  canvas.getContext("2d")?.fillRect(0, 0, 2, 2);
  return new File([await canvas.convertToBlob()], "broken.png", { type: "image/png" });
}

function pasteOf(file: File): ClipboardEvent {
  const clipboardData = new DataTransfer();
  clipboardData.items.add(file);
  return new ClipboardEvent("paste", { clipboardData, bubbles: true, cancelable: true });
}
