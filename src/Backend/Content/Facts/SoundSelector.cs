using Hollyrest.Backend.Sounds;

namespace Hollyrest.Backend.Content;

/// Chooses the sounds of gardens and items. Each method returns the ids of sounds that can replace each other.
static class SoundSelector
{
    /// Ambient sound of a garden: a sound with the garden's name if there is one, otherwise that of its climate.
    public static int[] In(Setting setting) => Sound.All.Any(sound => sound.Name == setting.Garden) ? Some(setting.Garden) : In(setting.Climate);

    public static int[] In(Climate climate) => climate switch
    {
        Climate.Arid => Some("Dry River"),
        Climate.Tropical => Some("Lotus Steps"),
        _ => Some("A Path to the Bench"),
    };

    /// Sound that plays once when the player enters a garden.
    public static int[] Entering(Climate climate) => climate switch
    {
        Climate.Arid => Some("steps on gravel"),
        Climate.Tropical => Some("wet leaves"),
        _ => Some("garden gate"),
    };

    /// Sound that plays once when the item is placed.
    public static int[] Of(Item item)
    {
        return item.Family switch
        {
            Family.Bird or Family.Insect => Some("wings"),
            Family.Fish or Family.Pond or Family.Fountain or Family.WaterPlant => Some("splash"),
            _ when item.Materials == 0 => Some("leaves", "more leaves"),
            _ when Has(ItemMaterial.Wood | ItemMaterial.Wicker) => Some("wood"),
            _ when Has(ItemMaterial.Stone | ItemMaterial.Plaster) => Some("stone"),
            _ when Has(ItemMaterial.Ceramic | ItemMaterial.Glass) => Some("clay"),
            _ when Has(ItemMaterial.Fabric | ItemMaterial.Paper) => Some("cloth"),
            _ => Some("metal"),
        };

        bool Has(ItemMaterial material) => (item.Materials & material) != 0;
    }

    /// Sound that loops while the item stands in the garden.
    public static int[] From(Item item) => item switch
    {
        { Family: Family.Fire } => Some("fire"),
        _ when (item.Traits & Trait.SoundsNice) == 0 => [],
        { Family: Family.Fountain } => Some("fountain"),
        _ when item.Materials == 0 => Some("canes"),
        _ => Some("wind chime"),
    };

    static int[] Some(params string[] sounds) => [.. sounds.Select(static sound => Assets.Number($"sounds/{Assets.Slug(sound)}"))];
}
