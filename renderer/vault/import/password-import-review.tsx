import { useHoldDialogUnsaved } from "@/renderer/design/composites/dialogs/dialog-frame-context";
import { ChoiceRow } from "@/renderer/design/composites/fields/choice-row";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { DoneMark } from "@/renderer/design/composites/status/done-mark";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { ButtonRow } from "@/renderer/design/foundation/buttons/button-row";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { BackIcon, ChevronForwardIcon } from "@/renderer/design/foundation/icons/icons";
import { PageHeader } from "@/renderer/design/foundation/typography/page-header";
import { Text } from "@/renderer/design/foundation/typography/text";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { numberFormat } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { VaultHero } from "@/renderer/vault/kit/vault-hero";
import { VaultPage } from "@/renderer/vault/kit/vault-page";
import { LeftOutLogins } from "./left-out-logins";
import styles from "./password-import.module.css";
import { tallyText } from "./tally-text";
import { areAllSelected, type ImportEntry, offeredIn, passwordEnds } from "./unsaved-import";
import type { PasswordImportModel } from "./use-password-import";

type Props = Readonly<{
  passwords: PasswordImportModel;
  entries: readonly ImportEntry[];
  /** Leaves the import. A save that runs goes on. */
  onLeave(): void;
}>;

const PAGE_SIZE = 50;

/** What was read, for the person to choose from, and once it is saved what became of it. */
export function PasswordImportReview({ passwords, entries, onLeave }: Props) {
  const { busy, close } = passwords;
  return (
    <VaultPage label={rendererCopy["wallet.import.title"]} onBack={busy === "save" ? onLeave : close}>
      <PageHeader>{rendererCopy["wallet.import.title"]}</PageHeader>
      {entries.length > 0 ? (
        <ImportChoice {...{ passwords, entries }} />
      ) : (
        <ImportOutcome {...{ passwords, onLeave }} />
      )}
    </VaultPage>
  );
}

/** Names what has stayed behind before it says that the file can go. */
function ImportOutcome({ passwords, onLeave }: Omit<Props, "entries">) {
  const { counts, leftOut, isFromFile } = passwords;
  const ending = (
    <>
      <Text tone="tertiary">{rendererCopy["wallet.import.privacy"]}</Text>
      {isFromFile && <Text>{rendererCopy["wallet.import.delete_file"]}</Text>}
      <Button onClick={onLeave}>{rendererCopy["common.action.done"]}</Button>
    </>
  );
  return (
    <>
      <VaultHero icon={<DoneMark size={26} />} title={rendererCopy["wallet.import.done"]}>
        <output>{tallyText(counts)}</output>
        {leftOut.length === 0 && ending}
      </VaultHero>
      <LeftOutLogins logins={leftOut}>
        <div className={styles.ending}>{ending}</div>
      </LeftOutLogins>
    </>
  );
}

function ImportChoice({ passwords, entries }: Omit<Props, "onLeave">) {
  const { selected, counts, busy, error, selectAll, save, stop, finish } = passwords;
  const isBegun =
    entries.some((entry) => entry.selected === entry.isSpare) || counts.imported + counts.existing > 0;
  useHoldDialogUnsaved(selected.length > 0 && isBegun && busy !== "save");
  const track = useTrackAction();
  const pageCount = Math.ceil(entries.length / PAGE_SIZE);
  // Whoever saves the last page's entries sees the page before.
  const page = Math.min(passwords.page, pageCount - 1);
  const shown = entries.slice(page * PAGE_SIZE, (page + 1) * PAGE_SIZE);
  const isBusy = busy !== undefined;
  const tally = tallyText(counts);
  // A label that changed with each login would take longer to draw than the login to save.
  const count = useLastDefined(busy === "save" ? undefined : selected.length) ?? selected.length;
  const endOf = passwordEnds(entries);
  const areAllKnown = entries.every(({ knownAs }) => knownAs);
  return (
    <>
      {/* Without them the end of the page is in sight, where the save can be stopped. */}
      {busy !== "save" && (
        <div data-dd-privacy="hidden" className={styles.review}>
          {pageCount > 1 && (
            <ImportReviewPager {...{ page, pageCount }} disabled={isBusy} onPage={passwords.setPage} />
          )}
          <ImportEntries
            title={rendererCopy["wallet.import.review"]}
            entries={shown.filter(({ knownAs }) => !knownAs)}
            {...{ endOf, passwords }}
          />
          <ImportEntries
            title={rendererCopy["wallet.import.known"]}
            description={rendererCopy["wallet.import.known_choice"]}
            entries={shown.filter(({ knownAs }) => knownAs)}
            {...{ endOf, passwords }}
          />
        </div>
      )}
      {tally && <output aria-busy={busy === "save"}>{tally}</output>}
      <ValidationMessage>{error}</ValidationMessage>
      <ButtonRow
        leading={
          busy !== "save" &&
          offeredIn(entries).length > 0 && (
            <Button variant="tertiary" size="small" disabled={isBusy} onClick={selectAll}>
              {
                rendererCopy[
                  areAllSelected(entries) ? "wallet.import.select_none" : "wallet.import.select_all"
                ]
              }
            </Button>
          )
        }
        primary={
          areAllKnown && selected.length === 0 ? (
            <Button onClick={finish}>{rendererCopy["wallet.import.keep_known"]}</Button>
          ) : (
            <Button
              loading={busy === "save"}
              disabled={isBusy || selected.length === 0}
              focusableWhenDisabled
              onClick={track("password_import_save", save)}
            >
              {rendererCopy["wallet.import.action"]({ count })}
            </Button>
          )
        }
      >
        {busy === "save" && (
          <Button variant="secondary" disabled={!stop} onClick={() => stop?.()}>
            {rendererCopy["common.action.stop"]}
          </Button>
        )}
        {!areAllKnown && selected.length === 0 && counts.imported + counts.existing > 0 && (
          <Button variant="secondary" disabled={isBusy} onClick={finish}>
            {rendererCopy["common.action.done"]}
          </Button>
        )}
      </ButtonRow>
    </>
  );
}

type EntriesProps = Readonly<{
  title: string;
  description?: string;
  entries: readonly ImportEntry[];
  endOf(entry: ImportEntry): string;
  passwords: PasswordImportModel;
}>;

function ImportEntries({ title, description, entries, endOf, passwords }: EntriesProps) {
  if (entries.length === 0) return null;
  return (
    <OptionGroup isChoice="multiple" {...{ title, description }}>
      {entries.map((entry) => (
        <ChoiceRow
          key={entry.id}
          multiple
          label={entry.login.label}
          detail={[entry.login.site, entry.login.username, endOf(entry)].filter(Boolean).join(" · ")}
          checked={entry.selected}
          disabled={passwords.busy !== undefined}
          onChange={() => passwords.toggle(entry)}
        />
      ))}
    </OptionGroup>
  );
}

type PagerProps = Readonly<{
  page: number;
  pageCount: number;
  disabled: boolean;
  onPage(page: number): void;
}>;

function ImportReviewPager({ page, pageCount, disabled, onPage }: PagerProps) {
  const track = useTrackAction();
  const position = [page + 1, pageCount].map((number) => numberFormat().format(number)).join(" / ");
  return (
    <nav aria-label={rendererCopy["vault.import.pages"]} className={styles.pager}>
      <IconButton
        label={rendererCopy["vault.import.previous_page"]}
        disabled={disabled || page === 0}
        focusableWhenDisabled
        onClick={track("password_import_previous", () => onPage(page - 1))}
      >
        <BackIcon size={18} />
      </IconButton>
      <span aria-live="polite">{position}</span>
      <IconButton
        label={rendererCopy["vault.import.next_page"]}
        disabled={disabled || page === pageCount - 1}
        focusableWhenDisabled
        onClick={track("password_import_next", () => onPage(page + 1))}
      >
        <ChevronForwardIcon size={18} />
      </IconButton>
    </nav>
  );
}
