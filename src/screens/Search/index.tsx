/*
 * Draws the search screen by giving the shared SearchHost the name SearchComponent.
 */
import { SearchHost } from '#/features/messaging/SearchHost';

export default function Search() {
  return <SearchHost name="SearchComponent" />;
}
