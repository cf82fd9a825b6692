/*
 * Takes the people found in Slack to a launched import over two screens, with a detour to choose
 * other channels. Continuing from the first screen sends the picks and the typed addresses to
 * `work.review`, whose answer goes into the query cache and returns as `record`. The last screen
 * shows and launches what that record has selected, not the local picks, so what the person
 * confirms is what the service holds. After the launch, `onLaunched` lets the caller start the
 * actual run.
 */
import { type ComponentProps, useState } from "react";
import { useHoldDialogUnsaved } from "@/renderer/design/composites/dialogs/dialog-frame-context";
import { ChoiceRow } from "@/renderer/design/composites/fields/choice-row";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { TextField } from "@/renderer/design/composites/fields/text-field";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { useLifetimeController } from "@/renderer/design/foundation/hooks/use-lifetime-controller";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useSingleMutation } from "@/renderer/platform/query/use-single-mutation";
import type { SlackImport } from "@/renderer/platform/workspaces/slack-import";
import { SlackChannelsSummary } from "./slack-channels";
import { otherEmailOf, selectedIds, splitAddresses, toggled } from "./slack-import-rules";
import { SlackImportSetup } from "./slack-import-setup";
import { SlackImportStep, SlackImportStepFooter, useSkipAction } from "./slack-import-step";

/**
 * These four props are passed on as they are to `SlackImportSetup` for the detour, so their types
 * are taken from it.
 */
type Props = Pick<ComponentProps<typeof SlackImportSetup>, "source" | "workspace" | "work" | "onDone"> &
  Readonly<{
    record: SlackImport;
    /** What the person has typed. It outlives a search for the people of other channels. */
    addresses: string;
    onAddressesChange(text: string): void;
    onLaunched(): void;
  }>;

/** Chooses whom to invite, and shows them once more before anything is sent. */
export function SlackPeopleReview(props: Props) {
  const { record, addresses, onAddressesChange, onLaunched, ...step } = props;
  const { workspace, work, onDone } = step;
  const lifetime = useLifetimeController();
  // Local and not derived from the record, so each mount begins with the people, also after a new
  // search.
  const [place, setPlace] = useState<"people" | "channels" | "launch">("people");
  /** Until the person chooses, what the service has counts. */
  const [picked, setPicked] = useState<readonly string[]>();
  // Only `undefined` falls back to the record. Somebody who unticks everyone leaves an empty
  // array, which counts as a choice of nobody.
  const chosen = picked ?? selectedIds(record);
  const reviewing = useSingleMutation({
    run: () => work.review(chosen, splitAddresses(addresses), lifetime.current.signal),
    // The work object has already put the new record into the cache when this runs, so dropping
    // the picks does not bring back the old selection. The addresses are cleared because they have
    // been handed over; otherwise going back and continuing would send them again.
    onSuccess() {
      setPicked(undefined);
      onAddressesChange("");
      setPlace("launch");
    },
  });
  // Covers only the picks. Typed addresses live in the caller, which holds the dialog for them
  // itself.
  useHoldDialogUnsaved(picked !== undefined && !reviewing.isPending);
  const skip = useSkipAction(onDone);
  const track = useTrackAction();

  // Leaving this form without preparing keeps the picks, since the record has not changed. Passing
  // the record as `start` preselects its account and channels.
  if (place === "channels") {
    return (
      <SlackImportSetup
        {...step}
        start={record}
        onDone={() => setPlace("people")}
        onPrepared={() => {
          // The picks are ids of people from the former channels and may not fit the new ones, so
          // the service's selection counts again. The typed addresses do not depend on channels
          // and stay.
          setPicked(undefined);
          setPlace("people");
        }}
      />
    );
  }
  // Going back shows the record's selection, as the picks were dropped after the review.
  if (place === "launch") {
    return (
      <SlackLaunchReview {...{ workspace, work, record, onLaunched }} onBack={() => setPlace("people")} />
    );
  }

  const people = record.recipients.filter(({ excluded }) => !excluded);
  // Someone excluded as "self" appears in neither list. "email_unavailable" gets its own text in
  // the rows below, and all other reasons share the one for inactive people.
  const excluded = record.recipients.filter((each) => each.excluded && each.excluded !== "self");
  // An empty choice is not blocked here. With nobody ticked and no address typed the review is
  // still sent, and the last screen then offers to launch with the chats only.
  return (
    <SlackImportStep
      title={rendererCopy["workspace.import.people_title"]}
      detail={rendererCopy["workspace.import.people_description"]}
      onSubmit={track("review_import", () => reviewing.mutate())}
    >
      <SlackChannelsSummary
        channels={record.channels}
        disabled={reviewing.isPending}
        onChange={() => setPlace("channels")}
      />
      {people.length > 0 && (
        <OptionGroup isChoice="multiple" title={rendererCopy["workspace.import.people"]}>
          {people.map((person) => (
            <ChoiceRow
              key={person.id}
              multiple
              label={<bdi>{person.name}</bdi>}
              detail={otherEmailOf(person)}
              checked={chosen.includes(person.id)}
              disabled={reviewing.isPending}
              onChange={() => setPicked(toggled(chosen, person.id))}
            />
          ))}
        </OptionGroup>
      )}
      <TextField
        size="regular"
        label={rendererCopy["workspace.import.manual"]}
        placeholder={rendererCopy["workspace.import.manual_placeholder"]}
        autoComplete="off"
        autoCapitalize="none"
        spellCheck={false}
        dir="ltr"
        value={addresses}
        readOnly={reviewing.isPending}
        onValueChange={onAddressesChange}
      />
      {excluded.length > 0 && (
        <OptionGroup title={rendererCopy["workspace.import.excluded"]}>
          {excluded.map(({ id, name, excluded: reason }) => (
            <Row
              key={id}
              title={<bdi>{name}</bdi>}
              detail={
                reason === "email_unavailable"
                  ? rendererCopy["workspace.import.email_unavailable"]
                  : rendererCopy["workspace.import.inactive"]
              }
            />
          ))}
        </OptionGroup>
      )}
      <SlackImportStepFooter
        error={reviewing.isError ? rendererCopy["workspace.import.launch_failed"] : undefined}
        secondary={{ ...skip, disabled: reviewing.isPending }}
        primary={{ label: rendererCopy["common.action.continue"], loading: reviewing.isPending }}
      />
    </SlackImportStep>
  );
}

type LaunchProps = Pick<Props, "workspace" | "work" | "record" | "onLaunched"> & Readonly<{ onBack(): void }>;

/**
 * Needs a record that has been through the review, because it has no picks or addresses of its
 * own. A failed launch leaves the person here with a message and the button to try again.
 */
function SlackLaunchReview({ workspace, work, record, onLaunched, onBack }: LaunchProps) {
  const lifetime = useLifetimeController();
  const launching = useSingleMutation({
    // Sends the ids that the reviewed record has selected. `work.launch` passes an empty list of
    // addresses along, as those went out with the review.
    run: () => work.launch(selectedIds(record), lifetime.current.signal),
    onSuccess: onLaunched,
  });
  const track = useTrackAction();
  // Decides both the list and the button. With two of three recipients selected, two rows are
  // shown and the label gets a count of 2; with none, the list is left out and the label speaks of
  // chats only.
  const invited = record.recipients.filter(({ selected }) => selected);
  return (
    <SlackImportStep
      title={rendererCopy["workspace.import.review_title"]}
      detail={rendererCopy["workspace.import.review_summary"]({ name: workspace.name })}
      onSubmit={track("launch_import", () => launching.mutate())}
    >
      <SlackChannelsSummary channels={record.channels} />
      {invited.length > 0 && (
        <OptionGroup title={rendererCopy["workspace.import.invites"]}>
          {invited.map((person) => (
            <Row key={person.id} title={<bdi>{person.name}</bdi>} detail={otherEmailOf(person)} />
          ))}
        </OptionGroup>
      )}
      <SlackImportStepFooter
        error={launching.isError ? rendererCopy["workspace.import.launch_failed"] : undefined}
        secondary={{
          label: rendererCopy["common.action.back"],
          disabled: launching.isPending,
          onClick: track("back", () => onBack()),
        }}
        primary={{
          label:
            invited.length > 0
              ? rendererCopy["workspace.import.send"]({ count: invited.length })
              : rendererCopy["workspace.import.chats_only"],
          loading: launching.isPending,
        }}
      />
    </SlackImportStep>
  );
}
