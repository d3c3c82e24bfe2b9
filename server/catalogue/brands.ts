/**
 * A maker of products. All makers are invented: we know of no company with one of these names. `models` has
 * the name of a kind as the key, and model numbers separated by spaces as the value.
 */
export interface Brand {
  /**
   * Each name occurs once in the list, so it can identify a brand. Nothing enforces this: a second
   * entry with the same name would compile, and a search by name that stops at the first match
   * would never reach it.
   */
  name: string;
  /**
   * The numbers run in the order of the list, from 800-555-0101 for the first brand to
   * 800-555-0130 for the last, and no two brands share one. A brand added at the end would
   * continue with 800-555-0131.
   */
  phone: string;
  /**
   * Splitting a value at the spaces gives the single models: 'TW700 TW720X' becomes TW700 and
   * TW720X. A model number therefore cannot contain a space itself, and a doubled space would
   * produce an empty model. Kinds may contain spaces, as 'Exhaust Hood' does. They are plain
   * strings to the compiler, so a misspelt kind is not reported, and looking up a kind that the
   * brand does not make gives undefined in spite of the type.
   */
  models: Record<string, string>;
}

/**
 * A kind may appear under several brands: Dishwasher is listed for Quellbridge, Ostrevar and
 * Tidewhisk, so finding all makers of a kind means going through the whole list. No model number
 * occurs twice, but some begin with another one, such as IB-4300 and IB-4300W, so a search must
 * compare whole numbers and not just their beginnings. The array is one shared object for all
 * importers, and const does not protect its contents: sorting or editing it in place would change
 * it for everybody.
 */
export const brands: Brand[] = [
  {
    name: 'Quellbridge',
    phone: '800-555-0101',
    models: {
      Refrigerator: 'QRF-2410S QRF-2410B QRF-3600S QRF-1800W',
      Dishwasher: 'QDW-24T QDW-24C',
      Stove: 'QST-30G QST-30E',
      Microwave: 'QMW-11',
      'Exhaust Hood': 'QEH-30',
    },
  },
  {
    name: 'Tarnwick',
    phone: '800-555-0102',
    models: {
      Refrigerator: 'TW700 TW720X',
      Stove: 'TW30-4B TW30-5B',
      Oven: 'TWO-27',
      'Garbage Disposal': 'TWG-75',
    },
  },
  {
    name: 'Ostrevar',
    phone: '800-555-0103',
    models: { Dishwasher: 'OV-D14 OV-D14P', Refrigerator: 'OV-F320 OV-F420', Microwave: 'OV-M900' },
  },
  {
    name: 'Pemberlune',
    phone: '800-555-0104',
    models: { 'Coffee Maker': 'Brio12 Brio12T Brio6', Kettle: 'PK17', Toaster: 'PT2 PT4', Blender: 'PB-900' },
  },
  {
    name: 'Hobbleforth',
    phone: '800-555-0105',
    models: { Blender: 'HF-B5 HF-B7', Microwave: 'HF-M20', 'Coffee Maker': 'HF-C10', Toaster: 'HF-T2' },
  },
  {
    name: 'Wrenmoor',
    phone: '800-555-0106',
    models: {
      'Washing Machine': 'WM4500HW WM4500HG WM3200',
      'Clothes Dryer': 'DM4500HW DM4500HG',
      'Washer-Dryer Combo': 'WDM-24',
    },
  },
  {
    name: 'Tidewhisk',
    phone: '800-555-0107',
    models: { 'Washing Machine': 'TD-8L TD-9L', 'Clothes Dryer': 'TD-8E TD-8G', Dishwasher: 'TD-600' },
  },
  {
    name: 'Dustinghall',
    phone: '800-555-0108',
    models: { 'Vacuum Cleaner': 'DH-V11 DH-V12 DH-Canister', 'Pressure Washer': 'DH-P2000' },
  },
  {
    name: 'Embervoll',
    phone: '800-555-0109',
    models: { Furnace: 'EV96-080 EV96-100', 'Water Heater': 'EVW-50G EVW-40G EVW-50E', HVAC: 'EVH-3T' },
  },
  {
    name: 'Draughtley',
    phone: '800-555-0110',
    models: {
      'Air Conditioner': 'DL-24K DL-36K',
      'Air Exchanger': 'DL-X150',
      'Heat Recovery Ventilator (HRV)': 'DL-R200',
      Thermostat: 'DL-Sense',
    },
  },
  {
    name: 'Kilnarrow',
    phone: '800-555-0111',
    models: { 'Water Heater': 'KN-T199 KN-T160', Furnace: 'KN-80U', 'Smoke Detector': 'KN-S10 KN-S10C' },
  },
  {
    name: 'Luminquist',
    phone: '800-555-0112',
    models: { Television: 'LQ55-U7 LQ65-U7 LQ43-U5', 'Computer Monitor': 'LQ27-D', Lamp: 'Halo-2' },
  },
  {
    name: 'Vexoray',
    phone: '800-555-0113',
    models: { Television: 'VX-50A VX-50B', Stereo: 'VX-R40 VX-R60', 'Game Console': 'Playfold-1' },
  },
  {
    name: 'Pixenholt',
    phone: '800-555-0114',
    models: { Camera: 'PX-M5 PX-M5K PX-Mini', 'Cell Phone': 'Pocket-8 Pocket-9' },
  },
  {
    name: 'Inkelby',
    phone: '800-555-0115',
    models: { Printer: 'IB-4300 IB-4300W IB-2100' },
  },
  {
    name: 'Deskarrow',
    phone: '800-555-0116',
    models: { Laptop: 'DA-14 DA-14P DA-16', 'Computer Monitor': 'DA-M27 DA-M32' },
  },
  {
    name: 'Torquevane',
    phone: '800-555-0117',
    models: {
      'Power Drill': 'TQ18-D2 TQ18-D3',
      'Power Saw': 'TQ18-S7',
      'Nail Gun': 'TQ-N16',
      'Power Tools': 'TQ-Set6',
    },
  },
  {
    name: 'Boltimere',
    phone: '800-555-0118',
    models: { 'Air Compressor': 'BM-6G BM-20G', Generator: 'BM-3500 BM-7500', 'Power Drill': 'BM-12D' },
  },
  {
    name: 'Mowbrindle',
    phone: '800-555-0119',
    models: { 'Lawn Mower': 'MB-21P MB-21S MB-E40', 'Lawn Tractor': 'MB-T42', 'Lawn Trimmer': 'MB-L16' },
  },
  {
    name: 'Hedgerell',
    phone: '800-555-0120',
    models: { Chainsaw: 'HG-C16 HG-C18', 'Leaf Blower': 'HG-B450 HG-B600', 'Lawn Trimmer': 'HG-T15' },
  },
  {
    name: 'Snowlarch',
    phone: '800-555-0121',
    models: { Snowblower: 'SL-24 SL-28', 'Leaf Blower': 'SL-Air' },
  },
  {
    name: 'Aquindle',
    phone: '800-555-0122',
    models: { 'Pool Pump': 'AQ-P15 AQ-P20', 'Pool Filter': 'AQ-F200 AQ-F300' },
  },
  {
    name: 'Lounsbeck',
    phone: '800-555-0123',
    models: { Sofa: 'Fjell-3 Fjell-2', Recliner: 'Lull-R', Ottoman: 'Fjell-O', 'Coffee Table': 'Birk-90' },
  },
  {
    name: 'Oakenquill',
    phone: '800-555-0124',
    models: { 'Coffee Table': 'OQ-Round OQ-Long', Flooring: 'OQ-Plank7', Ottoman: 'OQ-Puff' },
  },
  {
    name: 'Cribberley',
    phone: '800-555-0125',
    models: { Stroller: 'CB-Stroll2 CB-Stroll3', 'Baby Monitor': 'CB-M100 CB-M200' },
  },
  {
    name: 'Velocrane',
    phone: '800-555-0126',
    models: { Bicycle: 'VC-City7 VC-Trail9', 'Sporting Goods': 'VC-Helm' },
  },
  {
    name: 'Doorvolk',
    phone: '800-555-0127',
    models: { 'Garage Door Opener': 'DV-800 DV-850' },
  },
  {
    name: 'Harpenwell',
    phone: '800-555-0128',
    models: { 'Musical Instrument': 'HW-Folk12 HW-Upright', Stereo: 'HW-One' },
  },
  {
    name: 'Tickmarrow',
    phone: '800-555-0129',
    models: { Watch: 'TM-38 TM-41', Jewelry: 'TM-Band' },
  },
  {
    name: 'Umberlyne',
    phone: '800-555-0130',
    models: { Paint: 'UL-114 UL-207 UL-330' },
  },
];
