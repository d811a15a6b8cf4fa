using System.Globalization;
using Kinloft.Common;
using Verrow.Common.Gifting;

namespace Hollyrest;

// Debug menu for seed packs that friends request and send.
public partial class NurtureGiftingManager
{
    const string Tools = "User/Seed Pack Sending", FriendActions = $"{Tools}/Friends/FriendActions";
    const int SamplePlant = 1009;

    static List<FriendUserData> Friends => Engine.Get<FriendsManager>()?.Friends ?? [];

    void AddTools()
    {
        foreach (var plant in GlobalData.GameData?.Nurtures.GetAll() ?? [])
            Add($"Request/{NameOf(plant)}", () => _ = AskForSeedPack(plant.Id));
        Add("Fetch Status", () => _ = FetchAskForSeedPackStatus());
        Add("Claim", () => _ = TryToClaimSeedPacks());
        Add("Reset", () => Show(NurtureGiftingServices.DebugResetStatus(GlobalData.UserId)));
        Add("ReceiveNewSeedPack", () => { if (Friends is [var first, ..]) Receive(first, 0); });
        Add("Friends/ReloadFriends", AddFriends);
        Add("Friends/SetAllFriendsToRequesting", async () =>
        {
            foreach (var friend in Friends)
            {
                await NurtureGiftingServices.DebugResetStatus(IdOf(friend));
                await SetFriendRequesting(friend, 0);
            }
            await RefreshFriends();
        });
        Add("Friends/ResetAllFriendsStatus", async () => { foreach (var friend in Friends) await NurtureGiftingServices.DebugResetStatus(IdOf(friend)); });
        Add("TriggerGetRequestedFromSeedPackBox", () => Engine.Get<NurtureSeedPackBoxManager>()?
            .ShowSeedPackBoxRewardsPopup([AskForGiftStatus.RequestedSeedPack.id], DefaultSeedPackBox, friendId: 0, shouldQueue: false));
        Add("ShowSendSeedPackSuccessfulPopup", static () =>
        {
            if (Friends is not [var friend, ..]) return;
            CanvasManager.Instance?.OpenPopup<NurtureSendSeedPackSuccessfulPopup>(new NurtureSendSeedPackSuccessfulPopup.Data(SamplePlant, 1, friend));
        });
        Add("ShowNurtureCurrentlyRequestingPopup", () => CanvasManager.Instance?.OpenPopup<NurtureCurrentlyRequestingPopup>(AskForGiftStatus));
        Add("ShowNurtureRequestExpiredPopup", () =>
        {
            var plant = Engine.Get<NurtureManager>()?.GetNurtureData(AskForGiftStatus.RequestedSeedPack.id);
            CanvasManager.Instance?.OpenPopup<NurtureRequestExpiredPopup>(plant);
        });
        AddStatus("RequestedCommodityKey", static status => status.RequestedCommodityKey);
        AddStatus("IsRequesting", static status => status.IsRequesting);
        AddStatus("CanRequest", static status => status.CanRequest);
        AddStatus("HasReceivedNew", static status => status.HasReceivedNew);
        AddStatus("AskForGiftStatusDto", static status => $"{status.CooldownExpiration:D}");
        AddStatus("SentCooldownExpiration", static status => $"{status.SentCooldownExpiration:D}");
        AddStatus("TimeLeft", static status => status.TimeLeftTillRefresh);
        AddStatus("SentCount", static status => status.SentCount);
        AddStatus("TimeLeftTillSentCooldownRefresh", static status => status.TimeLeftTillSentCooldownRefresh);
    }

    static void Add(string name, Action action) => DebugMenu.AddButton($"{Tools}/{name}", action);

    void AddStatus(string name, Func<AskForGiftStatusData, object?> get) =>
        DebugMenu.AddLabel($"{Tools}/Status/{name}", () => string.Create(CultureInfo.InvariantCulture, $"{name}: {get(AskForGiftStatus)}"));

    void AddFriends()
    {
        DebugMenu.Remove(FriendActions);
        foreach (var friend in Friends)
        {
            string folder = $"Friends/FriendActions/{friend.Profile?.Name}";
            Add($"{folder}/Reset Status", () => Show(NurtureGiftingServices.DebugResetStatus(IdOf(friend))));
            Add($"{folder}/ReceiveNewSeedPack", () => Receive(friend, 0));
            foreach (var plant in GlobalData.GameData?.Nurtures.GetAll() ?? [])
            {
                Add($"{folder}/ReceiveFromFriend/{NameOf(plant)}", () => Receive(friend, plant.Id));
                Add($"{folder}/HaveFriendRequest/{NameOf(plant)}", async () => { await SetFriendRequesting(friend, plant.Id); await RefreshFriends(); });
            }
            Add($"{folder}/ShowRequestTimedOutPopup", () =>
            {
                var request = new NurtureSeedPackRequestTimedOutPopup.Data(friend.AskForGiftStatus.RequestedSeedPack.id, friend);
                CanvasManager.Instance?.OpenPopup<NurtureSeedPackRequestTimedOutPopup>(request);
            });
        }
        if (DebugMenu.IsActive) DebugMenu.Instance?.SetDirty();
    }

    static int IdOf(FriendUserData friend) => friend.Profile?.UserId ?? 0;
    static string NameOf(NurtureCMSData plant) => $"{GlobalData.GameData?.NurtureCollections[plant.CollectionId]?.Name} {plant.Name}";

    void Receive(FriendUserData friend, int plant) => Show(NurtureGiftingServices.DebugGetSeedPackFromFriend(IdOf(friend), plant));

    /// Lets a friend request a seed pack, and gives the player one to send.
    static async Task SetFriendRequesting(FriendUserData friend, int plant)
    {
        var answer = await NurtureGiftingServices.DebugHaveFriendRequestSeedPack(IdOf(friend), plant);
        if (answer.IsSuccess) await DebugAdjustHelper.AdjustNurtures(new AskForGiftStatusData().Set(answer.Data).RequestedSeedPack.id, 1);
        else ErrorUtils.HandleError(answer.Error, showDefaultError: true);
    }

    static Task RefreshFriends() => Engine.Get<FriendsManager>()?.UpdateFriends() ?? Task.CompletedTask;

    async void Show(Task<Response<AskForGiftStatusDto>> call)
    {
        var answer = await call;
        if (answer.Error is { } error) ErrorUtils.HandleError(error, showDefaultError: true);
        else Log.LogChannel(JSONUtils.ToJsonString(answer.Data));
        await FetchAskForSeedPackStatus();
    }
}
