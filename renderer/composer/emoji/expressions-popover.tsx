/*
 * Shows a popover with a tab for emoji and, where GIFs are offered, another for GIFs. A chosen
 * emoji closes the popover and is typed into the field; a chosen GIF is put into the cache and
 * sent, and then the popover closes. The caller owns whether it is open, and the GIF offer holds
 * the chosen tab, so the popover keeps no state of its own.
 */
import { type ReactElement, type RefObject, use } from "react";
import type { Gif } from "@/renderer/chat/model/content-block";
import { selectionOf, typeOver } from "@/renderer/composer/field/field-control";
import { CenterBox } from "@/renderer/design/composites/fields/center-box";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { EmojiPicker } from "@/renderer/design/composites/menus/emoji/emoji-picker";
import { type PopoverTab, TabbedPopover } from "@/renderer/design/composites/menus/tabbed-popover";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { PieceOnDemand } from "@/renderer/design/foundation/on-demand/piece-on-demand";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { GifResult } from "@/renderer/platform/media/gif-catalog";
import { onDemand } from "@/renderer/platform/on-demand";
import { useOptionalStore } from "@/renderer/platform/state/use-store";
import { GifCacheContext } from "@/renderer/transcript/media/media-contexts";
import type { GifOffer } from "./gif-offer";

const gifPanel = onDemand(() => import("@/renderer/composer/gifs/gif-panel"));

type Props = Readonly<{
  open: boolean;
  onOpenChange(open: boolean): void;
  field: RefObject<HTMLTextAreaElement | null>;
  gifs: GifOffer | undefined;
  trigger: ReactElement;
}>;

/** An emoji goes into the field, and a GIF is sent at once. */
export function ExpressionsPopover({ open, onOpenChange, field, gifs, trigger }: Props) {
  const track = useTrackAction();
  // The chosen tab lives in the offer's store, so without an offer there is nothing to read and
  // the emoji tab is shown.
  const tab = useOptionalStore(gifs?.tab) ?? "emoji";

  function insert(emoji: string | undefined) {
    // Closes even if no emoji was given or the field is gone; in those cases nothing is typed or
    // tracked.
    onOpenChange(false);
    if (!emoji || !field.current) return;
    track("emoji_insert")();
    // The selection is read at the moment of inserting, so the emoji goes to where the cursor is
    // then, replacing what is selected.
    typeOver(field.current, selectionOf(field.current), emoji);
  }

  const tabs: PopoverTab<"emoji" | "gifs">[] = [
    {
      value: "emoji",
      label: rendererCopy["chat.composer.expressions.emoji"],
      content: <EmojiPicker fills isChosen={open && tab === "emoji"} onValueChange={insert} />,
    },
  ];
  // The same offer decides the popover's label below, so the GIF tab and a name that covers more
  // than emoji appear and vanish together.
  if (gifs) {
    tabs.push({
      value: "gifs",
      label: rendererCopy["chat.composer.expressions.gifs"],
      content: <GifsTab gifs={gifs} active={open && tab === "gifs"} onSent={() => onOpenChange(false)} />,
    });
  }
  return (
    <TabbedPopover
      label={rendererCopy[`chat.composer.expressions.${gifs ? "insert" : "insert_emoji"}`]}
      tabsLabel={rendererCopy["chat.composer.expressions.tabs"]}
      open={open}
      onOpenChange={onOpenChange}
      tabs={tabs}
      tab={tab}
      onTabChange={(next) => gifs?.tab.set(next)}
      side="top"
      align="start"
      finalFocus={field}
      trigger={trigger}
    />
  );
}

type TabProps = Readonly<{ gifs: GifOffer; active: boolean; onSent(): void }>;

function GifsTab({ gifs, active, onSent }: TabProps) {
  const cache = use(GifCacheContext);

  function send({ provider, id, width, height, title, clip }: GifResult) {
    // A held Enter goes on picking while the popover closes.
    if (!active) return;
    // An empty title is left out altogether. The clip isn't part of what is sent and goes to the
    // cache alone.
    const gif: Gif = { provider, id, width, height, ...(title && { title }) };
    // The transcript shows it without asking for it.
    cache?.prime(gif, clip);
    // Sent after priming, so the clip is in the cache before the transcript can need it. Closing
    // comes last and makes the tab inactive, which stops further picks.
    gifs.send(gif);
    onSent();
  }

  const loading = (
    <CenterBox aria-busy>
      <Spinner />
    </CenterBox>
  );
  // The pieces load one after the other: the catalog is asked for here only once the panel has
  // arrived, with the same spinner during both waits.
  return (
    <AnalyticsScreen name="GifPanel" isReported={active}>
      <PieceOnDemand piece={gifPanel} fallback={loading}>
        {({ GifPanel }) => (
          <PieceOnDemand piece={gifs.catalog} fallback={loading}>
            {(catalog) => (
              <GifPanel catalog={catalog} suggestions={gifs.suggestions} active={active} onPick={send} />
            )}
          </PieceOnDemand>
        )}
      </PieceOnDemand>
    </AnalyticsScreen>
  );
}
