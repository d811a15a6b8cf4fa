using Kinloft.Common;
using Tollmere.Econ;
using Verrow.Common.OneTreePlanted;
using static Verrow.Common.OneTreePlanted.OneTreePlantedEnums;

namespace Hollyrest;

/// Knows how many trees the player may plant, and asks where as soon as there are any. Whoever may have given one calls UpdateTrees.
public class OTPManager : Component
{
    /// Before it, nobody is troubled with trees.
    const int FirstLevel = 2;

    public static bool CanTellOfTrees => GlobalData.Level >= FirstLevel;

    bool isPopupOpening, isPurchaseWaiting;

    /// Those that wait to be planted.
    public int UserTrees
    {
        get;
        set
        {
            field = value;
            offered = Math.Min(offered, value);
        }
    }

    /// Of those, the ones that the player has been asked about.
    int offered;

    public bool HasUnoffered => UserTrees > offered;

    public override void OnCreate()
    {
        this.Listen(GameEvent.OnInventoryChanged, inventory => { if (inventory is InventoryData owned) UserTrees = Count(owned); });
        this.Listen(EngineEvent.OnGameLoaded, () => _ = UpdateTrees());
    }

    public override void OnStart() => _ = Fetch(GlobalData.UserId);

    static int Count(InventoryData? inventory) => (int)(inventory?.GetCount(Table.Currency, Currency.Trees) ?? 0);

    // ---- planting ----

    public Task UpdateTrees() => UpdateTrees(fetch: true, pushPopup: false);

    /// Without fetching, the inventory has to know of them already. A pushed popup takes the place of the one that is open until it closes.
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
            // It may have been planted meanwhile.
            if (await GetStatusData() is not { } status || UserTrees == 0 || isPurchaseWaiting || CanvasManager.Instance is not { } canvas
                || canvas.HasOpenPopupOfType<OneTreePlantedPurchasePopup>()) return;
            offered = UserTrees;
            if (pushPopup) canvas.PushPopup<OneTreePlantedPurchasePopup>(status);
            else
            {
                isPurchaseWaiting = true;
                await Wait.While(static () => IsTopBusy);
                isPurchaseWaiting = false;
                if (this.Exists() && UserTrees > 0) canvas.OpenPopup<OneTreePlantedPurchasePopup>(status);
            }
        }
        catch (Exception exception) { Log.LogException(exception); }
    }

    /// Something is on its way there, or seeds that were won with the tree are looked at: a tap on those would plant the tree unseen.
    static bool IsTopBusy => CanvasManager.Instance?.TopPopup?.Get<Panel>() is NurtureSeedPackBoxPopup or { IsAnimating: true };

    /// Once the server answers again.
    public async void OfferLater()
    {
        if (Engine.Get<UserManager>() is { } users) await users.FetchMyWallet();
        if (this.Exists()) await UpdateTrees(fetch: false, pushPopup: false);
    }

    /// For whoever has just planted one, or may have. What is planted is gone, however late the purse is heard of.
    public async Task ClaimTrees(bool isPlanted)
    {
        if (isPlanted) GlobalData.UserData?.Inventory?.Add([new(Table.Currency, Currency.Trees, -1)]);
        if (Engine.Get<UserManager>() is { } users) await users.CatchUp();
        if (!this.Exists()) return;
        RefreshTreesFromInventory();
        _ = Fetch(GlobalData.UserId);
        EventManager.Invoke(UIEvent.ForceProfileRefresh);
    }

    // ---- what grows already ----

    /// Brings up to date what the game knows of a player's trees.
    public async Task<Response<OneTreePlantedStatusResponse>?> Fetch(int userId)
    {
        if (!CanTellOfTrees) return null;
        var answer = await OneTreePlantedServices.GetStatus(userId);
        if (ResponseUtils.IsSuccess(this, answer) && Engine.Get<UserManager>()?.GetUserData(userId) is { } user)
        {
            (user.OneTreePlanted ??= new()).Set(answer.Data?.UsersStatus?.GetValueOrDefault(userId));
            EventManager.Invoke(UIEvent.OnOTPFetch, user);
        }
        return answer;
    }

    /// Null when there is nothing to show. Whoever has tapped for it reads why, and a tree is offered as soon as there is an answer.
    public async Task<OneTreePlantedStatusData?> GetStatusData(bool isTapped = false)
    {
        if (!CanTellOfTrees) return null;
        var answer = await FetchOwn();
        if (isTapped && !answer.IsSuccess) ErrorUtils.HandleError(answer.Error);
        else if (!Questions.IsAnswer(answer)) _ = this.Ask(FetchOwn, _ => TryOpenPurchasePopup(pushPopup: false));
        return this.Exists() && answer.Data is { } status ? new(status.CommunityCount, SetUserStatus(status)) : null;
    }

    static Task<Response<OneTreePlantedStatusResponse>> FetchOwn() => OneTreePlantedServices.GetStatus(GlobalData.UserId);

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

    /// Tab 0 has the trees, 1 the wood where they grow; while there are few trees only the wood is there.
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
