import { randomInt } from "node:crypto";
import { type Program, ProgramFailure } from "@/stand-ins/desktop/programs/play-programs";

const REQUEST =
  "auth pairing create --ttl 10m --label Vesk --scope orchestration:read --scope orchestration:operate --json";
const LIFETIME_MS = 10 * 60_000;

/** When each code ends. */
const codes = new Map<string, number>();

/** The app's command-line tool, as far as it lets other programs in. */
export const t3: Program = ({ parameters }) => {
  if (parameters.join(" ") !== REQUEST) throw new ProgramFailure("The stand-in only makes pairing codes");
  const credential = String(randomInt(10 ** 7, 10 ** 8));
  codes.set(credential, Date.now() + LIFETIME_MS);
  return JSON.stringify({ credential });
};

/** Each code lets one program in. */
export function takePairingCode(code: string): boolean {
  const end = codes.get(code) ?? 0;
  codes.delete(code);
  return end > Date.now();
}
