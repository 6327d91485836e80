import { baseKeymap, splitBlockAs, toggleMark } from 'prosemirror-commands';
import { history, redo, undo, undoDepth } from 'prosemirror-history';
import { keymap } from 'prosemirror-keymap';
import { Fragment, Slice } from 'prosemirror-model';
import { type Command, EditorState, Selection } from 'prosemirror-state';
import { EditorView } from 'prosemirror-view';
import {
  flattened,
  isHarmless,
  linesOf,
  parsed,
  pastedReader,
  reader,
  schema,
  typedReader,
  write,
} from './document';

declare global {
  interface Window {
    ReactNativeWebView?: { postMessage(text: string): void };
    /** The handler that stands on each picture of a stored text. */
    showImg(address: string): void;
  }
}

// Android's web view refuses a second argument, a browser wants it.
const tell = (text: string) =>
  window.ReactNativeWebView ? window.ReactNativeWebView.postMessage(text) : parent.postMessage(text, '*');
const send = (event: string, data?: string) => tell(JSON.stringify({ event, data }));

/** At its start, a list's item or a heading becomes a paragraph. */
const makePlain: Command = ({ selection, tr }, dispatch) => {
  const { $from, empty } = selection;
  if (!empty || $from.parentOffset || $from.parent.attrs.as === 'p') return false;
  dispatch?.(tr.setNodeAttribute($from.before(), 'as', 'p'));
  return true;
};

/** The next line goes on as the last one: the edit bar still shows bold as pressed. */
const nextLine: Command = (state, dispatch) => {
  const { $from } = state.selection;
  if (!$from.parent.childCount && makePlain(state, dispatch)) return true;
  const marks = state.storedMarks ?? $from.marks();
  const split = splitBlockAs(({ type, attrs }, isAtEnd) =>
    isAtEnd && /^h/.test(attrs.as) ? null : { type, attrs },
  );
  return split(state, dispatch && ((tr) => dispatch(tr.ensureMarks(marks))));
};

const keys = { 'Mod-z': undo, 'Mod-y': redo, 'Shift-Mod-z': redo, Backspace: makePlain, Enter: nextLine };

/** The first of several pasted points would go on in the line at the caret, and be none. */
function keepFirstPoint(slice: Slice, { state }: EditorView) {
  const { firstChild, childCount } = slice.content;
  const look = firstChild?.attrs.as;
  if (childCount === 1 || look === 'p' || look === state.selection.$from.parent.attrs.as) return slice;
  return new Slice(slice.content, 0, slice.openEnd);
}

const place = document.getElementById('page') as HTMLElement;
let isEditable = true;
const view: EditorView = new EditorView(place, {
  state: EditorState.create({
    schema,
    plugins: [history(), keymap({ ...keys, 'Shift-Enter': nextLine }), keymap(baseKeymap)],
  }),
  domParser: typedReader,
  clipboardParser: pastedReader,
  transformPastedHTML: flattened,
  clipboardTextParser: (text, caret) => new Slice(Fragment.from(linesOf(text, caret.marks())), 1, 1),
  transformPasted: keepFirstPoint,
  editable: () => isEditable,
  attributes: ({ doc }) => ({
    'aria-label': '活动介绍',
    role: 'textbox',
    'aria-multiline': 'true',
    class: doc.childCount === 1 && !doc.firstChild?.childCount ? 'empty' : '',
  }),
  scrollThreshold: 20,
  scrollMargin: 30,
  dispatchTransaction(change) {
    view.updateState(view.state.apply(change));
    if (change.docChanged) send('onContentChange', currentHtml());
  },
});

/** The text as it was handed in: it goes out letter for letter while the document is still, or again, the same. */
let given = { html: '', doc: view.state.doc };
const currentHtml = () => (given.doc.eq(view.state.doc) ? given.html : write(view.state.doc));
const reveal = () => view.dispatch(view.state.tr.scrollIntoView());
const options = { preserveWhitespace: true } as const;

function open(html: string) {
  const doc = reader.parse(parsed(html).body, options);
  given = { html: isHarmless(html) ? html : write(doc), doc };
  const change = view.state.tr.replaceWith(0, view.state.doc.content.size, doc.content);
  view.dispatch(change.setSelection(Selection.atEnd(change.doc)).setMeta('addToHistory', false));
}

/** The first text of an untouched page is its content; later ones come in at the caret. */
function insert(html: string) {
  if (!undoDepth(view.state) && !write(view.state.doc)) return open(html);
  view.dispatch(
    view.state.tr.replaceSelection(reader.parseSlice(parsed(html).body, options)).scrollIntoView(),
  );
  // A picture has no height until it has come.
  for (const picture of view.dom.querySelectorAll<HTMLImageElement>('img[src]'))
    if (!picture.complete) picture.onload = reveal;
}

function setEditable(isOn: boolean) {
  isEditable = isOn;
  view.setProps({});
}

function align(to: string) {
  const { tr, selection, storedMarks } = view.state;
  tr.doc.nodesBetween(selection.from, selection.to, ({ isTextblock }, at) => {
    if (isTextblock) tr.setNodeAttribute(at, 'align', to === 'left' ? '' : to);
  });
  // A change of the document forgets a bold switched on for the next letter.
  view.dispatch(tr.setStoredMarks(storedMarks));
}

const plainText = () => {
  const { doc } = view.state;
  return doc.textBetween(0, doc.content.size, '\n', ({ type }) => (type.name === 'br' ? '\n' : ''));
};

const actions: Record<string, (data: unknown) => void> = {
  blur: () => view.dom.blur(),
  getContent: () => send('onGetContent', currentHtml()),
  getContentText: () => send('onGetContentText', plainText()),
  setDisabled: () => setEditable(false),
  setEnabled: () => setEditable(true),
  setHeight: (height) => place.style.setProperty('height', `${Number(height)}px`),
  scrollToSelection: reveal,
};

const messages: Record<string, (value: never, data: unknown) => void> = {
  InsertHtml: insert,
  ToggleBlock(name: string) {
    view.focus();
    const mark = schema.marks[name];
    if (mark) toggleMark(mark)(view.state, view.dispatch);
  },
  ToggleStyle({ toValue }: { toValue: string }) {
    view.focus();
    align(toValue);
  },
  viewHtmlContent(html: string) {
    open(html);
    setEditable(false);
  },
  dispatchAction: (name: string, data) => actions[name]?.(data),
};

addEventListener('message', ({ source, data }) => {
  // Only the app that shows the page may write into it; on phones its messages have no source.
  if (source && source !== parent) return;
  const message = JSON.parse(data);
  messages[message.type]?.(message.value as never, message.data);
});

window.showImg = (address) => send('onMediaClick', address);
view.dom.addEventListener('click', ({ target }) => {
  const picture = (target as Element).closest('img[src]');
  if (picture) window.showImg(picture.getAttribute('src') ?? '');
});
send('onLoad');
