/*
 * Shows the people a picker offers, or a spinner, a retry or an empty message in their place. Once
 * the directory has loaded, sections are built from it and the search, put in order for the query,
 * and cut to a limit that can grow. The rows before that cut also decide whom the typed name
 * means, and each section is told. What the lookup is doing matters only while there are no rows.
 */
import { useLayoutEffect, useMemo, useRef } from "react";
import { TitleBlock } from "@/renderer/design/composites/dialogs/title-block";
import { CenterBox } from "@/renderer/design/composites/fields/center-box";
import type { RowLayout } from "@/renderer/design/composites/fields/row-layout";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { useGrowingList } from "@/renderer/design/composites/layout/use-growing-list";
import { useFoundGroups } from "@/renderer/design/composites/menus/use-found-order";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { AlertIcon, InviteIcon, PersonIcon } from "@/renderer/design/foundation/icons/icons";
import { contactPhotoFor } from "@/renderer/pages/people/directory/contact-photos";
import { recipientKey } from "@/renderer/pages/people/directory/recipient";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { PeopleDirectory } from "@/renderer/platform/people/people-directory";
import styles from "./people-list.module.css";
import { firstRowsOf, type PeopleSearch, peopleSections, recipientsNamed } from "./people-sections";
import type { PickerDirectory } from "./picker-directory";
import { type RecipientChoice, RecipientSection } from "./recipient-section";
import type { PeopleSearchState } from "./use-people-search";

type Props = RecipientChoice &
  Pick<PeopleSearch, "excluded"> &
  Readonly<{
    search: PeopleSearchState;
    directory: PickerDirectory;
    /** By default, suggestions show where one click picks somebody. */
    showSuggested?: boolean;
    layout?: RowLayout;
  }>;

/** Everybody whom a page offers, in sections. */
export function PeopleList(props: Props) {
  const { people: state, onRetry } = props.directory;
  if (state.kind === "loaded") return <LoadedList {...props} people={state.people} />;
  return state.kind === "loading" ? <Loading /> : <LoadFailed onRetry={onRetry} />;
}

function Loading() {
  return (
    <CenterBox>
      <Spinner label={rendererCopy["sharing.people_on_vesk"]} />
    </CenterBox>
  );
}

/**
 * Serves two failures with different retries: the directory's own, and that of the lookup for a
 * query.
 */
function LoadFailed({ onRetry }: Pick<PickerDirectory, "onRetry">) {
  const retry = (
    <Button variant="secondary" onClick={onRetry}>
      {rendererCopy["common.action.retry"]}
    </Button>
  );
  return (
    <TitleBlock icon={AlertIcon} actions={retry}>
      {rendererCopy["sharing.people_load_failed"]}
    </TitleBlock>
  );
}

/**
 * Keyed by section id. The "number" section goes without a title.
 */
const TITLES = {
  number: undefined,
  suggested: rendererCopy["sharing.suggested"],
  people: rendererCopy["sharing.people_on_vesk"],
  contacts: rendererCopy["sharing.invite_to_vesk"],
} as const;

function LoadedList(props: Props & Readonly<{ people: PeopleDirectory }>) {
  const { people, search, directory, excluded, layout } = props;
  const { query, found, lookup, number } = search;
  // An explicit false wins over the mode, because `??` replaces only null and undefined. Left out,
  // it is true for "pick" and false for "choose".
  const showSuggested = props.showSuggested ?? props.mode === "pick";
  const offered = useMemo(
    () => peopleSections(people, { query, found, excluded, number }, showSuggested),
    [people, query, found, excluded, number, showSuggested],
  );
  const sections = useFoundGroups(offered, query, recipientKey);
  const { limit, more } = useGrowingList(query);
  // Counted before the cut. With 120 rows and a limit of 50, say, 50 are drawn, `more` follows
  // them, and a name is still compared with all 120.
  const rows = sections.flatMap(({ items }) => items);
  const rowCount = rows.length;
  // Chosen people are taken out after the names are matched, not before. If the query names only
  // Ann and she is chosen, nobody is meant, where matching without her could have moved on to
  // Anna.
  const chosen = props.mode === "choose" ? props.selected : undefined;
  // A name that means somebody who is chosen already doesn't mean whoever else's begins so.
  const named = recipientsNamed(rows, search).filter((recipient) => !chosen?.has(recipientKey(recipient)));
  // With two people left, "pick" gets nobody as `meant` and "choose" gets the first. With one
  // left, both get that one, and with none, undefined.
  const isUnclear = named.length > 1;
  // Among those who are chosen it shows who it was. Where a pick writes to them, it would be too late.
  const meant = isUnclear && props.mode === "pick" ? undefined : named[0];

  const top = useRef<HTMLDivElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another search starts at the top
  useLayoutEffect(() => {
    // Runs before the browser paints, so the new results don't flash at the old scroll position.
    // "nearest" leaves the list alone when its top is already in view, and the ref is null while a
    // spinner or message stands in its place.
    top.current?.scrollIntoView({ block: "nearest" });
  }, [query]);

  // These three checks apply to an empty list only. Rows that are already there stay while a
  // lookup runs or after it fails.
  if (rowCount === 0 && lookup.state === "running") return <Loading />;
  if (rowCount === 0 && lookup.state === "failed") return <LoadFailed onRetry={lookup.retry} />;
  if (rowCount === 0) return <NobodyFound isSearch={query.trim() !== ""} membersOf={directory.membersOf} />;
  // The attribute is left out altogether when the name is clear, because `false || undefined`
  // gives undefined. The "number" section keeps the "list" layout whatever the page asked for.
  return (
    <div className={styles.list} data-unclear={isUnclear || undefined}>
      <div ref={top} className={styles.top} />
      {firstRowsOf(sections, limit).map(({ key, id, items }) => (
        <RecipientSection
          key={key}
          {...props}
          title={TITLES[id]}
          label={TITLES.contacts}
          recipients={items}
          meant={meant}
          photoOf={(recipient) => contactPhotoFor(people, recipient, directory.photos)}
          layout={id === "number" ? "list" : layout}
        />
      ))}
      {rowCount > limit && more}
    </div>
  );
}

function NobodyFound({ isSearch, membersOf }: Readonly<{ isSearch: boolean; membersOf?: string }>) {
  // A picker limited to a workspace lands here even without a query, and then names the workspace.
  // A plain search without a match gets the title alone, and the invitation below is for an empty
  // directory with nothing typed.
  if (isSearch || membersOf !== undefined)
    return (
      <TitleBlock icon={PersonIcon} title={rendererCopy["create.no_users"]}>
        {membersOf !== undefined && rendererCopy["sharing.members_only"]({ workspace: membersOf })}
      </TitleBlock>
    );
  return (
    <TitleBlock icon={InviteIcon} title={rendererCopy["sharing.no_people"]}>
      {rendererCopy["sharing.first_dm.description"]}
    </TitleBlock>
  );
}
