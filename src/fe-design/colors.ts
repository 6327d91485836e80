/** The app's colours, named by their use. A colour that only one card or picture needs stands there. */
export const colors = {
  // Texts and icons, the most important first.
  text: '#1A1A1A',
  textSoft: '#5C5C5C',
  textMuted: '#9E9E9E',
  /** Placeholders, and what can't be chosen. */
  textHint: '#C2C2C2',
  /** On the brand's colour, on pictures and on dark grounds. */
  textOnDark: '#FFFFFF',
  textOnDarkSoft: 'rgba(255, 255, 255, 0.7)',

  // Grounds.
  /** White pages, cards, sheets and dialogs. */
  ground: '#FFFFFF',
  /** Pages that hold white cards. */
  groundPage: '#FAFAFA',
  /** Fields, boxes and quiet buttons on white. */
  groundBox: '#F7F7F7',
  /** Where a picture is about to appear. */
  groundPicture: '#EEEEEE',
  /** Buttons that can't be pressed yet. */
  groundDisabled: '#E0E0E0',
  /** The activity page. */
  groundDark: '#141414',
  /** Around pictures and videos that fill the screen. */
  groundMedia: '#000000',
  /** Over a page with an open sheet or menu. */
  dim: 'rgba(0, 0, 0, 0.3)',
  /** Over a page with an open dialog. */
  dimDeep: 'rgba(0, 0, 0, 0.5)',
  /** Under texts and buttons on a picture. */
  veil: 'rgba(0, 0, 0, 0.4)',

  // Lines.
  line: '#E5E5E5',
  lineSoft: '#F2F2F2',
  /** The bar by which a sheet is dragged. */
  grabBar: '#D8D8D8',

  // The brand.
  brand: '#FF8D1A',
  brandSoft: '#FFB366',
  /** Under tags and notes written in the brand's colour. */
  brandTint: '#FFF4E8',

  // What things mean.
  /** Links, topics and mentions; men. */
  link: '#54A4FF',
  linkTint: 'rgba(84, 164, 255, 0.14)',
  /** Prices, warnings and what can't be undone. */
  alert: '#FF5733',
  success: '#43CF7C',
  star: '#FFC300',
  female: '#FF94C8',
  femaleTint: 'rgba(255, 148, 200, 0.14)',
} as const;

/** For the `colors` of a gradient. */
export const gradients = {
  brand: [colors.brandSoft, colors.brand],
  /** What belongs to the official verification of a community. */
  gold: ['#F3D488', '#E3A950'],
} as const;
