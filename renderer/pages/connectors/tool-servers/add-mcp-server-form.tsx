/*
 * Takes an address and an optional access key and sends them where the address belongs: to a
 * provider's own page, to the bridge of this computer or to the hosted service. A submit adds the
 * server or, once the service has asked for a sign-in, opens that sign-in. Both ways of adding
 * report into one problem, which shows at a field or in the footer. Their callbacks check first
 * whether the form is still there, because an attempt can outlast it.
 */
import { type SubmitEvent, useId, useRef, useState } from "react";
import { useHoldDialogUnsaved } from "@/renderer/design/composites/dialogs/dialog-frame-context";
import { DialogBody, DialogFooter, DialogHeader } from "@/renderer/design/composites/dialogs/dialog-parts";
import { FormStack } from "@/renderer/design/composites/fields/form-stack";
import { TextField } from "@/renderer/design/composites/fields/text-field";
import { useFocusSuccessor } from "@/renderer/design/composites/fields/use-focus-successor";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import {
  isLifetimeAlive,
  useLifetimeController,
} from "@/renderer/design/foundation/hooks/use-lifetime-controller";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { Text } from "@/renderer/design/foundation/typography/text";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import type { McpBridge } from "@/renderer/device/mcp-bridge";
import type { ProviderKey } from "@/renderer/pages/connectors/connector-catalogue";
import { ConnectNotice } from "@/renderer/pages/connectors/parts/connect-notice";
import type { ServerConnectors } from "@/renderer/pages/connectors/servers/server-connectors";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { type McpAddProblem, mcpAddAlert, mcpAddFieldError, mcpAddProblemText } from "./mcp-add-problem";
import { classifyMcpAddress } from "./mcp-address";
import styles from "./tool-servers.module.css";
import { type McpSignIn, useHostedMcpAdd } from "./use-hosted-mcp-add";
import { useLocalMcpAdd } from "./use-local-mcp-add";

export type McpAddInputs = Readonly<{
  /** Absent where the client reaches no tool servers on this computer. */
  mac: McpBridge | undefined;
  hosted: ServerConnectors | undefined;
  /** The providers that the page has a row for. */
  connectors: readonly ProviderKey[];
  onMacAdded(id: string): void;
  /** Without an id where only the list can tell which server it is. */
  onHostedAdded(id?: string): void;
  /** The address is a provider's, which has a page of its own. */
  onConnector(provider: ProviderKey): void;
}>;

/** Adds a tool server by its address: one on this computer through the host, any other through the service. */
export function AddMcpServerForm(inputs: McpAddInputs) {
  const { mac, hosted, connectors, onMacAdded, onHostedAdded, onConnector } = inputs;
  const formId = useId();
  const form = useRef<HTMLFormElement>(null);
  const track = useTrackAction();
  const tellUnseen = useUnseenFailure();
  const lifetime = useLifetimeController();
  const [url, setUrl] = useState("");
  const [key, setKey] = useState("");
  const [problem, setProblem] = useState<McpAddProblem>();

  // What was begun goes on when the person leaves the form. It then opens nothing, and fails in a toast.
  const isHere = () => isLifetimeAlive(lifetime);
  // Undefined clears the problem. The address is declared further down, so this must not be called
  // before the render has passed that line; the hooks below may only keep it for later.
  const report = (found: McpAddProblem | undefined) => {
    setProblem(found);
    if (found) tellUnseen({ message: mcpAddProblemText(found), typed: address });
  };
  // The page hears of the new server only while the form is there. Otherwise the server is added
  // without anything being opened.
  const onThisMac = useLocalMcpAdd({ mac, report, onAdded: (id) => isHere() && onMacAdded(id) });
  const onService = useHostedMcpAdd({
    ...{ hosted, connectors, lifetime, report },
    onAdded: (id) => isHere() && onHostedAdded(id),
    // Once the form is gone a provider's page can't be opened on the person, so the outcome is
    // reported as a problem instead.
    onConnector: (provider) => (isHere() ? onConnector(provider) : report("use_connector")),
  });
  const { signIn, signingIn } = onService;
  const adding = onThisMac.adding || onService.adding;
  // Locks both fields. The button tells the two apart: adding shows as loading, signing in
  // disables it.
  const busy = adding || signingIn;
  const address = url.trim();
  useFocusSuccessor(form);
  // Only typed text that would be lost counts. Two spaces in the address and no key are nothing to
  // hold, and during an attempt the form may be left, because the attempt goes on without it.
  useHoldDialogUnsaved(!busy && (address !== "" || key.trim() !== ""));

  // Without preventDefault the browser would submit the form and load a page. The check on busy
  // also covers adding, for which the button is given loading but not disabled.
  function submit(event: SubmitEvent) {
    event.preventDefault();
    if (!address || busy) return;
    // With a sign-in pending, the same button opens it rather than adding the server again. track
    // returns a handler, which is called at once.
    if (signIn) track("add_mcp_server_sign_in", onService.openSignIn)();
    else track("add_mcp_server_confirm", add)();
  }

  function add() {
    // Sorts the address into one of four kinds, knowing whether this computer can be reached at
    // all. A refused address stops here with its problem; any other clears the problem of the last
    // try. An empty key goes out as null.
    const home = classifyMcpAddress(address, connectors, mac !== undefined);
    const accessKey = key.trim() || null;
    setProblem(home.kind === "refused" ? home.problem : undefined);
    // Nothing has been awaited yet, so the form is surely still there and isHere need not be
    // asked.
    if (home.kind === "connector") onConnector(home.provider);
    else if (home.kind === "mac") void onThisMac.add(address, accessKey);
    else if (home.kind === "service") void onService.add(address, accessKey);
  }

  // A sign-in was asked for with one address and key. Changing either one forgets it first, so
  // that a sign-in for the old address is not opened for the new text.
  const editing = (set: (text: string) => void) => (text: string) => {
    onService.forget();
    set(text);
  };

  return (
    <AnalyticsScreen name="AddMcpServer">
      <DialogHeader title={rendererCopy["connectors.mcp.add.title"]} />
      <DialogBody>
        {/* Ahead of the browser's own check of the address, which would hold the form back without a word. */}
        <FormStack ref={form} id={formId} tabIndex={-1} className={styles.content} onSubmitCapture={submit}>
          <TextField
            size="regular"
            type="url"
            label={rendererCopy["connectors.mcp.add.url"]}
            placeholder={rendererCopy["connectors.mcp.add.url_placeholder"]}
            autoComplete="off"
            spellCheck={false}
            disabled={busy}
            error={mcpAddFieldError(problem, "url")}
            value={url}
            onValueChange={editing(setUrl)}
          />
          <TextField
            size="regular"
            type="password"
            label={rendererCopy["connectors.mcp.add.key"]}
            hint={rendererCopy["connectors.mcp.add.hint"]}
            autoComplete="off"
            spellCheck={false}
            disabled={busy}
            error={mcpAddFieldError(problem, "key")}
            value={key}
            onValueChange={editing(setKey)}
          />
          <McpSignInHint
            signIn={signIn}
            signingIn={signingIn}
            onCancel={track("add_mcp_server_cancel", onService.cancel)}
          />
        </FormStack>
      </DialogBody>
      <DialogFooter
        alert={mcpAddAlert(problem) && <ValidationMessage>{mcpAddAlert(problem)}</ValidationMessage>}
        primary={
          <Button type="submit" form={formId} disabled={!address || signingIn} loading={adding}>
            {signIn ? rendererCopy["connectors.setup.sign_in"] : rendererCopy["connectors.mcp.add.submit"]}
          </Button>
        }
      />
    </AnalyticsScreen>
  );
}

type HintProps = Readonly<{ signIn: McpSignIn | undefined; signingIn: boolean; onCancel(): void }>;

/**
 * Shows nothing until the service asks for a sign-in, then a line that names the host, and a
 * notice with Cancel while the sign-in runs.
 */
function McpSignInHint({ signIn, signingIn, onCancel }: HintProps) {
  if (!signIn) return null;
  const { host } = signIn;
  if (signingIn)
    return <ConnectNotice provider={host} activity={{ kind: "connecting" }} onCancel={onCancel} />;
  return <Text role="status">{rendererCopy["connectors.mcp.add.sign_in"]({ host })}</Text>;
}
