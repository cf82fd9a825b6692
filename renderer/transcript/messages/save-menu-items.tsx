import { createLogger } from "@/packages/log/logger";
import { MenuItem, Submenu } from "@/renderer/design/composites/menus/menu-items";
import { SaveIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useMediaLoader } from "@/renderer/transcript/media/media-contexts";
import { safeFilename } from "@/renderer/transcript/media/safe-filename";
import { saveMedia } from "@/renderer/transcript/media/save-media";
import type { SavableFile } from "./message-actions";

const log = createLogger("media");

export type SavePhase = "idle" | "saving" | "failed";

type Props = Readonly<{
  files: readonly SavableFile[];
  isSaving: boolean;
  onPhase(phase: SavePhase, file: SavableFile): void;
}>;

/** Save for one file, or a submenu that asks which of several. */
export function SaveMenuItems({ files, isSaving, onPhase }: Props) {
  const loader = useMediaLoader();
  const label = rendererCopy["common.action.save"];
  const isChoice = files.length > 1;

  async function save(file: SavableFile) {
    onPhase("saving", file);
    try {
      await saveMedia(loader, file.url, file.filename);
      onPhase("idle", file);
    } catch (error) {
      log.warning("An attachment could not be saved", { error });
      onPhase("failed", file);
    }
  }

  const items = files.map((file) => (
    <MenuItem key={file.id} icon={!isChoice && <SaveIcon />} disabled={isSaving} onClick={() => save(file)}>
      {isChoice ? safeFilename(file.filename) : label}
    </MenuItem>
  ));
  return isChoice ? (
    <Submenu icon={<SaveIcon />} label={label}>
      {items}
    </Submenu>
  ) : (
    items
  );
}
