import { DashboardEmptyStateIllustrtion } from './loadError';
import {
  failuareIcon,
  illustrator,
  MandateIcon,
  MandateImage,
  MandateSuccessImage,
  piggyBank,
  verifiedIcon,
} from './money';
import { KycDocumetsBottomSheetImage, kyc, successIcon } from './people';
import { BlankCircle, bulb, CloseIcon, googleLogo, hdfcLogo, star, tax } from './signs';

/**
 * Complete SVG documents by name. Kept, although no screen uses the table: a screen that needs one imports it from its
 * own file.
 */
export const SvgImages = {
  BlankCircle,
  CloseIcon,
  DashboardEmptyStateIllustrtion,
  KycDocumetsBottomSheetImage,
  MandateIcon,
  MandateImage,
  MandateSuccessImage,
  PackLogo: BlankCircle,
  bulb,
  failuareIcon,
  googleLogo,
  hdfcLogo,
  illustrator,
  kyc,
  piggyBank,
  star,
  successIcon,
  tax,
  verifiedIcon,
} as const;
