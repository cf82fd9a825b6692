import { randomUUID } from "node:crypto";
import { mkdir, readFile, rename, writeFile } from "node:fs/promises";
import { join } from "node:path";
import { setTimeout as wait } from "node:timers/promises";
import type { NativeRequestAnswer } from "@/packages/desktop-contract/native";
import { desktopCallbackScheme } from "@/packages/desktop-contract/provider-sign-in";
import { nativeModule } from "./native-module";
import { openLink } from "./system-browser";

type Shared = Readonly<{
  text: string;
  /** Contents by name: a text, or another file's bytes in base64. */
  files?: Readonly<Record<string, string | Readonly<{ mimeType: string; base64: string }>>>;
  /** The assistant's chat unless a thread is named. */
  threadId?: string;
}>;

const LOOK_AGAIN_MS = 50;

/** What the client's own extensions do on a Mac. They share a folder with it. */
export const extensions = {
  /** The chats that a Focus shows from now on, or null when it ends. */
  async setFocus(threadIds: readonly string[] | null): Promise<void> {
    const { id, path } = appGroup();
    await mkdir(path, { recursive: true });
    await writeFile(join(path, "focus.json"), JSON.stringify({ version: 1, threadIds }));
    nativeModule.post(`${id}.focus`);
  },

  /** From the system's share menu. Resolves with the client's answer. */
  async share({ text, files = {}, threadId }: Shared): Promise<NativeRequestAnswer> {
    const { path } = appGroup();
    const { account } = JSON.parse(await readFile(join(path, "threads.json"), "utf8"));
    const id = randomUUID();
    const folder = join(path, "Requests/Staging", id);
    await mkdir(folder, { recursive: true });
    const attachments = [];
    for (const [filename, content] of Object.entries(files)) {
      const file: string = String(attachments.length);
      const isText = typeof content === "string";
      await writeFile(join(folder, file), isText ? content : Buffer.from(content.base64, "base64"));
      attachments.push({ file, filename, mimeType: isText ? "text/plain" : content.mimeType });
    }
    const request = {
      ...{ version: 1, id, source: "share", account, text, attachments },
      target: threadId === undefined ? { kind: "main" } : { kind: "thread", threadId },
      createdAt: new Date().toISOString(),
    };
    await writeFile(join(folder, "request.json"), JSON.stringify(request));
    await rename(folder, join(path, "Requests/Inbox", id));
    openLink(`${desktopCallbackScheme}://requests`);
    return resultOf(join(path, "Requests/Results", `${id}.json`));
  },
};

const appGroup = (): Readonly<{ id: string; path: string }> => JSON.parse(nativeModule.appGroup());

async function resultOf(file: string): Promise<NativeRequestAnswer> {
  for (;;) {
    const answer = await readFile(file, "utf8").catch(() => undefined);
    if (answer !== undefined) return JSON.parse(answer);
    await wait(LOOK_AGAIN_MS);
  }
}
