/*
 * Checks the form of the call, looks the named program up with `find`, and runs it with the
 * remaining parameters and the same input and signal, passing its answer on unchanged.
 */
import { type Program, ProgramFailure } from "./play-programs";

type Find = (file: string) => Program | undefined;

/** Runs another program as if at a terminal. */
export const scriptWith =
  (find: Find): Program =>
  ({ parameters: [quiet, record, file = "", ...parameters], ...run }) => {
    if (quiet !== "-q" || record !== "/dev/null")
      throw new ProgramFailure("usage: script [-q] [file [command ...]]");
    const program = find(file);
    if (!program) throw new ProgramFailure(`script: ${file}: No such file or directory`);
    return program({ ...run, parameters });
  };
