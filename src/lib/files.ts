/**
 * Splits the last segment of a slash-separated path at its last dot, so dots in folder names don't
 * count.
 */
export function getFileNameAndExtension(path: string) {
  const fullFileName = path.slice(path.lastIndexOf('/') + 1);
  const dot = fullFileName.lastIndexOf('.');
  // Without a dot the cut falls at the end, which leaves both extensions empty.
  const end = dot < 0 ? fullFileName.length : dot;
  return {
    fullFileName,
    fileName: fullFileName.slice(0, end),
    extensionWithDot: fullFileName.slice(end),
    extensionWithoutDot: fullFileName.slice(end + 1),
  };
}
