import MarkdownIt from 'markdown-it';

const markdown = new MarkdownIt(); // HTML in the text stays text

/** The HTML of a Markdown text; show it through `RichText`, which sanitises it. */
export const markdownToHtml = (text: string): string => markdown.render(text);
