// What react-native-reanimated writes animated styles with in a browser. It asks for them by `require`, which only
// Metro can answer; without them each animated style throws once its test has moved on.
export { default as createReactDOMStyle } from 'react-native-web/dist/exports/StyleSheet/compiler/createReactDOMStyle';
export {
  createTextShadowValue,
  createTransformValue,
} from 'react-native-web/dist/exports/StyleSheet/preprocess';
