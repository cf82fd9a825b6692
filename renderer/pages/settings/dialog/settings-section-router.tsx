import { type Query, useQueryClient } from "@tanstack/react-query";
import { type ReactNode, useDeferredValue, useEffect } from "react";
import { NavPane } from "@/renderer/design/composites/layout/nav-pane";
import { NavStackPane } from "@/renderer/design/composites/layout/nav-screen";
import { useHasBeenTrue } from "@/renderer/design/foundation/hooks/use-has-been-true";
import type { SettingsSection } from "@/renderer/pages/window-context/settings-sections";
import { windowEvents } from "@/renderer/platform/page-events";

/** The content of every section that exists. */
export type SettingsPanes = Readonly<
  Record<"general", ReactNode> & Partial<Record<SettingsSection, ReactNode>>
>;

type Props = Readonly<{ section: SettingsSection; panes: SettingsPanes }>;

/** Keeps the panes mounted, so that each has its state when the person comes back to it. */
export function SettingsSectionRouter({ section, panes }: Props) {
  return Object.entries(panes).map(([each, content]) => {
    const Pane = PANES_OF_THEIR_OWN[each as SettingsSection] ?? SettingsPane;
    return (
      <Pane key={each} isShown={each === section}>
        <ReadAgain isShown={each === section}>{content}</ReadAgain>
      </Pane>
    );
  });
}

/** Another device may have changed what a pane shows. What couldn't be read is asked for again by itself. */
function ReadAgain({ isShown, children }: PaneProps) {
  const queryClient = useQueryClient();
  useEffect(() => {
    if (!isShown) return undefined;
    const readAgain = () =>
      void queryClient.refetchQueries({ predicate: isOutdated }, { cancelRefetch: false });
    readAgain();
    return windowEvents("focus").subscribe(readAgain);
  }, [isShown, queryClient]);
  return children;
}

const isOutdated = (query: Query) =>
  query.state.data !== undefined &&
  query.isStale() &&
  query.observers.some((each) => each.shouldFetchOnWindowFocus());

const PANES_OF_THEIR_OWN: Partial<Record<SettingsSection, (props: PaneProps) => ReactNode>> = {
  connectors: ConnectorsPane,
  calls: CallsPane,
};

type PaneProps = Readonly<{ isShown: boolean; children: ReactNode }>;

/** The shown section is painted first, and the others are drawn behind it when there is time. */
function SettingsPane({ isShown, children }: PaneProps) {
  const hasBeenShown = useHasBeenTrue(isShown);
  const hasTime = useDeferredValue(true, false);
  return <NavPane hidden={!isShown}>{(hasBeenShown || hasTime) && children}</NavPane>;
}

/**
 * Its connectors have pages of their own. It asks the service for each provider's accounts, and so is drawn only once
 * somebody wants it.
 */
function ConnectorsPane({ isShown, children }: PaneProps) {
  const hasBeenShown = useHasBeenTrue(isShown);
  return <NavStackPane hidden={!isShown}>{hasBeenShown && children}</NavStackPane>;
}

/** Its checks hold the microphone, and so end as soon as the person looks at something else. */
function CallsPane({ isShown, children }: PaneProps) {
  return isShown && <NavPane>{children}</NavPane>;
}
