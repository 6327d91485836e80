declare module '*.png' {
  const picture: import('react-native').ImageSourcePropType;
  export default picture;
}

declare module '*.html' {
  /** What `expo-asset` finds the page by. */
  const page: number;
  export default page;
}
