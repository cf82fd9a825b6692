import type { AppRecords } from "@/stand-ins/service/apps/app-records";
import type { ReplyPart } from "@/stand-ins/service/chat/assistant-replies";
import type { ChatRoutes } from "@/stand-ins/service/chat/chat-routes";
import type { ChatState } from "@/stand-ins/service/chat/chat-state";
import type { Media } from "@/stand-ins/service/chat/media";
import type { Polls } from "@/stand-ins/service/chat/polls";
import type { Block, MessageRecord, ThreadRecord } from "@/stand-ins/service/chat/records";
import type { Connections } from "@/stand-ins/service/connectors/connections";
import type { Devices } from "@/stand-ins/service/device/devices";
import type { Routes } from "@/stand-ins/service/routes";
import type { Passkeys } from "@/stand-ins/service/security/passkeys";
import type { Vault } from "@/stand-ins/service/vault/vault";
import type { CardScene } from "./specimens/specimen";

/** What the service does with a family's cards, beyond showing them. Its routes are added as it is made. */
export type CardSide = Readonly<{
  /** A specimen is about to show. What the service has to know of it later is made here; the result may still change. */
  onPost?(card: PostedCard): void;
  /** The assistant's answer to a message about one of the family's cards. */
  replyTo?(message: MessageRecord, thread: ThreadRecord): readonly ReplyPart[] | undefined;
}>;

type PostedCard = Readonly<{
  scene: CardScene;
  thread: ThreadRecord;
  /** Its record isn't in the thread yet. */
  use: Block;
  /** Missing while the tool runs. */
  result?: Block;
}>;

export type CardNeeds = Readonly<{
  routes: Routes;
  chatRoutes: ChatRoutes;
  state: ChatState;
  media: Media;
  polls: Polls;
  apps: AppRecords;
  passkeys: Passkeys;
  vault: Vault;
  connections: Connections;
  devices: Devices;
  /** The service's own. */
  address: string;
}>;
