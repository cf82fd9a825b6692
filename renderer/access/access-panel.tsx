import { type ReactNode, useRef, useState } from "react";
import { DialogBody, DialogHero } from "@/renderer/design/composites/dialogs/dialog-parts";
import { GlassRadioField } from "@/renderer/design/composites/fields/glass-radio-field";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { SwitchRow } from "@/renderer/design/composites/fields/switch-row";
import { useRefocusWhenEnabled } from "@/renderer/design/composites/fields/use-refocus-when-enabled";
import { useDebouncedValue } from "@/renderer/design/foundation/hooks/use-debounced-value";
import { CustomIcon, LocationIcon, MemoryIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { ACCESS_AUDIENCES, audienceGrant, matchingAudiences } from "./access-audiences";
import { DEVICE_COPY, MEMORY_MODE_COPY, PRESET_EXPLANATIONS } from "./access-copy";
import {
  type AccessGrant,
  isCustomized,
  memoryModeOf,
  NO_LISTED_HANDLES,
  withDevice,
  withLocation,
  withMemoryMode,
} from "./access-grant";
import { type AccessMark, AccessMarksFan, accessMarks } from "./access-marks";
import styles from "./access-panel.module.css";
import { type AccessRow, accessRows, useShownDevices } from "./access-rows";
import { MemoryChooserDialog } from "./memory-chooser-dialog";
import { RetryNotice } from "./retry-notice";
import type { SaveGrantResult } from "./save-access-grant";
import type { GrantEditor } from "./use-grant-editor";

export type AccessPanelProps = Readonly<{
  /** Absent until it has loaded. */
  access: AccessGrant | undefined;
  loadFailed: boolean;
  reload(): void;
  /** Puts the grant that the service then has where `access` comes from. */
  save(current: AccessGrant, desired: AccessGrant): Promise<SaveGrantResult>;
  prototype?: AccessPrototype;
}>;

/** How the panel presents a chat with other people. */
export type AccessPrototype = Readonly<{ title: string; faces: readonly AccessMark[] }>;

/** Most saves are done by then. Controls that went dim for a moment at every press would flicker. */
const LOCK_AFTER_MS = 300;

export function AccessPanel({
  editor,
  loadFailed,
  reload,
  prototype,
}: AccessPanelProps & Readonly<{ editor: GrantEditor }>) {
  const { shown, isSaving, failed, edit, clearFailure } = editor;
  const isLocked = useDebouncedValue(isSaving, LOCK_AFTER_MS) && isSaving;
  const devices = useShownDevices(shown);
  const rows = shown ? accessRows(shown, devices) : [];
  const [isChoosingMemory, setChoosingMemory] = useState(false);
  const controls = useRef<HTMLDivElement>(null);
  useRefocusWhenEnabled(controls);

  function retry() {
    clearFailure();
    reload();
  }

  const waiting = !shown && !loadFailed && (
    <div className={styles.waiting}>
      <Spinner label={rendererCopy["thread_settings.access.title"]} />
    </div>
  );
  return (
    <DialogBody>
      <AccessHero grant={shown} rows={rows} prototype={prototype} waiting={waiting} />
      <Stack ref={controls} gap="lg">
        {shown && (
          <>
            <PresetChooser grant={shown} disabled={isLocked} onChange={edit} />
            <AccessRowList
              grant={shown}
              rows={rows}
              disabled={isLocked}
              onChange={edit}
              onOpenMemory={() => setChoosingMemory(true)}
            />
            <MemoryChooserDialog
              open={isChoosingMemory}
              onOpenChange={setChoosingMemory}
              level={memoryModeOf(shown.permissions)}
              onSelect={(mode) => edit(withMemoryMode(shown, mode))}
              disabled={isLocked}
              feedback={<RetryNotice open={failed} retry={retry} />}
            />
          </>
        )}
      </Stack>
      {prototype && waiting}
      <RetryNotice open={failed || loadFailed} retry={retry} />
    </DialogBody>
  );
}

type HeroProps = Readonly<{
  grant: AccessGrant | undefined;
  rows: readonly AccessRow[];
  prototype: AccessPrototype | undefined;
  /** Stands for the marks until there are any. */
  waiting: ReactNode;
}>;

function AccessHero({ grant, rows, prototype, waiting }: HeroProps) {
  if (prototype)
    return <DialogHero art={<AccessMarksFan marks={prototype.faces} isRound />} title={prototype.title} />;
  const hasVaultItems = grant !== undefined && grant.permissions.wallet.length > 0;
  return (
    <DialogHero
      art={waiting || <AccessMarksFan marks={accessMarks(rows, hasVaultItems)} />}
      title={rendererCopy["thread_settings.access.connections.title"]}
      description={`${explanationOf(grant)}\n${rendererCopy["thread_settings.access.memory_chooser.warning_description"]}`}
    />
  );
}

function explanationOf(grant: AccessGrant | undefined): string {
  if (grant && isCustomized(grant, NO_LISTED_HANDLES))
    return rendererCopy["thread_settings.access.connections.customized_explanation"];
  if (grant && memoryModeOf(grant.permissions) !== "existing") return PRESET_EXPLANATIONS[grant.preset];
  return rendererCopy["thread_settings.access.connections.description"];
}

type EditProps = Readonly<{ grant: AccessGrant; disabled: boolean; onChange(desired: AccessGrant): void }>;

const CUSTOM = rendererCopy["thread_settings.access.custom"];

function PresetChooser({ grant, disabled, onChange }: EditProps) {
  const [lastChosen, setLastChosen] = useState<string>();
  const matching = matchingAudiences(grant, NO_LISTED_HANDLES).map(({ label }) => label);
  const only = matching.length === 1 ? matching[0] : undefined;
  const chosen = matching.find((label) => label === lastChosen) ?? only ?? CUSTOM;

  function choose(label: string) {
    setLastChosen(label);
    const audience = ACCESS_AUDIENCES.find((each) => each.label === label);
    if (audience) onChange(audienceGrant(audience, grant, NO_LISTED_HANDLES));
  }

  return (
    <GlassRadioField
      label={rendererCopy["thread_settings.access.title"]}
      stacked
      disabled={disabled}
      value={lastChosen === CUSTOM ? CUSTOM : chosen}
      onValueChange={choose}
      options={[...ACCESS_AUDIENCES, { label: CUSTOM, Icon: CustomIcon }].map(({ label, Icon }) => ({
        value: label,
        label,
        icon: <Icon size={16} />,
      }))}
    />
  );
}

type RowsProps = EditProps & Readonly<{ rows: readonly AccessRow[]; onOpenMemory(): void }>;

function AccessRowList({ grant, rows, disabled, onChange, onOpenMemory }: RowsProps) {
  return (
    <OptionGroup>
      {rows.map((row) => {
        if (row.kind === "memory") {
          return (
            <Row
              key={row.key}
              leading={<MemoryIcon size={18} />}
              title={rendererCopy["thread_settings.access.connections.memory_title"]}
              detail={MEMORY_MODE_COPY[row.level].short}
              opens
              aria-haspopup="dialog"
              disabled={disabled}
              onClick={onOpenMemory}
            />
          );
        }
        const { title, Icon } =
          row.kind === "location"
            ? { title: rendererCopy["location.title"], Icon: LocationIcon }
            : DEVICE_COPY[row.device];
        return (
          <SwitchRow
            key={row.key}
            leading={<Icon size={18} />}
            title={title}
            disabled={disabled}
            checked={row.isEnabled}
            onCheckedChange={(on) =>
              onChange(row.kind === "location" ? withLocation(grant, on) : withDevice(grant, row.device, on))
            }
          />
        );
      })}
    </OptionGroup>
  );
}
