/*
 * Turns a typed product event into one flat telemetry action. The kind gives the name, `detailsOf`
 * gives the fields of that kind, and a schema number goes along with them.
 */
import type { Telemetry, TelemetryAttributes } from "./telemetry";
import { withoutAbsent } from "./without-absent";

/**
 * A kind is part of what is sent: `invite_shared` goes out as `duvo.product.invite_shared` and
 * again as an attribute, so renaming it here renames it in monitoring too.
 */
export type ProductEvent = Readonly<
  | { kind: "invite_shared"; result: string; threadId: string }
  | { kind: "invite_link_opened" }
  | { kind: "notification_opened"; threadId: string; messageId?: string }
  | {
      kind: "first_visible_token";
      durationMs: number;
      trigger: string;
      threadId: string;
      clientId?: string;
      turnId?: string;
      messageId?: string;
      boundary?: string;
      startedAtUnixMs?: number;
    }
>;

export function trackProductEvent(telemetry: Telemetry, event: ProductEvent): void {
  const { name, attributes } = productEventOf(event);
  telemetry.action(name, attributes);
}

/** The event under the names by which monitoring's dashboards know it. */
export function productEventOf(
  event: ProductEvent,
): Readonly<{ name: string; attributes: TelemetryAttributes }> {
  return {
    name: `duvo.product.${event.kind}`,
    attributes: withoutAbsent({
      duvo_product_schema: 1,
      duvo_product_event: event.kind,
      ...detailsOf(event),
    }),
  };
}

function detailsOf(event: ProductEvent): TelemetryAttributes {
  // Each new kind needs a case. Without one nothing would be returned, and the event would go out
  // with its name but no details.
  switch (event.kind) {
    case "invite_shared":
      return { duvo_share_result: event.result, duvo_thread_id: event.threadId };
    case "invite_link_opened":
      return {};
    case "notification_opened":
      return { duvo_thread_id: event.threadId, duvo_message_id: event.messageId };
    case "first_visible_token":
      // Only the duration is rounded, so 12.6 goes out as 13. Optional fields may be undefined
      // here, as the caller passes the result through `withoutAbsent`.
      return {
        duvo_duration_ms: Math.round(event.durationMs),
        duvo_trigger: event.trigger,
        duvo_thread_id: event.threadId,
        duvo_client_id: event.clientId,
        duvo_turn_id: event.turnId,
        duvo_message_id: event.messageId,
        duvo_boundary: event.boundary,
        duvo_started_at_unix_ms: event.startedAtUnixMs,
      };
  }
}
