/*
 * Lays the ideas of all sets out as one grid of cards, with a spinner while there are none. The
 * sets are flattened in their given order, but each card remembers its own set, so onChoose
 * reports both.
 */
import { CenterBox } from "@/renderer/design/composites/fields/center-box";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import type { LibraryIdea, LibraryIdeaSet } from "@/renderer/ideas/idea-library";
import { WidgetGridList, WidgetGridSection, WidgetGridSizer } from "@/renderer/pages/apps/grid/grid-layout";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { IdeaCard } from "./idea-card";

type Props = Readonly<{
  sets: readonly LibraryIdeaSet[];
  onChoose(set: LibraryIdeaSet, idea: LibraryIdea): void;
}>;

export function ExploreIdeaSets({ sets, onChoose }: Props) {
  const title = rendererCopy["ideas.explore.title"];
  // Loading is inferred from emptiness: one idea in one set ends it. It is also true for an empty
  // list of sets, because every holds for no elements, so the spinner shows then too.
  const isLoading = sets.every(({ ideas }) => ideas.length === 0);
  return (
    <WidgetGridSection title={title}>
      {isLoading && (
        <CenterBox>
          <Spinner label={rendererCopy["ideas.loading"]} />
        </CenterBox>
      )}
      <WidgetGridSizer>
        {(size) => (
          <WidgetGridList label={title} size={size}>
            {sets.flatMap((set) =>
              set.ideas.map((idea) => (
                <li key={`${set.setId ?? "library"} ${idea.id}`}>
                  <IdeaCard idea={idea} onClick={() => onChoose(set, idea)} />
                </li>
              )),
            )}
          </WidgetGridList>
        )}
      </WidgetGridSizer>
    </WidgetGridSection>
  );
}
