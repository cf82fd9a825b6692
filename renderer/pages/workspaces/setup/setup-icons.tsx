/*
 * Chooses the icons of the workspace setup: one for each category, a brand logo for a connector,
 * and for an ability the logo of its connector or else a drawn icon.
 */
import { BrandLogo } from "@/renderer/brands/brand-logo";
import type { IconComponent } from "@/renderer/design/foundation/icons/icon";
import {
  ChatBubblesIcon,
  ClockIcon,
  CodeIcon,
  DatabaseIcon,
  FinanceIcon,
  MemoryIcon,
  ReadIcon,
  ShowIcon,
  VoiceIcon,
} from "@/renderer/design/foundation/icons/icons";
import type { SetupCategoryKey, SetupConnector } from "./setup-catalogue";
import type { WorkspaceAbility } from "./workspace-setup";

export const SETUP_CATEGORY_ICONS: Readonly<Record<SetupCategoryKey, IconComponent>> = {
  coding: CodeIcon,
  data: DatabaseIcon,
  finance: FinanceIcon,
  knowledge: ReadIcon,
  communication: ChatBubblesIcon,
};

/**
 * Keyed by ability, for some of those that need no connector. "decisions" has no entry here, so it
 * gets the fallback in `AbilityIcon`.
 */
const ABILITY_ICONS: Readonly<Partial<Record<string, IconComponent>>> = {
  memory: MemoryIcon,
  transcripts: VoiceIcon,
  review: ShowIcon,
  retention: ClockIcon,
};

export const SETUP_LOGO_SIZE = 22;
const ICON_SIZE = 18;

export function SetupAppIcon({ brand, iconUrl }: Pick<SetupConnector, "brand" | "iconUrl">) {
  return <BrandLogo brand={brand} src={iconUrl} size={SETUP_LOGO_SIZE} />;
}

type AbilityProps = Readonly<{ ability: WorkspaceAbility; catalog: readonly SetupConnector[] }>;

/** That of the app which the ability needs, if it needs one. */
export function AbilityIcon({ ability, catalog }: AbilityProps) {
  // An ability without an app finds nothing, because a connector's key is a string and can't equal
  // undefined. An app that the given catalogue lacks ends the same way, and both go on to the
  // drawn icons.
  const app = catalog.find(({ key }) => key === ability.app);
  if (app) return <SetupAppIcon {...app} />;
  // The chat icon stands in for a key without an entry, so a new ability still gets an icon.
  const Icon = ABILITY_ICONS[ability.key] ?? SETUP_CATEGORY_ICONS.communication;
  return <Icon size={ICON_SIZE} />;
}
