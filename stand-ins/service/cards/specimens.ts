import { access } from "./specimens/access";
import { app } from "./specimens/app";
import { browserForm } from "./specimens/browser-form";
import { connections } from "./specimens/connections";
import { email } from "./specimens/email";
import { flights } from "./specimens/flights";
import { hotels } from "./specimens/hotels";
import { items } from "./specimens/items";
import { contacts, location } from "./specimens/location";
import { message } from "./specimens/message";
import { phoneCalls } from "./specimens/phone-calls";
import { polls } from "./specimens/polls";
import { proactivity } from "./specimens/proactivity";
import { provider } from "./specimens/provider";
import { purchase } from "./specimens/purchase";
import { question } from "./specimens/question";
import { restaurants } from "./specimens/restaurants";
import type { SpecimenFamily } from "./specimens/specimen";
import { template } from "./specimens/template";
import { threads } from "./specimens/threads";
import { walletFill } from "./specimens/wallet-fill";
import { workspaces } from "./specimens/workspaces";

/** A specimen of every card in every state, by family. The assistant posts them, and the cards' tests draw them. */
export const SPECIMENS: Readonly<Record<string, SpecimenFamily>> = {
  flights,
  hotels,
  items,
  "phone-call": phoneCalls,
  polls,
  restaurants,
  provider,
  question,
  email,
  message,
  purchase,
  app,
  template,
  access,
  connections,
  location,
  contacts,
  threads,
  workspaces,
  proactivity,
  "wallet-fill": walletFill,
  "browser-form": browserForm,
};
