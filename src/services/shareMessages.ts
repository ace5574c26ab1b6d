import { type FundReturns, getReturnsCagr, getReturnsCagr2, type SearchReturns } from './fundUtils';
import { settings } from './settings';

type Nav = number | string | null | undefined;

function fundText(name: string, nav: Nav, [period, value]: [string, string] | [], path: string): string {
  const facts = [nav && `is at ${nav}`, period && `has given ${value}% CAGR for last ${period}`].filter(Boolean);
  const about = facts.length ? ` It ${facts.join(' and ')}.` : '';
  return `Hey, Checkout the ${name}.${about} More details on Vontra APP - ${settings.BRANCH_LINK}/fund/${path}`;
}

interface SharedFund {
  fundName: string;
  productId: string | number;
  fundMetaData: { nav: Nav; returns?: FundReturns | null };
}

export function getShareMessage({ fundName, productId, fundMetaData }: SharedFund): string {
  const path = `${productId}/${fundName.replaceAll(' ', '_')}`;
  return fundText(fundName, fundMetaData.nav, getReturnsCagr(fundMetaData.returns), path);
}

interface SharedFundDetail {
  name: string;
  nav: Nav;
  returns?: SearchReturns | null;
}

export function getShareMessage2({ name, nav, returns }: SharedFundDetail, productId: string | number): string {
  return fundText(name, nav, getReturnsCagr2(returns), String(productId));
}

export function getShareMessageForPack(packName: string, packId: string | number, returnRange: string): string {
  return (
    `Hey, Checkout the ${packName} on the VONTRA App. This pack has assorted mutual funds that help us meet our ` +
    `financial goals with ease. The returns in the past have been between ${returnRange}.` +
    `  Click here to know more - ${settings.BRANCH_LINK}/pack/${packId}`
  );
}

export function getShareMessageForPortfolio(): string {
  return (
    'Hey, checkout my Mutual Funds investment portfolio. Build your own portfolio today and secure your future with ' +
    `higher returns. More details on Vontra APP - ${settings.BRANCH_LINK}/portfolioAnalysis`
  );
}
