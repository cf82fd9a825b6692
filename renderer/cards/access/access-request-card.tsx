import type { ReactNode } from "react";
import { createLogger } from "@/packages/log/logger";
import { type AccessRequest, needsAccessContinuation } from "@/renderer/access/access-requests";
import type { AccessResponse } from "@/renderer/access/chat-access-api";
import { CompactToolCard } from "@/renderer/cards/kit/compact-tool-card";
import { ToolCardText } from "@/renderer/cards/kit/tool-card-text";
import { useSingleFlight } from "@/renderer/cards/kit/use-single-flight";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { ARRIVAL_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { ToolAskNote } from "@/renderer/transcript/tools/tool-ask-note";
import type { AskedTask } from "@/renderer/transcript/tools/tool-ask-text";
import type { ToolCardContext } from "@/renderer/transcript/tools/tool-card";
import styles from "./access-request-card.module.css";
import type { SourceAccess } from "./source-access";

const log = createLogger("access");

/** What the card's button does. An `act` is awaited, and its failure shows on the card. */
export type AccessRequestStep = Readonly<
  { label: string } & ({ run(): void; loading?: boolean } | { act(): Promise<void> })
>;

export type AccessRequestCardProps = Readonly<{
  sourceAccess: SourceAccess;
  request: AccessRequest | undefined;
  context: Pick<ToolCardContext, "viewerId">;
  title: string;
  icon: ReactNode;
  /** What the others in the chat read that it is about, and a small picture of it. */
  source: Extract<AskedTask, { verb: "share" }>["source"];
  glyph: ReactNode;
  /** Without one the person can't answer here. */
  step?: AccessRequestStep | false;
  /** Above the button, for as long as nobody has answered. */
  note?: ReactNode;
}>;

/** The assistant asks to use more of somebody. Only who is asked can answer. */
export function AccessRequestCard({ request, source, glyph, ...card }: AccessRequestCardProps) {
  if (request?.recipientIds.includes(card.context.viewerId)) return <AskedCard {...card} request={request} />;
  return (
    <ToolAskNote memberIds={request?.recipientIds ?? []} asked={{ verb: "share", source }} glyph={glyph} />
  );
}

type AskedProps = Omit<AccessRequestCardProps, "request" | "source" | "glyph"> &
  Readonly<{ request: AccessRequest }>;

function AskedCard({ sourceAccess, request, title, icon, step, note }: AskedProps) {
  const isEnabled = sourceAccess.useEnabled();
  const { response, failed: hasReadFailed, reload } = sourceAccess.useResponse(request, isEnabled);
  const { running, failure, run } = useSingleFlight({ detail: title });
  const status = response?.status;
  const isContinuing = response !== undefined && needsAccessContinuation(response);

  function act(label: string, task: () => Promise<void>): void {
    run(label, task).catch((error) => log.warning("Could not answer a request for access", { error }));
  }

  function action(): ReactNode {
    if (!isEnabled) return null;
    if (isContinuing) {
      return (
        <Button
          size="small"
          loading={running === "retry"}
          onClick={() => act("retry", () => sourceAccess.retry(request))}
        >
          {rendererCopy["common.action.retry"]}
        </Button>
      );
    }
    if (hasReadFailed && !response) {
      return (
        <Button size="small" onClick={reload}>
          {rendererCopy["common.action.retry"]}
        </Button>
      );
    }
    if (!step || (status && status !== "pending")) return null;
    return (
      <Button
        size="small"
        loading={"act" in step ? running === "step" : step.loading}
        disabled={status !== "pending" || running !== undefined}
        focusableWhenDisabled={running !== undefined}
        onClick={"act" in step ? () => act("step", step.act) : step.run}
      >
        {step.label}
      </Button>
    );
  }

  const button = action();
  const statusText = response && accessStatusText(response, isContinuing);
  const hasFailed = (failure && (status === "pending" || isContinuing)) || hasReadFailed;
  return (
    <CompactToolCard
      title={status === "approved" ? rendererCopy["chat.tool.access.shared"]({ source: title }) : title}
      icon={icon}
      hugs={!button}
    >
      {statusText && <ToolCardText>{statusText}</ToolCardText>}
      {hasFailed && <Notice variant="line">{rendererCopy["common.error.generic.desc"]}</Notice>}
      {status === "pending" && note}
      {button && <span className={classNames(ARRIVAL_STYLES.read, styles.actions)}>{button}</span>}
    </CompactToolCard>
  );
}

function accessStatusText({ status }: AccessResponse, isContinuing: boolean): string | undefined {
  if (isContinuing) return rendererCopy["chat.tool.access.status.waiting"];
  if (status === "declined") return rendererCopy["chat.tool.access.status.declined"];
  return status === "expired" ? rendererCopy["chat.tool.access.status.expired"] : undefined;
}
