/*
 * Tests when a reopenable database keeps, replaces or gives up its connection, and when it repeats
 * work. The connections are fakes, and `terminate` calls the callback given to the latest opening,
 * as the browser's closing would.
 */
import type { DBSchema, IDBPDatabase } from "idb";
import { expect, test, vi } from "vitest";
import { createReopenableDatabase } from "./reopenable-database";

function reopenable() {
  const open = vi.fn(async (_: () => void) => ({ close: vi.fn() }) as unknown as IDBPDatabase<DBSchema>);
  return { open, handle: createReopenableDatabase(open), terminate: () => open.mock.lastCall?.[0]() };
}

test("keeps its connection until the browser closes it, and forgets a reopening that failed", async () => {
  const { open, handle, terminate } = reopenable();
  const first = await handle.get();
  expect(await handle.get()).toBe(first);
  terminate();
  open.mockRejectedValueOnce(new Error("The disk is busy"));
  await expect(handle.get()).rejects.toThrow("The disk is busy");
  expect(await handle.get()).not.toBe(first);
});

test("does its work again where the browser closed the connection under it, and only there", async () => {
  const { open, handle, terminate } = reopenable();
  const work = vi.fn(async () => "stored");
  work.mockImplementationOnce(async () => {
    // The end is reported only after the work has failed. This timer is set before the one `use`
    // waits on, so the connection is forgotten by the time `use` compares.
    setTimeout(terminate);
    throw new Error("The transaction was aborted");
  });
  expect(await handle.use(work)).toBe("stored");
  expect(open).toHaveBeenCalledTimes(2);
  work.mockRejectedValueOnce(new Error("The record is unreadable"));
  await expect(handle.use(work)).rejects.toThrow("unreadable");
});

test("closes also a connection that is still opening, and never opens another", async () => {
  const { open, handle, terminate } = reopenable();
  const opening = handle.get();
  handle.close();
  expect((await opening).close).toHaveBeenCalled();
  // After `close`, a termination must not clear the connection, or the next `get` would find none.
  terminate();
  expect(await handle.get()).toBe(await opening);
  expect(open).toHaveBeenCalledOnce();
});
