import { useRef, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import { CopyValueRow } from "@/renderer/design/composites/fields/copy-value-row";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { useScreenView } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { Text } from "@/renderer/design/foundation/typography/text";
import type { LocalMcpServerView, McpBridge } from "@/renderer/device/mcp-bridge";
import { failureText } from "@/renderer/pages/connectors/connector-activity";
import { ConnectorPage } from "@/renderer/pages/connectors/parts/connector-page";
import { ConnectorAccountRow } from "@/renderer/pages/connectors/parts/connector-rows";
import { useFocusSuccessor } from "@/renderer/pages/threads/dialog-lists/use-focus-successor";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./local-mcp-server-page.module.css";
import { LocalMcpServerTile } from "./local-mcp-server-tile";
import {
  KNOWN_LOCAL_MCP_SERVERS,
  localMcpAnalyticsKey,
  localMcpDescription,
  localMcpServerWarning,
} from "./local-mcp-servers";

type ServerProps = Readonly<{ server: LocalMcpServerView }>;

type Props = ServerProps &
  Readonly<{
    servers: Pick<McpBridge, "connect" | "cancel" | "disconnect" | "remove">;
    onBack(): void;
  }>;

const log = createLogger("connectors");

/** The page of one tool server on this computer. */
export function LocalMcpServerPage({ servers, server, onBack }: Props) {
  const { id, title, host, status, connecting, failure } = server;
  const track = useTrackAction();
  const toasts = useToast();
  const [isAsking, setAsking] = useState(false);
  const content = useRef<HTMLDivElement>(null);
  const finalFocus = useFocusSuccessor(content);
  const element = `connector_${localMcpAnalyticsKey(server)}`;
  const ending = host ? REMOVAL : DISCONNECTION;
  useScreenView({ name: "MacAppAccounts" });

  const end = (how: "cancel" | "disconnect" | "remove") =>
    servers[how](id).catch((error: unknown) => {
      log.error("An MCP server could not be ended", { error, metadata: { how } });
      toasts.show({ message: failureText("disconnect", title), failed: true });
    });

  const endButton = (
    <Button
      variant="tertiary"
      size="small"
      aria-label={`${ending.label} ${title}`}
      onClick={track(`${ending.action}_account`, () => setAsking(true))}
    >
      {ending.label}
    </Button>
  );

  return (
    <ConnectorPage
      brand={KNOWN_LOCAL_MCP_SERVERS[id]?.brand}
      name={title}
      description={localMcpDescription(server)}
      onBack={onBack}
    >
      <Stack ref={content} gap="lg" tabIndex={-1} className={styles.content}>
        {status !== "disconnected" && (
          <OptionGroup>
            <ConnectorAccountRow
              tile={<LocalMcpServerTile server={server} />}
              title={rendererCopy["connectors.status.on_this_mac"]}
              detail={<LocalMcpConnectionDetail server={server} />}
              actions={
                <>
                  {status === "needs_reconnect" && !connecting && (
                    <Button
                      variant="glass"
                      size="small"
                      onClick={track(`${element}_reconnect`, () => void servers.connect(id))}
                    >
                      {rendererCopy["connectors.action.reconnect"]}
                    </Button>
                  )}
                  {endButton}
                </>
              }
            />
          </OptionGroup>
        )}
        {failure && !connecting && <Notice>{localMcpServerWarning(server)}</Notice>}
        <LocalMcpSignInCode server={server} />
        <LocalMcpConnectControls
          server={server}
          onConnect={() => void servers.connect(id)}
          onCancel={() => void end("cancel")}
        />
        {host && status === "disconnected" && !connecting && <div>{endButton}</div>}
      </Stack>
      <ConfirmDialog
        open={isAsking}
        onOpenChange={setAsking}
        title={ending.title({ app: title })}
        description={ending.message({ app: title })}
        confirmLabel={ending.label}
        onConfirm={track(`${element}_${ending.action}`, () => void end(ending.action))}
        finalFocus={finalFocus}
      />
    </ConnectorPage>
  );
}

/** What the person added can go. An app that the client knows stays, to be connected again. */
const REMOVAL = {
  action: "remove",
  label: rendererCopy["connectors.mcp.action.remove"],
  title: rendererCopy["connectors.mcp.dialog.remove_title"],
  message: rendererCopy["connectors.mcp.dialog.remove_message"],
} as const;
const DISCONNECTION = {
  action: "disconnect",
  label: rendererCopy["gmail.accounts.action.disconnect"],
  title: rendererCopy["connectors.mcp.dialog.disconnect_title"],
  message: rendererCopy["connectors.mcp.dialog.disconnect_message"],
} as const;

function LocalMcpConnectionDetail({ server }: ServerProps) {
  const warning =
    server.status === "needs_reconnect"
      ? rendererCopy["connected_accounts.status.reconnect_required"]
      : !server.listed && localMcpServerWarning(server);
  if (warning) return <span className={styles.warning}>{warning}</span>;
  return rendererCopy["connectors.mcp.connection.ready"];
}

function LocalMcpSignInCode({ server }: ServerProps) {
  const { id, title, status, connecting, signInCode } = server;
  if (signInCode) {
    return (
      <Stack gap="sm">
        <Text role="status">{rendererCopy["connectors.mcp.sign_in_code_hint"]({ app: title })}</Text>
        <OptionGroup>
          <CopyValueRow
            title={rendererCopy["connectors.setup.code"]}
            value={signInCode}
            elementId={`connector_${localMcpAnalyticsKey(server)}_copy_code`}
          />
        </OptionGroup>
      </Stack>
    );
  }
  const hint = KNOWN_LOCAL_MCP_SERVERS[id]?.accessHint;
  return hint && (status !== "connected" || connecting) && <Text>{hint}</Text>;
}

type ControlsProps = ServerProps & Readonly<{ onConnect(): void; onCancel(): void }>;

function LocalMcpConnectControls({ server, onConnect, onCancel }: ControlsProps) {
  const { title: provider, status, connecting } = server;
  const track = useTrackAction();
  const element = `connector_${localMcpAnalyticsKey(server)}`;
  if (connecting) {
    // Giving up disconnects the server, which nobody means who only signs in again.
    const action =
      status === "disconnected"
        ? { label: rendererCopy["common.action.cancel"], onClick: track(`${element}_cancel`, onCancel) }
        : { label: rendererCopy["common.action.retry"], onClick: track(`${element}_retry`, onConnect) };
    return (
      <Notice tone="waiting" action={action}>
        {rendererCopy["connectors.connect.waiting"]({ provider })}
      </Notice>
    );
  }
  if (status !== "disconnected") return null;
  return (
    <div>
      <Button onClick={track(`${element}_connect_account`, onConnect)}>
        {rendererCopy["connected_accounts.action.connect"]({ provider })}
      </Button>
    </div>
  );
}
