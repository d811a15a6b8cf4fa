using Hollyrest;
using Hollyrest.Backend.Neighbours;
using Stage;

public sealed class OwnProfileTests : PlayingTest
{
    static ProfileScreen Profile => Canvas.TopScreen!.Get<ProfileScreen>()!;
    static bool IsVeiled => Profile.Object.Find("pendingBlocker")!.ActiveSelf;

    [Fact]
    public void Ones_own_profile_is_there_also_for_whoever_has_waited_in_vain_for_somebody_elses()
    {
        using var line = BeginOnBadLine();
        Show<ProfileScreen>();
        Canvas.Transition(Screens.LandingScreen);
        line.IsDown = true;
        Show<ProfileScreen>(Neighbour.All[7].Id);
        Assert.True(IsVeiled);
        EventManager.Invoke(InputEvent.OnFooterPressed, nameof(ProfileScreen));
        Until(static () => Profile is { IsAnimating: false, IsViewingMyself: true } && !IsVeiled);
        TakeErrors();
    }

    [Fact]
    public void A_title_shows_although_the_answer_was_lost_and_an_older_profile_came_meanwhile()
    {
        var title = GlobalData.GameData!.UserTitles.GetAll()[0];
        Server.Controls.Give(AuthServices.UserId, $"4_{title.Id}", 1);
        using var line = BeginOnBadLine(dropsResponsesOf: "verrow-user/me", once: true);
        Show<ProfileScreen>();
        Until(static () => !IsCalling);
        line.DelaysResponseOnce = "get-profiles";
        var setting = Engine.Get<UserManager>()!.SetTitle(title.Id);
        GlobalData.UserData!.Profile!.TitleId = 0;
        EventManager.Invoke(UIEvent.OnProfileDataChanged, GlobalData.UserData.Profile);
        Frames(5);
        line.LetGo();
        Complete(setting);
        Until(() => Profile.Object.AllBelow<Label>().Any(label => label.PlainText.Contains(title.Name)));
        TakeErrors();
    }

    [Theory]
    [InlineData("get-profiles")]
    [InlineData("verrow-user/sync")]
    public void A_new_name_stays_when_an_older_profile_comes_after_it(string route)
    {
        using var line = BeginOnBadLine();
        UntilCaughtUp();
        line.DelaysResponseOnce = route;
        var user = Engine.Get<UserManager>()!;
        var late = route == "get-profiles" ? user.FetchMyProfile() : user.SyncUser();
        Until(() => line.DelaysResponseOnce is null);
        Canvas.OpenPopup<UsernamePopup>()!.Below<TextField>()!.Text = "Ada";
        Tap("saveButton");
        Until(static () => Canvas.PopupCount == 0);
        line.LetGo();
        Complete(late);
        Assert.Equal("Ada", GlobalData.UserData!.Profile!.Name);
    }

    [Fact]
    public void Whoever_types_another_name_before_the_first_was_answered_goes_on_typing()
    {
        using var line = BeginOnBadLine();
        UntilCaughtUp();
        line.DelaysResponseOnce = "verrow-user/me";
        Canvas.OpenPopup<UsernamePopup>()!.Below<TextField>()!.Text = "Ada";
        Tap("saveButton");
        Until(() => line.DelaysResponseOnce is null);
        Canvas.TopPopup!.Get<UsernamePopup>()!.OnClosePressed();
        Until(static () => Canvas.TopPopup is null);
        Frames(60);
        Canvas.OpenPopup<UsernamePopup>()!.Below<TextField>()!.Text = "Bea";
        line.LetGo();
        Until(static () => !IsCalling);
        Frames(60);
        Assert.Equal("Bea", Canvas.TopPopup?.Below<TextField>()?.Text);
    }

    [Fact]
    public void A_name_and_a_title_that_are_chosen_one_after_the_other_are_both_kept()
    {
        var title = GlobalData.GameData!.UserTitles.GetAll()[0];
        Server.Controls.Give(AuthServices.UserId, $"4_{title.Id}", 1);
        using var line = BeginOnBadLine();
        UntilCaughtUp();
        var (user, profile) = (Engine.Get<UserManager>()!, GlobalData.UserData!.Profile!);
        line.DelaysRequestOnce = "verrow-user/me";
        profile.Name = "Ada";
        var naming = user.SetName(profile);
        Until(() => line.DelaysRequestOnce is null);
        var setting = user.SetTitle(title.Id);
        Frames(60);
        line.LetGo();
        Complete(naming);
        Complete(setting);
        var known = Answer(UserServices.GetProfiles([AuthServices.UserId])).Data!.Users!.Single();
        Assert.Equal(("Ada", title.Id), (known.DisplayName, known.SelectedTitleId));
    }
}
