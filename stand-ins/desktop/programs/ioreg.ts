import { createHash } from "node:crypto";
import { computer } from "@/stand-ins/desktop/computer";
import { type Program, ProgramFailure } from "./play-programs";

/** Lists what the computer is made of, of which the stand-in knows only the whole. */
export const ioreg: Program = ({ parameters }) => {
  if (parameters.join(" ") !== "-rd1 -c IOPlatformExpertDevice")
    throw new ProgramFailure("The stand-in only tells of the whole computer");
  const digest = createHash("sha256").update(computer).digest("hex").toUpperCase();
  const uuid = digest.replace(/^(.{8})(.{4})(.{4})(.{4})(.{12}).*$/, "$1-$2-$3-$4-$5");
  return `+-o Mac  <class IOPlatformExpertDevice, registered, matched, active>
    {
      "IOPlatformUUID" = "${uuid}"
      "manufacturer" = <"Apple Inc.">
    }

`;
};
