import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { Page } from "playwright-core";
import { type ServiceStandIn, startService } from "@/stand-ins/service/service";
import { signedInWindow, signInByPhone } from "@/tests/harness/signed-in";
import type { System } from "@/tests/harness/system";
import { withRunningHost } from "./with-running-host";

/** Lends a client on a service of its own, which `seed` has filled and whose assistant speaks only when told to. */
export async function withSignedInClient<Seeded, Result>(
  folder: string,
  seed: (service: ServiceStandIn) => Seeded,
  use: (page: Page, service: ServiceStandIn, seeded: Seeded, system: System) => Promise<Result>,
): Promise<Result> {
  const service = await startService();
  const userData = await mkdtemp(join(tmpdir(), "vesk-bench-"));
  try {
    service.chat.setAssistant({ answers: false });
    const seeded = seed(service);
    const run = { host: join(folder, "host/main.js"), userData, service: service.address };
    return await withRunningHost(run, async (page, _startedAt, system) => {
      await signInByPhone(page);
      await signedInWindow(page).waitFor();
      return use(page, service, seeded, system);
    });
  } finally {
    await service.stop();
    await rm(userData, { recursive: true, maxRetries: 10, retryDelay: 50 });
  }
}
