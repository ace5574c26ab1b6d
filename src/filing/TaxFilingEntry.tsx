import { useNavigation } from '@/app/navigation/useNavigation';
import { RouteNames } from '@/names/routes';
import { Card } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { Canvases } from './names';

/** Card that opens the tax return. */
export function TaxFilingEntry() {
  const navigation = useNavigation();
  return (
    <Card
      icon="document-calculator-outline"
      onPress={() => navigation.navigate(RouteNames.FILING_ROUTE, { initialRoute: Canvases.incomeDashboard })}
      style={{ margin: DIMENS.margin, marginBottom: 0 }}
      title="Tax Filing"
      type="navigation"
    />
  );
}
