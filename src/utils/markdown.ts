import MarkdownIt from 'markdown-it';

const markdown = new MarkdownIt(); // HTML in the text stays text

// Nobody checks these texts. So a link shows only its words, and pictures may come only from the web.
markdown.validateLink = () => true; // without this, a refused link would show its address
const { rules } = markdown.renderer;
rules['link_open'] = () => '';
rules['link_close'] = () => '';
const showImage = rules.image;
rules.image = (tokens, i, ...rest) => {
  const token = tokens[i];
  const isSafe = /^https:\/\//i.test(String(token?.attrGet('src')));
  return isSafe && showImage ? showImage(tokens, i, ...rest) : markdown.utils.escapeHtml(token?.content ?? '');
};

/** The HTML of a Markdown text; show it through `RichText`, which sanitises it. */
export const markdownToHtml = (text: string): string => markdown.render(text);
