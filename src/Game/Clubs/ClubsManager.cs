using Kinloft.Common;
using Verrow.Common.Clubs;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Manages the player's club, the items that its members lend, and the clubs that the player can join.
public partial class ClubsManager : Component, ILoadable
{
    ClubData? club;
    (string? Club, FriendsItemData? Items) clubItems;

    public Task? Loadable { get; private set; }

    public override void OnCreate()
    {
        if (Engine.Get<DesignManager>() is { } design && Engine.Get<FriendsManager>() is { } friends && design.Friends == friends)
            design.Friends = new Lenders(friends, this);
        // The boot waits for the club's data, so that borrowed items in a saved design can be checked when it opens.
        Loadable = InitializeMyClubData();
        this.Listen(GameEvent.OnPlayerLevelUp, () => _ = UpdateUserProfileClubId());
        AddTools();
    }

    // ---- availability ----

    public static bool IsFeatureEnabled => Configs.Clubs.FeatureEnabled;
    public static bool IsFeatureShown => FriendsManager.IsLevelRequirementMeet(Configs.Clubs.ShowLevel);
    public static bool IsFeatureUnlocked => FriendsManager.IsLevelRequirementMeet(Configs.Clubs.JoinLevel);
    public static bool ShowClubs => IsFeatureEnabled && IsFeatureShown && IsFeatureUnlocked;

    // ---- the player's club ----

    static ProfileData? Profile => GlobalData.UserData?.Profile;
    public static string? MyClubId => Profile?.ClubId;
    public static bool HasClub => Profile?.HasClub == true;

    /// Null until it is known.
    public ClubData? MyClubData => club?.Id == MyClubId ? club : null;

    /// <inheritdoc cref="MyClubData"/>
    public FriendsItemData? MyClubItemsData => clubItems.Club == MyClubId ? clubItems.Items : null;

    public Task InitializeMyClubData() =>
        ShowClubs && HasClub ? Task.WhenAll(this.Ask(FetchClubDetails, ShowRejection), FetchMyClubItems()) : Task.CompletedTask;

    /// Shows an error if the server has rejected a request. Otherwise the clubs would be missing without a reason.
    static void ShowRejection(Response answer)
    {
        if (!answer.IsSuccess) ErrorUtils.HandleError(answer.Error, showDefaultError: true);
    }

    /// Fetches the club and the profiles of its members, and sorts the members by experience.
    async Task<Response<VerrowClubDto>> FetchClubDetails()
    {
        var answer = await ClubsServices.GetClubStatus(MyClubId ?? "");
        if (!ResponseUtils.IsSuccess(this, answer) || answer.Data is not { } found) return answer;
        var data = ClubsUtils.ToClubData(found);
        if (Engine.Get<UserManager>() is { } users) await users.FetchProfiles(data.UserIds ?? []);
        // Stale response: the player may have changed clubs during the requests.
        if (!this.Exists() || data.Id != MyClubId) return answer;
        club = data with { UserIds = SortByXpDescending(data.UserIds ?? []) };
        EventManager.Invoke(GameEvent.OnClubChanged, MyClubId);
        return answer;
    }

    public Task FetchMyClubItems() => this.Ask(FetchLentItems, static _ => { });

    async Task<Response<VerrowClubInventoryResponse>> FetchLentItems()
    {
        string? id = MyClubId;
        var answer = await ClubsServices.GetClubItems(id ?? "");
        if (!ResponseUtils.IsSuccess(this, answer)) return answer;
        var items = await FriendsUtils.ToFriendsItemData(answer.Data?.Inventories);
        if (!this.Exists() || id != MyClubId) return answer;
        clubItems = (id, items);
        EventManager.Invoke(GameEvent.OnClubInventoryChanged, items);
        return answer;
    }

    /// Players without a known profile come last.
    public static List<int> SortByXpDescending(List<int> ids) =>
        [.. ids.OrderByDescending(static id => Engine.Get<UserManager>()?.GetUserData(id).Profile?.PlayerXpState?.Xp ?? -1)];

    public static List<ClubUserProfileData> GetMembers(ClubData club) => [.. (club.UserIds ?? []).Select(static (id, i) => new ClubUserProfileData(id, i + 1))];

    // ---- borrowing ----

    /// Whether the club and its items have loaded. True without a club, since there is nothing to load.
    public bool IsClubLoaded => !ShowClubs || !HasClub || MyClubData is not null && clubItems.Club == MyClubId;

    public bool IsItemInMyClub(int itemId) => MyClubItemsData?.ItemId.Contains(itemId) == true;
    public bool IsUserInMyClub(int userId) => MyClubData?.UserIds?.Contains(userId) == true;
    public List<ProfileData> GetLenders(int itemId) => MyClubItemsData?.GetLenders(itemId) ?? [];

    /// The best items that members lend, at most one from each member.
    public List<(ItemData Item, ProfileData Owner)> GetShelfItems(int places)
    {
        const float highest = 1.6f;
        var owners = new HashSet<int>();
        var shown = new List<(ItemData, ProfileData)>();
        if (MyClubItemsData is not { } items || GlobalData.GameData?.Items is not { } known) return shown;
        var all = items.ItemId
            .Zip(items.UsersId, (item, lenders) => (Item: known[item], Lenders: lenders))
            .Where(static one => one.Item is { Size.Y: < highest })
            .OrderByDescending(static one => one.Item!.RequiredLevel)
            .ThenBy(static one => one.Item!.Id);
        foreach (var (item, lenders) in all)
        {
            if (shown.Count == places) break;
            if (lenders.OrderBy(static one => one.UserId).FirstOrDefault(one => !owners.Contains(one.UserId)) is not { } owner) continue;
            owners.Add(owner.UserId);
            shown.Add((item!, owner));
        }
        return shown;
    }

    /// Shows how much experience the player has earned by lending. It has already been credited.
    public void OpenPlayersHelpedPopup(FriendsHelpedData data)
    {
        EventManager.Invoke(AnalyticsEvent.OnClubsXpEarned, data);
        CanvasManager.Instance?.QueuePopup<ClubsPlayersHelpedPopup>(data);
    }
}
