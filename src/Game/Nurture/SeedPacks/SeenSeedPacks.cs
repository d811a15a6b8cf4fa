namespace Hollyrest;

/// Which seed packs the player has seen in their collection. Those that he hasn't are announced as new.
static class SeenSeedPacks
{
    const string Flags = SaveKeys.Nurture.FileName;

    public static bool Contains(NurtureData plant) => LocalStorage.GetFlag(Flags, plant.SeenKey, false);
    public static void Add(NurtureData plant) => LocalStorage.SaveFlag(Flags, plant.SeenKey, true);
}
