import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit/TextView';

/**
 * The folio number below a fund's name, which users need if they hold the fund in several folios (see
 * `services/folios`). Renders nothing without one.
 */
export const FolioLine = ({ folio }: { folio: string | undefined }) =>
  folio ? (
    <TextView color={Color.Text3} type={TextType.Tag3}>
      {`Folio ${folio}`}
    </TextView>
  ) : null;
