/** The colours of the pictures, for each edition. */

export type Edition = 'abodely' | 'rendo';
export const editions: Edition[] = ['abodely', 'rendo'];

/** The colours of a group and of the items that belong there. */
interface Family {
  main: string;
  deep: string;
  pale: string;
  /** The colour of small details that should stand out, such as knobs, lamps and fruits. */
  spark: string;
}
const family = (main: string, deep: string, pale: string, spark: string): Family => ({
  main,
  deep,
  pale,
  spark,
});

const families = {
  abodely: {
    sea: family('#1FB5AE', '#0B6F78', '#DDF5F2', '#FFC24B'),
    sky: family('#2B97DF', '#1A5F9E', '#DDEFFB', '#FFC24B'),
    ember: family('#F07F3C', '#B4491A', '#FFE9DC', '#2BBCB5'),
    sun: family('#F5B12E', '#B5720B', '#FFF1D2', '#EB712F'),
    leaf: family('#5BB85C', '#2C7A44', '#E2F4E0', '#FFC24B'),
    rose: family('#EC6A5E', '#A93A37', '#FDE5E1', '#FFC24B'),
    plum: family('#8C7AE0', '#5646A5', '#EAE6FB', '#FFC24B'),
    stone: family('#6C8093', '#3B4B5A', '#E6ECF1', '#FFB03B'),
  },
  rendo: {
    sea: family('#2E9C93', '#17605C', '#E0F1EA', '#F5B12E'),
    sky: family('#4F8FB8', '#2C5C7E', '#E3EEF2', '#F5B12E'),
    ember: family('#E6772B', '#A3430F', '#FDE8D6', '#FFD35C'),
    sun: family('#F2AE2B', '#AE6A0A', '#FFF2CF', '#C65D1A'),
    leaf: family('#8AA53F', '#556B1F', '#EFF3DA', '#F5B12E'),
    rose: family('#D65A45', '#8F2F26', '#FBE4DB', '#F5B12E'),
    plum: family('#9C6288', '#64365A', '#F4E5EC', '#F5B12E'),
    stone: family('#7D7065', '#4A4038', '#EFEAE3', '#F5B12E'),
  },
} satisfies Record<Edition, Record<string, Family>>;
export type FamilyName = keyof (typeof families)['abodely'];

export const white = '#FFFFFF';
export const ink = '#20262D';
export const error = '#D7311F';

const shared = {
  ink,
  white,
  error,
  grey: '#8F9296',
  link: '#2B97DF',
  line: '#CCCCCC',
  flash: '#FFD400',
  attention: '#F0B400',
  recalled: '#EB712F',
};
const own = {
  abodely: {
    gradient: ['#36CFBD', '#23B4C6', '#019EB7', '#028FBA'],
    primary: '#EB712F',
    // Darker than the theme's accent colour, so that white icons are easy to see on it.
    accent: '#00B5B0',
    // The colour of icons that are drawn on the upper left corner of the gradient, such as the menu button.
    upperLeft: white,
  },
  rendo: {
    gradient: ['#FFEB74', '#F5B12E', '#E6831F', '#C65D1A'],
    primary: '#EB9C1F',
    accent: '#E6831F',
    upperLeft: ink,
  },
};

export interface Palette {
  edition: Edition;
  gradient: string[];
  family(name: string): Family;
  /**
   * Finds a colour by its name in `assets/pictures.tsv`. The name of a colour family, such as `sea`, stands
   * for the main colour of the family.
   */
  color(name: string): string;
}

export function paletteOf(edition: Edition): Palette {
  const { gradient, ...colors } = own[edition];
  const single: Record<string, string> = { ...shared, ...colors };
  const byName: Record<string, Family> = families[edition];
  const required = <T>(value: T | undefined, name: string): T => {
    if (value === undefined) throw new Error(`No colour is called "${name}"`);
    return value;
  };
  return {
    edition,
    gradient,
    family: name => required(byName[name], name),
    color: name => required(single[name] ?? byName[name]?.main, name),
  };
}

/** Background and icon colours of the status badges, and the colours of the object behind the badge. */
export const statusColors: Record<string, { ground: string; icon: string; family: FamilyName }> = {
  recalled: { ground: '#EB712F', icon: white, family: 'ember' },
  attention: { ground: '#FFD400', icon: ink, family: 'sun' },
  processing: { ground: '#9EE7EC', icon: ink, family: 'sea' },
};

/** Mixes two colours: a `share` of 0 returns `a`, a `share` of 1 returns `b`. */
export function mix(a: string, b: string, share: number): string {
  const channel = (color: string, i: number) => Number.parseInt(color.slice(2 * i + 1, 2 * i + 3), 16);
  const mixed = [0, 1, 2].map(i => Math.round(channel(a, i) + (channel(b, i) - channel(a, i)) * share));
  return `#${mixed.map(value => value.toString(16).padStart(2, '0')).join('')}`;
}
