/*
 * Wraps the settings navigation in a dialog and passes nearly all of its props straight through.
 * What it adds is the ref that links the two: the navigation fills it and the dialog uses it for
 * its first focus.
 */
import { useRef } from "react";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import type { SettingsSection } from "@/renderer/pages/window-context/settings-sections";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Observable } from "@/renderer/platform/state/observable";
import { SettingsNavigation } from "./settings-navigation";
import type { SettingsPanes } from "./settings-section-router";

type Props = Readonly<{
  open: boolean;
  onOpenChange(open: boolean): void;
  section: SettingsSection;
  onSectionChange(section: SettingsSection): void;
  onSignOut(): void;
  archivedCount: Observable<number>;
  panes: SettingsPanes;
}>;

/** All settings in one dialog as large as the window. */
export function SettingsDialog({ open, onOpenChange, ...navigation }: Props) {
  // Created here because the dialog sits above the navigation and needs the entry's element when
  // it opens.
  const currentEntry = useRef<HTMLButtonElement>(null);
  return (
    <Dialog
      open={open}
      onOpenChange={onOpenChange}
      title={rendererCopy["settings.title"]}
      size="window"
      initialFocus={currentEntry}
    >
      <SettingsNavigation {...navigation} currentEntry={currentEntry} />
    </Dialog>
  );
}
