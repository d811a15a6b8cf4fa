using System.Globalization;

namespace Hollyrest;

/// Leads developers straight to the main screens and popups.
public class NavigationDebugHelper : Component
{
    static readonly string[] screens =
        [nameof(ChallengeFeedScreen), nameof(LeaderboardsScreen), nameof(NurseryScreen), nameof(VotePreScreen), nameof(ProfileScreen)];
    static readonly string[] popups = [nameof(StorePopup), nameof(RateAppPopup), nameof(UploadPhotoPopup)];

    public override void OnCreate()
    {
        foreach (string screen in screens) DebugMenu.AddButton($"Go/Screens/{screen}", () => CanvasManager.Instance?.Transition(screen));
        DebugMenu.AddButton("Go/Popups/ItemDetailsPopup(int)", static () => OpenItemDetailsPopup(DebugMenu.InputInt));
        DebugMenu.AddButton("Go/Popups/LevelUpPopup(int)", static () =>
        {
            Engine.Get<UserLevelManager>()?.ShowMockLevelUpPopup();
            EventManager.Invoke(EngineEvent.OnScreenChanged, CanvasManager.Instance?.TopScreen);
        });
        foreach (string popup in popups) DebugMenu.AddButton($"Go/Popups/{popup}", () => CanvasManager.Instance?.OpenPopup(popup));
        DebugMenu.AddCommand("ii", OpenItemDetailsPopup);
    }

    static void OpenItemDetailsPopup(int id)
    {
        if (GlobalData.GameData?.Items[id] is { } item) CanvasManager.Instance?.OpenPopup<ItemDetailsPopup>(item);
        else Log.LogError($"no item found for id:{id}");
    }

    static void OpenItemDetailsPopup(string? text)
    {
        if (int.TryParse(text, CultureInfo.InvariantCulture, out int id)) OpenItemDetailsPopup(id);
        else Log.LogError("could not parse");
    }
}
