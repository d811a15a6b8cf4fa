using Hollyrest.Backend.Content;
using SharedModel;

namespace Hollyrest.Backend.Pages;

/// What there is to know about a plant, for whoever asks for it by the name that it has in the game.
static class PlantPage
{
    /// In the language of the name. Some plants are called the same in several: then the browser's counts.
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
            item.Name[language], plant.Latin, item.Sentence[language], Label("Plant_Size", plant.Size), Label("Plant_Blooms", plant.BloomTime),
            Label("Plant_Light", plant.Exposure), Label("Plant_Home", plant.Origin), Label("Plant_Zones", plant.Hardiness),
        ];
    }
}
