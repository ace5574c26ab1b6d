import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit';
import { AssetImage } from '@/ui/widgets/AssetImage';
import { BankLogo, FundLogo } from '@/ui/widgets/FundLogo';
import { Exhibit } from './Exhibit';

const HOUSES = ['Aravalli', 'Coromandel', 'Deccan', 'Kaveri', 'Lohit', 'Malabar', 'Quillmark', 'Sabarmati', 'Teesta'];
const BANKS = ['Neemtree Bank', 'Konkan Bank', 'Malwa Gramin Bank'];

export const Logos = () => (
  <>
    <Exhibit is="AssetImage: path, address, shaped, none with and without a fallback, failed" row>
      <AssetImage height={48} path="/images/logo.svg" width={72} />
      <AssetImage height={48} path="https://assets.example/banner.png" width={72} />
      <AssetImage borderRadius={8} height={48} path="/images/photo.png" resizeMode="cover" width={48} />
      <AssetImage height={48} path={null} width={24} />
      <AssetImage fallback={<TextView type={TextType.Tag}>None</TextView>} height={48} path="" width={48} />
      <AssetImage fallback={<TextView type={TextType.Tag}>Failed</TextView>} height={48} path="/lost.jpg" width={48} />
    </Exhibit>
    <Exhibit is="FundLogo and BankLogo with a logo" row>
      <FundLogo name="Quillmark Fund" path="/images/logo.svg" />
      <BankLogo name="Neemtree Bank" path="/images/logo.svg" />
      <BankLogo borderRadius={4} name="Neemtree Bank" path="/images/logo.svg" size={16} />
    </Exhibit>
    <Exhibit is="FundLogo without a logo: the house's letter" row>
      {HOUSES.map((name) => (
        <FundLogo key={name} name={`${name} Large Cap Fund`} path={null} />
      ))}
      <FundLogo name="Teesta Flexi Cap Fund" path={null} size={24} />
    </Exhibit>
    <Exhibit is="BankLogo without a logo" row>
      {BANKS.map((name) => (
        <BankLogo key={name} name={name} path={null} />
      ))}
    </Exhibit>
  </>
);
