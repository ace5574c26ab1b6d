import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit/TextView';

/** Below the name of a fund: tells it from another one of the same fund. Nothing without a folio; see `services/folios`. */
export const FolioLine = ({ folio }: { folio: string | undefined }) =>
  folio ? (
    <TextView color={Color.Text3} type={TextType.Tag3}>
      {`Folio ${folio}`}
    </TextView>
  ) : null;
