import { settings } from '@/platform/settings';

const base = (name: keyof typeof settings.bases) => settings.bases[name] || settings.serverAddress;

export const constants = {
  B2B_BASE: base('B2B_BASE'),
  COMMUNITY_BASE: base('COMMUNITY_BASE'),
  PMT_BASE: base('PMT_BASE'),
  CHAT_BASE: base('CHAT_BASE'),
  PO_BASE: base('PO_BASE'),
  QUOTATION_BASE: base('QUOTATION_BASE'),
  EMAIL_BASE: base('EMAIL_BASE'),
  S3_BUCKET: base('S3_BUCKET'),
  BASE_URL: base('BASE_URL'),
  NOTIFY_BASE: base('NOTIFY_BASE'),
} as const;

/** The address of the firm's own web site. */
export const firmSite = settings.firmSite || settings.serverAddress;
