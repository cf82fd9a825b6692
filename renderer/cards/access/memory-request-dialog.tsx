import { useState } from "react";
import { MEMORY_MODES, type MemoryMode } from "@/renderer/access/access-grant";
import { MemoryModeChoices } from "@/renderer/access/memory-chooser-dialog";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { AccessRequestDialog, type RequestDialogProps } from "./access-request-dialog";

type Props = RequestDialogProps &
  Readonly<{
    /** What the assistant asked for. Without it the person has every choice. */
    requested?: MemoryMode;
  }>;

export function MemoryRequestDialog({ requested, ...dialog }: Props) {
  const [picked, setMode] = useState<MemoryMode>("none");
  const modes = requested ? (["none", requested] as const) : MEMORY_MODES;
  // It can ask for something else by now.
  const mode = modes.includes(picked) ? picked : "none";
  return (
    <AccessRequestDialog
      {...dialog}
      title={rendererCopy["thread_settings.access.connections.memory_title"]}
      description={rendererCopy["thread_settings.access.connections.memory_description"]}
      choice={mode === "none" ? undefined : { kind: "memory", mode }}
    >
      <MemoryModeChoices value={mode} modes={modes} onChange={setMode} />
    </AccessRequestDialog>
  );
}
