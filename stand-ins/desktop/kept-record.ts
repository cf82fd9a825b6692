import { readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { folderOf } from "./app-folders";

/** What the system keeps of the client from run to run. Here it lies with the client's data, and so goes with it. */
export function keptRecord(name: string) {
  const file = () => join(folderOf("userData"), `${name}.json`);
  const read = (): Record<string, unknown> => {
    try {
      return JSON.parse(readFileSync(file(), "utf8"));
    } catch (error) {
      if (error instanceof Error && "code" in error && error.code === "ENOENT") return {};
      throw error;
    }
  };
  const set = (change: Record<string, unknown>) =>
    writeFileSync(file(), JSON.stringify({ ...read(), ...change }));
  return { read, set };
}
