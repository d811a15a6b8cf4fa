using Verrow.Common.CoopEvent;

namespace Hollyrest;

/// Fills a list with those whom the player could team up with.
public class CoopInviteListController : Component
{
    const float TitleSize = 40, SectionSize = 30;

    readonly Layout titleLayout = null!, userLayout = null!, inviteLayout = null!, backToTopButton = null!;
    readonly Container container = null!;
    readonly PendingBlocker pendingBlocker = null!;

    CoopData? coop;
    List<CoopInviteUserDto> users = [];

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

    /// Those who were there stay when there is no answer.
    public async Task LoadData(bool showLoader)
    {
        if (IsLoading || Engine.Get<CoopManager>() is not { Data: { } current } manager) return;
        coop = current;
        IsLoading = true;
        try
        {
            var fetching = manager.FetchInviteUserList();
            users = await (showLoader ? pendingBlocker.While(fetching) : fetching) ?? users;
        }
        finally { IsLoading = false; }
    }

    public async Task PushPageData()
    {
        await LoadData(showLoader: true);
        if (!this.Exists()) return;
        container.Clear();
        PushWithoutClearing();
    }

    /// As the server has them, with a title above each kind.
    public void PushWithoutClearing()
    {
        if (users.Count == 0) return;
        container.ChildLayout = Options;
        container.PushSpace(8);
        container.Push(new SectionTitleLayout.Data(StringConstants.Coop.PickAPartner, TitleSize), titleLayout);
        var previous = CoopTeamUserType.Unknown;
        int placement = 1;
        foreach (var user in users.Where(IsListed))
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
        container.RefreshLayouts();
    }

    bool IsListed(CoopInviteUserDto user) =>
        user is { Status: not (CoopTeamUserStatus.Accepted or CoopTeamUserStatus.Declined), Type: not CoopTeamUserType.ClubMember, Profile: { } profile } && coop?.HasPartner(profile.Id) != true;

    void PushTitle(string title) => container.Push(new SectionTitleLayout.Data(title, SectionSize), titleLayout);

    public void Clear()
    {
        container.Clear();
        pendingBlocker.Clear();
        users = [];
    }
}
