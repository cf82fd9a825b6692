import { runInNewContext } from "node:vm";
import { requestAccess } from "@/stand-ins/desktop/privacy";
import { notesApplication } from "./notes-application";
import { type Program, ProgramFailure } from "./play-programs";

/** Runs a script in the system's JavaScript for Automation, with one application that it can control. */
export const osascript: Program = async ({ parameters }) => {
  const [option, language, command, script = "", ...given] = parameters;
  if (option !== "-l" || language !== "JavaScript" || command !== "-e") {
    throw new ProgramFailure("usage: osascript [-l language] [-e script] [argument ...]");
  }
  // The system asks at the first question to the application, and the script waits.
  await requestAccess("notes");
  try {
    const run = runInNewContext(`${script}\n;run`, { Application: findApplication });
    return `${run(given) ?? ""}\n`;
  } catch (error) {
    throw new ProgramFailure(`execution error: Error: ${error} (-2700)`);
  }
};

function findApplication(name: string): typeof notesApplication {
  if (name !== "Notes") throw new Error("Application can't be found.");
  return notesApplication;
}
