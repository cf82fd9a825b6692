import {
  ActionIcon,
  ActivityIcon,
  BrowserIcon,
  EditIcon,
  InfoIcon,
  LockIcon,
  MailIcon,
  PictureIcon,
  PublicIcon,
  ReadIcon,
  ThreadsIcon,
  ToolIcon,
  WidgetsIcon,
} from "./icons";

/** By the kind of tool that the assistant uses. */
export const TOOL_ICONS = {
  activity: ActivityIcon,
  web: PublicIcon,
  read: ReadIcon,
  edit: EditIcon,
  image: PictureIcon,
  secure: LockIcon,
  thread: ThreadsIcon,
  app: WidgetsIcon,
  browser: BrowserIcon,
  question: InfoIcon,
  action: ActionIcon,
  mail: MailIcon,
  generic: ToolIcon,
};
