import { readFile, stat, writeFile } from "node:fs/promises";
import { dirname } from "node:path";
import { expect, test, vi } from "vitest";
import { configureLogging, consoleSink } from "@/packages/log/logger";
import { convertHeif } from "./convert-heif";

/** Plays the system's picture tool, for a picture of this size. */
const tool = (width: number, height: number) =>
  vi.fn(async (_program: string, parameters: readonly string[]) => {
    // A converting call ends in source, "--out" and target, so the middle one is skipped.
    const [source = "", , target = ""] = parameters.slice(-3);
    if (parameters[0] === "-g")
      return `${parameters.at(-1)}\n  pixelWidth: ${width}\n  pixelHeight: ${height}\n`;
    await writeFile(target, await readFile(source));
    return "";
  });

test.each([
  [4000, 3000, true],
  [1000, 2049, true],
  [2048, 800, false],
])("a picture of %d by %d pixels is made smaller: %s", async (width, height, isSmaller) => {
  // 2049 is one pixel over the limit and gets "-Z", while 2048 lies on it and doesn't.
  const run = tool(width, height);
  expect([...((await convertHeif(Uint8Array.from([1, 2]), run)) ?? [])]).toEqual([1, 2]);
  const [program, parameters = []] = run.mock.lastCall ?? [];
  expect(program).toBe("/usr/bin/sips");
  expect(parameters.slice(0, -3)).toEqual([
    ...["-s", "format", "jpeg", "-s", "formatOptions", "best"],
    ...(isSmaller ? ["-Z", "2048"] : []),
  ]);
  await expect(stat(dirname(parameters.at(-1) ?? ""))).rejects.toThrow("ENOENT");
});

test("a picture that doesn't convert is none, and nothing of it stays behind", async () => {
  const write = vi.fn();
  configureLogging({ sinks: [{ write }], minimumLevel: "warning" });
  // This answer holds no sizes, so the conversion stops after the measuring call, whose last
  // parameter is the source path.
  const run = vi.fn(async (_program: string, _parameters: readonly string[]) => "Error: not an image");
  expect(await convertHeif(Uint8Array.from([1]), run)).toBeNull();
  await expect(stat(dirname(run.mock.lastCall?.[1].at(-1) ?? ""))).rejects.toThrow("ENOENT");
  expect(write.mock.lastCall?.[0].message).toBe("A HEIC picture did not convert");
  configureLogging({ sinks: [consoleSink], minimumLevel: "debug" });
});
