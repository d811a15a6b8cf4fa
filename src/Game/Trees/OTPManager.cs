using Kinloft.Common;
using Tollmere.Econ;
using Verrow.Common.OneTreePlanted;
using static Verrow.Common.OneTreePlanted.OneTreePlantedEnums;

namespace Hollyrest;

/// Tracks how many trees the player can plant, and opens the popup for planting when there are any. Call UpdateTrees after a reward that may contain trees.
public class OTPManager : Component
{
    /// Minimum player level for everything that has to do with trees.
    const int MinLevel = 2;

    public static bool AreTreesUnlocked => GlobalData.Level >= MinLevel;

    bool isPopupOpening, isPurchaseWaiting;

    /// Number of trees that are still to be planted.
    public int UserTrees
    {
        get;
        set
        {
            field = value;
            offered = Math.Min(offered, value);
        }
    }

    /// Number of those trees for which the planting popup has already opened.
    int offered;

    public bool HasNewTrees => UserTrees > offered;

    public override void OnCreate()
    {
        this.Listen(GameEvent.OnInventoryChanged, inventory => { if (inventory is InventoryData owned) UserTrees = Count(owned); });
        this.Listen(EngineEvent.OnGameLoaded, () => _ = UpdateTrees());
    }

    public override void OnStart() => _ = Fetch(GlobalData.UserId);

    static int Count(InventoryData? inventory) => (int)(inventory?.GetCount(Table.Currency, Currency.Trees) ?? 0);

    // ---- planting ----

    public Task UpdateTrees() => UpdateTrees(fetch: true, pushPopup: false);

    /// Updates the number of trees, and opens the planting popup if there are any. Without fetch, the local inventory has to be up to date. A pushed popup
    /// hides the open one until it closes.
    public async Task UpdateTrees(bool fetch, bool pushPopup)
    {
        if (fetch) await GetTrees();
        else RefreshTreesFromInventory();
        if (this.Exists()) TryOpenPurchasePopup(pushPopup);
    }

    public async Task GetTrees()
    {
        if (Engine.Get<UserManager>() is { } users) await users.FetchWallet();
        if (this.Exists()) RefreshTreesFromInventory();
    }

    public void RefreshTreesFromInventory() => UserTrees = Count(GlobalData.UserData?.Inventory);

    public void TryOpenPurchasePopup(bool pushPopup)
    {
        if (UserTrees > 0 && !NUFManager.IsNUFFlowActive) OpenPurchasePopup(pushPopup);
    }

    public async void OpenPurchasePopup(bool pushPopup)
    {
        try
        {
            await NetworkUtils.WaitForInternetConnection();
            // Race: the tree may have been planted during the request.
            if (await GetStatusData() is not { } status || UserTrees == 0 || isPurchaseWaiting || CanvasManager.Instance is not { } canvas
                || canvas.HasOpenPopupOfType<OneTreePlantedPurchasePopup>()) return;
            offered = UserTrees;
            if (pushPopup) canvas.PushPopup<OneTreePlantedPurchasePopup>(status);
            else
            {
                isPurchaseWaiting = true;
                await Wait.While(static () => IsTopPopupBusy);
                isPurchaseWaiting = false;
                if (this.Exists() && UserTrees > 0) canvas.OpenPopup<OneTreePlantedPurchasePopup>(status);
            }
        }
        catch (Exception exception) { Log.LogException(exception); }
    }

    /// Whether the top popup is animating, or shows seed packs won together with the tree. A tap meant for those would plant the tree unseen.
    static bool IsTopPopupBusy => CanvasManager.Instance?.TopPopup?.Get<Panel>() is NurtureSeedPackBoxPopup or { IsAnimating: true };

    /// Offers the trees again as soon as the server has answered with the player's wallet.
    public async void OfferTreesWhenOnline()
    {
        if (Engine.Get<UserManager>() is { } users) await users.FetchMyWallet();
        if (this.Exists()) await UpdateTrees(fetch: false, pushPopup: false);
    }

    /// Updates the player's trees after planting. A planted tree leaves the local inventory at once, since the response with the wallet may be late or lost.
    public async Task ClaimTrees(bool isPlanted)
    {
        if (isPlanted) GlobalData.UserData?.Inventory?.Add([new(Table.Currency, Currency.Trees, -1)]);
        if (Engine.Get<UserManager>() is { } users) await users.ReconcileWallet();
        if (!this.Exists()) return;
        RefreshTreesFromInventory();
        _ = Fetch(GlobalData.UserId);
        EventManager.Invoke(UIEvent.ForceProfileRefresh);
    }

    // ---- planted trees ----

    /// Fetches the trees that a player has planted, and stores them in the user data.
    public async Task<Response<OneTreePlantedStatusResponse>?> Fetch(int userId)
    {
        if (!AreTreesUnlocked) return null;
        var answer = await OneTreePlantedServices.GetStatus(userId);
        if (ResponseUtils.IsSuccess(this, answer) && Engine.Get<UserManager>()?.GetUserData(userId) is { } user)
        {
            (user.OneTreePlanted ??= new()).Set(answer.Data?.UsersStatus?.GetValueOrDefault(userId));
            EventManager.Invoke(UIEvent.OnOTPFetch, user);
        }
        return answer;
    }

    /// Returns null if there is nothing to show. After a tap, an error message says why. Otherwise a lost response is retried in the background, and the
    /// planting popup opens when it has arrived.
    public async Task<OneTreePlantedStatusData?> GetStatusData(bool isTapped = false)
    {
        if (!AreTreesUnlocked) return null;
        var answer = await FetchOwnStatus();
        if (isTapped && !answer.IsSuccess) ErrorUtils.HandleError(answer.Error);
        else if (!RetriedRequests.IsFinalResponse(answer)) _ = this.Ask(FetchOwnStatus, _ => TryOpenPurchasePopup(pushPopup: false));
        return this.Exists() && answer.Data is { } status ? new(status.CommunityCount, SetUserStatus(status)) : null;
    }

    static Task<Response<OneTreePlantedStatusResponse>> FetchOwnStatus() => OneTreePlantedServices.GetStatus(GlobalData.UserId);

    public static Dictionary<int, OneTreePlantedUserData> SetUserStatus(OneTreePlantedStatusResponse response)
    {
        var own = new OneTreePlantedUserData();
        own.Set((response.UsersStatus ?? [])[GlobalData.UserId]);
        return new() { [GlobalData.UserId] = own };
    }

    public static List<OneTreePlantedLocationData> CreateLocationDataList(List<OneTreePlantedLocationStatus>? statuses, bool ignoreZeroCount)
    {
        var regions = Enum.GetValues<OneTreePlantedLocation>().Zip(StringConstants.OTP.RegionSelectionNames, (region, name) =>
            new OneTreePlantedLocationData((int)region, name, statuses?.Find(status => status.Name == $"{region}")?.Count ?? 0));
        return [.. regions.Where(region => region.Count > 0 || !ignoreZeroCount)];
    }

    /// Opens the popup on the neighbours' wood. Tab 0 has the planted trees, 1 the description; while there are few trees, only the description is shown.
    public async void OpenInfoPopup(int tab)
    {
        if (isPopupOpening) return;
        isPopupOpening = true;
        try
        {
            if (await GetStatusData(isTapped: true) is { } status)
                CanvasManager.Instance?.OpenPopup<OneTreePlantedInfoPopup>(status, popup => popup?.Get<OneTreePlantedInfoPopup>()?.Select(tab));
        }
        catch (Exception exception) { Log.LogException(exception); }
        finally { isPopupOpening = false; }
    }
}
