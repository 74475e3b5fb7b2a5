import type { NetFailure } from '../../../Engine/host/net/responses';
import { localeDate, MISSING } from '../../kit/locale';

const LOCAL_HOST = /^(127\.0\.0\.1|localhost|\[::1\])(:\d+)?$/i;

export function withoutScheme(baseUrl: string): string {
  return baseUrl.replace(/^https?:\/\//i, '');
}

export function accountDateLabel(time: string | undefined): string {
  return localeDate(time) ?? MISSING;
}

/** A failure's message, with what to try next when no server was reached. */
export function netErrorText(
  { message, offline }: Pick<NetFailure, 'message' | 'offline'>,
  baseUrl = '',
): string {
  if (!offline) return message;
  const host = withoutScheme(baseUrl);
  return LOCAL_HOST.test(host)
    ? `${message} Nothing is running at ${host}. Start the local server, or point the address at a deployed server under Server settings below.`
    : `${message} Check your connection, or confirm the address under Server settings below.`;
}
