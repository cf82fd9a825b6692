import { useState } from "react";
import { Row } from "@/renderer/design/composites/fields/row";
import { CustomIcon } from "@/renderer/design/foundation/icons/icons";
import { useOpenedOnDemand } from "@/renderer/design/foundation/on-demand/use-opened-on-demand";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { onDemand } from "@/renderer/platform/on-demand";
import { useFirstAnswers } from "@/renderer/platform/query/use-first-answers";
import { matchingAudiences } from "./access-audiences";
import { PRESET_ICONS } from "./access-copy";
import { AccessMarksStrip, accessMarks } from "./access-marks";
import type { AccessPanelProps } from "./access-panel";
import { accessRows, enabledRowsByProvider, listedAccountHandles, useShownDevices } from "./access-rows";

const accessDialog = onDemand(() => import("./access-dialog"));

/** The grant in one row of the chat's details, which opens the panel. */
export function AccessSummaryRow(panel: AccessPanelProps) {
  const [isOpen, setOpen] = useState(false);
  const loaded = useOpenedOnDemand(accessDialog, isOpen, () => setOpen(false));
  return (
    <>
      <Row
        {...useSummary(panel)}
        title={rendererCopy["thread_settings.access.title"]}
        opens
        aria-haspopup="dialog"
        onClick={() => setOpen(true)}
      />
      {loaded && <loaded.AccessDialog {...panel} open={isOpen} onOpenChange={setOpen} />}
    </>
  );
}

function useSummary({ access, providers, sharedDevices }: AccessPanelProps) {
  const devices = useShownDevices(access, sharedDevices);
  const [audience] = access ? matchingAudiences(access, listedAccountHandles(providers)) : [];
  const isChecking = providers.some(({ inventory }) => inventory.kind === "checking");
  const isReady = useFirstAnswers(!access || isChecking || !(audience || sharedDevices));
  // The row keeps its height while the grant loads, and what it counts.
  if (!access || !isReady) return { leading: <PRESET_ICONS.minimal size={18} />, detail: "\u00a0" };

  const rows = accessRows(access, devices, providers);
  const hasVaultItems = access.permissions.wallet.length > 0;
  const marks = accessMarks(enabledRowsByProvider(rows), hasVaultItems, 12);
  const Icon = audience?.Icon ?? CustomIcon;
  const enabled = rows.filter(({ isEnabled }) => isEnabled).length;
  // An account that can't be listed may be shared all the same.
  const isWhole = providers.every(({ inventory }) => inventory.kind === "known");
  const summary =
    audience?.label ??
    (isWhole
      ? rendererCopy["thread_settings.access.connections.count"]({ enabled, total: rows.length })
      : rendererCopy["thread_settings.access.custom"]);
  return {
    leading: <Icon size={18} />,
    // No row of the panel stands for an item of the vault, so the count leaves them out.
    detail: hasVaultItems
      ? [summary, rendererCopy["thread_settings.access.connections.wallet_title"]].join(" · ")
      : summary,
    preview: marks.length > 0 && <AccessMarksStrip marks={marks} />,
  };
}
