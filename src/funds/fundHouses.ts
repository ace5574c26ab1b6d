/** A fund house in a filter. */
export interface FundHouse {
  label: string;
  /** The exact value of `issuingAuthority` in the search index. */
  key: string;
  /** Path on the asset host. */
  logo?: string;
}

const house = (label: string, key: string, logo?: string): FundHouse => ({ label, key, logo });

export const issuingAuthority: readonly FundHouse[] = [
  house('ADITYA BIRLA SUN LIFE', 'ADITYA BIRLA SUN LIFE MUTUAL FUND', '/images/adityabirla_mf_v4.png'),
  house('AXIS', 'AXIS MUTUAL FUND', '/images/axis_mf_v4.png'),
  house('BARODA', 'BARODA MUTUAL FUND', '/images/bankofbaroda.png'),
  house('BNP PARIBAS', 'BNP Paribas Mutual Fund', '/images/bnpparibas.png'),
  house('BOI AXA', 'BOI AXA MUTUAL FUND', '/images/bankofindia.png'),
  house('CANARA ROBECO', 'CANARA ROBECO MUTUAL FUND', '/images/canararobeco_mf_v4.png'),
  house('DSP', 'DSP MUTUAL FUND', '/images/dsp_mf_v4.png'),
  house('EDELWEISS', 'EDELWEISS MUTUAL FUND', '/images/edelweiss_mf_v4.png'),
  house('Franklin Templeton', 'Franklin Templeton Mutual Fund', '/images/franklin.png'),
  house('HDFC', 'HDFC MUTUAL FUND', '/images/hdfc_mf_v4.png'),
  house('HSBC', 'HSBC MUTUAL FUND', '/images/new_hsbc.svg'),
  house('ICICI PRUDENTIAL', 'ICICI PRUDENTIAL MUTUAL FUND', '/images/icici_mf_v4.png'),
  house('IDBI', 'IDBI MUTUAL FUND', '/images/idbi.png'),
  house('IDFC', 'IDFC MUTUAL FUND'),
  house('IIFL', 'IIFL Mutual Fund', '/images/iifl.png'),
  house('INVESCO', 'INVESCO MUTUAL FUND', '/images/new_invesco.svg'),
  house('ITI', 'ITI Mutual Fund', '/images/iti.png'),
  house('JM Financial', 'JM Mutual Fund', '/images/jm.png'),
  house('KOTAK MAHINDRA', 'KOTAK MAHINDRA MUTUAL FUND', '/images/kotak_mf_v4.png'),
  house('L&T', 'L&T MUTUAL FUND', '/images/landt_mf_v4.png'),
  house('LIC', 'LIC MUTUAL FUND', '/images/lic.png'),
  house('MAHINDRA MANULIFE', 'Mahindra Manulife Mutual Fund', '/images/new_mahindra.svg'),
  house('MIRAE ASSET', 'MIRAE ASSET MUTUAL FUND', '/images/miraeasset_mf_v4.png'),
  house('MOTILAL OSWAL', 'MOTILAL OSWAL MUTUAL FUND', '/images/motilaloswal_mf_v4.png'),
  house('NAVI', 'Navi Mutual Fund', '/images/essel.png'),
  house('NIPPON', 'NIPPON INDIA MUTUAL FUND', '/images/nippon_mf_v4.png'),
  house('PGIM', 'PGIM Mutual Fund', '/images/pgim.png'),
  house('PPFAS', 'PPFAS Mutual Fund', '/images/new_ppfas.svg'),
  house('PRINCIPAL', 'PRINCIPAL MUTUAL FUND', '/images/new_principal.svg'),
  house('QUANTUM', 'QUANTUM MUTUAL FUND', '/images/new_quantum.svg'),
  house('QUANT', 'Quant Mutual Fund', '/images/quant.png'),
  house('SBI', 'SBI MUTUAL FUND', '/images/sbi_mf_v4.png'),
  house('SHRIRAM', 'SHRIRAM Mutual Fund', '/images/shriram.png'),
  house('SUNDARAM', 'SUNDARAM MUTUAL FUND', '/images/new_sundaram.svg'),
  house('TATA', 'TATA MUTUAL FUND', '/images/tata_v4.png'),
  house('TAURUS', 'TAURUS MUTUAL FUND', '/images/tauras.png'),
  house('TRUST', 'Trust Mutual Fund', '/images/trust.png'),
  house('UNION', 'Union Mutual Fund', '/images/union.png'),
  house('UTI', 'UTI MUTUAL FUND', '/images/uti_mf_v4.png'),
  house('YES', 'YES Mutual Fund', '/images/yes.png'),
];
