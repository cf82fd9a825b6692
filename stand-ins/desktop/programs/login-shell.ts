import { existsSync } from "node:fs";
import { join } from "node:path";
import { folderOf } from "@/stand-ins/desktop/app-folders";
import { type Program, ProgramFailure } from "./play-programs";

/** Where the person's own settings of the shell have it look for programs. */
const FOLDERS = [".local/bin", "Developer/bin"];

/** The person's shell, which the client only asks where a program lies. */
export const loginShell: Program = ({ parameters: [option, command = ""] }) => {
  const [, name] = /^command -v ([\w-]+)$/.exec(command) ?? [];
  if (option !== "-lc" || !name)
    throw new ProgramFailure("The stand-in’s shell only answers “command -v”", 2);
  const path = FOLDERS.map((folder) => join(folderOf("home"), folder, name)).find(existsSync);
  if (!path) throw new ProgramFailure("");
  // Settings of the shell like to greet.
  return `Good morning.\n${path}\n`;
};
