import { expect } from "vitest";

/** `expect.poll` with the patience that decoding takes on a busy machine. */
export const eventually = <Value>(read: () => Value) => expect.poll(read, { timeout: 20_000 });
