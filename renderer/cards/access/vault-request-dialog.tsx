import { useState } from "react";
import { VaultItemsChoice } from "@/renderer/access/vault-items-choice";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { AccessRequestDialog, type RequestDialogProps } from "./access-request-dialog";

export function VaultRequestDialog(dialog: RequestDialogProps) {
  const [selected, setSelected] = useState<ReadonlySet<string>>(new Set());
  return (
    <AccessRequestDialog
      {...dialog}
      title={rendererCopy["thread_settings.access.connections.wallet_title"]}
      description={rendererCopy["thread_settings.access.connections.wallet_description"]}
      choice={selected.size > 0 ? { kind: "vault", handles: [...selected] } : undefined}
    >
      <VaultItemsChoice
        selected={selected}
        onToggle={(handle, on) =>
          setSelected((last) => new Set([...last].filter((each) => each !== handle).concat(on ? handle : [])))
        }
      />
    </AccessRequestDialog>
  );
}
