/*
 * Draws switches for calendar, mail and location, and a row that opens the memory dialog, all from
 * the `value` passed in. The only state held here is whether that dialog is open. A choice becomes
 * a function from the current defaults to the next ones, not a finished value, and goes through
 * `change`, which works out the preset before `onChange` gets it.
 */
import { type ReactNode, useState } from "react";
import { MEMORY_MODE_COPY } from "@/renderer/access/access-copy";
import {
  type MemoryMode,
  memoryModeOf,
  withMemoryMode,
  withPermissions,
} from "@/renderer/access/access-grant";
import { MemoryChooserDialog } from "@/renderer/access/memory-chooser-dialog";
import { BrandLogo } from "@/renderer/brands/brand-logo";
import { connectorBrandKey } from "@/renderer/connectors/connector-account";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { SwitchRow } from "@/renderer/design/composites/fields/switch-row";
import { LocationIcon, MemoryIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { WorkspaceBaseDefaults } from "@/renderer/platform/workspaces/workspace";
import type { DefaultsChange } from "@/renderer/platform/workspaces/workspaces-api";
import { presetOfPermissions } from "./base-defaults";

/** Each key is also that of its permission. */
const DEFAULTS_CONNECTOR_TOGGLES = [
  {
    key: "calendar",
    title: rendererCopy["connectors.provider.calendar"],
    detail: rendererCopy["workspace.defaults.calendar_detail"],
  },
  {
    key: "gmail",
    title: rendererCopy["connectors.provider.mail"],
    detail: rendererCopy["workspace.defaults.email_detail"],
  },
] as const;

/** What the assistant keeps of a person in private is theirs to give. */
const OFFERED_MODES: readonly MemoryMode[] = ["none", "public"];

type Props = Readonly<{
  value: WorkspaceBaseDefaults;
  /** Hears only what changes, for whatever the defaults are by then. */
  onChange(change: DefaultsChange): void;
  /**
   * Reaches the memory dialog as well as the rows, since the dialog may already be open when this
   * turns true.
   */
  disabled?: boolean;
  description?: ReactNode;
}>;

/** What the assistant may use of a member in the workspace's chats until the member chooses otherwise. */
export function WorkspaceDefaultsEditor({ value, onChange, disabled = false, description }: Props) {
  const [isChoosingMemory, setChoosingMemory] = useState(false);
  const { permissions } = value;
  // May be a mode that `OFFERED_MODES` leaves out. For `"existing"` the row below shows no detail.
  const level = memoryModeOf(permissions);
  // Keeps the preset in step with the permissions, whatever preset the edit itself returned. If
  // calendar was the only thing allowed and is switched off, `presetOfPermissions` finds nothing
  // personal and "minimal" goes out with the new permissions.
  const change = (edit: DefaultsChange) =>
    onChange((now) => {
      // Hides the outer `permissions` on purpose of the result: these come from `now`. Building on
      // the ones this render drew would write back old values and lose a change made since.
      const { permissions } = edit(now);
      return { preset: presetOfPermissions(permissions), permissions };
    });

  function chooseMemory(mode: MemoryMode) {
    // A chat has one memory mode at a time, so one choice is enough to close the dialog, without
    // waiting for the change to be saved.
    setChoosingMemory(false);
    change((now) => withMemoryMode(now, mode));
  }

  // In the toggles below, `key` picks the logo, the checked state and, as a computed name, the
  // permission to edit. An entry whose key is not a permission would break all three.
  return (
    <>
      <OptionGroup title={rendererCopy["workspace.settings.personal_data"]} description={description}>
        {DEFAULTS_CONNECTOR_TOGGLES.map(({ key, title, detail }) => (
          <SwitchRow
            key={key}
            leading={<BrandLogo brand={connectorBrandKey(key)} size={22} />}
            {...{ title, detail, disabled }}
            checked={permissions[key]}
            onCheckedChange={(isOn) => change((now) => withPermissions(now, { [key]: isOn }))}
          />
        ))}
        <SwitchRow
          leading={<LocationIcon size={18} />}
          title={rendererCopy["location.title"]}
          detail={rendererCopy["workspace.defaults.location_detail"]}
          disabled={disabled}
          checked={permissions.location}
          onCheckedChange={(location) => change((now) => withPermissions(now, { location }))}
        />
        <Row
          opens
          leading={<MemoryIcon size={18} />}
          title={rendererCopy["thread_settings.access.connections.memory_title"]}
          detail={level === "existing" ? undefined : MEMORY_MODE_COPY[level].title}
          disabled={disabled}
          aria-haspopup="dialog"
          onClick={() => setChoosingMemory(true)}
        />
      </OptionGroup>
      <MemoryChooserDialog
        open={isChoosingMemory}
        onOpenChange={setChoosingMemory}
        level={level}
        modes={OFFERED_MODES}
        disabled={disabled}
        onSelect={chooseMemory}
      />
    </>
  );
}
