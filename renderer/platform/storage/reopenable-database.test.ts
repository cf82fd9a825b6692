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

test("closes also a connection that is still opening, and never opens another", async () => {
  const { open, handle, terminate } = reopenable();
  const opening = handle.get();
  handle.close();
  expect((await opening).close).toHaveBeenCalled();
  terminate();
  expect(await handle.get()).toBe(await opening);
  expect(open).toHaveBeenCalledOnce();
});
