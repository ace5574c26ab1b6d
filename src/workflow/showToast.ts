import { AppModule } from '@/names/enums';
import { EVENT_TOAST_DISPLAYED } from '@/names/events';
import { EventType } from '@/names/tracking';
import { toast } from '@/platform/toast';
import type { ToastOptions } from '@/platform/toast/types';
import { recordEvent } from '@/services/analytics';

/** The toast of the tax return; it is recorded with its text. */
export function showToast(text: string, options: Partial<ToastOptions> = {}): void {
  toast.show({ text, buttonText: 'Okay', duration: 4000, ...options });
  recordEvent({ eventName: EVENT_TOAST_DISPLAYED, extraInfo: { message: text } }, EventType.View, AppModule.Filing);
}

/** These words do not hold any more, also where they follow the name of their page. */
export const dismissToasts = (texts: string[]): void =>
  toast.dismiss(({ text }) => texts.some((one) => text.endsWith(one)));
