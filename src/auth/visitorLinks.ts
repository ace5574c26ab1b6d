import type { Navigation } from '@/app/navigation/types';
import { type RouteName, RouteNames } from '@/names/routes';
import { settings } from '@/services/settings';

export interface ResetLink {
  username: string;
  token: string;
}

/** The account and the token that a mailed link carries, as base64url of a JSON record. */
function readResetLink(url: string): ResetLink | null {
  try {
    const data = new URLSearchParams(url.split('?')[1]).get('data') ?? '';
    const { username, token } = JSON.parse(atob(data.replaceAll('-', '+').replaceAll('_', '/')));
    return typeof username === 'string' && typeof token === 'string' ? { username, token } : null;
  } catch {
    return null;
  }
}

let kept: ResetLink | null = null;

/** The link for the reset screen. It is no route parameter, since those are reported, and its token must not be. */
export const keptResetLink = (): ResetLink | null => kept;

/** Call it once the screen has read the link. */
export function dropResetLink(): void {
  kept = null;
}

interface Destination {
  route: RouteName;
  params?: Record<string, unknown>;
  resetLink?: ResetLink | null;
}

const lastSegment = (url: string) => url.split('?')[0]?.split('/').at(-1) ?? '';

export const isResetLink = (url: string) => lastSegment(url) === 'forgotPassword' && /\?data/.test(url);

/** The destination of a link for a visitor; undefined for links that need an account. */
export function visitorDestination(url: string, year = new Date().getFullYear()): Destination | undefined {
  if (isResetLink(url)) return { route: RouteNames.PASSWORD_RESET_ROUTE, resetLink: readResetLink(url) };
  const last = lastSegment(url);
  if (last.startsWith('budget')) {
    const named = Number.parseInt(last.split('-')[1] ?? '', 10);
    return { route: RouteNames.BUDGET_ROUTE, params: { year: Number.isNaN(named) ? year : named } };
  }
  if (last === 'calculator') {
    return { route: RouteNames.WEB_SCREEN, params: { title: 'Tax Calculator', uri: settings.TAX_CALCULATOR } };
  }
  return undefined;
}

/** Opens a link that needs no account. Returns false for any other link. */
export function openVisitorLink(url: string, navigation: Pick<Navigation, 'push' | 'navigate'>): boolean {
  const destination = visitorDestination(url);
  if (!destination) return false;
  const { route, params, resetLink } = destination;
  if (resetLink === undefined) {
    navigation.navigate(route, params);
  } else {
    // Always a new screen: one that is still open belongs to an older link.
    kept = resetLink;
    navigation.push(route);
  }
  return true;
}
