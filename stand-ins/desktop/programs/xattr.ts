import { recordRequest } from "@/stand-ins/desktop/system-record";
import { type Program, ProgramFailure } from "./play-programs";

/** Writes a file's attributes, which other systems than a Mac have no room for. */
export const xattr: Program = ({ parameters: [order, name = "", value = "", path = ""] }) => {
  if (order !== "-w") throw new ProgramFailure("The stand-in only writes attributes");
  recordRequest({ kind: "file-attribute", name, value, path });
  return "";
};
