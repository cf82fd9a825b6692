/*
 * Shows one tool server of this computer on a page of its own and lets the person connect,
 * reconnect, cancel, and disconnect or remove it. What is drawn follows from the server view,
 * chiefly status, connecting, failure and host, while the calls go to the bridge. The page's only
 * state of its own is whether the confirming question is open. Ending a connection goes through
 * that question; cancelling an attempt does not.
 */
import { useRef, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import { CopyValueRow } from "@/renderer/design/composites/fields/copy-value-row";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { useFocusSuccessor } from "@/renderer/design/composites/fields/use-focus-successor";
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
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { LocalMcpServerTile } from "./local-mcp-server-tile";
import {
  KNOWN_LOCAL_MCP_SERVERS,
  localMcpAnalyticsKey,
  localMcpDescription,
  localMcpName,
  localMcpServerWarning,
} from "./local-mcp-servers";
import styles from "./tool-servers.module.css";

type ServerProps = Readonly<{ server: LocalMcpServerView }>;

type ContentProps = ServerProps &
  Readonly<{ servers: Pick<McpBridge, "connect" | "cancel" | "disconnect" | "remove"> }>;

const log = createLogger("connectors");

/** The page of one tool server on this computer. */
export function LocalMcpServerPage({ onBack, ...props }: ContentProps & Readonly<{ onBack(): void }>) {
  const { server } = props;
  useScreenView({ name: "MacAppAccounts" });
  return (
    <ConnectorPage
      brand={KNOWN_LOCAL_MCP_SERVERS[server.id]?.brand}
      name={localMcpName(server)}
      description={localMcpDescription(server)}
      onBack={onBack}
    >
      <LocalMcpConnection {...props} />
    </ConnectorPage>
  );
}

/**
 * Status and connecting vary independently. A server that needs a reconnect and is connecting
 * keeps its row but loses the Reconnect button, and gets the waiting notice below. An earlier
 * failure stays hidden until the attempt is over.
 */
function LocalMcpConnection({ servers, server }: ContentProps) {
  const { id, host, status, connecting, failure } = server;
  const app = localMcpName(server);
  const track = useTrackAction();
  const toasts = useToast();
  const [isAsking, setAsking] = useState(false);
  const content = useRef<HTMLDivElement>(null);
  // Confirming can take away the button that opened the question, so the dialog is given another
  // place for the focus to go.
  const finalFocus = useFocusSuccessor(content);
  const element = `connector_${localMcpAnalyticsKey(server)}`;
  // A host marks a server that the person added: it is removed, whereas a known app is only
  // disconnected.
  const ending = host ? REMOVAL : DISCONNECTION;
  const connect = () => void servers.connect(id);

  // The argument is the name of the bridge's method. A failure ends here, in the log and a toast,
  // so the callers have nothing to catch. All three ways share the same text, since each would
  // have left the server disconnected.
  async function end(how: "cancel" | "disconnect" | "remove") {
    try {
      await servers[how](id);
    } catch (error) {
      log.error("An MCP server stayed connected", { error, metadata: { how } });
      toasts.show({ message: failureText("disconnect", app), failed: true });
    }
  }

  // Only opens the question. The element is used in two places that exclude each other: in the row
  // unless the status is disconnected, and on its own for an added server that is disconnected and
  // idle, which could not be removed otherwise.
  const endButton = (
    <Button
      variant="tertiary"
      size="small"
      aria-label={`${ending.label} ${app}`}
      onClick={track(`${ending.action}_account`, () => setAsking(true))}
    >
      {ending.label}
    </Button>
  );

  return (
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
                  <Button variant="glass" size="small" onClick={track(`${element}_reconnect`, connect)}>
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
      <LocalMcpConnectControls server={server} onConnect={connect} onCancel={() => end("cancel")} />
      {host && status === "disconnected" && !connecting && (
        <div className={styles.quietButton}>{endButton}</div>
      )}
      <ConfirmDialog
        open={isAsking}
        onOpenChange={setAsking}
        title={ending.title({ app })}
        description={ending.message({ app })}
        confirmLabel={ending.label}
        onConfirm={track(`${element}_${ending.action}`, () => end(ending.action))}
        finalFocus={finalFocus}
      />
    </Stack>
  );
}

/** What the person added can go. An app that the client knows stays, to be connected again. */
const REMOVAL = {
  action: "remove",
  label: rendererCopy["connectors.mcp.action.remove"],
  title: rendererCopy["connectors.mcp.dialog.remove_title"],
  message: rendererCopy["connectors.mcp.dialog.remove_message"],
} as const;
/**
 * The action has to stay the name of a bridge method, because end calls it by that name; it also
 * goes into the analytics names. Both objects are read only during a render, when the module has
 * long been evaluated, so they may stand below their use.
 */
const DISCONNECTION = {
  action: "disconnect",
  label: rendererCopy["gmail.accounts.action.disconnect"],
  title: rendererCopy["connectors.mcp.dialog.disconnect_title"],
  message: rendererCopy["connectors.mcp.dialog.disconnect_message"],
} as const;

/**
 * The need to reconnect comes first. After that only a server that isn't listed can show a
 * warning: one that is connected and listed reads as ready here, even where a failure is told in
 * the notice below.
 */
function LocalMcpConnectionDetail({ server }: ServerProps) {
  const warning =
    server.status === "needs_reconnect"
      ? rendererCopy["connected_accounts.status.reconnect_required"]
      : !server.listed && localMcpServerWarning(server);
  if (warning) return <span className={styles.warning}>{warning}</span>;
  return rendererCopy["connectors.mcp.connection.ready"];
}

/**
 * A code, where there is one, takes the place of the access hint.
 */
function LocalMcpSignInCode({ server }: ServerProps) {
  const { id, status, connecting, signInCode } = server;
  if (signInCode) {
    // The privacy attribute keeps the code out of session replays.
    return (
      <Stack gap="sm" data-dd-privacy="hidden">
        <Text role="status">
          {rendererCopy["connectors.mcp.sign_in_code_hint"]({ app: localMcpName(server) })}
        </Text>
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
  // The hint stands until the server is connected, and returns while a connected one connects
  // again. Connected and idle gives false, which renders nothing.
  const hint = KNOWN_LOCAL_MCP_SERVERS[id]?.accessHint;
  return hint && (status !== "connected" || connecting) && <Text>{hint}</Text>;
}

type ControlsProps = ServerProps & Readonly<{ onConnect(): void; onCancel(): void }>;

/**
 * Offers what fits the moment: a waiting notice during an attempt, a Connect button when
 * disconnected, and otherwise nothing.
 */
function LocalMcpConnectControls({ server, onConnect, onCancel }: ControlsProps) {
  const { status, connecting, asksInBrowser } = server;
  const provider = localMcpName(server);
  const track = useTrackAction();
  const element = `connector_${localMcpAnalyticsKey(server)}`;
  // Checked before the status, since an attempt can run under any of them. Disconnected offers
  // Cancel, the others Retry, which calls connect again.
  if (connecting) {
    // Giving up disconnects the server, which nobody means who only signs in again.
    const action =
      status === "disconnected"
        ? { label: rendererCopy["common.action.cancel"], onClick: track(`${element}_cancel`, onCancel) }
        : { label: rendererCopy["common.action.retry"], onClick: track(`${element}_retry`, onConnect) };
    // The text mentions waiting for the person only where the server asks in the browser.
    return (
      <Notice tone="waiting" action={action}>
        {asksInBrowser
          ? rendererCopy["connectors.connect.waiting"]({ provider })
          : rendererCopy["connectors.status.connecting"]}
      </Notice>
    );
  }
  // A server that is connected or needs a reconnect has its buttons in the row above.
  if (status !== "disconnected") return null;
  return (
    <div>
      <Button onClick={track(`${element}_connect_account`, onConnect)}>
        {rendererCopy["connected_accounts.action.connect"]({ provider })}
      </Button>
    </div>
  );
}
