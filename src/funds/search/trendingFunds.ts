const fund = (productId: number, fundName: string) => ({ productId, fundName });

/** Shown before the user searches for anything. */
export const trendingFunds = [
  fund(380, 'Axis Long Term Equity Fund'),
  fund(722, 'Aditya Birla Sun Life Tax Relief 96'),
  fund(503, 'DSP Tax Saver Fund'),
  fund(544, 'ICICI Prudential Long Term Equity Fund'),
  fund(725, 'SBI Bluechip Fund'),
  fund(726, 'L&T Mid Cap Fund'),
  fund(531, 'ICICI Prudential Value Discovery Fund'),
  fund(521, 'SBI Flexicap Fund'),
  fund(504, 'DSP Mid Cap Fund'),
  fund(509, 'SBI Small Cap Fund'),
  fund(648, 'Kotak Flexicap Fund'),
  fund(549, 'ICICI Prudential Bluechip Fund'),
  fund(383, 'Nippon India Small Cap Fund'),
  fund(431, 'Mirae Asset Emerging Bluechip Fund'),
  fund(433, 'Mirae Asset Large Cap Fund'),
  fund(546, 'ICICI Prudential Liquid Fund'),
  fund(679, 'L&T India Value Fund'),
  fund(395, 'Mirae Asset Tax Saver Fund'),
] as const;
