namespace Hollyrest;

/// Remembers on this device which seed packs the player has seen in the collections. The others are marked as new.
static class SeenSeedPacks
{
    const string Flags = SaveKeys.Nurture.FileName;

    public static bool Contains(NurtureData plant) => LocalStorage.GetFlag(Flags, plant.SeenKey, false);
    public static void Add(NurtureData plant) => LocalStorage.SaveFlag(Flags, plant.SeenKey, true);
}
