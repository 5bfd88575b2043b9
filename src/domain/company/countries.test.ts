import { allCountrys, countryFlags, currencies, currencyCode } from './countries';

test.each([
  ['India', '🇮🇳', '+91', 'INDIAN RUPEE (IND)', '₹'],
  ['Åland Islands', '🇦🇽', '', 'EURO', '€'],
  ['Dominican Republic', '🇩🇴', '+1-809, +1-829, +1-849', 'DOMINICIAN ESO', 'RD$'],
  ['Kazakhstan', '🇰🇿', '+7', 'KAZAKHSTANI TENGE', '₸'],
  ['Vatican City', '🇻🇦', '+379', 'EURO', '€'],
  ['Isle of Man', '🇮🇲', '+44', 'POUND', '£'],
  ['United States Minor Outlying Islands', '🇺🇸', '', 'DOLLAR', '$'],
  ['Tanzania', '🇹🇿', '+255', 'TANZANIAN SHILLING', ' öS\u200E'],
  ['Colombia', '🇨🇴', '+57', 'Dollar', '$ '],
])('%s', (name, flag, code, currency, symbol) => {
  expect(countryFlags[name]).toEqual({ flag, code });
  expect([currencyCode[name], currencies[name]]).toEqual([currency, symbol]);
});

test('the list keeps its own order', () => {
  expect(allCountrys).toHaveLength(249);
  expect([allCountrys[2], allCountrys[112], allCountrys[113], allCountrys[248]]).toEqual([
    'Åland Islands',
    'Moldova',
    'Zimbabwe',
    'Zambia',
  ]);
});
