import { useState } from "react";
import { MEMORY_MODE_COPY } from "@/renderer/access/access-copy";
import { accessRequestOf } from "@/renderer/access/access-requests";
import { useOpeningNumber } from "@/renderer/design/foundation/hooks/use-opening-number";
import { MemoryIcon, VaultIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { ToolCardProps } from "@/renderer/transcript/tools/tool-card";
import { AccessRequestCard } from "./access-request-card";
import { MemoryRequestDialog } from "./memory-request-dialog";
import type { SourceAccess } from "./source-access";
import { VaultRequestDialog } from "./vault-request-dialog";

type Props = ToolCardProps & Readonly<{ sourceAccess: SourceAccess }>;

export function MemoryAccessCard({ sourceAccess, state, context }: Props) {
  const request = accessRequestOf({ state, context }, "memory");
  const [open, setOpen] = useState(false);
  const opening = useOpeningNumber(open);
  const title = request?.memoryMode
    ? MEMORY_MODE_COPY[request.memoryMode].title
    : rendererCopy["thread_settings.access.connections.memory_title"];
  return (
    <>
      <AccessRequestCard
        {...{ sourceAccess, request, context, title }}
        icon={<MemoryIcon size={18} />}
        source="memory"
        glyph={<MemoryIcon size={14} />}
        step={{
          label: rendererCopy["common.action.share"],
          run: () => setOpen(true),
        }}
      />
      {request && (
        <MemoryRequestDialog
          key={opening}
          open={open}
          onOpenChange={setOpen}
          requested={request.memoryMode}
          share={(choice) => sourceAccess.approve(request, choice)}
        />
      )}
    </>
  );
}

export function VaultAccessCard({ sourceAccess, state, context }: Props) {
  const request = accessRequestOf({ state, context }, "wallet");
  const [open, setOpen] = useState(false);
  const opening = useOpeningNumber(open);
  return (
    <>
      <AccessRequestCard
        {...{ sourceAccess, request, context }}
        title={rendererCopy["thread_settings.access.connections.wallet_title"]}
        icon={<VaultIcon size={18} />}
        source="wallet"
        glyph={<VaultIcon size={14} />}
        step={{ label: rendererCopy["common.action.share"], run: () => setOpen(true) }}
      />
      {request && (
        <VaultRequestDialog
          key={opening}
          open={open}
          onOpenChange={setOpen}
          share={(choice) => sourceAccess.approve(request, choice)}
        />
      )}
    </>
  );
}
