/** The sample data contains photos of product labels. This is the text on each label, by the photo's name. */
export const labels = {
  'label-refrigerator': {
    maker: 'Quellbridge',
    model: 'QRF-2410S',
    serial: 'QB2411-038215',
    kind: 'Refrigerator',
    power: '115 V ~ 60 Hz 6.5 A',
  },
  'label-washer': {
    maker: 'Wrenmoor',
    model: 'WM4500HW',
    serial: 'WR22-114087',
    kind: 'Washing Machine',
    power: '120 V ~ 60 Hz 5 A',
  },
  'label-furnace': {
    maker: 'Embervoll',
    model: 'EV96-080',
    serial: '1809F44172',
    kind: 'Gas Furnace',
    power: '80,000 BTU/h  Natural gas',
  },
  'label-water-heater': {
    maker: 'Embervoll',
    model: 'EVW-50G',
    serial: '1503W90118',
    kind: 'Water Heater',
    power: '50 gal  40,000 BTU/h',
  },
  'label-television': {
    maker: 'Luminquist',
    model: 'LQ65-U7',
    serial: 'LQ7X-5520931',
    kind: 'LED Television',
    power: '110-240 V ~ 50/60 Hz 180 W',
  },
  'label-drill': {
    maker: 'Torquevane',
    model: 'TQ18-D3',
    serial: 'TQD3-88120',
    kind: 'Cordless Drill',
    power: '18 V DC',
  },
  'label-unknown': { maker: 'Quellbridge', model: '', serial: 'QD-77120', kind: '', power: '120 V' },
};
/**
 * Limits the `label` of a planted item to the keys above. `plantItem` uses the key twice: to look
 * up the serial number, and as the name of the picture that it attaches. 'label-drill' gives the
 * serial number TQD3-88120 and the link /pictures/label-drill.jpg, so a new key must also be the
 * name of a picture, without its extension.
 */
export type Label = keyof typeof labels;
