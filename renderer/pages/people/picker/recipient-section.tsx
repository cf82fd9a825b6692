/*
 * Draws one group of recipients, either as rows that act on a click or as boxes to tick, depending
 * on the `mode`. The section works out each row's state from the recipient's key and passes down
 * plain values and one shared handler, so that the memoised rows render again only when something
 * of their own changes. The row that an Enter would take carries a mark in the DOM, which
 * `usePickerKeys` looks for.
 */
import { memo } from "react";
import { ChoiceRow } from "@/renderer/design/composites/fields/choice-row";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import type { RowLayout } from "@/renderer/design/composites/fields/row-layout";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { type Recipient, recipientKey } from "@/renderer/pages/people/directory/recipient";
import { recipientDetail, recipientName } from "@/renderer/pages/people/directory/recipient-names";
import { RecipientAvatar } from "./recipient-avatar";

/** Whether a click on somebody is all that it takes, or one choice of several. */
export type RecipientChoice = Readonly<
  | {
      /**
       * While a pick is under way every row is disabled, so a second one can't begin. Only the row
       * with that key shows as busy.
       */
      mode: "pick";
      /** Of the recipient whose pick is under way. */
      busyKey?: string;
      onPick(recipient: Recipient): void;
    }
  | {
      mode: "choose";
      /**
       * By `recipientKey`, which is how a row finds out whether it is ticked.
       */
      selected: ReadonlyMap<string, Recipient>;
      disabled?: boolean;
      onToggle(recipient: Recipient): void;
    }
>;

type Props = RecipientChoice &
  Readonly<{
    title?: string;
    /** Names a section without a title. */
    label?: string;
    recipients: readonly Recipient[];
    /** Whom an Enter in the search takes (`usePickerKeys`). */
    meant?: Recipient;
    photoOf(recipient: Recipient): string | undefined;
    layout?: RowLayout;
  }>;

export function RecipientSection({ title, label, recipients, meant, photoOf, layout, ...choice }: Props) {
  // A handler with a new identity would make all memoised rows render again.
  const choose = useStableCallback(choice.mode === "pick" ? choice.onPick : choice.onToggle);
  return (
    <OptionGroup
      title={title}
      label={label}
      layout={layout}
      isChoice={choice.mode === "choose" ? "multiple" : false}
    >
      {recipients.map((recipient) => {
        // Busy and ticked rows are found by key, but `meant` is compared by identity. It has to be
        // one of these very objects, since an equal copy would mark no row.
        const key = recipientKey(recipient);
        return choice.mode === "pick" ? (
          <PickRow
            key={key}
            recipient={recipient}
            isMeant={recipient === meant}
            photo={photoOf(recipient)}
            busy={choice.busyKey === key}
            disabled={choice.busyKey !== undefined}
            onPick={choose}
          />
        ) : (
          <ToggleRow
            key={key}
            recipient={recipient}
            isMeant={recipient === meant}
            photo={photoOf(recipient)}
            checked={choice.selected.has(key)}
            disabled={choice.disabled}
            onToggle={choose}
          />
        );
      })}
    </OptionGroup>
  );
}

type PickProps = Readonly<{
  recipient: Recipient;
  isMeant: boolean;
  photo?: string;
  busy: boolean;
  disabled: boolean;
  onPick(recipient: Recipient): void;
}>;

/**
 * React writes a false `data-` attribute as "false", and the selector `[data-meant]` would match
 * that too. Undefined leaves the attribute out.
 */
const PickRow = memo(function PickRow({ recipient, isMeant, photo, onPick, ...state }: PickProps) {
  return (
    <Row
      {...state}
      leading={<RecipientAvatar recipient={recipient} photo={photo} />}
      title={<bdi data-meant={isMeant || undefined}>{recipientName(recipient)}</bdi>}
      detail={detailOf(recipient)}
      onClick={() => onPick(recipient)}
    />
  );
});

type ToggleProps = Readonly<{
  recipient: Recipient;
  isMeant: boolean;
  photo?: string;
  checked: boolean;
  disabled?: boolean;
  onToggle(recipient: Recipient): void;
}>;

const ToggleRow = memo(function ToggleRow({ recipient, isMeant, photo, onToggle, ...state }: ToggleProps) {
  return (
    <ChoiceRow
      {...state}
      multiple
      leading={<RecipientAvatar recipient={recipient} photo={photo} />}
      label={<bdi data-meant={isMeant || undefined}>{recipientName(recipient)}</bdi>}
      detail={detailOf(recipient)}
      onChange={() => onToggle(recipient)}
    />
  );
});

/** A handle and a number read from the left in every language. */
function detailOf(recipient: Recipient) {
  const detail = recipientDetail(recipient);
  return detail && <bdi dir="ltr">{detail}</bdi>;
}
