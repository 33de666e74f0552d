/** Behind the address of a stored picture: a copy of at most 300 by 300 pixels, in its own proportions. */
export const ossImgSuffix = '?x-oss-process=image/resize,m_lfit,h_300,w_300';
