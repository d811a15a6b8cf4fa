using static Hollyrest.Backend.Content.Category;

namespace Hollyrest.Backend.Content;

static class Categories
{
    /// Without these no garden is finished.
    public const Category Required = SmallPlant | MediumPlant | LargePlant;

    public const Category Growing = Required | GroundCover | Category.Climbers | WallClimbers | AquaticPlant | PottedPlant | TallPottedPlant;
}
