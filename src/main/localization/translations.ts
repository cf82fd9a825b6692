import type { SupportedLocale } from "@/packages/localization/locales";
import { en, type HostCopy } from "./en";

export const translations: Readonly<Partial<Record<SupportedLocale, HostCopy>>> = { en };
