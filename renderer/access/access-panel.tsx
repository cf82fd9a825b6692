/*
 * Lets the user change one grant through a choice of presets, a list of rows and three dialogs,
 * below a hero that explains the current state. What is drawn is the editor's shown grant, not the
 * loaded one, and controls hand the editor a function from grant to grant. Its saving and failed
 * states come back down to lock the controls, offer a retry and time the undo of a preset. Rows
 * are derived from the shown grant, the devices and the providers' inventories, and feed both the
 * list and the hero's marks. The panel keeps the open state of the dialogs; rows just ask for
 * them.
 */
import { type ReactNode, use, useEffect, useRef, useState } from "react";
import type { ConnectorProvider } from "@/renderer/connectors/connector-providers";
import type { ProviderInventory } from "@/renderer/connectors/provider-inventories";
import { DialogBody, DialogHero } from "@/renderer/design/composites/dialogs/dialog-parts";
import { GlassRadioField } from "@/renderer/design/composites/fields/glass-radio-field";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { SwitchRow } from "@/renderer/design/composites/fields/switch-row";
import { useRefocusWhenEnabled } from "@/renderer/design/composites/fields/use-refocus-when-enabled";
import { useFoundOrder } from "@/renderer/design/composites/menus/use-found-order";
import { useDebouncedValue } from "@/renderer/design/foundation/hooks/use-debounced-value";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import {
  ConnectionsIcon,
  CustomIcon,
  LocationIcon,
  LockIcon,
  MemoryIcon,
} from "@/renderer/design/foundation/icons/icons";
import { useUndoToast } from "@/renderer/design/foundation/notices/use-undo-toast";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useFirstAnswers } from "@/renderer/platform/query/use-first-answers";
import { ACCESS_AUDIENCES, audienceGrant, matchingAudiences } from "./access-audiences";
import { DEVICE_COPY, MEMORY_MODE_COPY, PRESET_EXPLANATIONS } from "./access-copy";
import {
  type AccessGrant,
  isCustomized,
  type ListedHandles,
  memoryModeOf,
  withDevice,
  withLocation,
  withMemoryMode,
  withWalletItem,
} from "./access-grant";
import { type AccessMark, AccessMarksFan, accessMarks } from "./access-marks";
import styles from "./access-panel.module.css";
import { type AccessRow, accessRows, listedAccountHandles, useShownDevices } from "./access-rows";
import { AccountSwitchRow } from "./account-switch-row";
import { ConnectMoreDialog } from "./connect-more-dialog";
import { MemoryChooserDialog } from "./memory-chooser-dialog";
import { RetryNotice } from "./retry-notice";
import type { SaveGrantResult } from "./save-access-grant";
import { type Connect, useConnectAttempt } from "./use-connect-attempt";
import type { GrantEdit, GrantEditor } from "./use-grant-editor";
import { VaultListContext } from "./vault-items-choice";
import { WalletChooserDialog } from "./wallet-chooser-dialog";

export type AccessPanelProps = Readonly<{
  /** Absent until it has loaded. */
  access: AccessGrant | undefined;
  /**
   * Ends the spinner and brings up a notice that retries with reload, unless a failed save claims
   * that notice first.
   */
  loadFailed: boolean;
  reload(): void;
  /** Puts the grant that the service then has where `access` comes from. */
  save(current: AccessGrant, desired: AccessGrant): Promise<SaveGrantResult>;
  /** Those whose accounts the grant can cover. */
  providers: readonly ProviderInventory[];
  /** The names of what the account shares of its devices. Absent until it is known. */
  sharedDevices?: ReadonlySet<string>;
  reloadProviders(): void;
  connect: Connect;
  people?: AccessPeople;
}>;

/** How the panel presents a chat with other people. */
export type AccessPeople = Readonly<{ title: string; faces: readonly AccessMark[] }>;

/** Most saves are done by then. Controls that went dim for a moment at every press would flicker. */
const LOCK_AFTER_MS = 300;

export function AccessPanel({
  editor,
  loadFailed,
  reload,
  people,
  providers,
  sharedDevices,
  reloadProviders,
  connect,
}: AccessPanelProps & Readonly<{ editor: GrantEditor }>) {
  // The access prop isn't read here: the dialog gives it to the editor, and shown is what comes
  // back. It is undefined until there is a grant to draw.
  const { shown, isSaving, failed, edit, retry } = editor;
  // Each of these brings rows. The choice above them is there at once, for the focus.
  const isReady = useFirstAnswers(
    !shown || !sharedDevices || providers.some(({ inventory }) => inventory.kind === "checking"),
  );
  // The debounced value lags both ways. Requiring isSaving as well delays the lock by 300 ms but
  // lifts it as soon as the save ends.
  const isLocked = useDebouncedValue(isSaving, LOCK_AFTER_MS) && isSaving;
  const devices = useShownDevices(shown, sharedDevices);
  // Until the first answers are in, the list gets no rows, so it doesn't grow piece by piece. The
  // key identifies a row across renders when its place is worked out.
  const rows = useFoundOrder(
    shown && isReady ? accessRows(shown, devices, providers) : [],
    "",
    ({ key }) => key,
  );
  // Sources whose accounts aren't all known are missing from this map, and the comparison with a
  // preset leaves their accounts aside or, outside full, counts a filled list as a customization.
  const listed = listedAccountHandles(providers);
  const [isChoosingMemory, setChoosingMemory] = useState(false);
  const [isChoosingItems, setChoosingItems] = useState(false);
  const [isConnecting, setConnecting] = useState(false);
  // The attempt lives here and not in the connect dialog because a row's reconnect can start one
  // too. It is told whether that dialog is open.
  const attempt = useConnectAttempt(connect, isConnecting);
  const controls = useRef<HTMLDivElement>(null);
  useRefocusWhenEnabled(controls);

  // Used in two places: in the connect dialog and at the end of the panel, which that dialog may
  // cover.
  const unavailable = (
    <RetryNotice
      open={providers.some(({ inventory }) => inventory.kind === "unavailable")}
      message={rendererCopy["connectors.status.unavailable"]}
      retry={reloadProviders}
    />
  );
  // After a failed load there is no spinner, since the retry notice takes its place.
  const waiting = !(shown && isReady) && !loadFailed && (
    <div className={styles.waiting}>
      <Spinner label={rendererCopy["thread_settings.access.title"]} />
    </div>
  );
  // The spinner has two possible places. Without people it stands in the hero where the marks will
  // be; with people the hero shows their faces, so it goes below the controls. The notice at the
  // end serves both failures, and a failed save comes before a failed load when it picks what to
  // retry.
  return (
    <DialogBody>
      <AccessHero grant={shown} {...{ rows, listed }} people={people} waiting={waiting} />
      <Stack ref={controls} gap="lg">
        {shown && (
          <>
            <PresetChooser
              grant={shown}
              listed={listed}
              isWhole={providers.every(({ inventory }) => inventory.kind === "known")}
              disabled={isLocked}
              {...{ isSaving, failed }}
              onChange={edit}
            />
            {isReady && (
              <AccessRowList
                grant={shown}
                {...{ rows, listed }}
                disabled={isLocked}
                onChange={edit}
                onOpenMemory={() => setChoosingMemory(true)}
                onOpenVault={() => setChoosingItems(true)}
                onConnectMore={() => setConnecting(true)}
                onReconnect={(provider) => {
                  // Opens the connect dialog, which is given this same attempt, and starts it for
                  // the row's provider without a further choice. The promise isn't awaited.
                  setConnecting(true);
                  void attempt.start(provider);
                }}
              />
            )}
            <MemoryChooserDialog
              open={isChoosingMemory}
              onOpenChange={setChoosingMemory}
              level={memoryModeOf(shown.permissions)}
              onSelect={(mode) => edit((grant) => withMemoryMode(grant, mode))}
              disabled={isLocked}
              feedback={<RetryNotice open={failed} retry={retry} />}
            />
            <WalletChooserDialog
              open={isChoosingItems}
              onOpenChange={setChoosingItems}
              handles={shown.permissions.wallet}
              onToggle={(handle, on) => edit((grant) => withWalletItem(grant, handle, on))}
              disabled={isLocked}
              feedback={<RetryNotice open={failed} retry={retry} />}
            />
            <ConnectMoreDialog
              open={isConnecting}
              onOpenChange={setConnecting}
              {...{ providers, attempt }}
              feedback={unavailable}
            />
          </>
        )}
      </Stack>
      {people && waiting}
      <RetryNotice open={failed || loadFailed} staysInSight retry={failed ? retry : reload} />
      {unavailable}
    </DialogBody>
  );
}

type HeroProps = Readonly<{
  grant: AccessGrant | undefined;
  rows: readonly AccessRow[];
  listed: ListedHandles;
  people: AccessPeople | undefined;
  /** Stands for the marks until there are any. */
  waiting: ReactNode;
}>;

/**
 * A chat with people shows just their faces and title. The rows, the explanation and the spinner
 * are left out of the hero in that case.
 */
function AccessHero({ grant, rows, listed, people, waiting }: HeroProps) {
  if (people)
    return <DialogHero art={<AccessMarksFan marks={people.faces} isRound />} title={people.title} />;
  // Vault items have no row of their own among the access rows, so their mark is decided from the
  // grant.
  const hasVaultItems = grant !== undefined && grant.permissions.wallet.length > 0;
  return (
    <DialogHero
      art={waiting || <AccessMarksFan marks={accessMarks(rows, hasVaultItems)} />}
      title={rendererCopy["thread_settings.access.connections.title"]}
      description={`${explanationOf(grant, listed)}\n${rendererCopy["thread_settings.access.memory_chooser.warning_description"]}`}
    />
  );
}

/**
 * The order matters. A grant that differs from its preset is described as customized first. One
 * with "existing" memory can pass as not customized, yet the preset's text may not fit its memory,
 * so it gets the general description, as does a grant that hasn't loaded.
 */
function explanationOf(grant: AccessGrant | undefined, listed: ListedHandles): string {
  if (grant && isCustomized(grant, listed))
    return rendererCopy["thread_settings.access.connections.customized_explanation"];
  if (grant && memoryModeOf(grant.permissions) !== "existing") return PRESET_EXPLANATIONS[grant.preset];
  return rendererCopy["thread_settings.access.connections.description"];
}

type EditProps = Readonly<{
  grant: AccessGrant;
  listed: ListedHandles;
  disabled: boolean;
  /**
   * Takes a function that receives the grant to change. Build the result from that argument and
   * not from the rendered grant, or a change made in between is lost.
   */
  onChange(change: GrantEdit): void;
}>;

type ChooserProps = EditProps &
  Readonly<{
    /** Until all accounts are known, nothing can stand for every one of them. */
    isWhole: boolean;
    isSaving: boolean;
    failed: boolean;
  }>;

/**
 * This label is also the option's value, next to the audiences' labels, so it must differ from all
 * of them.
 */
const CUSTOM = rendererCopy["thread_settings.access.custom"];

function PresetChooser(props: ChooserProps) {
  const { grant, listed, isWhole, disabled, isSaving, failed, onChange } = props;
  const offerUndo = useUndoToast();
  // Kept because the grant alone can't always tell which audience was picked: several may match
  // it.
  const [lastChosen, setLastChosen] = useState<string>();
  /** What was chosen one by one, while a preset takes its place. */
  const [replaced, setReplaced] = useState<AccessGrant>();
  const matching = matchingAudiences(grant, listed).map(({ label }) => label);
  // With two matches and no earlier pick, neither can be preferred and the choice reads as custom.
  // With a pick among the matches, that one is shown; a single match needs no pick.
  const only = matching.length === 1 ? matching[0] : undefined;
  const chosen = matching.find((label) => label === lastChosen) ?? only ?? CUSTOM;

  function choose(label: string) {
    // Recorded before the lookup so that picking custom is remembered too. Custom has no audience,
    // so it moves the selection and leaves the grant as it is.
    setLastChosen(label);
    const audience = ACCESS_AUDIENCES.find((each) => each.label === label);
    if (!audience) return;
    // The audience is applied to the grant the editor passes in, with the accounts listed at this
    // render.
    onChange((now) => audienceGrant(audience, now, listed));
    const { devices, wallet } = grant.permissions;
    // No preset brings these back, also where one has taken them in.
    const isByHand = matching.length === 0 || devices.length + wallet.length > 0;
    // The earliest grant is kept. Going from a custom grant to one preset and on to another before
    // the save is done still offers a way back to the custom one. Picking an audience that already
    // matches sets nothing aside.
    if (isByHand && !matching.includes(label)) setReplaced((earlier) => earlier ?? grant);
  }

  // The effect below depends on this function. With a stable identity, a new onChange from the
  // parent doesn't run the effect again.
  const change = useStableCallback(onChange);
  // Offers the undo once the save has gone through. This relies on isSaving being true by the
  // render that first has a replaced grant; otherwise the offer would come before the save.
  useEffect(() => {
    // It may still be tried again.
    if (!replaced || isSaving || failed) return;
    // Clearing it first makes this a single offer: the next run stops at the guard above. The
    // local replaced still holds the grant for the undo.
    setReplaced(undefined);
    // No offer if the grant doesn't show as the label last picked, for instance because a further
    // change has left it matching no audience.
    if (chosen !== lastChosen) return;
    const { preset, permissions } = replaced;
    offerUndo(
      { message: rendererCopy["thread_settings.access.title"], detail: lastChosen },
      {
        action: "undo_access_preset",
        // Puts back just the preset and the permissions. The revision and the account sources stay
        // those of the current grant, since every saved change brings a new revision.
        run: async () => change((now) => ({ ...now, preset, permissions })),
        failure: rendererCopy["threads.home.update_failed.title"],
      },
    );
  }, [replaced, isSaving, failed, chosen, lastChosen, offerUndo, change]);

  // Full is disabled until the accounts of all providers are known, because applying it to a
  // source that isn't listed would merely keep what the grant has there. A pick of custom stays
  // selected even while the grant matches an audience.
  return (
    <GlassRadioField
      label={rendererCopy["thread_settings.access.title"]}
      stacked
      choosesBySpace
      disabled={disabled}
      value={lastChosen === CUSTOM ? CUSTOM : chosen}
      onValueChange={choose}
      options={[
        ...ACCESS_AUDIENCES.map((audience) => ({
          ...audience,
          disabled: audience.preset === "full" && !isWhole,
        })),
        { label: CUSTOM, Icon: CustomIcon, disabled: false },
      ].map(({ label, Icon, ...option }) => ({
        value: label,
        label,
        icon: <Icon size={16} />,
        disabled: option.disabled,
      }))}
    />
  );
}

type RowsProps = EditProps &
  Readonly<{
    rows: readonly AccessRow[];
    onOpenMemory(): void;
    onOpenVault(): void;
    onConnectMore(): void;
    onReconnect(provider: ConnectorProvider): void;
  }>;

function AccessRowList({ rows, ...props }: RowsProps) {
  // What is left in edit is the grant, the listed handles, the lock and the change function, which
  // the account rows take as a whole.
  const { onOpenMemory, onOpenVault, onConnectMore, onReconnect, ...edit } = props;
  const { grant, disabled, onChange } = edit;
  // Without a vault list in the context there is no vault row. With one, the row tells the number
  // of items, and 0 falls through to the text for none.
  const hasVault = use(VaultListContext) !== undefined;
  return (
    <OptionGroup>
      {rows.map((row) => {
        // Memory has levels instead of on and off, so its row opens the chooser and shows the
        // current level.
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
        if (row.kind === "account")
          return <AccountSwitchRow key={row.key} {...edit} {...{ row, onReconnect }} />;
        // Memory and account rows have returned by now, which leaves location and devices. Both
        // are plain switches that differ in their title, icon and the change they make.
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
              onChange((now) =>
                row.kind === "location" ? withLocation(now, on) : withDevice(now, row.device, on),
              )
            }
          />
        );
      })}
      {hasVault && (
        <Row
          leading={<LockIcon size={18} />}
          title={rendererCopy["thread_settings.access.connections.wallet_title"]}
          detail={
            grant.permissions.wallet.length || rendererCopy["thread_settings.access.connections.wallet_none"]
          }
          opens
          aria-haspopup="dialog"
          disabled={disabled}
          onClick={onOpenVault}
        />
      )}
      <Row
        leading={<ConnectionsIcon size={18} />}
        title={rendererCopy["thread_settings.access.connections.connect_more"]}
        opens
        aria-haspopup="dialog"
        disabled={disabled}
        onClick={onConnectMore}
      />
    </OptionGroup>
  );
}
