/*
 * Lays out the general page: the caller's own content first, then background running, sounds, the
 * maps app and the legal links. Sounds and maps app are stores passed in by the caller; the rows
 * subscribe to them and write straight back, so the page keeps no copy. The query on the
 * background setting only tells the layout whether that part is still loading.
 */
import { useQuery } from "@tanstack/react-query";
import { type ReactNode, useId } from "react";
import { BrandLogo } from "@/renderer/brands/brand-logo";
import { ChoiceRow } from "@/renderer/design/composites/fields/choice-row";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { SwitchRow } from "@/renderer/design/composites/fields/switch-row";
import { LatePart } from "@/renderer/design/composites/layout/late-part";
import { PageHeader } from "@/renderer/design/foundation/typography/page-header";
import type { BackgroundSetting } from "@/renderer/platform/host/system";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { LocalSetting } from "@/renderer/platform/settings/local-setting";
import type { Preferences } from "@/renderer/platform/settings/preferences";
import { useStore } from "@/renderer/platform/state/use-store";
import { BackgroundSettings, backgroundQuery } from "./background-settings";
import { LegalLinks } from "./legal-links";

type Props = Readonly<{
  /** Absent where the client can't run in the background. */
  background: BackgroundSetting | undefined;
  /**
   * A store rather than a plain value: the row subscribes to it and changes it through its set
   * method.
   */
  messageSounds: LocalSetting<boolean>;
  /** Absent where there are no calls. */
  callSounds: LocalSetting<boolean> | undefined;
  mapsApp: Preferences["mapsApp"];
  /** What comes first. */
  children?: ReactNode;
}>;

/**
 * The children stand outside LatePart, so they don't depend on the background query. The sections
 * inside it are handed over together with the background part, whose loading state LatePart
 * receives.
 */
export function GeneralSettings({ background, messageSounds, callSounds, mapsApp, children }: Props) {
  // The query is called even when background is undefined, because a hook can't be skipped. The
  // missing part is left out further down.
  const { isLoading } = useQuery(backgroundQuery(background));
  return (
    <>
      <PageHeader>{rendererCopy["settings.general.title"]}</PageHeader>
      {children}
      <LatePart isPending={isLoading} part={background && <BackgroundSettings background={background} />}>
        <OptionGroup title={rendererCopy["settings.general.sounds"]}>
          <PreferenceSwitchRow
            title={rendererCopy["settings.general.message_sounds"]}
            detail={rendererCopy["settings.general.message_sounds_detail"]}
            preference={messageSounds}
          />
          {callSounds && (
            <PreferenceSwitchRow
              title={rendererCopy["settings.general.call_sounds"]}
              detail={rendererCopy["settings.general.call_sounds_detail"]}
              preference={callSounds}
            />
          )}
        </OptionGroup>
        <MapsAppChoice mapsApp={mapsApp} />
        <LegalLinks />
      </LatePart>
    </>
  );
}

type PreferenceProps = Readonly<{ title: string; detail: string; preference: LocalSetting<boolean> }>;

/**
 * A component of its own because useStore is a hook: callSounds may be absent, and GeneralSettings
 * couldn't subscribe to it conditionally. The set method is passed on detached from its object, so
 * a LocalSetting must not rely on "this" in it.
 */
function PreferenceSwitchRow({ preference, ...texts }: PreferenceProps) {
  return <SwitchRow {...texts} checked={useStore(preference)} onCheckedChange={preference.set} />;
}

/**
 * The const assertion keeps "apple" and "google" as literal types, which lets app be passed to
 * mapsApp.set and logo to BrandLogo without a cast. The rows appear in this order.
 */
const MAPS_APPS = [
  { app: "apple", label: rendererCopy["settings.maps.apple"], logo: "apple-maps" },
  { app: "google", label: rendererCopy["settings.maps.google"], logo: "google-maps" },
] as const;

function MapsAppChoice({ mapsApp }: Pick<Props, "mapsApp">) {
  const chosen = useStore(mapsApp);
  // Both rows share this generated name, which makes them one group of choices and keeps them
  // apart from any other group on the page.
  const name = useId();
  return (
    <OptionGroup title={rendererCopy["settings.maps.title"]} isChoice>
      {MAPS_APPS.map(({ app, label, logo }) => (
        <ChoiceRow
          key={app}
          name={name}
          leading={<BrandLogo brand={logo} size={20} />}
          label={label}
          checked={app === chosen}
          onChange={() => mapsApp.set(app)}
        />
      ))}
    </OptionGroup>
  );
}
