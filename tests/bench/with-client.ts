/*
 * Starts a service and makes an empty profile, runs the host from `folder` on both, and hands its
 * page to `use`. What `seed` returns is passed along too, so `use` can find what was put in. The
 * service and the profile last as long as `use` does, and go even when it throws.
 */
import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { Page } from "playwright-core";
import { type ServiceStandIn, startService } from "@/stand-ins/service/service";
import type { System } from "@/tests/harness/system";
import { withRunningHost } from "./with-running-host";

type Run<Seeded> = Readonly<{
  folder: string;
  seed(service: ServiceStandIn): Seeded;
  environment?: Readonly<Record<string, string>>;
  surroundings?: Parameters<typeof startService>[0];
}>;

/** Lends a signed-out client on a service of its own, which `seed` has filled and whose assistant speaks only when told to. */
export async function withClient<Seeded, Result>(
  { folder, seed, environment, surroundings }: Run<Seeded>,
  use: (page: Page, service: ServiceStandIn, seeded: Seeded, system: System) => Promise<Result>,
): Promise<Result> {
  const service = await startService(surroundings);
  const userData = await mkdtemp(join(tmpdir(), "vesk-bench-"));
  try {
    // Comes before `seed`, so that messages written there get no answers.
    service.chat.setAssistant({ answers: false });
    // Not awaited: the filling has to be done when `seed` returns, as the client starts next.
    const seeded = seed(service);
    const run = { host: join(folder, "host/main.js"), userData, service: service.address, environment };
    return await withRunningHost(run, (page, _startedAt, system) => use(page, service, seeded, system));
  } finally {
    await service.stop();
    await rm(userData, { recursive: true, maxRetries: 10, retryDelay: 50 });
  }
}
