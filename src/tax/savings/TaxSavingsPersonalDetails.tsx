import { useState } from 'react';
import { View } from 'react-native';
import { personalDetails } from '@/api/localState';
import { persistNow } from '@/api/persistor';
import { useNavigation } from '@/app/navigation/useNavigation';
import { INCOME_RANGES } from '@/names/options';
import { RouteNames } from '@/names/routes';
import { Gender } from '@/names/schemaEnums';
import { Divider, TextView } from '@/ui/kit';
import { IncrDecr } from '@/ui/kit/IncrDecr';
import { DIMENS } from '@/ui/theme/dimens';
import { QuestionPage } from './QuestionPage';
import { AgeField, ChoiceList, Question } from './questions';

type IncomeRange = (typeof INCOME_RANGES)[number]['key'];

const GENDERS = [Gender.MALE, Gender.FEMALE, Gender.OTHER].map((key) => ({ key, label: key }));
const YES_NO = [
  { key: 'yes', label: 'Yes' },
  { key: 'no', label: 'No' },
] as const;

interface CountProps {
  label: string;
  value: number;
  onChange: (count: number) => void;
}

const Count = ({ label, value, onChange }: CountProps) => (
  <View style={{ flexDirection: 'row', alignItems: 'center', minHeight: DIMENS.actionableHeight }}>
    <TextView style={{ flex: 1 }}>{label}</TextView>
    <IncrDecr accessibilityLabel={label} onChange={onChange} value={value} />
  </View>
);

/** The first page of questions for recommendations under 80C. */
export default function TaxSavingsPersonalDetails() {
  const navigation = useNavigation();
  const [saved] = useState(personalDetails.read);
  const [incomeRange, setIncomeRange] = useState(saved?.incomeRange as IncomeRange | undefined);
  const [age, setAge] = useState(saved?.age ?? 0);
  const [gender, setGender] = useState(saved?.gender as Gender | undefined);
  const [son, setSon] = useState(saved?.son ?? 0);
  const [daughter, setDaughter] = useState(saved?.daughter ?? 0);
  const [children, setChildren] = useState<'yes' | 'no' | undefined>(son + daughter > 0 ? 'yes' : 'no');

  const isComplete =
    incomeRange && gender && age > 0 && (children === 'no' || (children === 'yes' && son + daughter > 0));
  const next = () => {
    const counts = children === 'yes' ? { son, daughter } : { son: 0, daughter: 0 };
    personalDetails.write({ incomeRange, age, gender, ...counts });
    persistNow();
    navigation.push(RouteNames.TAX_SAVINGS_FINANCIAL_DETAILS);
  };
  return (
    <QuestionPage
      button={{ label: 'Next', disabled: !isComplete, onPress: next }}
      step={1}
      title="Add personal details"
    >
      <Question text="Income" />
      <ChoiceList chosen={incomeRange} onChoose={setIncomeRange} options={INCOME_RANGES} />
      <AgeField label="Age" onChange={setAge} value={age} />
      <Question text="Gender" />
      <ChoiceList chosen={gender} isRow onChoose={setGender} options={GENDERS} />
      <Question text="Have children?" />
      <ChoiceList chosen={children} isRow onChoose={setChildren} options={YES_NO} />
      {children === 'yes' ? (
        <>
          <Question text="How many sons and daughters?" />
          <Count label="Son" onChange={setSon} value={son} />
          <Divider />
          <Count label="Daughter" onChange={setDaughter} value={daughter} />
        </>
      ) : null}
    </QuestionPage>
  );
}
