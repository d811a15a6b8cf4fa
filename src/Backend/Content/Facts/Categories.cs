using static Hollyrest.Backend.Content.Category;

namespace Hollyrest.Backend.Content;

static class Categories
{
    /// Slots of these categories have to be filled before a garden can be submitted.
    public const Category Required = SmallPlant | MediumPlant | LargePlant;

    public const Category Growing = Required | GroundCover | Category.Climbers | WallClimbers | AquaticPlant | PottedPlant | TallPottedPlant;
}
