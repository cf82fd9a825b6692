/*
 * Checks that the cipher tells bytes it can't open, which give undefined, from a keychain that is
 * busy, which rejects.
 */
import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { app } from "electron";
import { expect, onTestFinished, test } from "vitest";
import { systemCipher } from "@/src/main/account/system-cipher";
import { announceReady } from "@/stand-ins/desktop/app-lifecycle";
import { setKeychainBusy } from "@/stand-ins/desktop/safe-storage";

test("bytes of another user's open never, and one's own at another moment", async () => {
  const folder = await mkdtemp(join(tmpdir(), "vesk-cipher-"));
  onTestFinished(() => rm(folder, { recursive: true }));
  app.setPath("userData", folder);
  announceReady();
  const sealed = await systemCipher.encrypt("the secret");
  expect(await systemCipher.decrypt(Buffer.alloc(sealed.length))).toBeUndefined();

  // The same sealed bytes are tried during and after the busy spell, so a failure in between must
  // not be taken as a reason to discard them.
  setKeychainBusy(true);
  await expect(systemCipher.decrypt(sealed)).rejects.toThrow("try again");
  setKeychainBusy(false);
  expect(await systemCipher.decrypt(sealed)).toMatchObject({ text: "the secret" });
});
