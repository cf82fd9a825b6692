/*
 * Lists an item's fields with their labels, values and, for secrets, whether one is saved. Nothing
 * is fetched here: the parent holds the one revealed secret and passes it down with the name of
 * its field, and a row reports a press on its toggle by that same name.
 */
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { cardNetworkName } from "@/renderer/vault/cards/card-metadata";
import { fieldLabel } from "@/renderer/vault/fields/field-specs";
import { RevealToggle } from "@/renderer/vault/form/reveal-toggle";
import type { WalletField, WalletItem } from "@/renderer/vault/items/wallet-item";
import styles from "./wallet-item.module.css";

type Reveal = Readonly<{
  /** The secret that shows, and its field. */
  revealed: Readonly<{ name: string; value: string }> | undefined;
  /** The name of the field whose secret is on its way. */
  revealing: string | undefined;
  disabled: boolean;
  onToggle(name: string): void;
}>;

/** These show elsewhere on the page. */
const SHOWN_ELSEWHERE = ["label", "authorized_services"];

/**
 * The rest parameter gathers all the reveal props into one object, which a row gets whole or not
 * at all. Its absence is what leaves out the toggle.
 */
export function WalletItemFields({ item, ...reveal }: Reveal & Readonly<{ item: WalletItem }>) {
  const fields = item.fields.filter(({ name }) => !SHOWN_ELSEWHERE.includes(name));
  // An item with nothing but a label gets no empty group.
  if (fields.length === 0) return null;
  return (
    <OptionGroup>
      {fields.map((field) => (
        <WalletFieldRow
          key={field.name}
          field={field}
          reveal={item.kind === "secure_item" && isRevealable(field) ? reveal : undefined}
        />
      ))}
    </OptionGroup>
  );
}

/** The service hands out no other secret. */
function isRevealable({ name, secured, writer, status }: WalletField): boolean {
  return name === "password" && secured && writer === "user" && status === "set";
}

function WalletFieldRow({ field, reveal }: Readonly<{ field: WalletField; reveal?: Reveal }>) {
  const { name, type, secured, status, value } = field;
  // The parent keeps a single secret for the whole item, so the name must match before a row may
  // show it.
  const revealed = reveal?.revealed?.name === name ? reveal.revealed.value : undefined;
  // A `card_brand` of "visa" reads "Visa". A brand without a known name, and a field of any other
  // name, falls back to the raw value.
  const readable = (name === "card_brand" && cardNetworkName(value)) || value;
  // A revealed secret comes first. A secured field without one yields `undefined` even if it
  // carries a value, so that value is never drawn.
  const shown = revealed ?? (secured ? undefined : readable);
  // Stands in whenever `shown` is empty, so a plain field without a value reads as unset.
  const state = rendererCopy[secured && status === "set" ? "wallet.field.saved" : "wallet.field.unset"];
  return (
    <Row
      title={fieldLabel(name, type)}
      multiline
      detail={
        shown ? (
          <bdi data-dd-privacy="hidden" className={reveal && styles.secret}>
            {shown}
          </bdi>
        ) : (
          <span className={styles.muted}>{state}</span>
        )
      }
      action={
        reveal && (
          <RevealToggle
            shown={revealed !== undefined}
            loading={reveal.revealing === name}
            disabled={reveal.disabled}
            onClick={() => reveal.onToggle(name)}
          />
        )
      }
    />
  );
}
