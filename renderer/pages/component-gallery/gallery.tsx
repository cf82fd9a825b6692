/*
 * Shows the sections found in `sections/`, one or all, under switches that change the whole page.
 * The address's query is read once for the first state. After that, a click replaces the address
 * first and then sets the state, so both stay alike. A layout effect puts the settings on the
 * root, and only then does `main` mount with its controls. Each section loads on demand inside its
 * own boundary.
 */
import { DirectionProvider } from "@base-ui/react/direction-provider";
import { Component, type ComponentType, type ReactNode, useLayoutEffect, useState } from "react";
import { SegmentedControl } from "@/renderer/design/foundation/buttons/segmented-control";
import { PieceOnDemand } from "@/renderer/design/foundation/on-demand/piece-on-demand";
import { TooltipGroup } from "@/renderer/design/foundation/overlays/tooltip";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import { TextSkeleton } from "@/renderer/design/foundation/typography/text-skeleton";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { onDemand } from "@/renderer/platform/on-demand";
import styles from "./gallery.module.css";
import {
  applySettings,
  type GallerySettings,
  readSettings,
  SWITCHES,
  type SwitchName,
} from "./gallery-settings";

/**
 * The glob isn't eager, so it gives a function that imports each section, and `onDemand` gets that
 * function.
 */
const SECTIONS = Object.entries(
  import.meta.glob<{ default: ComponentType }>(["./sections/*.tsx", "!./sections/*.test.tsx"]),
).map(([path, load]) => {
  // `./sections/text-fields.tsx` gives the id `text-fields` and the name `Text fields`.
  const id = path.slice("./sections/".length, -".tsx".length);
  return { id, name: id.charAt(0).toUpperCase() + id.slice(1).replaceAll("-", " "), piece: onDemand(load) };
});

/** Every control in its states, for the people who build the client. Its texts are therefore not translated. */
export function Gallery() {
  const [section, setSection] = useState(() => currentQuery().get("section") ?? "");
  const [settings, setSettings] = useState(() => readSettings(currentQuery()));
  // Controls read the platform and the direction from the root as they mount, so they mount after it has changed.
  const [applied, setApplied] = useState<GallerySettings>();
  // React runs the returned undoing before the next effect, so new settings start from the page's
  // own state and not from the last choice. `setApplied` only asks for a render, which comes after
  // `applySettings` has changed the root. A new platform or direction then changes the key of
  // `main` and mounts its controls afresh; the other switches leave them mounted.
  useLayoutEffect(() => {
    setApplied(settings);
    return applySettings(settings);
  }, [settings]);

  const changeSetting = (name: SwitchName, value: string) => {
    // This comes before `setSettings`, because the links in `Navigation` read the query from the
    // address as they render. Replacing the entry adds no step to the history, and its state is
    // passed on unchanged.
    history.replaceState(history.state, "", addressWith(name, value));
    setSettings({ ...settings, [name]: value });
  };
  const openSection = (id: string) => {
    history.replaceState(history.state, "", addressWith("section", id));
    setSection(id);
    scrollTo(0, 0);
  };
  // An empty or unknown section matches nothing. Then all sections are shown, and the navigation
  // marks “All” as the current one.
  const chosen = SECTIONS.filter(({ id }) => id === section);

  return (
    <DirectionProvider direction={settings.direction === "rtl" ? "rtl" : "ltr"}>
      <TooltipGroup>
        <div className={styles.gallery}>
          <header className={styles.side}>
            <h1 className={styles.title}>Gallery</h1>
            <Navigation current={chosen[0]?.id ?? ""} onOpen={openSection} />
            <Switches settings={settings} onChange={changeSetting} />
          </header>
          {applied && (
            <main key={`${applied.platform} ${applied.direction}`} className={styles.sections}>
              {(chosen.length > 0 ? chosen : SECTIONS).map(({ id, name, piece }) => (
                <SectionBoundary key={id} name={name}>
                  <PieceOnDemand piece={piece} fallback={<TextSkeleton label="Loading" />}>
                    {({ default: Content }) => <Content />}
                  </PieceOnDemand>
                </SectionBoundary>
              ))}
            </main>
          )}
        </div>
      </TooltipGroup>
    </DirectionProvider>
  );
}

function Navigation({ current, onOpen }: Readonly<{ current: string; onOpen(id: string): void }>) {
  return (
    <nav aria-label="Gallery sections" className={styles.navigation}>
      {[{ id: "", name: "All" }, ...SECTIONS].map(({ id, name }) => (
        <a
          key={id}
          href={addressWith("section", id)}
          aria-current={id === current ? "page" : undefined}
          className={classNames(styles.link, FOCUS_RINGS.inside)}
          onClick={(event) => {
            event.preventDefault();
            onOpen(id);
          }}
        >
          {name}
        </a>
      ))}
    </nav>
  );
}

type SwitchesProps = Readonly<{ settings: GallerySettings; onChange(name: SwitchName, value: string): void }>;

/**
 * The visible label is hidden from screen readers, since the control carries the same label
 * itself.
 */
function Switches({ settings, onChange }: SwitchesProps) {
  return (
    <div className={styles.switches}>
      {(Object.keys(SWITCHES) as SwitchName[]).map((name) => (
        <div key={name} className={styles.switch}>
          <span aria-hidden="true">{SWITCHES[name].label}</span>
          <SegmentedControl
            label={SWITCHES[name].label}
            options={Object.entries(SWITCHES[name].options).map(([value, label]) => ({ value, label }))}
            value={settings[name]}
            onValueChange={(value) => onChange(name, value)}
          />
        </div>
      ))}
    </div>
  );
}

/** A broken section hides only itself. */
class SectionBoundary extends Component<
  Readonly<{ name: string; children: ReactNode }>,
  { failure?: string }
> {
  override state: { failure?: string } = {};

  static getDerivedStateFromError(error: unknown) {
    // `String` makes a text even of a thrown `undefined`, so `render` can take an undefined
    // failure to mean that nothing broke. Nothing resets the failure: the message stays until the
    // boundary is mounted anew.
    return { failure: String(error) };
  }

  override render() {
    const { failure } = this.state;
    if (failure === undefined) return this.props.children;
    return <ValidationMessage>{`${this.props.name} can’t be shown. ${failure}`}</ValidationMessage>;
  }
}

function currentQuery(): URLSearchParams {
  return new URLSearchParams(location.search);
}

/**
 * Keeps the rest of the query: from `?scheme=dark`, the section `menus` gives
 * `?scheme=dark&section=menus`. An empty value removes the name, which is how “All” drops the
 * section.
 */
function addressWith(name: string, value: string): string {
  const query = currentQuery();
  if (value) query.set(name, value);
  else query.delete(name);
  return `?${query}`;
}
