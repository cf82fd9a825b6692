import type { Account } from "@/stand-ins/service/accounts";

export type SlackPerson = Readonly<{
  id: string;
  name: string;
  email: string | null;
  channels: readonly string[];
  /** Why nobody can invite them. */
  excluded?: string;
  /** Their first invitation doesn't reach them. */
  fails?: boolean;
}>;

export const SLACK_CHANNELS = [
  { id: "C01", name: "general", description: "News for everybody" },
  { id: "C02", name: "design", description: "Sketches, proofs and second thoughts" },
  { id: "C03", name: "print-room", description: "What is on the press" },
  { id: "C04", name: "lunch", description: "" },
] as const;

const PEOPLE: readonly SlackPerson[] = [
  // The address of an account: its owner joins without a code.
  { id: "U01", name: "Dana Whitlock", email: "dana@example.com", channels: ["C01", "C02"] },
  { id: "U02", name: "Adaeze Obi", email: "adaeze@fern.example", channels: ["C01", "C02"] },
  { id: "U03", name: "Bruno Silva", email: "bruno@fern.example", channels: ["C01", "C03"], fails: true },
  { id: "U04", name: "Chiara Lupo", email: null, channels: ["C01", "C02"], excluded: "email_unavailable" },
  { id: "U05", name: "Dov Adler", email: "dov@fern.example", channels: ["C03"], excluded: "deactivated" },
  { id: "U06", name: "Eun Park", email: "eun@fern.example", channels: ["C01", "C03", "C04"] },
  { id: "U07", name: "Farid Aziz", email: "farid@fern.example", channels: ["C01", "C02", "C04"] },
];

/** Everybody in the one Slack workspace that there is. Whoever looks is among them. */
export function slackPeople({ display_name, username, email }: Account): readonly SlackPerson[] {
  const channels = SLACK_CHANNELS.map(({ id }) => id);
  return [{ id: "U00", name: display_name ?? username, email, channels, excluded: "self" }, ...PEOPLE];
}
