import { access } from "./specimens/access";
import { connections } from "./specimens/connections";
import { contacts, location } from "./specimens/location";
import { proactivity } from "./specimens/proactivity";
import { question } from "./specimens/question";
import type { SpecimenFamily } from "./specimens/specimen";
import { threads } from "./specimens/threads";
import { workspaces } from "./specimens/workspaces";

/** A specimen of every card in every state, by family. The assistant posts them, and the cards' tests draw them. */
export const SPECIMENS: Readonly<Record<string, SpecimenFamily>> = {
  question,
  access,
  connections,
  location,
  contacts,
  threads,
  workspaces,
  proactivity,
};
