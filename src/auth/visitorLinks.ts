import type { Navigation } from '@/app/navigation/types';
import { type RouteName, RouteNames } from '@/names/routes';
import { settings } from '@/services/settings';

export interface ResetLink {
  username: string;
  token: string;
}

/** The account and the token that a mailed link carries, as base64url of a JSON record. */
function readResetLink(query: string): ResetLink | null {
  try {
    const data = new URLSearchParams(query).get('data') ?? '';
    const { username, token } = JSON.parse(atob(data.replaceAll('-', '+').replaceAll('_', '/')));
    return typeof username === 'string' && typeof token === 'string' ? { username, token } : null;
  } catch {
    return null;
  }
}

let kept: ResetLink | null = null;

/** Once only: the token of a reset link is in no route's parameters, since those are recorded. */
export function takeResetLink(): ResetLink | null {
  const link = kept;
  kept = null;
  return link;
}

interface Destination {
  route: RouteName;
  params?: Record<string, unknown>;
  resetLink?: ResetLink | null;
}

/** Where a link leads somebody who is not signed in; nothing for links that need an account. */
export function visitorDestination(url: string, year = new Date().getFullYear()): Destination | undefined {
  const [path = '', query = ''] = url.split('?');
  const last = path.split('/').at(-1) ?? '';
  if (last === 'forgotPassword' && query.startsWith('data')) {
    return { route: RouteNames.PASSWORD_RESET_ROUTE, resetLink: readResetLink(query) };
  }
  if (last.startsWith('budget')) {
    const named = Number.parseInt(last.split('-')[1] ?? '', 10);
    return { route: RouteNames.BUDGET_ROUTE, params: { year: Number.isNaN(named) ? year : named } };
  }
  if (last === 'calculator') {
    return { route: RouteNames.WEB_SCREEN, params: { title: 'Tax Calculator', uri: settings.TAX_CALCULATOR } };
  }
  return undefined;
}

/** True when the link led somewhere. */
export function openVisitorLink(url: string, navigation: Pick<Navigation, 'push'>): boolean {
  const destination = visitorDestination(url);
  if (!destination) return false;
  kept = destination.resetLink ?? null;
  navigation.push(destination.route, destination.params);
  return true;
}
