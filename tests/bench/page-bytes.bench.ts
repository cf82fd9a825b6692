/*
 * Weighs the files of four first screens: two test pages, and the client signed out and signed in.
 * The framework page is weighed first, and its weight is the baseline of every figure.
 */
import { readFirstScreen } from "@/tests/harness/first-screen";
import { buildTestPage } from "@/tests/harness/test-page";
import { compressedSize } from "./compressed-size";
import type { Figure } from "./figure";
import { withStarts } from "./starts";

/** The compressed script and style that a first screen loads before it shows, beside those of the framework alone. */
export async function measure(folder: string): Promise<Figure[]> {
  const baseline = await weighTestPage("framework", folder);
  const weights = await withStarts(folder, async ({ signedOut, signedIn }) => ({
    "page-bytes": await compressedSize(folder, (await signedOut()).files),
    "page-bytes-signed-in": await compressedSize(folder, (await signedIn()).files),
    "page-bytes-one-button": await weighTestPage("one-button", folder),
  }));
  return Object.entries(weights).map(([name, value]) => ({ name, unit: "kB", value, baseline }));
}

/**
 * The built page's files are looked up in the folder that its build returns, not in
 * `clientFolder`. The page is closed even if opening or weighing it throws.
 */
async function weighTestPage(name: string, clientFolder: string): Promise<number> {
  const { folder, open, close } = await buildTestPage(name, clientFolder);
  try {
    const page = await open();
    return await compressedSize(folder, (await readFirstScreen(page.getByRole("heading"))).files);
  } finally {
    await close();
  }
}
