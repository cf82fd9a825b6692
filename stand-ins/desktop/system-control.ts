import { type SystemActions, systemActions } from "./system-actions";
import { takeControl } from "./system-record";

type SystemOrder = Readonly<{ id: number; action: keyof SystemActions; parameters: unknown[] }>;
export type SystemAnswer = Readonly<{ id: number; result?: unknown; failure?: string }>;

/** Lets the process that started this one act, over their own channel: nothing listens for others. */
export function obeySystemControl(): void {
  takeControl();
  process.on("message", async (order: SystemOrder) => {
    const answer = (rest: Omit<SystemAnswer, "id">) => process.send?.({ id: order.id, ...rest });
    try {
      const act = systemActions[order.action] as (...parameters: unknown[]) => unknown;
      answer({ result: await act(...order.parameters) });
    } catch (error) {
      answer({ failure: error instanceof Error ? error.message : String(error) });
    }
  });
  // The client must neither outlive its test nor stay open for its sake.
  process.once("disconnect", () => process.exit());
  process.channel?.unref();
}
