import type { NativeTheme } from "electron";
import * as z from "zod/mini";
import { type AppearanceMode, appearanceModeSchema } from "@/packages/desktop-contract/window";
import { readJsonFile } from "@/src/main/files/read-json-file";
import { writeFileAtomically } from "@/src/main/files/write-file-atomically";

export type Appearance = Readonly<{
  get(): AppearanceMode;
  /** Resolves once the choice is saved and shows. */
  set(mode: AppearanceMode): Promise<void>;
}>;

type Needs = Readonly<{ file: string; nativeTheme: Pick<NativeTheme, "themeSource"> }>;

const savedAppearanceSchema = z.strictObject({ mode: appearanceModeSchema });

/**
 * Keeps whether the client shows light or dark. It reaches pages as the system's colour scheme, so it must be
 * made before the first window.
 */
export function createAppearance({ file, nativeTheme }: Needs): Appearance {
  let current = readJsonFile(file, savedAppearanceSchema)?.mode ?? "system";
  nativeTheme.themeSource = current;
  return {
    get: () => current,
    async set(mode) {
      await writeFileAtomically(file, JSON.stringify({ mode }));
      current = mode;
      nativeTheme.themeSource = mode;
    },
  };
}
