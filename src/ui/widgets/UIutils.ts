import { toast } from '@/platform/toast';
import type { ToastOptions } from '@/platform/toast/types';

/** The app's standard message at the foot of the screen. The colour is a value: `theme[Color.Success]`. */
function showToast(
  text: string,
  backgroundColor?: string,
  buttonText?: string,
  onClose?: ToastOptions['onClose'],
  bottomMargin?: number,
): void {
  toast.show({ text, backgroundColor, buttonText, onClose, bottomOffset: bottomMargin, duration: 5000 });
}

export const UIutils = { showToast };
