import type { ReactNode } from "react";
import { WEB_APP_HOST, WEBSITE_HOST } from "@/packages/app-config/service-addresses";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { BrowserIcon, PhoneIcon } from "@/renderer/design/foundation/icons/icons";
import { PageHeader } from "@/renderer/design/foundation/typography/page-header";
import { isInBrowser } from "@/renderer/platform/in-browser";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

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

/** Where else the person can reach Vesk. The children are rows that come first. */
export function PlatformsSettings({ children }: Readonly<{ children?: ReactNode }>) {
  const track = useTrackAction();
  return (
    <>
      <PageHeader>{rendererCopy["settings.platforms.title"]}</PageHeader>
      <OptionGroup>
        {children}
        {PLATFORMS.filter(({ id }) => id !== "web" || !isInBrowser()).map(
          ({ id, title, icon: Icon, address }) => (
            <Row
              key={id}
              title={title}
              leading={<Icon size={18} />}
              opens
              onClick={track(id, () => window.open(address, "_blank", "noopener,noreferrer"))}
            />
          ),
        )}
      </OptionGroup>
    </>
  );
}
