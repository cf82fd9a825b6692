import { useSyncExternalStore } from "react";
import { isPageAttended, subscribePageAttention } from "@/renderer/platform/page-attention";

/** Whether the window can be seen. */
export function useAppVisible(): boolean {
  return useSyncExternalStore(subscribePageAttention, isPageAttended);
}
