import { createLogger } from "@/packages/log/logger";
import { hasStatus } from "@/renderer/platform/api/api-errors";
import { createLaterTries } from "@/renderer/platform/api/later-tries";
import type { DeviceWireApi } from "./device-wire-api";

export type ContactsAvailability = Readonly<{
  /** Nothing until the service has said so. */
  isTaken(): boolean | undefined;
  /** Asks again where the last answer is old. Never rejects. */
  check(): Promise<void>;
}>;

type Needs = Readonly<{
  wire: Pick<DeviceWireApi, "contactsAvailable">;
  /** Runs some time after a check that got no answer. */
  checkLater(): void;
  signal: AbortSignal;
  now(): number;
}>;

const log = createLogger("device");

const ASK_AGAIN_MS = 5 * 60_000;

/** Whether the service takes this computer's contacts. */
export function createContactsAvailability({ wire, checkLater, signal, now }: Needs): ContactsAvailability {
  const untilAnswered = createLaterTries(checkLater, signal);
  let isTaken: boolean | undefined;
  let askedAt = Number.NEGATIVE_INFINITY;
  let asking: Promise<void> | undefined;

  return {
    isTaken: () => isTaken,
    check() {
      if (!asking && now() - askedAt >= ASK_AGAIN_MS) {
        askedAt = now();
        asking = ask().finally(() => {
          asking = undefined;
        });
      }
      return asking ?? Promise.resolve();
    },
  };

  async function ask(): Promise<void> {
    try {
      await untilAnswered(async () => {
        isTaken = await wire.contactsAvailable(signal);
      });
    } catch (error) {
      if (signal.aborted) return;
      // An older service has no such question.
      if (hasStatus(error, 404)) {
        isTaken = false;
        return;
      }
      // Whoever is offline can still switch off what the service took before.
      askedAt = Number.NEGATIVE_INFINITY;
      log.warning("Could not read whether this server takes this Mac's contacts", { error });
    }
  }
}
