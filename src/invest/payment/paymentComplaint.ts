import { toast } from '@/platform/toast';

interface Complaint {
  /** When the purchase was begun. */
  of: number | undefined;
  text: string;
  /** Nobody knows yet whether it is paid: the word ends by itself once the server has heard of it. */
  isDoubt?: boolean;
}

/** What was told last of a try that came to nothing, or of an order that waits for its payment. */
let last: Complaint | undefined;

export const paymentComplaint = {
  last: () => last,
  note(complaint: Complaint): void {
    last = complaint;
  },
  takeBack(): void {
    toast.dismiss(({ text }) => text === last?.text);
  },
  /** Whoever pays on a web page after all must not read beside it that nothing was debited. */
  endForLink(): void {
    if (!last?.isDoubt) paymentComplaint.takeBack();
  },
};
