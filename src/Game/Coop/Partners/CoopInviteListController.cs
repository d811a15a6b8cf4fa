using System.Collections;
using Verrow.Common.CoopEvent;

namespace Hollyrest;

/// List of the players with whom the player can team up. If a failed request leaves it empty, it retries by itself.
public class CoopInviteListController : Component
{
    const float TitleSize = 40, SectionSize = 30;
    const double SecondsBetweenAttempts = 3;

    readonly Layout titleLayout = null!, userLayout = null!, inviteLayout = null!, backToTopButton = null!;
    readonly Container container = null!;
    readonly PendingBlocker pendingBlocker = null!;
    readonly SceneObject emptyMessage = null!;
    readonly Label emptyLabel = null!;

    CoopData? coop;
    List<CoopInviteUserDto> users = [];
    bool hasFailed;

    public ListLayout Options { get; set; } = new(new(0, 20), new(24, 0));

    public Container Container => container;
    public bool IsLoading { get; private set; }

    static string GetTitle(CoopTeamUserType type) => type switch
    {
        CoopTeamUserType.Unknown or CoopTeamUserType.Friend => StringConstants.Coop.YourFriends,
        CoopTeamUserType.ClubMember => StringConstants.Coop.YourClubMembers,
        CoopTeamUserType.Suggested => StringConstants.Coop.SuggestedPartners,
        CoopTeamUserType.Pending => StringConstants.Coop.PendingInvitations,
        _ => $"{type}",
    };

    /// Fetches the possible partners. Those already listed for the same event stay until the response arrives.
    public async Task LoadData(bool showLoader)
    {
        if (Engine.Get<CoopManager>() is not { Data: { } current } manager) return;
        if (coop?.Id != current.Id)
        {
            users = [];
            container.Clear();
        }
        coop = current;
        if (IsLoading) return;
        IsLoading = true;
        try
        {
            var fetching = manager.FetchInviteUserList();
            var arrived = await (showLoader ? pendingBlocker.While(fetching) : fetching);
            hasFailed = arrived is null;
            users = arrived ?? users;
        }
        finally { IsLoading = false; }
    }

    public async Task PushPageData()
    {
        await LoadData(showLoader: true);
        if (!this.Exists() || coop is null) return;
        var place = new ScrollAnchor(container, GetRowKey);
        container.Clear();
        PushWithoutClearing();
        place.Return();
    }

    /// Identifies a row when the list is refilled, so that new rows above it don't change the scroll position.
    static object? GetRowKey(object? row) => row is (CoopInviteUserDto user, int) ? (user.Type, user.Profile?.Id) : null;

    /// Adds the rows in the server's order, with a title above each group.
    public void PushWithoutClearing()
    {
        var listed = users.FindAll(IsListed);
        ShowEmptyReason(isEmpty: listed.Count == 0 && !IsLoading);
        if (listed.Count == 0) return;
        container.ChildLayout = Options;
        container.PushSpace(8);
        container.Push(new SectionTitleLayout.Data(StringConstants.Coop.PickAPartner, TitleSize), titleLayout);
        var previous = CoopTeamUserType.Unknown;
        int placement = 1;
        foreach (var user in listed)
        {
            if (user.Type != previous)
            {
                if (user.Type == CoopTeamUserType.Suggested && CoopManager.DeeplinkEnabled)
                {
                    PushTitle(StringConstants.Coop.InviteSomeone);
                    container.Push(null, inviteLayout);
                }
                PushTitle(GetTitle(user.Type));
                (previous, placement) = (user.Type, 1);
            }
            container.Push((user, placement++), userLayout);
        }
        container.PushSpace(40);
        container.Push(null, backToTopButton);
        container.PushSpace(40);
    }

    /// Says why the list is empty, and schedules a retry if the request failed.
    void ShowEmptyReason(bool isEmpty)
    {
        StopRoutines();
        emptyMessage.ActiveSelf = isEmpty;
        if (!isEmpty) return;
        bool isOver = coop?.IsEnded == true;
        emptyLabel.Text = isOver ? StringConstants.Coop.EventEnded
            : hasFailed ? StringConstants.Errors.PoorConnectionBody
            : StringConstants.Coop.NoPartnersAvailable;
        if (hasFailed && !isOver) Run(RetryAfterDelay());
    }

    IEnumerator RetryAfterDelay()
    {
        yield return Wait.RealSeconds(SecondsBetweenAttempts);
        _ = PushPageData();
    }

    bool IsListed(CoopInviteUserDto user) =>
        user is { Status: not (CoopTeamUserStatus.Accepted or CoopTeamUserStatus.Declined), Type: not CoopTeamUserType.ClubMember, Profile: { } profile }
            && coop?.HasPartner(profile.Id) != true;

    void PushTitle(string title) => container.Push(new SectionTitleLayout.Data(title, SectionSize), titleLayout);

    public void Clear()
    {
        ShowEmptyReason(isEmpty: false);
        pendingBlocker.Clear();
    }
}
