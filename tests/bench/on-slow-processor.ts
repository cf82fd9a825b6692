import type { Page } from "playwright-core";

/** Lends `use` the page with a processor that has four times as long for all that its scripts and drawings ask. */
export async function onSlowProcessor<Result>(page: Page, use: () => Promise<Result>): Promise<Result> {
  const session = await page.context().newCDPSession(page);
  await session.send("Emulation.setCPUThrottlingRate", { rate: 4 });
  try {
    return await use();
  } finally {
    await session.detach();
  }
}
