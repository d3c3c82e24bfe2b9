/** ZIP and postal codes that the backend knows. Some belong to several cities. */
const cities: Record<string, [city: string, state: string][]> = {
  '02139': [['Cambridge', 'MA']],
  '10001': [['New York', 'NY']],
  '19104': [['Philadelphia', 'PA']],
  '28202': [['Charlotte', 'NC']],
  '30309': [['Atlanta', 'GA']],
  '33139': [['Miami Beach', 'FL']],
  '55401': [['Minneapolis', 'MN']],
  '60614': [['Chicago', 'IL']],
  '73301': [['Austin', 'TX']],
  '78701': [['Austin', 'TX']],
  '80302': [
    ['Boulder', 'CO'],
    ['Crisman', 'CO'],
    ['Salina', 'CO'],
  ],
  '85001': [['Phoenix', 'AZ']],
  '90210': [['Beverly Hills', 'CA']],
  '94110': [['San Francisco', 'CA']],
  '97205': [['Portland', 'OR']],
  '98101': [['Seattle', 'WA']],
  '99501': [['Anchorage', 'AK']],
  'K1A 0B1': [['Ottawa', 'ON']],
  'M5V 2T6': [['Toronto', 'ON']],
  'V6B 1A1': [['Vancouver', 'BC']],
  'H2Y 1C6': [['Montreal', 'QC']],
};

/** Returns a code in the form that `cities` uses, because users also type "k1a0b1" or "80302-1234". */
const normalizeCode = (code: string) => {
  const compact = code.toUpperCase().replace(/[^A-Z\d]/g, '');
  return /^\d/.test(compact) ? compact.slice(0, 5) : `${compact.slice(0, 3)} ${compact.slice(3)}`;
};

export const citiesAt = (code: string) =>
  (cities[normalizeCode(code)] ?? []).map(([city, state]) => ({ city, state }));

/** ZIP codes for which no professionals are found, so that the app's empty list can be tried out. */
const withoutProfessionals = ['99501'];

const companies = [
  { name: 'Brightwell Appliance Care', rating: 4.9, reviews: 212, cost: 8900, years: 14, people: 6 },
  { name: 'Two Sisters Home Repair', rating: 4.8, reviews: 341, cost: 7500, years: 9, people: 2 },
  { name: 'Corner Street Fix-It', rating: 4.7, reviews: 96, cost: 6500, years: 22, people: 3 },
  { name: 'Lantern & Sons', rating: 4.5, reviews: 158, cost: 11000, years: 31, people: 11 },
  { name: 'Quick Wrench Co-op', rating: 4.25, reviews: 47, cost: 5900, years: 3, people: 8 },
  { name: 'Old Mill Mechanical', rating: 4.1, reviews: 23, cost: 0, years: 17, people: 4 },
];

/**
 * Returns the same invented companies for every known ZIP code, and none for an unknown one. `trade` is the
 * kind of item to repair, such as "dishwasher". It only appears in the companies' introductions.
 */
export function professionalsNear(zipcode: string, trade: string, base: string) {
  const [place] = citiesAt(zipcode);
  const results = !place || withoutProfessionals.includes(normalizeCode(zipcode)) ? [] : companies;
  return {
    zipcode,
    count: results.length,
    results: results.map(({ name, rating, reviews, cost, years, people }, index) => ({
      serviceId: `${zipcode.replace(/\s/g, '')}-${index + 1}`,
      businessName: name,
      introduction: `We have repaired ${trade} in ${place?.city} for ${years} years.`,
      location: `${place?.city}, ${place?.state}`,
      imageUrl: `${base}/pictures/pro-${index + 1}.jpg`,
      backgroundImageUrl: null,
      thumbtackUrl: `${base}/professionals/${index + 1}`,
      featuredReview: 'On time, friendly, and it works again.',
      rating,
      numReviews: reviews,
      numHires: reviews * 2,
      numOfEmployees: people,
      similarJobsDone: Math.round(reviews / 3),
      yearsInBusiness: years,
      hasBackgroundCheck: true,
      licenseVerified: index < 4,
      pills: index === 0 ? ['Top rated'] : [],
      quote: { startingCost: cost, costUnit: 'service call' },
    })),
  };
}

const addresses = [
  { at: [42.37, -71.1], number: '12', street: 'Maple Street', city: 'Cambridge', state: 'MA', zip: '02139' },
  { at: [30.27, -97.74], number: '401', street: 'Congress Lane', city: 'Austin', state: 'TX', zip: '78701' },
  { at: [47.61, -122.33], number: '77', street: 'Harbor Way', city: 'Seattle', state: 'WA', zip: '98101' },
] as const;

/**
 * Replaces a geocoding service: finds the address for a position such as "42.37,-71.1". There is no result if
 * the position is far away from all addresses above.
 */
export function geocode(position: string) {
  const [latitude = Number.NaN, longitude = Number.NaN] = position.split(',').map(Number);
  const near = addresses.find(({ at }) => Math.hypot(at[0] - latitude, at[1] - longitude) < 1);
  if (!near) return { status: 'ZERO_RESULTS', results: [] };
  const part = (type: string, name: string, short = name) => ({
    types: [type],
    long_name: name,
    short_name: short,
  });
  const components = [
    part('street_number', near.number),
    part('route', near.street),
    part('locality', near.city),
    part('administrative_area_level_1', near.state),
    part('country', 'United States', 'US'),
    part('postal_code', near.zip),
  ];
  return { status: 'OK', results: [{ address_components: components }] };
}
