import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { Page } from "playwright-core";
import { startService } from "@/stand-ins/service/service";
import { type FirstScreen, readFirstScreen } from "@/tests/harness/first-screen";
import { signedInWindow, signInByPhone, signInPage } from "@/tests/harness/signed-in";
import { until } from "@/tests/harness/until";
import { withRunningHost } from "./with-running-host";
import { writeEmptyWindow } from "./write-empty-window";

/** `ms` runs from the start of the process to the screen on the display. */
type Start = Readonly<{ ms: number; files: FirstScreen["files"] }>;

type Environment = Readonly<Record<string, string>>;

/** `fromSource` is a signed-in start, too, without all that only an installed client has. */
export type Starts = Readonly<
  Record<"emptyWindow" | "signedOut" | "signedIn" | "fromSource", (own?: Environment) => Promise<Start>>
>;

/**
 * Lends `use` four ways to start the build in `folder`, as on any later day. Each has run twice by then: a first
 * start makes the profile, and a second leaves the compiled code.
 */
export async function withStarts<Result>(
  folder: string,
  use: (starts: Starts) => Promise<Result>,
): Promise<Result> {
  const client = join(folder, "host/main.js");
  const emptyWindow = await writeEmptyWindow(folder);
  const profiles = await mkdtemp(join(tmpdir(), "vesk-bench-"));
  const service = await startService();

  const run = <Value>(
    host: string,
    profile: string,
    look: (page: Page, startedAt: number) => Promise<Value>,
    environment?: Environment,
  ) => {
    const userData = join(profiles, profile);
    return withRunningHost({ host, userData, service: service.address, environment }, look);
  };

  const start =
    (host: string, profile: string, read: (page: Page) => Promise<FirstScreen>, environment?: Environment) =>
    (own?: Environment) => {
      const look = async (page: Page, startedAt: number) => {
        const { shownAt, files } = await read(page);
        return { ms: shownAt - startedAt, files };
      };
      return run(host, profile, look, { ...environment, ...own });
    };
  // Whatever language it speaks.
  const readSignedIn = (page: Page) => readFirstScreen(page.locator("[data-workspace]").first());
  const starts: Starts = {
    emptyWindow: start(emptyWindow, "empty", readFirstColour),
    signedOut: start(client, "signed-out", (page) => readFirstScreen(signInPage(page))),
    signedIn: start(client, "signed-in", readSignedIn),
    fromSource: start(client, "signed-in", readSignedIn, { VESK_PACKAGED: "0" }),
  };

  try {
    await run(client, "signed-in", async (page) => {
      await signInByPhone(page);
      await signedInWindow(page).waitFor();
    });
    for (const each of Object.values(starts)) {
      await each();
      await each();
    }
    return await use(starts);
  } finally {
    await service.stop();
    await rm(profiles, { recursive: true, maxRetries: 10, retryDelay: 50 });
  }
}

async function readFirstColour(page: Page): Promise<FirstScreen> {
  const readPaint = () => {
    const [paint] = performance.getEntriesByName("first-paint");
    return paint ? performance.timeOrigin + paint.startTime : 0;
  };
  return { shownAt: await until(() => page.evaluate(readPaint)), files: [] };
}
