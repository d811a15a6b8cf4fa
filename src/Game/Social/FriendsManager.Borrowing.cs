using System.Numerics;
using Kinloft.Common;
using Tollmere.Econ;
using Verrow.Common.Borrowing;
using static Hollyrest.GameConstants;

namespace Hollyrest;

// What friends lend each other, and what comes back for it.
public partial class FriendsManager
{
    Task? thanking;
    bool areItemsMissing;

    readonly UnheardRequests<string> thanks = new();

    /// Null until it has been loaded once.
    public FriendsItemData? FriendsItemData { get; private set; }

    public static bool IsBorrowingShown => IsLevelRequirementMeet(Configs.Friends.BorrowingShowLevel);
    public static bool IsBorrowingUnlocked => IsLevelRequirementMeet(Configs.Friends.BorrowingBorrowLevel);
    public static bool CanShowBorrow => IsFeatureEnabled && IsBorrowingShown;
    public static bool CanUseBorrow => CanShowBorrow && IsBorrowingUnlocked;
    public static bool CanOnlyShowBorrow => CanShowBorrow && !IsBorrowingUnlocked;

    /// In one garden.
    public long MaxBorrowingAmountPerDay => Configs.Friends.Borrowing.BorrowingAmountPerDay;

    /// Experience for the lender.
    public long XpBorrowingReward => Configs.Friends.Borrowing.BorrowingReward;

    // ---- borrowing ----

    public long RefreshBorrowTime => GetNextBorrowTime();

    /// The hour at which the day of borrowing begins, next after the player has borrowed.
    public static long GetNextBorrowTime()
    {
        var last = GlobalData.UserData?.Profile?.LastBorrowedOn ?? DateTime.MinValue;
        return Time.ToLong(last.NextAt((int)Configs.Friends.Borrowing.BorrowingResetTimeHour));
    }

    public bool CanBorrowItems => Time.Now >= GetNextBorrowTime();

    /// Those who were never asked have nothing to say.
    public bool IsKnown => (isLoaded || installedUpdate == 0) && !areItemsMissing;

    public bool IsItemInMyFriendsItems(int itemId) => FriendsItemData?.ItemId.Contains(itemId) == true;

    public List<ProfileData> GetLenders(int itemId) => FriendsItemData?.GetLenders(itemId) ?? [];
    public ProfileData? GetLender(int userId) => Engine.Get<UserManager>()?.GetUserData(userId).Profile ?? Find(userId)?.Profile;

    /// Whoever asks tells of what has come. Of a late answer this does.
    public async Task FetchFriendsItemData()
    {
        if (!CanUseBorrow) return;
        bool isLate = false;
        await this.Ask(FetchLent, _ => { if (isLate) EventManager.Invoke(GameEvent.OnFriendsUpdated); });
        isLate = true;
    }

    async Task<Response<BorrowingInventoryResponse>> FetchLent()
    {
        var answer = await FriendsServices.GetFriendsItem();
        bool isAnswered = ResponseUtils.IsSuccess(this, answer);
        if (isAnswered) FriendsItemData = await FriendsUtils.ToFriendsItemData(answer.Data?.Inventories);
        areItemsMissing = !isAnswered && FriendsItemData is null;
        return answer;
    }

    // ---- lending ----

    /// Thanks the player for what others have borrowed. Until that is claimed, the level doesn't move.
    public Task CheckBorrowStatus() => thanking is { IsCompleted: false } ? thanking : thanking = Thank();

    async Task Thank()
    {
        if (!IsFeatureEnabled || thanks.All.Count == 0 && GlobalData.UserData?.Inventory?.GetCount(Table.Currency, Currency.Borrowed) is not > 0) return;
        EventManager.Invoke(UIEvent.OnHoldUserLevelButtonUpdate, true);
        var status = await GetBorrowStatus();
        if (Engine.Get<UserManager>() is { } users) await Task.WhenAll(users.FetchProfile(GlobalData.UserId), users.FetchWallet());
        if (status is not { HasRewards: true })
        {
            EventManager.Invoke(UIEvent.OnHoldUserLevelButtonUpdate, false);
            return;
        }
        if (!this.Exists()) return;
        // Friends and the player's club are thanked for together. The club has the word only when no friend is among them.
        if (status.UserProfiles!.Exists(one => IsUserMyFriend(one.UserId)) || Engine.Get<ClubsManager>() is not { MyClubData: not null } clubs)
            OpenFriendsHelpedPopup(status);
        else clubs.OpenPlayersHelpedPopup(status);
    }

    /// Null when there was no answer.
    public async Task<FriendsHelpedData?> GetBorrowStatus()
    {
        if (!IsFeatureEnabled) return null;
        var answer = await thanks.Ask("thanks", ClubsServices.GetBorrowStatus);
        if (ResponseUtils.Fail(this, answer) || !Engine.IsRunning || answer.Data is not { } status) return null;
        Engine.Get<UserLevelManager>()?.HandleExpChange(status.PlayerLevelStatus);
        List<ProfileData> borrowers = [.. (status.Borrowers ?? []).Select(static one => new ProfileData().Set(one, raiseEvent: true))];
        // Developers see the thanks without anybody who has borrowed something.
        if (BuildSettings.IsDebugBuild && borrowers.Count == 0 && XpBorrowingReward > 0 && GlobalData.UserData?.Profile is { } own)
            borrowers.AddRange(Enumerable.Repeat(own, (int)(status.Borrowed / XpBorrowingReward)));
        return new(status.Borrowed, borrowers);
    }

    public static void ClaimPlayersHelpedReward(Vector3 sourcePosition) => EffectsLayerController.PlayHeldExperience(sourcePosition);
}
