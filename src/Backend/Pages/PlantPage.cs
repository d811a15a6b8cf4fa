using Hollyrest.Backend.Content;
using SharedModel;

namespace Hollyrest.Backend.Pages;

/// Web page with facts about a plant, which is found by its name in the game.
static class PlantPage
{
    /// Finds a plant, and the page's language by that of the name. If several languages share a name, the browser's language is preferred.
    public static (string Language, IEnumerable<string> Lines)? Find(string name, string spoken)
    {
        foreach (string language in GameText.Languages.OrderByDescending(known => spoken.StartsWith(known[..2], StringComparison.OrdinalIgnoreCase)))
            if (Items.All.FirstOrDefault(item => item.Species is not null
                && string.Equals(
                    item.Name[language], name.Trim(), StringComparison.CurrentCultureIgnoreCase)) is { Species: { } plant } found)
                return (language, Tell(found, plant, language));
        return null;
    }

    static IEnumerable<string> Tell(Item item, Species plant, string language)
    {
        string Label(string key, Words fact) => $"{GameText.All.First(text => text.Key == key)[language]}: {fact[language]}";
        return
        [
            item.Name[language], plant.Latin, item.Blurb[language], Label("Plant_Size", plant.Size), Label("Plant_Blooms", plant.BloomTime),
            Label("Plant_Light", plant.Exposure), Label("Plant_Home", plant.Origin), Label("Plant_Zones", plant.Hardiness),
        ];
    }
}
