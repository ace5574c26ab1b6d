import type { Page } from '@playwright/test';
import { expect, open, press, test } from './filing';

/** Forms that can be opened directly, with the button that saves them. */
const FORMS = {
  'the taxpayer': { PermanentForm: 'NEXT', AddressForm: 'NEXT', BankAccountForm: 'NEXT' },
  'paid taxes': { SelfAssessmentTaxForm: 'NEXT', TdsNonSalaryForm: 'Done', TdsSalaryForm: 'DONE' },
  income: { EmployerDetailsForm: 'NEXT', SalaryFieldsForm: 'NEXT', OtherIncomeForm: 'DONE' },
  'a house': { HousePropertyForm: 'DONE', HousePropertyAddressForm: 'DONE' },
  deductions: { Deductions80cceForm: 'DONE', Deductions80dForm: 'DONE', DeductionsOtherForm: 'DONE' },
  donations: { Deductions80gForm: 'NEXT', DoneeAddress80gForm: 'DONE' },
};

/** Valid as a date, an amount, a code and a name. */
const SLIP = '10032022';
const MEANT = '20032022';
const isMeant = (text: string) => text.replace(/\D/g, '') === MEANT;

const fieldsOf = (page: Page) =>
  page.getByRole('textbox').and(page.locator(':enabled:not([readonly])')).filter({ visible: true });

for (const [about, forms] of Object.entries(FORMS)) {
  test(`a corrected first digit is saved: ${about}`, async ({ page, journey }) => {
    let sent: string[] = [];
    page.on('request', (request) => {
      const body = request.postData() ?? '';
      if (body.includes('"mutation')) sent.push(...(body.match(/(?<=:")[^"]*/g) ?? []));
    });
    await journey.start('nina');
    for (const [form, button] of Object.entries(forms)) {
      await open(journey, form);
      await expect(page.getByRole('button', { name: button, exact: true })).toBeVisible();
      await expect(fieldsOf(page)).not.toHaveCount(0);
      const fields = await fieldsOf(page).all();
      for (const field of fields) {
        await field.fill(SLIP);
        await field.press('Home');
        // An amount begins with the rupee sign.
        if ((await field.inputValue()).startsWith('₹ ')) for (const _ of '₹ ') await field.press('ArrowRight');
        await field.press('Delete');
        await field.press('2');
        expect(isMeant(await field.inputValue())).toBe(true);
      }
      sent = [];
      await press(page, button);
      await expect.poll(() => sent.filter(isMeant), form).toHaveLength(fields.length);
    }
  });
}
