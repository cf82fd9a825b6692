/*
 * Lists the products of a tool's invocation and opens one of them in a dialog. A row passes its
 * item to the detail sheet, which from then on holds the item shown, whether the dialog is open,
 * and any notice or block. The button in the footer turns the shown item into a text and gives it
 * back to the sheet, through "ask" for an item with an action and through "request" for one to
 * buy. The same item supplies the terms by which the sheet knows it.
 */
import { type Ref, useMemo, useRef } from "react";
import { ToolCardFrame } from "@/renderer/cards/kit/tool-card-frame";
import { ToolCardImage } from "@/renderer/cards/kit/tool-card-image";
import { useDetailSheet } from "@/renderer/cards/kit/use-detail-sheet";
import { nameTerms, type Terms } from "@/renderer/cards/kit/use-read-terms";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import {
  DialogBody,
  DialogFill,
  DialogFooter,
  DialogHeader,
} from "@/renderer/design/composites/dialogs/dialog-parts";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { ToolCardProps } from "@/renderer/transcript/tools/tool-card";
import { type ItemResult, readItems } from "./item-records";
import styles from "./items.module.css";
import { ProductDetail } from "./product-detail";

/** Products, each with its details and one thing that the assistant can do about it. */
export function ItemResultsCard({ state: { invocation }, context }: ToolCardProps) {
  // The same invocation yields the same array, so the items keep their identity from one render to
  // the next.
  const items = useMemo(() => readItems(invocation), [invocation]);
  const sheet = useDetailSheet(items, context, { termsOf });
  // Separate from sheet.open: the dialog is drawn for as long as there is an item, and its button
  // is disabled as soon as the sheet isn't open.
  const { item: shown } = sheet;
  // Takes the first focus when the dialog opens, so that a repeated Enter doesn't land on the link
  // or the button.
  const detail = useRef<HTMLDivElement>(null);
  return (
    <>
      <ToolCardFrame className={styles.list}>
        <OptionGroup layout="plain">
          {items.map((item) => (
            <Row
              key={item.id}
              leading={
                <ToolCardImage url={item.images[0]} fit="contain" style={{ inlineSize: 48, blockSize: 48 }} />
              }
              title={<bdi>{item.title}</bdi>}
              detail={[item.price, item.seller].filter(Boolean).join(" · ")}
              aria-haspopup="dialog"
              onClick={() => sheet.show(item)}
            />
          ))}
        </OptionGroup>
      </ToolCardFrame>
      {shown && (
        <Dialog
          panel
          open={sheet.open}
          onOpenChange={sheet.setOpen}
          size="compact"
          title={shown.title}
          initialFocus={detail}
        >
          <DialogFill>
            <DialogHeader title={<bdi>{shown.title}</bdi>} />
            <DialogBody>
              <AnalyticsScreen name="ItemDetails">
                <ItemDetail ref={detail} item={shown} />
              </AnalyticsScreen>
            </DialogBody>
            <DialogFooter
              alert={sheet.notice && <Notice>{sheet.notice}</Notice>}
              primary={
                <Button
                  disabled={!sheet.open || sheet.blocked}
                  onClick={() => sheet[shown.action ? "ask" : "request"](requestFor(shown))}
                >
                  {actionLabel(shown)}
                </Button>
              }
            />
          </DialogFill>
        </Dialog>
      )}
    </>
  );
}

/**
 * Description, delivery and reason become one text with a blank line between them; those that are
 * missing leave no gap.
 */
function ItemDetail({ ref, item }: Readonly<{ ref: Ref<HTMLDivElement>; item: ItemResult }>) {
  const { title, images, seller, variant, price, description, delivery, reason, url, checkedAt } = item;
  return (
    <ProductDetail
      ref={ref}
      title={title}
      images={images}
      merchant={seller}
      selection={variant}
      price={price}
      details={[description, delivery, reason].filter(Boolean).join("\n\n")}
      url={url}
      checkedAt={checkedAt}
    />
  );
}

/**
 * An item without an action is one to buy. The copy therefore needs a key for "buy" and for each
 * action that the schema lets through.
 */
function actionLabel({ action }: ItemResult): string {
  return rendererCopy[`chat.tool.items.${action ?? "buy"}`];
}

/**
 * What the viewer agrees to by pressing the button, its label included. Images, reason and
 * checkedAt aren't among the terms. A field that starts to matter to the purchase belongs here
 * too.
 */
function termsOf(item: ItemResult): Terms {
  const { title, seller, variant, price, description, delivery, url } = item;
  return [actionLabel(item), title, seller, variant, price, description, delivery, url];
}

/**
 * A request with an action names title and link alone. One to buy also names the variant and the
 * price, and where there is no price it says that the price is unconfirmed instead of leaving it
 * out.
 */
function requestFor({ action, title, url, variant, price }: ItemResult): string {
  return action
    ? rendererCopy[`chat.tool.items.${action}_request`]({ title, url })
    : nameTerms(rendererCopy["chat.tool.items.buy_request"]({ title, url }), [
        variant,
        price ?? rendererCopy["chat.price.unconfirmed"],
      ]);
}
