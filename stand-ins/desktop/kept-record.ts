import { readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { folderOf } from "./app-folders";
import { computer } from "./computer";

/**
 * What the system keeps of the client from run to run. Here it lies with the client's data, and so goes with it, but each
 * computer has its own.
 */
export function keptRecord(name: string) {
  const ownName = computer ? `${name} on ${computer}` : name;
  const read = () => (readKept(ownName) ?? {}) as Record<string, unknown>;
  return { read, set: (change: Record<string, unknown>) => keep(ownName, { ...read(), ...change }) };
}

/**
 * What another application of the system holds, whose whole state is changed in place and then saved. It comes along to
 * a computer that is set up from this one.
 */
export function keptState<State extends object>(name: string, begin: () => State) {
  let state: State | undefined;
  const read = () => {
    state ??= (readKept(name) as State | undefined) ?? begin();
    return state;
  };
  return { read, save: () => keep(name, read()) };
}

const fileOf = (name: string) => join(folderOf("userData"), `${name}.json`);
const keep = (name: string, content: object) => writeFileSync(fileOf(name), JSON.stringify(content));

function readKept(name: string): unknown {
  try {
    return JSON.parse(readFileSync(fileOf(name), "utf8"));
  } catch (error) {
    if (error instanceof Error && "code" in error && error.code === "ENOENT") return undefined;
    throw error;
  }
}
