using System.Collections;
using System.Numerics;

namespace Hollyrest;

/// Popup that introduces a new event on two pages, and then lists possible partners. The pages scroll vertically.
public class CoopWelcomePopup : Panel<CoopData>
{
    const float TopSpace = 16, BottomSpace = 30, RowSeconds = 0.6f, RowDelay = 0.025f;

    /// Index of the second page in the list: it follows a space, the first page and another space.
    const int HowItWorksPage = 3;

    readonly CoopPopupHeader coopPopupHeader = null!;
    readonly Container container = null!;
    readonly ScrollView scroll = null!;
    readonly CoopWelcomeLayout welcomeLayout = null!;
    readonly CoopHowItWorksLayout howItWorksLayout = null!;
    readonly CoopInviteListController inviteController = null!;
    readonly Button closeButton = null!;

    CoopWelcomePopupAnimation coopAnimation = null!;
    bool wereTeamsFull, isShowingFriends;
    int page;

    public override void OnCreate()
    {
        coopAnimation = Get<CoopWelcomePopupAnimation>()!;
        this.Listen(GameEvent.OnCoopStateUpdated, OnStateUpdated, whileEnabled: true);
        this.Listen(GameEvent.OnCoopNewInvitationReceived, OnStateUpdated, whileEnabled: true);
        this.Listen(UIEvent.OnResolutionChanged, () => { if (Shown is { } coop && !isShowingFriends) PushPages(coop, page); }, whileEnabled: true);
    }

    /// Size of a page that fills the visible part of the list.
    public static Vector2 GetPageSize(Vector2 list) => list with { Y = list.Y - 2 * TopSpace };

    protected override void Take(CoopData coop)
    {
        (wereTeamsFull, isShowingFriends) = (coop.TeamsAreFull, false);
        coopPopupHeader.SetData(coop);
        closeButton.SetActive(false);
        scroll.SetActive(true);
        inviteController.Object.ActiveSelf = false;
        PushPages(coop, 0);
        _ = inviteController.LoadData(showLoader: false);
    }

    void PushPages(CoopData coop, int first)
    {
        page = first;
        container.Clear();
        container.ChildLayout = new ListLayout(padding: new(30, 0));
        container.PushSpace(TopSpace);
        container.Push(new CoopWelcomeLayout.Data(coop, OnWelcomeContinue), welcomeLayout);
        container.PushSpace(TopSpace);
        container.Push(new CoopHowItWorksData(coop, OnHowItWorksContinue), howItWorksLayout);
        container.PushSpace(BottomSpace);
        container.RefreshLayouts();
        container.SetTo(page);
    }

    void OnWelcomeContinue()
    {
        if (coopAnimation.IsAnimating) return;
        coopAnimation.ScrollWelcomeContainer(page = HowItWorksPage);
        closeButton.SetActive(true);
    }

    void OnHowItWorksContinue()
    {
        if (coopAnimation.IsAnimating) return;
        // The close button is still hidden if the player has scrolled to this page by hand.
        closeButton.SetActive(true);
        // Space at the end lets the last page scroll out of sight. It is added only here, or the player could scroll there by hand.
        container.PushSpace(container.ViewSize.Y);
        coopAnimation.ScrollWelcomeContainer(container.Count - 1, HidePages);
        Run(ShowFriends());
    }

    void HidePages()
    {
        container.Clear();
        scroll.SetActive(false);
        isShowingFriends = true;
    }

    /// Slides in the list of possible partners while the pages scroll away.
    IEnumerator ShowFriends()
    {
        while (inviteController.IsLoading) yield return null;
        inviteController.Object.ActiveSelf = true;
        inviteController.Container.Clear();
        inviteController.PushWithoutClearing();
        inviteController.Container.RefreshLayouts();
        inviteController.Get<UIAnalytics>()?.Send();
        AnimateFriendsIn();
    }

    void AnimateFriendsIn() => coopAnimation.AnimateItemsIn(inviteController.Container, 0, RowSeconds, RowDelay);

    void OnStateUpdated()
    {
        if (GlobalData.CoopData is not { } current || !wereTeamsFull && current.TeamsAreFull) OnClosePressed();
        else if (isShowingFriends && !inviteController.IsLoading) ReloadFriends();
    }

    async void ReloadFriends()
    {
        await inviteController.PushPageData();
        if (this.Exists() && isShowingFriends && Object.IsActive) AnimateFriendsIn();
    }

    public override void OnClosePressed()
    {
        base.OnClosePressed();
        EventManager.Invoke(UIEvent.OnCoopWelcomePopupClosed);
    }

    public override void Clear()
    {
        base.Clear();
        StopRoutines();
        coopPopupHeader.Clear();
        container.Clear();
        inviteController.Clear();
    }
}
