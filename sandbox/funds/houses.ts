/** A fund house. The search filters by its key. */
export interface House {
  readonly key: string;
  readonly name: string;
  readonly logo: string;
  readonly founded: number;
  /** Managed money in crore rupees. */
  readonly crore: number;
  readonly rank: number;
  readonly schemes: number;
}

const house = (
  key: string,
  name: string,
  logo: string,
  founded: number,
  crore: number,
  rank: number,
  schemes: number,
): House => ({ key, name, logo: `/images/${logo}`, founded, crore, rank, schemes });

export const HOUSES = {
  sbi: house('SBI MUTUAL FUND', 'SBI Mutual Fund', 'sbi_mf_v4.png', 1987, 912_400, 1, 112),
  icici: house(
    'ICICI PRUDENTIAL MUTUAL FUND',
    'ICICI Prudential Mutual Fund',
    'icici_mf_v4.png',
    1993,
    685_300,
    2,
    124,
  ),
  hdfc: house('HDFC MUTUAL FUND', 'HDFC Mutual Fund', 'hdfc_mf_v4.png', 1999, 612_900, 3, 98),
  nippon: house('NIPPON INDIA MUTUAL FUND', 'Nippon India Mutual Fund', 'nippon_mf_v4.png', 1995, 431_700, 4, 105),
  kotak: house('KOTAK MAHINDRA MUTUAL FUND', 'Kotak Mahindra Mutual Fund', 'kotak_mf_v4.png', 1998, 381_200, 5, 91),
  birla: house(
    'ADITYA BIRLA SUN LIFE MUTUAL FUND',
    'Aditya Birla Sun Life Mutual Fund',
    'adityabirla_mf_v4.png',
    1994,
    331_800,
    6,
    110,
  ),
  axis: house('AXIS MUTUAL FUND', 'Axis Mutual Fund', 'axis_mf_v4.png', 2009, 274_600, 8, 74),
  mirae: house('MIRAE ASSET MUTUAL FUND', 'Mirae Asset Mutual Fund', 'miraeasset_mf_v4.png', 2007, 163_500, 10, 58),
  dsp: house('DSP MUTUAL FUND', 'DSP Mutual Fund', 'dsp_mf_v4.png', 1996, 148_200, 11, 63),
  canara: house(
    'CANARA ROBECO MUTUAL FUND',
    'Canara Robeco Mutual Fund',
    'canararobeco_mf_v4.png',
    1993,
    88_700,
    15,
    27,
  ),
  lnt: house('L&T MUTUAL FUND', 'L&T Mutual Fund', 'landt_mf_v4.png', 1997, 79_300, 16, 31),
  ppfas: house('PPFAS Mutual Fund', 'PPFAS Mutual Fund', 'new_ppfas.svg', 2013, 71_800, 17, 6),
} as const;

export type HouseId = keyof typeof HOUSES;
