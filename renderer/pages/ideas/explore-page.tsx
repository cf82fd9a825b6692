/*
 * Connects the idea library to the grid of cards: the hook supplies the sets and the function that
 * starts a thread, and a click on a card goes through tracking to that function.
 */
import { useRouteContext } from "@tanstack/react-router";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { useWorkspaceNavigation } from "@/renderer/pages/window-context/use-workspace-navigation";
import { ExploreIdeaSets } from "./explore-idea-sets";
import { useIdeaLibrary } from "./use-idea-library";

const SHOWN_IDEAS = 20;

/** What the assistant could do for this person. */
export function ExplorePage() {
  const { session } = useRouteContext({ from: "/_account" });
  const { threadOpener } = useWorkspaceNavigation();
  const { ideas, start } = useIdeaLibrary(session, { limit: SHOWN_IDEAS, threadOpener });
  const track = useTrackAction();
  return (
    <AnalyticsScreen name="Explore">
      <ExploreIdeaSets
        sets={ideas}
        onChoose={(set, idea) => {
          // The call to track only returns a handler, so the trailing parentheses are what run it
          // at once.
          const properties = { set_id: set.setId, idea_id: idea.id };
          track("explore_idea", () => start(set, idea), properties)();
        }}
      />
    </AnalyticsScreen>
  );
}
