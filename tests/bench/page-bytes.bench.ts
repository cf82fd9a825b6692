import { readFile } from "node:fs/promises";
import { join } from "node:path";
import { gzipSync } from "node:zlib";
import { readFirstScreen } from "@/tests/harness/first-screen";
import { buildTestPage } from "@/tests/harness/test-page";
import type { Figure } from "./figure";
import { withStarts } from "./starts";

/** The compressed script and style that a first screen loads before it shows, beside those of the framework alone. */
export async function measure(folder: string): Promise<Figure[]> {
  const baseline = await weighTestPage("framework", folder);
  const weights = await withStarts(folder, async ({ signedOut, signedIn }) => ({
    "page-bytes": await weigh(folder, (await signedOut()).files),
    "page-bytes-signed-in": await weigh(folder, (await signedIn()).files),
    "page-bytes-one-button": await weighTestPage("one-button", folder),
  }));
  return Object.entries(weights).map(([name, value]) => ({ name, unit: "kB", value, baseline }));
}

async function weighTestPage(name: string, clientFolder: string): Promise<number> {
  const { folder, open, close } = await buildTestPage(name, clientFolder);
  try {
    const page = await open();
    return await weigh(folder, (await readFirstScreen(page.getByRole("heading"))).files);
  } finally {
    await close();
  }
}

async function weigh(folder: string, files: readonly string[]): Promise<number> {
  const contents = await Promise.all(files.map((file) => readFile(join(folder, "pages", file))));
  return contents.reduce((sum, content) => sum + gzipSync(content).length, 0) / 1000;
}
