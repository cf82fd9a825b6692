import { cardOnDemand } from "@/renderer/cards/kit/card-on-demand";
import type { AwaitedPiece } from "@/renderer/design/foundation/on-demand/use-on-demand";
import type { DeviceSources } from "@/renderer/device/device-sources";
import type { ToolCardEntry } from "@/renderer/transcript/tools/tool-card";

/** What this computer lends the assistant, once that has loaded. */
export type AwaitedDevice = AwaitedPiece<Readonly<{ sources: DeviceSources }>>;

/** The assistant asks for the computer's address book. There is no family where the computer lends nothing. */
export function contactsAccessCards(device: AwaitedDevice | undefined): readonly ToolCardEntry[] {
  if (!device) return [];
  const Card = cardOnDemand(() => import("./contacts-access-card"), "ContactsAccessCard", { device });
  return [{ toolNames: ["request_contacts_access"], Card }];
}
