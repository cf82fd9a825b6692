/*
 * Lists the other places where the person can use Vesk, with a texting row in front where that is
 * offered. A query for the texting state decides how the page starts: a spinner until useLatePart
 * reports it ready, and then the rows. If the texting part counts as late, its row goes to the end
 * instead of the front. The remaining rows open a web address in a new window.
 */
import { useQuery } from "@tanstack/react-query";
import type { ComponentProps } from "react";
import { WEB_APP_HOST, WEBSITE_HOST } from "@/packages/app-config/service-addresses";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { useLatePart } from "@/renderer/design/composites/layout/late-part";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { BrowserIcon, PhoneIcon } from "@/renderer/design/foundation/icons/icons";
import { PageHeader } from "@/renderer/design/foundation/typography/page-header";
import { TextVeskRow, textVeskQuery } from "@/renderer/pages/settings/texting/text-vesk-row";
import { isInBrowser } from "@/renderer/platform/in-browser";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/**
 * The order here is the order on the page. The id is the React key and the tracked action, and
 * "web" is also what the filter below looks for.
 */
const PLATFORMS = [
  {
    id: "web",
    title: rendererCopy["settings.platforms.web"],
    icon: BrowserIcon,
    address: `https://${WEB_APP_HOST}/`,
  },
  {
    id: "iphone",
    title: rendererCopy["settings.platforms.iphone"],
    icon: PhoneIcon,
    address: `https://${WEBSITE_HOST}/iphone`,
  },
  {
    id: "android",
    title: rendererCopy["settings.platforms.android"],
    icon: PhoneIcon,
    address: `https://${WEBSITE_HOST}/android`,
  },
];

/**
 * Everything except offersTexting is passed on unchanged to TextVeskRow.
 */
type Props = ComponentProps<typeof TextVeskRow> & Readonly<{ offersTexting: boolean }>;

/** Where else the person can reach Vesk. */
export function PlatformsSettings({ offersTexting, ...texting }: Props) {
  const track = useTrackAction();
  // With texting not offered the query is disabled, and a disabled query without data isn't
  // loading, so the page doesn't wait for it.
  const { isLoading } = useQuery({ ...textVeskQuery(texting.session), enabled: offersTexting });
  const { isReady, isLate } = useLatePart(isLoading);
  // The texting entry has to stay first, because the late layout moves rows[0]. Without texting
  // that entry is false, which React renders as nothing. The web row is dropped in a browser,
  // where the person already is.
  const rows = [
    offersTexting && <TextVeskRow key="text" {...texting} />,
    ...PLATFORMS.filter(({ id }) => id !== "web" || !isInBrowser()).map(
      ({ id, title, icon: Icon, address }) => (
        <Row
          key={id}
          title={title}
          leading={<Icon size={18} />}
          opens
          onClick={track(id, () => window.open(address, "_blank", "noopener,noreferrer"))}
        />
      ),
    ),
  ];
  // When late, [text, web, iphone, android] becomes [web, iphone, android, text].
  return (
    <>
      <PageHeader>{rendererCopy["settings.platforms.title"]}</PageHeader>
      {isReady ? (
        <OptionGroup>{isLate ? [...rows.slice(1), rows[0]] : rows}</OptionGroup>
      ) : (
        <Spinner label={rendererCopy["common.status.checking"]} />
      )}
    </>
  );
}
