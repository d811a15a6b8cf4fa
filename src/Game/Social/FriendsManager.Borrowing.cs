using System.Numerics;
using Kinloft.Common;
using Tollmere.Econ;
using Verrow.Common.Borrowing;
using static Hollyrest.GameConstants;

namespace Hollyrest;

// Borrowing items from friends, and the reward for lending.
public partial class FriendsManager
{
    Task? borrowStatusCheck;
    bool areItemsMissing;

    readonly IdempotentRequests<string> borrowStatusRequests = new();

    /// Null until it has been loaded once.
    public FriendsItemData? FriendsItemData { get; private set; }

    public static bool IsBorrowingShown => IsLevelRequirementMeet(Configs.Friends.BorrowingShowLevel);
    public static bool IsBorrowingUnlocked => IsLevelRequirementMeet(Configs.Friends.BorrowingBorrowLevel);
    public static bool CanShowBorrow => IsFeatureEnabled && IsBorrowingShown;
    public static bool CanUseBorrow => CanShowBorrow && IsBorrowingUnlocked;
    public static bool CanOnlyShowBorrow => CanShowBorrow && !IsBorrowingUnlocked;

    /// Maximum number of borrowed items in one garden.
    public long MaxBorrowingAmountPerDay => Configs.Friends.Borrowing.BorrowingAmountPerDay;

    /// Experience for the lender.
    public long XpBorrowingReward => Configs.Friends.Borrowing.BorrowingReward;

    // ---- borrowing ----

    public long RefreshBorrowTime => GetNextBorrowTime();

    /// Unix time in seconds from which the player can borrow again: the first reset hour after the last borrowing.
    public static long GetNextBorrowTime()
    {
        var last = GlobalData.UserData?.Profile?.LastBorrowedOn ?? DateTime.MinValue;
        return Time.ToLong(last.NextTimeAtHour((int)Configs.Friends.Borrowing.BorrowingResetTimeHour));
    }

    public bool CanBorrowItems => Time.Now >= GetNextBorrowTime();

    /// Whether the items of all friends are loaded. Also true if they were never requested.
    public bool AreLendersLoaded => (isLoaded || appliedUpdate == 0) && !areItemsMissing;

    public bool IsItemInMyFriendsItems(int itemId) => FriendsItemData?.ItemId.Contains(itemId) == true;

    public List<ProfileData> GetLenders(int itemId) => FriendsItemData?.GetLenders(itemId) ?? [];
    public ProfileData? GetLender(int userId) => Engine.Get<UserManager>()?.GetUserData(userId).Profile ?? Find(userId)?.Profile;

    /// Fetches the items that friends lend. The caller raises OnFriendsUpdated, except after a background retry, when this method does.
    public async Task FetchFriendsItemData()
    {
        if (!CanUseBorrow) return;
        bool isLate = false;
        await this.Ask(FetchLentItems, _ => { if (isLate) EventManager.Invoke(GameEvent.OnFriendsUpdated); });
        isLate = true;
    }

    async Task<Response<BorrowingInventoryResponse>> FetchLentItems()
    {
        var answer = await FriendsServices.GetFriendsItem();
        bool isAnswered = ResponseUtils.IsSuccess(this, answer);
        if (isAnswered) FriendsItemData = await FriendsUtils.ToFriendsItemData(answer.Data?.Inventories);
        areItemsMissing = !isAnswered && FriendsItemData is null;
        return answer;
    }

    // ---- lending ----

    /// Thanks the player for lending. The display of the level is on hold until the player claims the experience.
    public Task CheckBorrowStatus() => borrowStatusCheck is { IsCompleted: false } ? borrowStatusCheck : borrowStatusCheck = Thank();

    async Task Thank()
    {
        if (!IsFeatureEnabled
            || borrowStatusRequests.All.Count == 0 && GlobalData.UserData?.Inventory?.GetCount(Table.Currency, Currency.Borrowed) is not > 0) return;
        EventManager.Invoke(UIEvent.OnHoldUserLevelButtonUpdate, true);
        var status = await GetBorrowStatus();
        if (Engine.Get<UserManager>() is { } users) await Task.WhenAll(users.FetchProfile(GlobalData.UserId), users.FetchWallet());
        if (status is not { HasRewards: true })
        {
            EventManager.Invoke(UIEvent.OnHoldUserLevelButtonUpdate, false);
            return;
        }
        if (!this.Exists()) return;
        // A single popup thanks for friends and club members. The club's popup is only used if none of the borrowers is a friend.
        if (status.UserProfiles!.Exists(one => IsUserMyFriend(one.UserId)) || Engine.Get<ClubsManager>() is not { MyClubData: not null } clubs)
            OpenFriendsHelpedPopup(status);
        else clubs.OpenPlayersHelpedPopup(status);
    }

    /// Null when there was no answer.
    public async Task<FriendsHelpedData?> GetBorrowStatus()
    {
        if (!IsFeatureEnabled) return null;
        var answer = await borrowStatusRequests.Ask("thanks", ClubsServices.GetBorrowStatus);
        if (ResponseUtils.Fail(this, answer) || !Engine.IsRunning || answer.Data is not { } status) return null;
        Engine.Get<UserLevelManager>()?.HandleExpChange(status.PlayerLevelStatus);
        List<ProfileData> borrowers = [.. (status.Borrowers ?? []).Select(static one => new ProfileData().Set(one, raiseEvent: true))];
        // In debug builds, the popup can be tested without real borrowers: the player's own profile stands in for them.
        if (BuildSettings.IsDebugBuild && borrowers.Count == 0 && XpBorrowingReward > 0 && GlobalData.UserData?.Profile is { } own)
            borrowers.AddRange(Enumerable.Repeat(own, (int)(status.Borrowed / XpBorrowingReward)));
        return new(status.Borrowed, borrowers);
    }

    public static void ClaimPlayersHelpedReward(Vector3 sourcePosition) => EffectsLayerController.PlayHeldExperience(sourcePosition);
}
