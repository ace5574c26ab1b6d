/** A short badge that the server gives to funds. */
export interface SocialApprovalLabel {
  id?: string | number;
  labelName?: string | null;
  labelType?: string | null;
  /** The smaller, the more prominent. */
  priority?: number | null;
  enabled?: boolean | null;
  labelDescription?: string | null;
  /** One of `SocialLabelIcon`; a newer server may send others. */
  icon?: string | null;
}
