import { type RefObject, useState } from "react";
import { CenterBox } from "@/renderer/design/composites/fields/center-box";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { PlusIcon } from "@/renderer/design/foundation/icons/icons";
import { ideaEventProperties } from "@/renderer/ideas/idea-event-properties";
import type { LibraryIdea, LibraryIdeaSet } from "@/renderer/ideas/idea-library";
import { useIdeaShownTracking } from "@/renderer/ideas/use-idea-shown-tracking";
import { IdeaCard } from "@/renderer/pages/ideas/idea-card";
import type { useComposerIdeas } from "@/renderer/pages/ideas/use-idea-library";
import { PickerPage, RecipientRows } from "@/renderer/pages/people/picker/picker-page";
import { usePickerKeys } from "@/renderer/pages/people/picker/use-picker-keys";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useSingleMutation } from "@/renderer/platform/query/use-single-mutation";
import { isPersonWriting } from "@/renderer/platform/watch-person";
import { ThreadVisibilityToggle } from "@/renderer/threads/thread-visibility-toggle";
import styles from "./vesk-thread-page.module.css";

/** What there is to begin with, and how. */
export type VeskThreads = ReturnType<typeof useComposerIdeas>;

type Props = Readonly<{
  vesk: VeskThreads;
  /** A thread of a workspace can be public there. */
  isInWorkspace: boolean;
  dialog: Readonly<{ start: RefObject<HTMLButtonElement | null>; close(): void }>;
}>;

/** Starts a thread with the assistant: an empty one, or one that begins with an idea. */
export function VeskThreadPage({ vesk, isInWorkspace, dialog }: Props) {
  const [isPublic, setPublic] = useState(false);
  const { rows, onRowsKey } = usePickerKeys();
  const isLoading = vesk.ideas.every(({ ideas }) => ideas.length === 0);
  const visibility = isPublic ? "public_description" : "private_description";

  // Until the thread is there the dialog stays. Behind it the keys would go to the chat that is open.
  const opening = useSingleMutation({ run: (open: () => Promise<boolean>) => open() });
  function begin(open: () => Promise<boolean>) {
    // The second click of a double click may land while the dialog fades.
    if (!opening.data) opening.mutate(open, { onSuccess: (isOpen) => isOpen && dialog.close() });
  }
  const start = () => begin(() => vesk.onCreate(isPublic));
  return (
    <PickerPage
      heading={rendererCopy["sharing.vesk_thread.title"]}
      action={isInWorkspace && <ThreadVisibilityToggle isPublic={isPublic} onChange={setPublic} />}
      description={isInWorkspace && rendererCopy[`thread_settings.visibility.${visibility}`]}
      centerActions
      primary={
        <Button
          ref={dialog.start}
          leading={<PlusIcon size={16} />}
          loading={opening.isPending}
          onClick={start}
          // With the focus here, a letter can only be the first of what the thread is for, or still be held from the shortcut.
          onKeyDown={({ repeat }) => !repeat && isPersonWriting() && start()}
        >
          {rendererCopy["sharing.vesk_thread.start"]}
        </Button>
      }
    >
      {isLoading && (
        <CenterBox aria-busy>
          <Spinner />
        </CenterBox>
      )}
      <RecipientRows rows={rows} onKeyDown={onRowsKey}>
        {vesk.ideas.map((set) => (
          <IdeaList
            key={set.setId ?? "library"}
            set={set}
            onChoose={(idea) => begin(() => vesk.onChoose(set, idea, isPublic))}
          />
        ))}
      </RecipientRows>
    </PickerPage>
  );
}

type ListProps = Readonly<{
  set: LibraryIdeaSet;
  onChoose(idea: LibraryIdea): void;
}>;

function IdeaList({ set, onChoose }: ListProps) {
  const track = useTrackAction();
  useIdeaShownTracking(set.setId ?? "generic", set, [...set.ideas.keys()], "new_chat");
  return (
    <ul className={styles.ideas}>
      {set.ideas.map((idea, position) => (
        <li key={idea.id}>
          <IdeaCard
            idea={idea}
            onClick={track(
              "idea_card",
              () => onChoose(idea),
              ideaEventProperties(set, idea, position, "new_chat"),
            )}
          />
        </li>
      ))}
    </ul>
  );
}
