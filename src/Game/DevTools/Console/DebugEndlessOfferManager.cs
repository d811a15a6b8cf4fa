namespace Hollyrest;

/// Console entries that test endless offers, with the server or with mock data.
public static class DebugEndlessOfferManager
{
    const string Folder = "User/EndlessOffer", MockStatus = SaveKeys.Debug.EndlessOfferUseMockStatus, MockClaim = SaveKeys.Debug.EndlessOfferUseMockClaim;

    static EndlessOfferManager? Manager => Engine.Get<EndlessOfferManager>();

    /// Mock status: all offers of the content are available, and none has been started.
    public static bool UseMockStatus => BuildSettings.IsDebugBuild && LocalStorage.GetConfig(MockStatus, false);

    /// Mock claims: an offer advances without the server, and nothing is paid or given.
    public static bool UseMockClaim => BuildSettings.IsDebugBuild && LocalStorage.GetConfig(MockClaim, false);

    /// Rebuilds the console's entries, with a folder for the present state of each offer.
    public static void UpdateDebug()
    {
        if (!BuildSettings.IsDebugBuild || Manager is not { } manager) return;
        DebugMenu.Remove(Folder + " >");
        DebugMenu.AddToggle($"{Folder}/Use Mock Status", static () => UseMockStatus, static on => LocalStorage.SaveConfig(MockStatus, on));
        DebugMenu.AddToggle($"{Folder}/Use Mock Claim", static () => UseMockClaim, static on => LocalStorage.SaveConfig(MockClaim, on));
        for (int i = 0; i < manager.Offers.Count; i++) AddOffer(manager.Offers[i], i);
        DebugMenu.AddButton($"{Folder}/Reset All", ResetAllEndlessOffers);
    }

    static void AddOffer(EndlessOfferData offer, int place)
    {
        string folder = $"{Folder}/({offer.Id}){offer.Name.Replace('/', ' ')}/";
        var (name, progress, next, isAvailable) = (offer.Name, $"{offer.Progress}", $"{offer.NextReward}", $"{offer.IsAvailable}");
        DebugMenu.AddLabel(folder + "Name: ", () => name, place + 1);
        DebugMenu.AddLabel(folder + "Progress:", () => progress, place + 1);
        DebugMenu.AddLabel(folder + "NextReward:", () => next, place + 1);
        DebugMenu.AddLabel(folder + "IsAvailable:", () => isAvailable, place + 1);
        DebugMenu.AddButton(folder + "Increment Progress", () => SetEndlessOffer(offer.Id, offer.Progress + 1, resetRewards: false), place);
        DebugMenu.AddButton(folder + "Set Progress", () => SetEndlessOffer(offer.Id, DebugMenu.InputInt, resetRewards: false), place);
        DebugMenu.AddButton(folder + "Reset Progress", () => SetEndlessOffer(offer.Id, 0, resetRewards: true), place);
    }

    static async void SetEndlessOffer(int id, int progress, bool resetRewards)
    {
        if (GlobalData.GameData?.EndlessOffers[id] is not { } row) return;
        await EndlessOfferService.DebugSetProgress([row.Track], progress, resetRewards);
        if (Manager is { } manager) await manager.FetchProgress();
        CanvasManager.Instance?.TopScreen?.Get<ChallengeFeedScreen>()?.SetDirty();
    }

    static void ResetAllEndlessOffers()
    {
        foreach (var offer in GlobalData.GameData?.EndlessOffers.GetAll() ?? []) SetEndlessOffer(offer.Id, 0, resetRewards: true);
    }
}
