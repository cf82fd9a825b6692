import { postMessage, textBlocks } from "@/stand-ins/service/chat/message-actions";
import type { CardNeeds, CardSide } from "./card-side";

const PAUSE_MS = 800;

/** Goes on once a computer has shared what a card asked for. */
export function addDeviceAnswerSide({ state, devices }: CardNeeds): CardSide {
  devices.onCardAnswered(({ account, thread_id }) => {
    const thread = state.threadOf(account, thread_id);
    const blocks = textBlocks("Thank you, that’s all I needed.");
    state.clock.after(PAUSE_MS, () => postMessage(state, thread, { blocks }));
  });
  return {};
}
