import { useHoldDialogUnsaved } from "@/renderer/design/composites/dialogs/dialog-frame-context";
import { ChoiceRow } from "@/renderer/design/composites/fields/choice-row";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { DoneMark } from "@/renderer/design/composites/status/done-mark";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { ButtonRow } from "@/renderer/design/foundation/buttons/button-row";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { BackIcon, ChevronForwardIcon } from "@/renderer/design/foundation/icons/icons";
import { PageHeader } from "@/renderer/design/foundation/typography/page-header";
import { Text } from "@/renderer/design/foundation/typography/text";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { numberFormat } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { VaultHero } from "@/renderer/vault/kit/vault-hero";
import { VaultPage } from "@/renderer/vault/kit/vault-page";
import styles from "./password-import.module.css";
import type { ImportEntry, ImportTally } from "./unsaved-import";
import type { PasswordImportModel } from "./use-password-import";

type Props = Readonly<{
  passwords: PasswordImportModel;
  entries: readonly ImportEntry[];
  onDone(): void;
}>;

const PAGE_SIZE = 50;

/** What was read, for the person to choose from, and once it is saved what became of it. */
export function PasswordImportReview({ passwords, entries, onDone }: Props) {
  const { counts, busy, isFromFile, close } = passwords;
  return (
    <VaultPage label={rendererCopy["wallet.import.title"]} dismissible={busy !== "save"} onBack={close}>
      <PageHeader>{rendererCopy["wallet.import.title"]}</PageHeader>
      {entries.length > 0 ? (
        <ImportChoice {...{ passwords, entries }} />
      ) : (
        <VaultHero icon={<DoneMark size={26} />} title={rendererCopy["wallet.import.done"]}>
          <output>{tallyText(counts)}</output>
          {isFromFile && <Text>{rendererCopy["wallet.import.delete_file"]}</Text>}
          <Button onClick={onDone}>{rendererCopy["common.action.done"]}</Button>
        </VaultHero>
      )}
    </VaultPage>
  );
}

function ImportChoice({ passwords, entries }: Omit<Props, "onDone">) {
  const { selected, counts, busy, error, toggle, selectAll, save } = passwords;
  const isBegun = selected.length < entries.length || counts.imported + counts.existing > 0;
  useHoldDialogUnsaved(selected.length > 0 && isBegun);
  const track = useTrackAction();
  const pageCount = Math.ceil(entries.length / PAGE_SIZE);
  // Whoever saves the last page's entries sees the page before.
  const page = Math.min(passwords.page, pageCount - 1);
  const isBusy = busy !== undefined;
  const tally = tallyText(counts);
  return (
    <>
      <div data-dd-privacy="hidden" className={styles.review}>
        {pageCount > 1 && (
          <ImportReviewPager {...{ page, pageCount }} disabled={isBusy} onPage={passwords.setPage} />
        )}
        <OptionGroup isChoice="multiple" title={rendererCopy["wallet.import.review"]}>
          {entries.slice(page * PAGE_SIZE, (page + 1) * PAGE_SIZE).map((entry) => {
            const { label, site, username } = entry.login;
            return (
              <ChoiceRow
                key={`${site} ${username}`}
                multiple
                label={label}
                detail={[site, username].filter(Boolean).join(" · ")}
                checked={entry.selected}
                disabled={isBusy}
                onChange={() => toggle(entry)}
              />
            );
          })}
        </OptionGroup>
      </div>
      {tally && <output aria-busy={busy === "save"}>{tally}</output>}
      <ValidationMessage>{error}</ValidationMessage>
      <ButtonRow
        leading={
          <Button variant="tertiary" size="small" disabled={isBusy} onClick={selectAll}>
            {
              rendererCopy[
                selected.length === entries.length ? "wallet.import.select_none" : "wallet.import.select_all"
              ]
            }
          </Button>
        }
        primary={
          <Button
            loading={busy === "save"}
            disabled={isBusy || selected.length === 0}
            focusableWhenDisabled
            onClick={track("password_import_save", save)}
          >
            {rendererCopy["wallet.import.action"]({ count: selected.length })}
          </Button>
        }
      />
    </>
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

function tallyText(counts: ImportTally): string {
  return (["imported", "existing", "skipped"] as const)
    .flatMap((outcome) =>
      counts[outcome] > 0 ? rendererCopy[`wallet.import.${outcome}`]({ count: counts[outcome] }) : [],
    )
    .join(" · ");
}
