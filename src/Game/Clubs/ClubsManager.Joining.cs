using Kinloft.Common;

namespace Hollyrest;

// Finding a club, joining it, and leaving it again.
public partial class ClubsManager
{
    /// Null until they are known.
    public List<ClubData>? AvailableClubs { get; private set; }

    public Task FetchAvailableClubs() => this.Ask(ClubsServices.GetAvailableClubs, answer =>
    {
        ShowRejection(answer);
        AvailableClubs = ClubsUtils.ToClubDataList(answer.Data?.Clubs);
        EventManager.Invoke(GameEvent.OnClubChanged, MyClubId);
    });

    /// Counter that rises whenever the player joins or leaves a club, and the id of the club since then. Detects stale responses.
    (int Count, string? Club) clubChanges;

    /// Fetches the player's club, which may have changed on another device. Race: a response from before a change on this device must not undo that change.
    public async Task UpdateUserProfileClubId()
    {
        if (!ShowClubs || Engine.Get<UserManager>() is not { } users) return;
        int before = clubChanges.Count;
        await users.FetchProfile(GlobalData.UserId);
        if (!this.Exists()) return;
        if (clubChanges.Count != before) Profile?.ClubId = clubChanges.Club;
        await (HasClub ? InitializeMyClubData() : FetchAvailableClubs());
    }

    void Move(string? clubId)
    {
        clubChanges = (clubChanges.Count + 1, clubId);
        Profile?.ClubId = clubId;
    }

    /// Joins a club. Returns true once the player is a member, even if the club's data can't be loaded afterwards.
    public async Task<bool> JoinClub(string clubId)
    {
        var answer = await ClubsServices.JoinClub(clubId);
        if (!ResponseUtils.IsSuccess(this, answer) && !await IsDone(answer, () => MyClubId == clubId))
        {
            await HandleError(answer.Error, clubId);
            return false;
        }
        club = answer.Data?.Club is { } joined ? ClubsUtils.ToClubData(joined) : AvailableClubs?.Find(one => one.Id == clubId);
        Move(clubId);
        await InitializeMyClubData();
        SetMyClubId(clubId);
        EventManager.Invoke(AnalyticsEvent.OnClubsWelcome, CanvasManager.Instance?.TopScreen?.Get<DesignScreen>());
        CanvasManager.Instance?.QueuePopup<ClubsWelcomePopup>(MyClubData);
        return true;
    }

    public async Task<bool> LeaveMyClub()
    {
        var answer = await ClubsServices.LeaveMyClub(MyClubId ?? "");
        if (!ResponseUtils.IsSuccess(this, answer) && !await IsDone(answer, static () => !HasClub))
        {
            await HandleError(answer.Error, MyClubId);
            return false;
        }
        SetMyClubId("");
        return true;
    }

    /// Checks the player's profile after a lost response, since the server may have executed the request.
    async Task<bool> IsDone(Response answer, Func<bool> isWanted)
    {
        if (RetriedRequests.IsFinalResponse(answer) || Engine.Get<UserManager>() is not { } users) return false;
        await users.FetchProfile(GlobalData.UserId);
        return this.Exists() && isWanted();
    }

    /// Changes the player's club and raises the events for it. In response, designs drop items that only the former club lent.
    void SetMyClubId(string? clubId)
    {
        Move(clubId);
        EventManager.Invoke(GameEvent.OnClubChanged, clubId);
        EventManager.Invoke(GameEvent.OnClubInventoryChanged, MyClubItemsData);
        _ = Engine.Get<FriendsManager>()?.UpdateFriends();
        if (!HasClub) _ = FetchAvailableClubs();
    }

    async Task HandleError(Error? error, string? clubId)
    {
        if (error is null || !this.Exists()) return;
        int code = error.ErrorCode;
        if (code == Errors.Clubs.UserIsClubMember.ErrorCode || code == Errors.Clubs.UserIsAClubMember.ErrorCode)
        {
            await UpdateUserProfileClubId();
            EventManager.Invoke(GameEvent.OnClubChanged, clubId);
        }
        else if (code == Errors.Clubs.ClubIsFull.ErrorCode)
        {
            EventManager.Invoke(GameEvent.OnClubChanged, null);
            _ = FetchAvailableClubs();
            CanvasManager.Instance?.ErrorMessage(ErrorMessages.ClubIsFull);
        }
        else if (code == Errors.Clubs.UserNotInAnyClub.ErrorCode || code == Errors.Clubs.NotAClubMember.ErrorCode) SetMyClubId(null);
        else ErrorUtils.HandleError(error, showDefaultError: true);
    }

    // ---- popups ----

    public static void OpenInfoPopup()
    {
        EventManager.Invoke(AnalyticsEvent.OnClubsInfoPopupOpened);
        CanvasManager.Instance?.OpenPopup<ClubsInfoPopup>();
    }

    public void OpenLeavePopup()
    {
        EventManager.Invoke(AnalyticsEvent.OnClubsLeavePopupOpened);
        CanvasManager.Instance?.OpenPopup<ClubsLeavePopup>(MyClubData);
    }

    // ---- debug menu ----

    /// Id of the club for the debug menu if none is entered.
    const string TestClubId = "5f0c1c1e-7d1b-4b0e-9a53-2d6a5c0e8f21";

    void AddTools()
    {
        // Simulates a change on another device: the game has to find out by itself.
        DebugMenu.AddButton("Tests/Clubs/Join", async () => Log.LogChannel(JSONUtils.ToJsonString(
            await ClubsServices.JoinClub(DebugMenu.InputText is { Length: > 0 } id ? id : TestClubId))));
        DebugMenu.AddButton("Tests/Clubs/Leave", async () => Log.LogChannel(JSONUtils.ToJsonString(
            await ClubsServices.LeaveMyClub(HasClub ? MyClubId! : TestClubId))));
        DebugMenu.AddButton("Tests/Clubs/ShowPlayersHelpedPopup", () =>
            OpenPlayersHelpedPopup(new(1000 * DebugMenu.InputInt, [.. Enumerable.Repeat(Profile, DebugMenu.InputInt).OfType<ProfileData>()])));
    }
}
