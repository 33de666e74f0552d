/** Outlines in a box of 24, of which both the like icons and their bursts are drawn: "M", "C" and "Z" only. */
export const likeShapes = {
  heart:
    'M12 20.5C9 18.3 2.5 14 2.5 8.8C2.5 5.9 4.7 3.8 7.4 3.8C9.3 3.8 11 4.8 12 6.4C13 4.8 14.7 3.8 16.6 3.8C19.3 3.8 21.5 5.9 21.5 8.8C21.5 14 15 18.3 12 20.5Z',
  /** Who lives in the tree hole. */
  body: 'M4.2 9.6C2.9 6.6 4.6 3.6 7.4 3.6C9 3.6 10.2 4.5 10.8 6.2C11.6 6.1 12.4 6.1 13.2 6.2C13.8 4.5 15 3.6 16.6 3.6C19.4 3.6 21.1 6.6 19.8 9.6C21.1 10.8 21.8 12.2 21.8 13.8C21.8 18 17.4 20.6 12 20.6C6.6 20.6 2.2 18 2.2 13.8C2.2 12.2 2.9 10.8 4.2 9.6Z',
  features:
    'M7 7.8C7 7.2 7.9 7.2 7.9 7.8C7.9 8.4 7 8.4 7 7.8ZM16.1 7.8C16.1 7.2 17 7.2 17 7.8C17 8.4 16.1 8.4 16.1 7.8ZM7.8 14C10 16.8 14 16.8 16.2 14',
};

export const LIKE_LINE = 1.6;
export const TREE_HOLE_PINK = '#FFAAB1';
