/*
 * Draws one setup category: its abilities, where it has a group for them, and then a row for each
 * of its connectors. A connector that is available and shareable gets a switch, and the others get
 * a plain row with a badge. The switch works in one of two ways: through `connection`, where it
 * acts at once, or through `value` and `onChange`, where the caller keeps the choice. The
 * component holds no state of its own, so a switch moves when its caller passes new props.
 */
import type { ReactNode } from "react";
import { BrandLogo } from "@/renderer/brands/brand-logo";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { SwitchRow, type SwitchSubOption } from "@/renderer/design/composites/fields/switch-row";
import { ToneBadge } from "@/renderer/design/composites/status/tone-badge";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import {
  isShareableConnector,
  type SetupCategoryKey,
  type SetupConnector,
  SHAREABLE_CONNECTORS,
} from "./setup-catalogue";
import { AbilityIcon, SETUP_LOGO_SIZE, SetupAppIcon } from "./setup-icons";
import {
  DEFAULT_WORKSPACE_SETUP,
  type WorkspaceAbility,
  type WorkspaceSetup,
  workspaceAbilities,
} from "./workspace-setup";

/** How the accounts of one app are shared with a workspace, where that can be changed. */
export type AccountSharingSwitch = Readonly<{
  checked: boolean;
  busy: boolean;
  disabled: boolean;
  /**
   * Shown under the title in place of the fixed text from `SHAREABLE_CONNECTORS`.
   */
  status: string;
  /**
   * Replaces the list's own `choose`, so `onChange` isn't called for an app that has a sharing
   * switch.
   */
  onCheckedChange(checked: boolean): void;
  /**
   * Listed under the switch even while it is off, ahead of the app's abilities.
   */
  accounts: readonly SharedAccountRow[];
}>;

export type SharedAccountRow = Readonly<{ key: string; title: string; detail?: string; action: ReactNode }>;

type Props = Readonly<{
  category: SetupCategoryKey;
  /**
   * The whole catalogue rather than one category's part, because abilities and their icons are
   * looked up across it.
   */
  catalog: readonly SetupConnector[];
  /** What is chosen, for a workspace that nobody has accounts in yet. */
  value?: WorkspaceSetup;
  /**
   * Receives the whole setup with the new `apps`, not just the app that was switched.
   */
  onChange?(value: WorkspaceSetup): void;
  /**
   * Turns off the switches of the whole list. One app's switch can also be off by its own
   * `disabled`.
   */
  disabled?: boolean;
  /** In place of `value`: switches that act at once. */
  connection?(app: SetupConnector): AccountSharingSwitch | undefined;
}>;

/** One category of what a workspace can use, and what the assistant does with it. */
export function SetupCategoryList({ category, ...apps }: Props) {
  const { catalog } = apps;
  const abilities = workspaceAbilities(catalog);
  // The abilities that need no connector belong to no category, so they are shown once, under
  // "knowledge". Elsewhere this is empty and the group isn't drawn.
  const general = category === "knowledge" ? abilities.filter(({ app }) => !app) : [];
  return (
    <>
      {category === "coding" && (
        <OptionGroup title={rendererCopy["workspace.setup.code.title"]}>
          <Row
            leading={<BrandLogo brand="vesk" size={SETUP_LOGO_SIZE} />}
            title={rendererCopy["workspace.setup.models.coding"]}
            detail={rendererCopy["workspace.setup.models.coding_detail"]}
            preview={<ComingSoonBadge />}
          />
          {abilities
            .filter(({ app }) => app === "github")
            .map((ability) => (
              <AbilityRow key={ability.key} ability={ability} catalog={catalog} />
            ))}
        </OptionGroup>
      )}
      {general.length > 0 && (
        <OptionGroup
          title={rendererCopy["workspace.setup.memory"]}
          description={rendererCopy["workspace.setup.memory.description"]}
        >
          {general.map((ability) => (
            <AbilityRow key={ability.key} ability={ability} catalog={catalog} />
          ))}
        </OptionGroup>
      )}
      <OptionGroup title={rendererCopy["workspace.setup.connectors"]}>
        {catalog
          .filter((app) => app.category === category)
          .map((app) => (
            <AppRow key={app.key} app={app} abilities={abilities} {...apps} />
          ))}
      </OptionGroup>
    </>
  );
}

type AbilityRowProps = Readonly<{ ability: WorkspaceAbility; catalog: readonly SetupConnector[] }>;

function AbilityRow({ ability, catalog }: AbilityRowProps) {
  return (
    <Row
      leading={<AbilityIcon ability={ability} catalog={catalog} />}
      title={ability.title}
      detail={ability.detail}
      preview={<ComingSoonBadge />}
    />
  );
}

type AppRowProps = Omit<Props, "category" | "catalog"> &
  Readonly<{ app: SetupConnector; abilities: readonly WorkspaceAbility[] }>;

/**
 * Without `value`, the row starts from the default setup, in which no app is chosen.
 */
function AppRow({ app, abilities, disabled = false, connection, ...choice }: AppRowProps) {
  const { key, title, detail, available } = app;
  const { value = DEFAULT_WORKSPACE_SETUP, onChange } = choice;
  const track = useTrackAction();
  const icon = <SetupAppIcon {...app} />;
  // Being available isn't enough. "github" is available but not shareable, so it gets the badge
  // just as the planned "figma" does. The check also narrows `key`, which the lookup in
  // `SHAREABLE_CONNECTORS` below relies on.
  if (!available || !isShareableConnector(key)) {
    return <Row leading={icon} title={title} detail={detail} preview={<ComingSoonBadge />} />;
  }

  // `connection` may answer undefined for an app, and that row then falls back to `value` and
  // `onChange`.
  const sharing = connection?.(app);
  const checked = sharing ? sharing.checked : value.apps.includes(key);
  // Takes the app out first and then adds it at the end, so it can't be there twice and the order
  // of choosing is kept. From ["slack"], turning "drive" on gives ["slack", "drive"], and turning
  // "slack" off then gives ["drive"]. The app's abilities stay in the setup;
  // `normalizeWorkspaceSetup` is what drops those.
  function choose(isOn: boolean) {
    const others = value.apps.filter((each) => each !== key);
    onChange?.({ ...value, apps: isOn ? [...others, key] : others });
  }
  return (
    <SwitchRow
      leading={icon}
      title={title}
      detail={sharing ? sharing.status : SHAREABLE_CONNECTORS[key]}
      checked={checked}
      busy={sharing?.busy}
      disabled={disabled || sharing?.disabled}
      // Before anything is shared, the accounts are there to choose from.
      options={[...(sharing?.accounts ?? []), ...(checked ? abilityOptions(key, abilities) : [])]}
      onCheckedChange={track("workspace_connector", sharing ? sharing.onCheckedChange : choose)}
    />
  );
}

/**
 * For "notion" this gives the "brain" ability and for "granola" "meetings". For "slack" it is
 * empty, as no ability names that app.
 */
function abilityOptions(app: string, abilities: readonly WorkspaceAbility[]): readonly SwitchSubOption[] {
  return abilities
    .filter((ability) => ability.app === app)
    .map(({ key, title, detail }) => ({ key, title, detail, action: <ComingSoonBadge /> }));
}

function ComingSoonBadge() {
  return <ToneBadge>{rendererCopy["workspace.setup.connector.coming_soon"]}</ToneBadge>;
}
