import { vi } from "vitest";
import { userEvent } from "vitest/browser";

/** All keys at one moment: on a busy machine, two of them can be further apart than a double press. */
export async function pressAtOnce(keys: string): Promise<void> {
  const time = vi.spyOn(Event.prototype, "timeStamp", "get").mockReturnValue(performance.now());
  await userEvent.keyboard(keys).finally(() => time.mockRestore());
}
