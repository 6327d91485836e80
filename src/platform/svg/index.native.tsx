/*
 * Draws an SVG text through a cache of parsed trees, and wraps it in a button only when there is
 * something to press.
 */
import { Pressable } from 'react-native';
import { type JsxAST, parse, SvgAst } from 'react-native-svg';
import type { SvgPictureProps } from './types';

/**
 * Null is a kept result too; only undefined means not yet parsed.
 */
const trees = new Map<string, JsxAST | null>();

/** Each document is read once, however often it is drawn. */
function treeOf(document: string) {
  let tree = trees.get(document);
  if (tree === undefined) {
    tree = parse(document);
    trees.set(document, tree);
  }
  return tree;
}

export function SvgPicture({ document, width, height, style, onPress, ...rest }: SvgPictureProps) {
  const picture = (own: object) => (
    <SvgAst ast={treeOf(document)} override={{ width, height, pointerEvents: 'none', ...own }} />
  );
  // Style and remaining props go to the outermost element, here the picture itself.
  if (!onPress) return picture({ style, ...rest });
  return (
    <Pressable role="button" onPress={onPress} style={style} {...rest}>
      {picture({})}
    </Pressable>
  );
}
