import { mkdtemp, readdir, rename, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, onTestFinished, test, vi } from "vitest";
import * as z from "zod/mini";
import { sealedFile } from "./sealed-file";

vi.mock("node:fs/promises", async (load) => {
  const real = await load<typeof import("node:fs/promises")>();
  return { ...real, rename: vi.fn(real.rename), rm: vi.fn(real.rm) };
});

const { platform } = process;

test("on Windows, a secret is replaced and removed though another program holds its file for a moment", async () => {
  const folder = await mkdtemp(join(tmpdir(), "vesk-sealed-"));
  onTestFinished(() => rm(folder, { recursive: true }));
  Object.defineProperty(process, "platform", { value: "win32" });
  onTestFinished(() => void Object.defineProperty(process, "platform", { value: platform }));
  const cipher = {
    isAvailable: async () => true,
    encrypt: async (text: string) => Buffer.from(text),
    decrypt: async (sealed: Buffer) => ({ text: sealed.toString(), isKeyOutdated: false }),
  };
  const secret = sealedFile(join(folder, "secret"), cipher, z.string());
  await secret.write("old");

  for (const code of ["EPERM", "EACCES", "EBUSY"]) {
    vi.mocked(rename).mockRejectedValueOnce(Object.assign(new Error("held"), { code }));
  }
  await secret.write("new");
  expect(await secret.read()).toBe("new");

  vi.mocked(rm).mockRejectedValueOnce(Object.assign(new Error("held"), { code: "EBUSY" }));
  await secret.clear();
  expect(await readdir(folder)).toEqual([]);
});
