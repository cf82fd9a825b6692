/*
 * Gives the glyphs of lucide-react names by their use in the app, so that a drawing can be
 * exchanged here without touching those who show it. Each name is a component made once, when the
 * module loads, and `iconFrame` supplies its size, stroke and classes, as it does for icons drawn
 * by hand. `libraryIcon` stands at the end, yet can be called above because function declarations
 * are hoisted. `File`, `Image` and `Text` are imported under other names, so as not to hide the
 * browser's globals.
 */
import {
  Activity,
  AlarmClock,
  AppWindow,
  Archive,
  ArchiveRestore,
  ArrowDown,
  ArrowDownUp,
  ArrowLeft,
  ArrowRight,
  ArrowUp,
  AudioLines,
  Ban,
  Bell,
  BellOff,
  BookOpen,
  Brain,
  Bug,
  Cable,
  Camera,
  ChartColumn,
  Check,
  CheckCheck,
  ChevronDown,
  ChevronRight,
  ChevronUp,
  CircleAlert,
  CirclePlus,
  Clock,
  Code,
  CodeXml,
  Compass,
  ContactRound,
  Copy,
  CreditCard,
  Crown,
  Database,
  DoorOpen,
  Ellipsis,
  ExternalLink,
  Eye,
  EyeOff,
  FileArchive,
  FileAudio,
  FileCode,
  File as FileGlyph,
  Files,
  FileText,
  FileVideo,
  Flag,
  Folder,
  FolderOutput,
  Forward,
  Globe,
  Hand,
  HeartPulse,
  Hourglass,
  House,
  Image as ImageGlyph,
  Images,
  Info,
  Keyboard,
  KeyRound,
  Landmark,
  Laugh,
  Layers,
  LayoutGrid,
  Link,
  ListFilter,
  Lock,
  LogOut,
  type LucideIcon,
  Mail,
  MapPin,
  Maximize2,
  MessageCircle,
  MessageSquare,
  MessageSquareCheck,
  MessageSquareDot,
  MessageSquareText,
  MessagesSquare,
  Mic,
  MicOff,
  Minimize2,
  Minus,
  Monitor,
  Moon,
  NotebookText,
  Palette,
  PanelLeft,
  Paperclip,
  Pause,
  Pencil,
  Phone,
  PhoneIncoming,
  PhoneOff,
  PictureInPicture2,
  Pin,
  PinOff,
  Play,
  Plug,
  Plus,
  QrCode,
  RefreshCw,
  Reply,
  RotateCw,
  Save,
  ScreenShare,
  ScreenShareOff,
  ScrollText,
  Search,
  Send,
  Server,
  Settings,
  Share,
  Shield,
  SlidersHorizontal,
  Smartphone,
  Smile,
  SmilePlus,
  Sparkles,
  Square,
  Store,
  Sun,
  Target,
  Text as TextGlyph,
  Trash2,
  TriangleAlert,
  Undo2,
  User,
  UserPlus,
  Users,
  Vault,
  Video,
  VideoOff,
  Volume2,
  VolumeX,
  Wrench,
  X,
} from "lucide-react";
import { type IconComponent, iconFrame } from "./icon";

// Directions
export const BackIcon = libraryIcon(ArrowLeft, { mirrored: true });
/**
 * Mirrored because forward means left in a right-to-left layout. The chevrons for up and down mean
 * the same in both, so they don't flip.
 */
export const ChevronForwardIcon = libraryIcon(ChevronRight, { mirrored: true });
export const ChevronUpIcon = libraryIcon(ChevronUp);
export const ChevronDownIcon = libraryIcon(ChevronDown);
export const ArrowUpIcon = libraryIcon(ArrowUp);
export const ArrowDownIcon = libraryIcon(ArrowDown);
/**
 * Points along the line of reading, so it flips, unlike the vertical arrows above.
 */
export const ArrowIcon = libraryIcon(ArrowRight, { mirrored: true });
/**
 * The arrow leaves the box at the upper right, and at the upper left once mirrored.
 */
export const ExternalLinkIcon = libraryIcon(ExternalLink, { mirrored: true });
export const ExpandIcon = libraryIcon(Maximize2);
export const CollapseIcon = libraryIcon(Minimize2);
export const ReturnToCallIcon = libraryIcon(PictureInPicture2);

// General
export const CheckIcon = libraryIcon(Check);
export const CloseIcon = libraryIcon(X);
export const PlusIcon = libraryIcon(Plus);
export const MinusIcon = libraryIcon(Minus);
export const MoreIcon = libraryIcon(Ellipsis);
export const SearchIcon = libraryIcon(Search);
export const FilterIcon = libraryIcon(ListFilter);
export const SortIcon = libraryIcon(ArrowDownUp);
export const EditIcon = libraryIcon(Pencil);
export const SaveIcon = libraryIcon(Save);
/**
 * The undo arrow points back against the reading direction, so it flips with it.
 */
export const RestoreIcon = libraryIcon(Undo2, { mirrored: true });
/**
 * Two arrows in a circle, where the retry icon has one. Neither flips: clockwise is the same in
 * every layout.
 */
export const RefreshIcon = libraryIcon(RefreshCw);
export const RetryIcon = libraryIcon(RotateCw);
export const DeleteIcon = libraryIcon(Trash2);
/**
 * A still drawing. The change from copy to copied is drawn from `ICON_PLANS`, whose strokes can
 * stay or go one by one.
 */
export const CopyActionIcon = libraryIcon(Copy);
export const ShareIcon = libraryIcon(Share);
export const LinkIcon = libraryIcon(Link);
export const AttachIcon = libraryIcon(Paperclip);
export const InfoIcon = libraryIcon(Info);
/**
 * An exclamation mark in a circle; the warning below has it in a triangle. `FailedIcon` is a third
 * form, a filled disc drawn by hand.
 */
export const AlertIcon = libraryIcon(CircleAlert);
export const WarningIcon = libraryIcon(TriangleAlert);
export const ClockIcon = libraryIcon(Clock);
/**
 * Mirrored for the arrow that leaves the folder sideways.
 */
export const MoveIcon = libraryIcon(FolderOutput, { mirrored: true });
export const ShowIcon = libraryIcon(Eye);
export const HideIcon = libraryIcon(EyeOff);
export const QrCodeIcon = libraryIcon(QrCode);

// Chats
export const ComposeIcon = libraryIcon(CirclePlus);
/**
 * The plane flies in the reading direction, so it flips.
 */
export const SendIcon = libraryIcon(Send, { mirrored: true });
/**
 * Reply and forward point opposite ways. Both are mirrored, so that they stay opposed in
 * right-to-left layouts; flipping only one would make them point the same way.
 */
export const ReplyIcon = libraryIcon(Reply, { mirrored: true });
export const ForwardedIcon = libraryIcon(Forward, { mirrored: true });
export const RepliesIcon = libraryIcon(MessageSquareText);
export const ChatIcon = libraryIcon(MessageCircle);
export const ChatBubblesIcon = libraryIcon(MessagesSquare);
export const ThreadsIcon = libraryIcon(MessageSquare);
/**
 * The square bubble of the threads icon with a dot added; marking as read puts a tick in its
 * place.
 */
export const MarkUnreadIcon = libraryIcon(MessageSquareDot);
export const MarkReadIcon = libraryIcon(MessageSquareCheck);
export const MarkAllReadIcon = libraryIcon(CheckCheck);
export const PinIcon = libraryIcon(Pin);
export const UnpinIcon = libraryIcon(PinOff);
/**
 * A speaker, not a microphone: the microphone has a pair of its own among the call icons.
 */
export const MuteIcon = libraryIcon(VolumeX);
export const UnmuteIcon = libraryIcon(Volume2);
/**
 * The archive box. Its counterpart for taking things out again is `UnarchiveIcon`, near the end,
 * while `ArchiveFileIcon` is a file with a zip.
 */
export const ArchiveIcon = libraryIcon(Archive);
export const FolderIcon = libraryIcon(Folder);
export const LayersIcon = libraryIcon(Layers);
export const EmojiIcon = libraryIcon(Smile);
export const AddReactionIcon = libraryIcon(SmilePlus);
export const MemeIcon = libraryIcon(Laugh);
export const PollIcon = libraryIcon(ChartColumn);
export const ReportIcon = libraryIcon(Flag);
export const BlockIcon = libraryIcon(Ban);
export const LeaveIcon = libraryIcon(DoorOpen);

// People
export const PersonIcon = libraryIcon(User);
export const PeopleIcon = libraryIcon(Users);
export const InviteIcon = libraryIcon(UserPlus);
export const ContactsIcon = libraryIcon(ContactRound);
export const CrownIcon = libraryIcon(Crown);

// Calls and media
export const CallIcon = libraryIcon(Phone);
/**
 * Calls use the telephone handset throughout; `PhoneIcon` is the device, a smartphone.
 */
export const AnswerCallIcon = libraryIcon(PhoneIncoming);
export const HangUpIcon = libraryIcon(PhoneOff);
/**
 * These pairs for microphone, camera, screen and playback are separate components, so going from
 * one to the other replaces the whole drawing. Where the strokes should change in place,
 * `AnimatedIcon` takes the plans of the same things.
 */
export const MicrophoneIcon = libraryIcon(Mic);
export const MicrophoneOffIcon = libraryIcon(MicOff);
/**
 * A video camera. The camera for still pictures is `ChangePhotoIcon`.
 */
export const CameraIcon = libraryIcon(Video);
export const CameraOffIcon = libraryIcon(VideoOff);
export const HandIcon = libraryIcon(Hand);
export const ScreenShareIcon = libraryIcon(ScreenShare);
export const StopSharingIcon = libraryIcon(ScreenShareOff);
export const PlayIcon = libraryIcon(Play);
export const PauseIcon = libraryIcon(Pause);
export const StopIcon = libraryIcon(Square);
export const PhotosIcon = libraryIcon(Images);
/**
 * One picture, where the photos icon shows a stack of them.
 */
export const PictureIcon = libraryIcon(ImageGlyph);
export const ChangePhotoIcon = libraryIcon(Camera);

// Files
export const FileIcon = libraryIcon(FileGlyph);
export const FilesIcon = libraryIcon(Files);
export const DocumentIcon = libraryIcon(FileText);
/**
 * Bare lines of text without a sheet around them, which sets it apart from the document icon.
 */
export const TextFileIcon = libraryIcon(TextGlyph);
export const AudioFileIcon = libraryIcon(FileAudio);
export const VideoFileIcon = libraryIcon(FileVideo);
export const ArchiveFileIcon = libraryIcon(FileArchive);
export const CodeFileIcon = libraryIcon(FileCode);

// Settings
export const SettingsIcon = libraryIcon(Settings);
/**
 * The panel is drawn at the left edge and must move to the right one where the layout runs from
 * the right.
 */
export const SidebarIcon = libraryIcon(PanelLeft, { mirrored: true });
export const WidgetsIcon = libraryIcon(LayoutGrid);
export const ExploreIcon = libraryIcon(Compass);
export const PrivacyIcon = libraryIcon(Shield);
export const NotificationsIcon = libraryIcon(Bell);
/**
 * A crossed-out bell, kept apart from the crossed-out speaker that mutes a chat.
 */
export const PauseNotificationsIcon = libraryIcon(BellOff);
export const KeyboardIcon = libraryIcon(Keyboard);
export const SystemThemeIcon = libraryIcon(Monitor);
export const LightThemeIcon = libraryIcon(Sun);
export const DarkThemeIcon = libraryIcon(Moon);
export const PaletteIcon = libraryIcon(Palette);
/**
 * Angle brackets with a slash between them; `CodeIcon` has the brackets alone, and `CodeFileIcon`
 * sets them on a sheet.
 */
export const DeveloperIcon = libraryIcon(CodeXml);
export const DebugIcon = libraryIcon(Bug);
/**
 * Mirrored for its arrow, which leaves through the side of the frame.
 */
export const SignOutIcon = libraryIcon(LogOut, { mirrored: true });
export const StoreIcon = libraryIcon(Store);

// Access, vault, work
export const LockIcon = libraryIcon(Lock);
export const KeyIcon = libraryIcon(KeyRound);
export const VaultIcon = libraryIcon(Vault);
export const PaymentCardIcon = libraryIcon(CreditCard);
/**
 * A house stands for an address, while a place on the map has the pin of `LocationIcon`.
 */
export const AddressIcon = libraryIcon(House);
export const PhoneIcon = libraryIcon(Smartphone);
export const MailIcon = libraryIcon(Mail);
export const NoteIcon = libraryIcon(NotebookText);
export const BrowserIcon = libraryIcon(AppWindow);
export const PublicIcon = libraryIcon(Globe);
export const ConnectionsIcon = libraryIcon(Cable);
export const ConnectorIcon = libraryIcon(Plug);
export const ToolServerIcon = libraryIcon(Server);
export const CustomIcon = libraryIcon(SlidersHorizontal);
export const MemoryIcon = libraryIcon(Brain);
export const LocationIcon = libraryIcon(MapPin);
export const HealthIcon = libraryIcon(HeartPulse);
export const ScreenTimeIcon = libraryIcon(Hourglass);
export const GoalIcon = libraryIcon(Target);
export const ReminderIcon = libraryIcon(AlarmClock);
export const PolicyIcon = libraryIcon(ScrollText);

// What the assistant can do
export const CodeIcon = libraryIcon(Code);
export const DatabaseIcon = libraryIcon(Database);
export const FinanceIcon = libraryIcon(Landmark);
export const ReadIcon = libraryIcon(BookOpen);
export const VoiceIcon = libraryIcon(AudioLines);
export const UnarchiveIcon = libraryIcon(ArchiveRestore);
export const ActivityIcon = libraryIcon(Activity);
export const ActionIcon = libraryIcon(Sparkles);
export const ToolIcon = libraryIcon(Wrench);

// The mark lets the bundler drop every icon that nothing imports.
/* @__NO_SIDE_EFFECTS__ */
function libraryIcon(Glyph: LucideIcon, { mirrored = false } = {}): IconComponent {
  // The caller's props come after the icon's own `mirrored`, so they win: `BackIcon` with
  // `mirrored={false}` keeps pointing left everywhere. `iconFrame` turns `size` into `width` and
  // `height`, 16 unless the caller says otherwise, and these replace the library's default of 24.
  return (props) => <Glyph {...iconFrame({ mirrored, ...props })} />;
}
