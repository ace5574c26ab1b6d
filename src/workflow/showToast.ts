import { AppModule } from '@/names/enums';
import { EVENT_TOAST_DISPLAYED } from '@/names/events';
import { EventType } from '@/names/tracking';
import { toast } from '@/platform/toast';
import type { ToastOptions } from '@/platform/toast/types';
import { recordEvent } from '@/services/analytics';

/** Shows a toast of the tax return, and records its text. */
export function showToast(text: string, options: Partial<ToastOptions> = {}): void {
  toast.show({ text, buttonText: 'Okay', duration: 4000, ...options });
  recordEvent({ eventName: EVENT_TOAST_DISPLAYED, extraInfo: { message: text } }, EventType.View, AppModule.Filing);
}
