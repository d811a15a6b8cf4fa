using System.Globalization;
using Kinloft.Client.Services;
using Kinloft.Common;
using Tollmere.Econ;
using Verrow.Client;
using Verrow.Common.Entry;
using Verrow.Common.Inventory;
using Verrow.Common.User;

namespace Hollyrest;

/// Fetches and caches the data of the player, and of others whose profiles the game needs.
public partial class UserManager : Component
{
    const double SecondsBetweenAttempts = 1;

    /// An inventory that shrinks from many items to a few is reported as an error, since items don't disappear by themselves.
    const int MinItemsBeforeLoss = 10, MaxItemsAfterLoss = 4;

    readonly Dictionary<int, UserData> users = [];
    int previousItemCount;

    /// 0 until somebody has signed in.
    public int UserID { get; private set; }
    public UserData UserData => GetUserData(UserID);

    /// Whether somebody else has signed in than the one whose data is loaded.
    public static bool ShouldSyncUser => Engine.Get<UserManager>() is { } manager && UserService.Instance.User?.Id != manager.UserID;

    public override void OnCreate()
    {
        this.Listen(EngineEvent.OnDataLoaded, OnDataLoaded);
        this.Listen(EngineEvent.OnGameLoaded, () => isGameLoaded = true);
        this.Listen(DebugEvent.OnInventoryChanged, CheckForItemLoss);
        this.Listen<InventoryAdjustedEvent>(changed => _ = ReconcileWallet());
        // Push messages are lost while there is no connection, so the wallet is fetched after each reconnection.
        this.Listen<UserChannelJoinedEvent>(joined => { if (Engine.IsRunning) _ = ReconcileWallet(); });
        DebugMenu.AddButton("Go/User(int)", ViewUser);
    }

    public override void OnDestroy() => UserData.Inventory?.Clear();

    void OnDataLoaded()
    {
        UserData.Inventory?.AttachGameData(GlobalData.GameData);
        this.Listen(GameEvent.OnGameDataChanged, data => { if (data is GameData fresh) UserData.Inventory?.AttachGameData(fresh); });
    }

    async void ViewUser()
    {
        if (await FetchProfile(DebugMenu.InputInt) is { } profile) CanvasManager.Instance?.Transition<ProfileScreen>(profile.UserId);
    }

    void CheckForItemLoss()
    {
        int count = UserData.Inventory?.GetCount(Table.Item) ?? 0;
        if (count <= MaxItemsAfterLoss && previousItemCount > MinItemsBeforeLoss)
            Output.Error($"items were reset from {previousItemCount} to {count} last call to {KinloftAPI.LastAPICall}");
        previousItemCount = count;
    }

    public UserData GetUserData(int id) => users.TryGetValue(id, out var known) ? known : users[id] = new(id);

    // ---- the player ----

    /// Changes the player. His data is fetched, unless it is loaded already.
    public Task SetUser(int id)
    {
        if (id == UserID && UserData.Inventory is not null) return Task.CompletedTask;
        UserID = id;
        return SyncUser();
    }

    /// Fetches all data of the player in one request. After a failure, the old data stays.
    public async Task SyncUser()
    {
        var user = UserData;
        try
        {
            var response = await changes.Ask(UserServices.Sync);
            if (ResponseUtils.IsSuccess(this, response)) Take(user, response.Data);
        }
        catch (Exception exception) { Log.LogException(exception); }
    }

    public void Take(UserData user, SyncUserResponse? data)
    {
        if (data is null) throw new InvalidDataException("The player's data is missing.");
        // Order: inventory events make the game check the open garden, which depends on the submitted entries and on when the player last borrowed items.
        ParseChallengeResponse(user, data.EntryIds);
        ParseProfilesResponse([user.Id], data.Profiles);
        ParseVerrowInventoryResponseV2(user, data.VerrowInventory);
        ParseInventoryResponse(user, data.Inventory, raiseEvent: true);
        foreach (var more in (VerrowInventoryResponse?[])[data.Titles, data.Nurtures, data.SeedPacks]) ParseVerrowInventoryResponse(user, more);
        LocalStorage.Load(user.Inventory);
    }

    public static InventoryData ParseVerrowInventoryResponseV2(UserData user, VerrowInventoryResponseV2? response)
    {
        var inventory = user.Inventory ??= new();
        inventory.SetInventory(response?.OwnedItems, raiseEvent: true);
        return inventory;
    }

    public static InventoryData ParseInventoryResponse(UserData user, InventoryResponse? response, bool raiseEvent = false)
    {
        var inventory = user.Inventory ??= new();
        inventory.SetInventory(response, raiseEvent);
        return inventory;
    }

    public static InventoryData ParseVerrowInventoryResponse(UserData user, VerrowInventoryResponse? response) =>
        ParseInventoryResponse(user, response?.Inventory, raiseEvent: true);

    // ---- entries ----

    /// Merges the entries: they are never withdrawn, and a stale response may lack the latest one.
    static Dictionary<int, string> ParseChallengeResponse(UserData user, GetEntryIdsResponse? response)
    {
        var entries = new Dictionary<int, string>(user.ChallengeEntries ?? []);
        foreach (string id in response?.Ids ?? []) entries[ParseEventId(id)] = id;
        return user.ChallengeEntries = entries;
    }

    /// The challenge that an entry belongs to; 0 when the id doesn't say.
    public static int ParseEventId(string entryId) =>
        entryId.Split('_') is { Length: 3 or 4 } parts && int.TryParse(parts[2], CultureInfo.InvariantCulture, out int id) ? id : 0;

    /// Adds an entry that the player has just submitted.
    public void AddChallenge(string entryId) => (UserData.ChallengeEntries ??= [])[ParseEventId(entryId)] = entryId;

    // ---- profiles ----

    /// Returns the profiles in the order of the ids, with null for unknown players.
    List<ProfileData?> ParseProfilesResponse(List<int> ids, GetProfilesResponse? response)
    {
        if (!this.Exists() || response?.Users is not { Count: > 0 } profiles) return [];
        foreach (var dto in profiles) (GetUserData(dto.Id).Profile ??= new()).Set(dto, raiseEvent: true);
        return ids.ConvertAll(id => GetUserData(id).Profile);
    }

    /// Changes of the player's own name and title. Race condition: both are always sent together, so a stale profile would revert one of them with the next
    /// change of the other.
    readonly StaleResponseGuard changes = new();

    /// Queue for these changes, because an older request that arrives later would revert the newer one.
    readonly RequestQueue profileQueue = new();

    /// Increases with every change. Features that receive the player's profile compare it with its value before the request, to recognise a stale profile.
    public int ChangeCount => changes.Count;

    Task<Response<GetProfilesResponse>> GetProfiles(List<int> ids) =>
        ids.Contains(UserID) ? changes.Ask(() => UserServices.GetProfiles(ids)) : UserServices.GetProfiles(ids);

    public async Task<List<ProfileData?>> FetchProfiles(List<int> list, Action<List<ProfileData?>>? callback = null)
    {
        List<int> ids = [.. list.Distinct()];
        var response = await GetProfiles(ids);
        var profiles = ParseProfilesResponse(ids, response.Data);
        callback?.Invoke(profiles);
        return profiles;
    }

    public async Task<ProfileData?> FetchProfile(int id, Action<ProfileData?>? callback = null)
    {
        if (id == 0) return null;
        var profile = (await FetchProfiles([id])).FirstOrDefault();
        callback?.Invoke(profile);
        return profile;
    }

    /// Fetches a profile with retries, for a name or picture that has to show.
    public Task FetchProfileWithRetries(int id, Action<ProfileData> take) =>
        this.Ask(() => GetProfiles([id]), answer => { if (ParseProfilesResponse([id], answer.Data) is [{ } profile]) take(profile); });

    /// Reports a player, with retries in the background, since the player is thanked at once. Friend suggestions and requests are then fetched again, without
    /// the reported player.
    public void Report(int id, bool photo, bool username) => _ = this.Ask(() => UserServices.ReportUser(id, photo, username), static answer =>
    {
        if (!answer.IsSuccess || Engine.Get<FriendsManager>() is not { } friends) return;
        _ = friends.FetchSuggestedFriendsList();
        _ = friends.RefreshPending(true);
    });

    /// Fetches the player's own profile, and retries until that succeeds or the game ends.
    public async Task<bool> FetchMyProfile()
    {
        while (this.Exists() && await FetchProfile(UserID) is null) await Wait.Seconds(SecondsBetweenAttempts);
        return this.Exists();
    }
}
