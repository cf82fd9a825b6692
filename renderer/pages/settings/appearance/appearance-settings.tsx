/*
 * Lays out the appearance page as a column of choices, one group for each preference. A group
 * subscribes to its store and writes a pick straight back with set, so the page keeps no copy and
 * the checked option is the one that the store holds. The theme, time format and reply options
 * take their values from the settings modules, and this page adds labels and icons by value. The
 * icon picker follows at the end if the host offers one.
 */
import { type ReactNode, useId } from "react";
import { ChoiceRow } from "@/renderer/design/composites/fields/choice-row";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { DarkThemeIcon, LightThemeIcon, SystemThemeIcon } from "@/renderer/design/foundation/icons/icons";
import { PageHeader } from "@/renderer/design/foundation/typography/page-header";
import type { AppIconSetting } from "@/renderer/platform/host/system";
import { TIME_FORMATS } from "@/renderer/platform/localization/formats";
import { rendererCopy as copy } from "@/renderer/platform/localization/renderer-copy";
import { HIDE_REPLIES_CHOICES } from "@/renderer/platform/settings/hide-replies";
import type { Preferences } from "@/renderer/platform/settings/preferences";
import { THEME_CHOICES } from "@/renderer/platform/settings/theme-choices";
import type { Observable } from "@/renderer/platform/state/observable";
import { useStore } from "@/renderer/platform/state/use-store";
import { AppIconPicker } from "./app-icon-picker";
import { ChatListPreview, MessagesPreview } from "./layout-previews";

/**
 * The icon host may be undefined but can't be left out, so a caller has to decide about it.
 */
type Props = Pick<
  Preferences,
  "appearance" | "timeFormat" | "compactThreadList" | "hideReplies" | "compactMessages"
> &
  Readonly<{ appIcon: AppIconSetting | undefined }>;

/** How the client looks on this device. Every choice shows at once. */
export function AppearanceSettings({
  appearance,
  timeFormat,
  compactThreadList,
  compactMessages,
  hideReplies,
  appIcon,
}: Props) {
  return (
    <>
      <PageHeader>{copy["settings.appearance.title"]}</PageHeader>
      <SettingChoice
        title={copy["settings.appearance.theme"]}
        setting={appearance}
        options={THEME_CHOICES.map((value) => ({ value, ...THEMES[value] }))}
      />
      <SettingChoice
        title={copy["settings.appearance.time_format"]}
        setting={timeFormat}
        options={TIME_FORMATS.map((value) => ({ value, label: TIME_FORMAT_NAMES[value] }))}
      />
      <SettingChoice
        title={copy["settings.appearance.chat_list"]}
        setting={compactThreadList}
        options={layoutsOf("chat_list", ChatListPreview)}
      />
      <SettingChoice
        title={copy["settings.appearance.messages"]}
        setting={compactMessages}
        options={layoutsOf("messages", MessagesPreview)}
      />
      <SettingChoice
        title={copy["settings.appearance.hide_replies"]}
        setting={hideReplies}
        options={HIDE_REPLIES_CHOICES.map((value) => ({ value, label: HIDE_REPLIES_NAMES[value] }))}
      />
      {appIcon && <AppIconPicker host={appIcon} />}
    </>
  );
}

/**
 * Turns a yes-or-no preference into two options, false for regular and true for compact. The copy
 * keys are put together from the arguments: "chat_list" with "compact" reads
 * settings.appearance.chat_list.compact and the same key ending in _detail. A further place
 * therefore needs four texts.
 */
function layoutsOf(place: "chat_list" | "messages", Preview: typeof ChatListPreview) {
  const layout = (name: "regular" | "compact", value: boolean) => ({
    value,
    label: copy[`settings.appearance.${place}.${name}`],
    detail: copy[`settings.appearance.${place}.${name}_detail`],
    preview: <Preview compact={value} />,
  });
  return [layout("regular", false), layout("compact", true)];
}

type ChoiceProps<Value> = Readonly<{
  title: string;
  /**
   * Reading and writing go through one object, and its value type is also that of the options, so
   * an option that the setting can't hold fails the type check.
   */
  setting: Observable<Value> & Readonly<{ set(value: Value): void }>;
  options: readonly Readonly<{
    value: Value;
    label: string;
    detail?: string;
    leading?: ReactNode;
    preview?: ReactNode;
  }>[];
}>;

/** Options with a picture stand side by side. */
function SettingChoice<Value extends string | boolean>({ title, setting, options }: ChoiceProps<Value>) {
  // The rows of a group share this name, and useId makes it differ from group to group. Radio
  // inputs with one name exclude each other, so a name shared by the whole page would allow a
  // single choice in all.
  const name = useId();
  const current = useStore(setting);
  // One option with a preview is enough to turn the whole group into a grid. The value is split
  // off before the rest is spread onto the row, which learns of it only through checked and
  // onChange. It goes through String because a boolean isn't accepted as a key by React's types.
  return (
    <OptionGroup title={title} isChoice layout={options.some(({ preview }) => preview) ? "grid" : "list"}>
      {options.map(({ value, ...option }) => (
        <ChoiceRow
          key={String(value)}
          {...option}
          name={name}
          checked={value === current}
          onChange={() => setting.set(value)}
        />
      ))}
    </OptionGroup>
  );
}

/**
 * An entry is spread into its option next to the value, so its fields have to be ones that the
 * options know.
 */
const THEMES = {
  system: { label: copy["settings.appearance.system"], leading: <SystemThemeIcon size={16} /> },
  light: { label: copy["settings.appearance.light"], leading: <LightThemeIcon size={16} /> },
  dark: { label: copy["settings.appearance.dark"], leading: <DarkThemeIcon size={16} /> },
};

/**
 * Looked up with the values of TIME_FORMATS, so a format added there needs a name here.
 */
const TIME_FORMAT_NAMES = {
  system: copy["settings.appearance.system"],
  "12-hour": copy["settings.appearance.time_format.12_hour"],
  "24-hour": copy["settings.appearance.time_format.24_hour"],
};

const HIDE_REPLIES_NAMES = {
  never: copy["settings.appearance.hide_replies.never"],
  groups: copy["settings.appearance.hide_replies.groups"],
  always: copy["settings.appearance.hide_replies.always"],
};
