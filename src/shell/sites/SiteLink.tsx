/*
 * Shows a site's name as a link that switches to the site, or as plain text when the site is
 * restricted.
 */
import type { Location } from '../../core/domain/locations.ts';
import { PagePaths } from '../../core/router/page-paths.ts';
import { Link } from '../../kit/index.ts';
import { useSelectLocation } from '../site-selector/use-select-location.ts';

/** Takes the user to a site, if he may go there. */
export function SiteLink({ site: { Id, DisplayName, Restricted } }: { site: Location }) {
  const { selectLocation } = useSelectLocation();
  if (Restricted) return DisplayName;
  return (
    <Link
      className="title-text-link"
      variant="primary"
      fontSize="inherit"
      href={`#${PagePaths.assetList({ Id })}`}
      onFollow={(event) => {
        // Keeps the link from following its href as well, since selectLocation pushes the address
        // itself.
        event.preventDefault();
        selectLocation(Id);
      }}
    >
      {DisplayName}
    </Link>
  );
}
