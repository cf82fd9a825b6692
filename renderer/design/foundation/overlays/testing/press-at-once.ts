import { vi } from "vitest";
import { userEvent } from "vitest/browser";

/** All keys at one moment: on a busy machine, two of them can be further apart than a double press. */
export const pressAtOnce = (keys: string) => atOnce(() => userEvent.keyboard(keys));

/** Whatever the page hears meanwhile comes at one moment. */
export async function atOnce(act: () => Promise<unknown>): Promise<void> {
  const time = vi.spyOn(Event.prototype, "timeStamp", "get").mockReturnValue(performance.now());
  await act().finally(() => time.mockRestore());
}
