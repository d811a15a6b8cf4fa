using Aldervane.Ads;
using Hollyrest;
using Verrow.Common.Ads;
using static Hollyrest.GameConstants;

namespace Tollmere.Ads;

public partial class AdsManager
{
    const string DefaultRV = "default_rv";

    static readonly (string Name, string Placement)[] places = [("Challenge", ConstAdsPlacements.ChallengeBonus), ("Inbox", ConstAdsPlacements.InboxRV)];

    void AddDebug()
    {
        DebugMenu.AddButton("Ads/IsDebugLabel",
            new DebugButton.LayoutData(static () => AdsConfigurationFlag = !AdsConfigurationFlag, static () => $"Is Debug Ads: {IsDebugAds}"), -10);
        Add("Load Rewarded", static () => Api?.LoadRewarded());
        Add("Load Insterstitial", static () => Api?.LoadInterstitial());
        Add("Show Offer Wall Reward Popup", ShowOfferWallRewardPopup);
        foreach (string placement in (string[])[ConstAdsPlacements.StoreVideo, ConstAdsPlacements.ChallengeBonus, ConstAdsPlacements.DailyBonus])
            Add($"Show {placement}", () => Api?.ShowRewarded(At(placement)));
        Add($"Show {Interstitial}", static () => Api?.ShowInterstitial(At(Interstitial)));
        Add($"Show {ConstAdsPlacements.StoreOfferWall}", static () => Api?.ShowOfferWall(At(ConstAdsPlacements.StoreOfferWall)));
        Add("Show Max Mediator", static () => AdsPackage.AdsExperimentalApi?.ShowMediationDebugger());
        Add("Debug Tool", static () => AdsPackage.DebuggerApi?.OpenDebugToolMenu());
        foreach (var (name, placement) in places)
        {
            Add($"Placements/Get{name}Cooldown", () => Print($"{name} has waited: {IsAdsCooldownFinished(placement)}"));
            Add($"Placements/Config/IsReadyFor{name}", () => Print($"IsLoaded {IsVideoAdsConfigurationLoaded(placement)}"));
            Add($"Placements/API/IsReadyFor{name}", () => Print($"IsReady {Api?.IsRewardedAvailable(At(placement)) == true}"));
            Add($"Placements/WatchAmount/For{name}", () => Print($"Amount {GetVideoData(placement).WatchCount}"));
        }
        Add("Placements/WatchAmount/ForDefault", () => Print($"Amount {GetVideoData(DefaultRV).WatchCount}"));
        Add("Placements/GetAllPlacements", () =>
        {
            foreach (var video in videos.Values) Print($"{video.PlacementName} {video.WatchCount}/{video.DailyWatchLimit} {video.NextReward}");
        });
        Add("Placements/GetAllPlacementConfigs", () =>
        {
            foreach (string setting in videos.Keys.Select(Configs.Ads.GetSettingKey).Distinct())
            {
                Print(setting);
                Print(Configs.GetConfig(setting, ""));
            }
        });
        Add("Placements/SubmissionsToday", static () => Print($"Amount {ChallengeCount}"));
    }

    static void Add(string name, Action action) => DebugMenu.AddButton($"Ads/{name}", action);
    static void Print(string line) => Log.LogError(line, Log.Channel.Release);
}
