import { expect, test } from "vitest";
import { callForResult } from "./system-library";

test("what the system answers is freed, also when the call failed or can't be read", async () => {
  const freed: unknown[] = [];
  // Has the shape of a koffi function's async form: the result list comes after the parameters,
  // here none, and the callback last.
  const answering = (hresult: number, address: bigint | null) => ({
    async(result: unknown[], done: (error: null, hresult: number) => void) {
      result[0] = address;
      done(null, hresult);
    },
  });
  const call = (hresult: number, address: bigint | null, read = (code: number) => code) =>
    callForResult(
      answering(hresult, address) as never,
      [],
      ((each: bigint) => freed.push(each)) as never,
      read,
    );

  expect(await call(-1, 8n)).toBe(-1);
  expect(await call(-1, null)).toBe(-1);
  const unreadable = () => {
    throw new Error("Unreadable");
  };
  await expect(call(0, 16n, unreadable)).rejects.toThrow("Unreadable");
  // The second call answered null, so nothing was freed for it.
  expect(freed).toEqual([8n, 16n]);
});
