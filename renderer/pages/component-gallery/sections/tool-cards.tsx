/*
 * Lays out the building blocks of the assistant's cards, from single texts to whole tickets. Most
 * examples are fixed markup with a handler that does nothing. Decision and Options keep state of
 * their own, because their point is the change after a press, and that state stays inside each of
 * them. Figures is a fixed fragment that the ticket examples reuse as their stub.
 */
import { useState } from "react";
import { BrandLogo } from "@/renderer/brands/brand-logo";
import { CardMarkRow } from "@/renderer/cards/kit/card-mark-row";
import { CardStrip } from "@/renderer/cards/kit/card-strip";
import { CompactToolCard } from "@/renderer/cards/kit/compact-tool-card";
import { Disclosure } from "@/renderer/cards/kit/disclosure";
import { OptionList } from "@/renderer/cards/kit/option-list";
import { ProviderDecisionCard } from "@/renderer/cards/kit/provider-decision-card";
import { SiteIcon } from "@/renderer/cards/kit/site-icon";
import { StatusPill } from "@/renderer/cards/kit/status-pill";
import { ToolCardFrame } from "@/renderer/cards/kit/tool-card-frame";
import { ToolCardImage } from "@/renderer/cards/kit/tool-card-image";
import {
  ToolCardBody,
  ToolCardHeadline,
  ToolCardText,
  ToolCardTitle,
} from "@/renderer/cards/kit/tool-card-text";
import { ToolSummaryCard } from "@/renderer/cards/kit/tool-summary-card";
import { SAMPLE_SCENE } from "@/renderer/cards/testing/specimen-cards";
import { TicketCard } from "@/renderer/cards/tickets/ticket-card";
import { TicketOptionList, TicketOptionRow } from "@/renderer/cards/tickets/ticket-options";
import {
  TicketBadge,
  TicketCaption,
  TicketFigure,
  TicketFigureGroup,
  TicketLargeText,
  TicketPriceLine,
  TicketSection,
} from "@/renderer/cards/tickets/ticket-parts";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { MailIcon, PublicIcon, VaultIcon } from "@/renderer/design/foundation/icons/icons";
import { Example, GallerySection, Specimen } from "@/renderer/pages/component-gallery/gallery-section";
import { ToolAskNote } from "@/renderer/transcript/tools/tool-ask-note";

/**
 * Asked for once, when the module loads, so the picture examples and all eight images in the strip
 * share one address.
 */
const PICTURE = SAMPLE_SCENE.picture("landscape");
/**
 * Stands in where a component needs a handler, or becomes pressable by having one, but the gallery
 * has nothing to do. One shared function also keeps its identity between renders.
 */
const nothing = () => {};

/**
 * Holds no state, so a press in one example cannot re-render or reset another.
 */
export default function ToolCardsSection() {
  // The picture list covers a good address, one that cannot load because the .invalid domain is
  // reserved and never resolves, and none at all. Its keys fall back to the index, so the missing
  // address gets the key 2. In the option lists each label or brand is also the id, so entries
  // have to differ. The const assertion on the brands keeps them as literal names rather than
  // plain strings, and the one on the tones does the same for the ticket cards.
  return (
    <GallerySection title="Tool cards" intro="What the assistant’s cards are made of.">
      <Example title="Texts">
        <ToolCardFrame>
          <ToolCardTitle>A title</ToolCardTitle>
          <ToolCardText>What there is to say about it</ToolCardText>
          <ToolCardText tone="failure">That didn’t work. Try again.</ToolCardText>
          <ToolCardHeadline>€ 24.90</ToolCardHeadline>
          <ToolCardBody lines={2}>
            {"Dear both,\nwhat a lovely evening. The recipe is attached, and the tin is yours to keep."}
          </ToolCardBody>
        </ToolCardFrame>
        <ToolCardFrame onClick={nothing}>
          <ToolCardTitle>A card to press</ToolCardTitle>
        </ToolCardFrame>
      </Example>
      <Example title="Compact">
        <CompactToolCard title="Gmail" icon={<BrandLogo brand="gmail" size={20} />}>
          <ToolCardText>Found 12 messages about the flat</ToolCardText>
        </CompactToolCard>
        <CompactToolCard
          title={<bdi>A title that is far too long for one line of a card as narrow as this</bdi>}
          icon={<MailIcon size={20} />}
          action={<StatusPill tone="success">Sent</StatusPill>}
          onOpen={nothing}
        />
        <CompactToolCard
          title="Only as wide"
          icon={<MailIcon size={20} />}
          hugs
          opensWhole
          onOpen={nothing}
        />
      </Example>
      <Example title="A decision about a provider" note="Press the button. Each part fades on its own.">
        <Decision />
        <ProviderDecisionCard
          title="Connect Notion"
          mark={<BrandLogo brand="notion" size={36} />}
          detail={{ text: "That didn’t work. Try again.", tone: "failure" }}
          reservesSecondaryAction
          action={{ label: "Connect", onPress: nothing }}
          secondaryAction={{ label: "Continue without it", onPress: nothing }}
        />
      </Example>
      <Example title="Options">
        <ToolCardFrame style={{ width: 300 }}>
          <OptionList
            numbered
            options={["Thursday", "Friday", "Saturday, but late, since the last ferry leaves at eight"].map(
              (label) => ({ id: label, label }),
            )}
            onSelect={nothing}
          />
        </ToolCardFrame>
        <ToolCardFrame style={{ width: 300 }}>
          <OptionList
            disabled
            options={(["gmail", "slack"] as const).map((brand) => ({
              id: brand,
              label: brand,
              leading: <BrandLogo brand={brand} size={20} />,
            }))}
            onSelect={nothing}
          />
        </ToolCardFrame>
      </Example>
      <Example title="Summary">
        <ToolSummaryCard
          eyebrow="Vault"
          mark={<VaultIcon size={20} />}
          title="ferries.example"
          detail="robin@example.com"
          confirmed="still"
          onOpen={nothing}
        />
        <ToolSummaryCard
          mark={<PublicIcon size={20} />}
          title="ferries.example"
          detail="Wants the code from your last message"
          status={{ tone: "caution", text: "Not your usual address" }}
          action={<Button size="small">Allow</Button>}
        />
        <ToolSummaryCard
          bare
          mark={<BrandLogo brand="gmail" size={36} />}
          title="Gmail"
          status={{ tone: "failure", text: "That didn’t work" }}
        />
      </Example>
      <Example title="Pictures" note="The last two have none.">
        {[PICTURE, "https://nowhere.invalid/a.png", undefined].map((url, index) => (
          <ToolCardImage key={url ?? index} url={url} style={{ width: 120, height: 90 }} />
        ))}
        <ToolCardImage url={PICTURE} fit="contain" style={{ width: 120, height: 120 }} />
        <Specimen label="A site’s icon">
          <SiteIcon host="nowhere.invalid" size={20} fallback={<PublicIcon size={20} />} />
        </Specimen>
      </Example>
      <Example title="Parts" layout="column">
        <CardMarkRow mark={<BrandLogo brand="gmail" size={16} />} label="Gmail">
          <Button size="small">Send</Button>
        </CardMarkRow>
        <Disclosure summary="What it costs">
          <ToolCardText>€ 24.90, with the ferry</ToolCardText>
        </Disclosure>
        <CardStrip label="Pictures">
          {Array.from({ length: 8 }, (_, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: They are all alike.
            <ToolCardImage key={index} url={PICTURE} style={{ width: 120, height: 90 }} />
          ))}
        </CardStrip>
        <ToolAskNote
          memberIds={[]}
          asked={{ verb: "connect", source: "gmail" }}
          glyph={<BrandLogo brand="gmail" size={16} />}
        />
      </Example>
      <Example title="Tickets" note="Choose an option: the others go.">
        <TicketCard tone="accent" stub={<Figures />}>
          <Options />
        </TicketCard>
        {(["success", "caution", "failure", "quiet"] as const).map((tone) => (
          <TicketCard key={tone} tone={tone} aria-haspopup="dialog" onClick={nothing} stub={<Figures />}>
            <TicketBadge toned>{tone}</TicketBadge>
            <TicketLargeText>LIS → BER</TicketLargeText>
            <TicketCaption>Terminal 1, and then a long way to gate 42 at the far end</TicketCaption>
          </TicketCard>
        ))}
        <TicketCard tone="accent">Without a stub</TicketCard>
      </Example>
      <Example title="In a details sheet" layout="column">
        <TicketSection title="Price">
          <TicketPriceLine label="Fare" note="2 adults" value="€ 180.00" />
          <TicketPriceLine label="Total" value="€ 204.90" strong />
        </TicketSection>
      </Example>
    </GallerySection>
  );
}

/**
 * Plays through a provider card's change from an offer to a confirmation. No connection is made;
 * the press only flips local state.
 */
function Decision() {
  // Goes from false to true and has no way back, so the offer returns only when the component is
  // mounted anew.
  const [isConnected, setConnected] = useState(false);
  // One flag drives the title, the confirmation, the detail and the action, so they all change in
  // the same render. Afterwards the action is undefined, which leaves no button to press a second
  // time. The mark is the same before and after, so the card keeps one fixed point while the other
  // parts change.
  return (
    <ProviderDecisionCard
      title={isConnected ? "Gmail is connected" : "Connect Gmail"}
      mark={<BrandLogo brand="gmail" size={36} />}
      confirmed={isConnected}
      detail={{ text: isConnected ? "robin@example.com" : "So that Vesk can find the landlord’s message." }}
      action={isConnected ? undefined : { label: "Connect", onPress: () => setConnected(true) }}
    />
  );
}

/**
 * The choice lives here, above the rows, because each row has to know about the others: one is
 * chosen and the rest go.
 */
function Options() {
  // Undefined means that nothing is chosen yet, which is a different state from a time that
  // matches no row.
  const [chosen, setChosen] = useState<string>();
  // Before a choice no row is gone; without the check for undefined all three would be, since no
  // time equals undefined. Choosing 13:05 marks that row as chosen and 09:40 and 18:20 as gone.
  // Pressing 13:05 again sets the choice back to undefined and all three return. The times are the
  // keys as well, so they must be unique. The details button has a separate handler and does not
  // touch the choice.
  return (
    <TicketOptionList>
      {["09:40", "13:05", "18:20"].map((time) => (
        <TicketOptionRow
          key={time}
          isChosen={time === chosen}
          isGone={chosen !== undefined && time !== chosen}
          onChoose={() => setChosen(time === chosen ? undefined : time)}
          detailsLabel={`Details of ${time}`}
          onDetails={nothing}
          end={<TicketLargeText>€ 90</TicketLargeText>}
        >
          {time}
          <TicketCaption>Direct, 3 hr 25 min</TicketCaption>
        </TicketOptionRow>
      ))}
    </TicketOptionList>
  );
}

/**
 * Shared by the ticket with options and the four toned ones, so their stubs are alike and only the
 * tone and the main part differ. The last ticket goes without it to show a card that has no stub.
 */
function Figures() {
  // Takes no props and reads no state, so it shows the same two figures whichever option is chosen
  // beside it.
  return (
    <TicketFigureGroup>
      <TicketFigure label="Travellers">2 adults</TicketFigure>
      <TicketFigure label="Reference">QX7L2M</TicketFigure>
    </TicketFigureGroup>
  );
}
