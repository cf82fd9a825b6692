/*
 * Keeps track of which connector's setup dialog is open and returns the dialog to render along
 * with the function that opens it. Closing only marks the opening as closed and refreshes the
 * list; the element stays until the next opening replaces it.
 */
import { type ReactNode, useState } from "react";
import type { ConnectorSetupEntry } from "@/renderer/connectors/connector-setup";
import type { ConnectorSetupsApi } from "@/renderer/connectors/connector-setups-api";
import type { OAuthPresenter } from "@/renderer/platform/sign-in/oauth-browser";
import { ConnectorSetupDialog } from "./connector-setup-dialog";

/** The connectors that are set up with a code, for one thread. */
export type ConnectorSetups = Readonly<{
  connectors: readonly ConnectorSetupEntry[];
  api: ConnectorSetupsApi;
  /** A setup fails without one. */
  threadId: string | undefined;
  /** Reads the list again. */
  refresh(): void;
}>;

/**
 * `number` is the dialog's React key. Opening the same connector twice gives 1 and then 2, so the
 * second dialog mounts anew with its own session and an empty code field.
 */
type Opening = Readonly<{ number: number; connector: ConnectorSetupEntry; isOpen: boolean }>;

type SetupDialog = Readonly<{ dialog: ReactNode; open(connector: ConnectorSetupEntry): void }>;

export function useConnectorSetupDialog(
  setups: ConnectorSetups,
  reservePresenter: () => OAuthPresenter,
): SetupDialog {
  const [opening, setOpening] = useState<Opening>();
  return {
    open: (connector) => setOpening((last) => ({ number: (last?.number ?? 0) + 1, connector, isOpen: true })),
    dialog: opening && (
      <ConnectorSetupDialog
        key={opening.number}
        open={opening.isOpen}
        api={setups.api}
        connector={opening.connector}
        threadId={setups.threadId}
        reservePresenter={reservePresenter}
        onClose={() => {
          // Kept with `isOpen` false, not cleared, so the dialog stays mounted and sees itself
          // close.
          setOpening({ ...opening, isOpen: false });
          setups.refresh();
        }}
      />
    ),
  };
}
