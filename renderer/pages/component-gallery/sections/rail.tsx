/*
 * Shows a full settings layout, a rail of sections beside their panes, once in a frame on the page
 * and once in a dialog the size of the window. Both use the same screen component, and each copy
 * keeps its own current section. Choosing an item changes only which pane is hidden: a pane is
 * rendered for each section from the start, and so a switch inside it can outlast a visit
 * elsewhere.
 */
import { type RefObject, useRef, useState } from "react";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { useDialogClose } from "@/renderer/design/composites/dialogs/dialog-frame-context";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { SwitchRow } from "@/renderer/design/composites/fields/switch-row";
import { NavPane } from "@/renderer/design/composites/layout/nav-pane";
import {
  BackToAppButton,
  NavHeader,
  NavItem,
  NavRail,
  NavSectionHeading,
  NavSeparator,
} from "@/renderer/design/composites/layout/nav-rail";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import {
  NotificationsIcon,
  PeopleIcon,
  PrivacyIcon,
  SettingsIcon,
  SignOutIcon,
} from "@/renderer/design/foundation/icons/icons";
import { PageHeader } from "@/renderer/design/foundation/typography/page-header";
import { Example, GallerySection } from "@/renderer/pages/component-gallery/gallery-section";
import { Opens } from "@/renderer/pages/component-gallery/opens";
import styles from "./rail.module.css";

/**
 * A name is label, React key and the value that marks the current section. It must therefore be
 * unique across this list and `SHARED` together, since the panes are made from both.
 */
const OWN = [
  { name: "General", icon: SettingsIcon, count: 0 },
  { name: "Notifications", icon: NotificationsIcon, count: 3 },
];
/**
 * Drawn by the same function as `OWN`, whose entry type that function takes, so the entries here
 * need the same fields.
 */
const SHARED = [
  { name: "Members", icon: PeopleIcon, count: 1200 },
  { name: "Privacy and data retention", icon: PrivacyIcon, count: 0 },
];

export default function RailSection() {
  // Joins the dialog to the rail inside it: the dialog takes this ref as its initial focus, and
  // the screen passes it on to its section items. The screen on the page gets no ref.
  const currentItem = useRef<HTMLButtonElement>(null);
  return (
    <GallerySection title="Rail and panes" intro="The layout of the screens that fill the window.">
      <Example title="Rail" note="A pane keeps its state while another one shows." layout="bare">
        <div className={styles.frame}>
          <Screen label="Sections" />
        </div>
      </Example>
      <Example title="In a dialog as large as the window">
        <Opens label="Open settings">
          {(state) => (
            <Dialog {...state} size="window" title="Settings" initialFocus={currentItem}>
              <Screen label="Settings sections" currentItem={currentItem} />
            </Dialog>
          )}
        </Opens>
      </Example>
    </GallerySection>
  );
}

type Props = Readonly<{ label: string; currentItem?: RefObject<HTMLButtonElement | null> }>;

function Screen({ label, currentItem }: Props) {
  // Has to equal one of the section names. With any other value no item would be current and all
  // four panes would be hidden.
  const [current, setCurrent] = useState("General");
  // Back and Sign out both call this, so signing out here does nothing beyond what going back
  // does.
  const close = useDialogClose();
  // Called as a plain function from `map`, not rendered as a component. As a component it would
  // have a new identity on each render of the screen, and React would remount the items, dropping
  // their focus.
  const itemOf = ({ name, icon: Icon, count }: (typeof OWN)[number]) => (
    <NavItem
      key={name}
      current={name === current}
      icon={<Icon />}
      count={count}
      itemRef={currentItem}
      onSelect={() => setCurrent(name)}
    >
      {name}
    </NavItem>
  );
  return (
    <div className={styles.screen}>
      <NavRail label={label}>
        <BackToAppButton onClick={close} />
        <NavHeader
          leading={<Avatar name="North Pier" seed="pier" size={32} />}
          title="North Pier"
          detail="Workspace"
        />
        {OWN.map(itemOf)}
        <NavSeparator />
        <NavSectionHeading>For everybody</NavSectionHeading>
        {SHARED.map(itemOf)}
        <NavItem foot icon={<SignOutIcon />} onSelect={close}>
          Sign out
        </NavItem>
      </NavRail>
      {[...OWN, ...SHARED].map(({ name }) => (
        <NavPane key={name} hidden={name !== current}>
          <Settings name={name} />
        </NavPane>
      ))}
    </div>
  );
}

function Settings({ name }: Readonly<{ name: string }>) {
  // Each pane has a switch of its own. Turn it on under General, visit Notifications, where it is
  // still off, and come back: General's is still on, because its pane was hidden and not removed.
  const [isOn, setOn] = useState(false);
  return (
    <>
      <PageHeader intro="Switch it on, look at another section, and come back.">{name}</PageHeader>
      <OptionGroup>
        <SwitchRow title="Remember me" checked={isOn} onCheckedChange={setOn} />
      </OptionGroup>
    </>
  );
}
