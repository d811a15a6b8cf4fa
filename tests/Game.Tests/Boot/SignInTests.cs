using Hollyrest;
using Kinloft.Common;
using Stage;
using Tollmere.Econ;

public class SignInTests : PlayingTest
{
    static string[] Texts => [.. Canvas.TopPopup?.AllBelow<Label>().Select(static label => label.Text) ?? []];

    static void SignIn(string provider, string? name, SignInPopupData? offer = null)
    {
        Canvas.OpenPopup<SignInPopup>(offer);
        Tap($"Continue with {provider}");
        Until(static () => Canvas.IsTopPopup<AccountPopup>());
        Canvas.TopPopup!.Below<TextField>()!.Text = name ?? "";
        Tap(name is null ? "Not now" : "Continue");
    }

    /// Restarts the game with the same server and an empty data folder.
    void BeginOnAnotherDevice()
    {
        End();
        Folders.Data += " another";
        Begin();
    }

    [Fact]
    public void Whoever_turns_out_to_have_played_before_does_nothing_more_in_the_other_game()
    {
        int player = AuthServices.UserId;
        SignIn("Google", "Ines");
        Until(static () => SSOUtilities.IsConnected(SsoType.GooglePlayGame) && Canvas.PopupCount == 0);
        BeginOnAnotherDevice();
        using var line = BeginOnBadLine();
        line.DelaysResponseOnce = "device/open";
        SignIn("Google", "Ines");
        Until(() => line.DelaysResponseOnce is null);
        InputManager.OnBackPressed();
        NUFManager.SaveFlag("hasVotedOnce", true);
        Frames(60);
        Assert.True(Canvas.IsTopPopup<SignInPopup>());

        line.LetGo();
        Until(static () => !Engine.IsRunning);
        Arrive();
        Assert.Equal((player, false), (AuthServices.UserId, NUFManager.GetFlag("hasVotedOnce", false)));
    }

    [Fact]
    public void A_sign_in_that_is_answered_after_the_game_has_begun_anew_mixes_no_players()
    {
        SignIn("Google", "Ines");
        Until(static () => SSOUtilities.IsConnected(SsoType.GooglePlayGame) && Canvas.PopupCount == 0);
        BeginOnAnotherDevice();
        using var line = BeginOnBadLine();
        line.DelaysResponseOnce = "me/sessions";
        SignIn("Google", "Ines");
        Until(() => line.DelaysResponseOnce is null);
        line.DropsResponsesOf = "verrow-user/flag";
        EventManager.Invoke(EngineEvent.Restart);
        Until(() => TakeErrors().Exists(static error => error.Contains("verrow-user/flag")));
        line.LetGo();
        Frames(60);
        line.DropsResponsesOf = null;
        Arrive();
        Assert.EndsWith($"{AuthServices.UserId}", LocalStorage.UserPath.TrimEnd(Path.DirectorySeparatorChar));
        TakeErrors();
    }

    [Theory]
    [InlineData("Facebook", SsoType.Facebook)]
    [InlineData("Google", SsoType.GooglePlayGame)]
    public void Who_has_signed_in_finds_his_gardens_on_another_device(string provider, SsoType ssoType)
    {
        int player = AuthServices.UserId;
        Server.Controls.Give(player, "1_2", 77);
        SignIn(provider, "Ines Okafor");
        Until(() => SSOUtilities.IsConnected(ssoType) && Canvas.PopupCount == 0);

        BeginOnAnotherDevice();
        Assert.NotEqual(player, AuthServices.UserId);
        SignIn(provider, "ines okafor");
        Until(static () => !Engine.IsRunning);
        Arrive();
        Assert.Equal((player, true), (AuthServices.UserId, SSOUtilities.IsConnected(ssoType)));
        Assert.Equal(77, GlobalData.UserData!.Inventory!.GetCount(Table.Currency, Currency.Coins) % 1000);
    }

    [Fact]
    public void Who_is_promised_something_for_signing_in_gets_it()
    {
        UntilConnected();
        int before = Diamonds;
        SignIn("Facebook", "Ines Okafor", new() { FromNuf = true });
        Until(static () => Canvas.TopPopup?.Get<IncentiveRewardsPopup>() is { IsAnimating: false });
        Tap(StringConstants.Claim);
        Until(() => Diamonds == before + 100);
    }

    [Fact]
    public void What_is_promised_for_signing_in_waits_among_the_achievements_for_whoever_comes_from_Google()
    {
        UntilConnected();
        SignIn("Google", "Ines Okafor", new() { FromNuf = true });
        Until(static () => SSOUtilities.IsConnected(SsoType.GooglePlayGame) && Canvas.PopupCount == 0);
        ReachLevel(5);
        Canvas.ClearPopupStack();
        int before = Diamonds;
        Canvas.OpenPopup<AchievementsPopup>();
        Tap(StringConstants.Claim);
        Until(() => Diamonds == before + 100);
    }

    [Fact]
    public void Whoever_signs_in_to_find_friends_is_handed_the_reward_there()
    {
        ReachLevel(5);
        Canvas.ClearPopupStack();
        int before = Diamonds;
        FriendsManager.OpenSearchPopup(true);
        Tap(StringConstants.SSO.SignInLower);
        Until(static () => Canvas.IsTopPopup<AccountPopup>());
        Canvas.TopPopup!.Below<TextField>()!.Text = "Ines Okafor";
        Tap(StringConstants.Continue);
        Until(static () => Canvas.IsTopPopup<IncentiveRewardsPopup>());
        Tap(StringConstants.Claim);
        Until(() => Diamonds == before + 100 && Canvas.IsTopPopup<FriendsSearchPopup>());
    }

    [Fact]
    public void What_was_claimed_among_the_achievements_isnt_handed_over_again_when_its_turn_comes()
    {
        UntilConnected();
        SignIn("Facebook", "Ines Okafor");
        Until(static () => SSOUtilities.IsConnected(SsoType.Facebook) && Canvas.PopupCount == 0);
        ReachLevel(5);
        Canvas.ClearPopupStack();
        int before = Diamonds;
        Canvas.OpenPopup<AchievementsPopup>();
        IncentiveRewardsUtils.ShowSignInReward();
        Tap(StringConstants.Claim);
        Until(() => Diamonds == before + 100);
        Frames(240);
        Canvas.CloseCurrentPopup();
        Until(static () => !Canvas.HasOpenOrQueuedPopup);
    }

    [Fact]
    public void Who_comes_from_Facebook_keeps_his_name_and_picture()
    {
        SignIn("Facebook", "Ines Okafor");
        Until(static () => GlobalData.UserData?.Profile is { Name: "Ines Okafor", Image: not null });
        Assert.True(SSOUtilities.Facebook!.IsGrantingFriendsPermission);
    }

    [Fact]
    public void Who_says_no_isnt_told_that_something_has_failed_and_whose_sign_in_fails_is()
    {
        using var line = BeginOnBadLine();
        SignIn("Facebook", null);
        Until(static () => Canvas.IsTopPopup<SignInPopup>() && SSOUtilities.Facebook is { IsPending: false });
        Frames(10);
        Assert.DoesNotContain(StringConstants.SSO.AnErrorOcurredPleaseTryAgain, Texts);

        line.DropsResponsesOf = "Facebook/sessions";
        SignIn("Facebook", "Ines");
        Until(static () => Texts.Contains(StringConstants.SSO.AnErrorOcurredPleaseTryAgain));
        Assert.False(SSOUtilities.IsConnected(SsoType.Facebook));
        TakeErrors();
    }

    [Fact]
    public void Whoever_signs_out_learns_whether_his_gardens_stay_safe_and_when_it_fails()
    {
        using var line = BeginOnBadLine();
        SignIn("Facebook", "Ines");
        Until(static () => SSOUtilities.IsConnected(SsoType.Facebook) && Canvas.PopupCount == 0);
        SignIn("Google", "Ines");
        Until(static () => SSOUtilities.IsConnected(SsoType.GooglePlayGame) && Canvas.PopupCount == 0);

        Canvas.OpenPopup("SignOutPopup", SsoType.Facebook);
        Assert.Contains("With Google you still find these gardens again.", Texts);
        line.IsDown = true;
        Tap("signOutButton");
        Until(static () => Texts.Contains(StringConstants.Errors.ConnectionRequiredTitle));
        TakeErrors();
        line.IsDown = false;
        Tap(StringConstants.Ok);
        // Only the response is lost: the server has already unlinked the account.
        (line.DropsResponsesOf, line.DropsOnce) = ("me/logout", true);
        Tap("signOutButton");
        Until(static () => Canvas.PopupCount == 0);
        Assert.Equal((false, true), (SSOUtilities.IsConnected(SsoType.Facebook), SSOUtilities.IsConnected(SsoType.GooglePlayGame)));
    }

    [Fact]
    public void A_picture_from_Facebook_goes_with_it_also_when_the_player_looks_at_another_account_by_then()
    {
        using var line = BeginOnBadLine();
        SignIn("Facebook", "Ines");
        Until(static () => GlobalData.UserData?.Profile is { Image: not null } && Canvas.PopupCount == 0);
        SignIn("Google", "Ines");
        Until(static () => SSOUtilities.IsConnected(SsoType.GooglePlayGame) && Canvas.PopupCount == 0);
        UntilCaughtUp();
        Canvas.OpenPopup<SignOutPopup>(SsoType.Facebook);
        line.DelaysResponseOnce = "Facebook";
        Tap("signOutButton");
        Until(() => line.DelaysResponseOnce is null);
        Canvas.TopPopup!.Get<SignOutPopup>()!.OnClosePressed();
        Frames(60);
        Canvas.OpenPopup<SignOutPopup>(SsoType.GooglePlayGame);
        line.LetGo();
        Until(static () => !SSOUtilities.IsConnected(SsoType.Facebook));
        Until(static () => GlobalData.UserData!.Profile!.Image is null);
        Assert.True(Canvas.IsTopPopup<SignOutPopup>());
    }

    [Fact]
    public void A_link_from_the_support_brings_a_lost_account_back()
    {
        int player = AuthServices.UserId;
        string secret = Server.Controls.CreateRecoverySecret(player);
        BeginOnAnotherDevice();
        Links.Open("hollyrest://account/recovery?s=wrong");
        Until(static () => Canvas.ErrorPopupCount > 0);
        Canvas.ClearPopupStack();
        Links.Open($"hollyrest://account/recovery?s={secret}");
        Until(static () => !Engine.IsRunning);
        Arrive();
        Assert.Equal(player, AuthServices.UserId);
    }

    [Fact]
    public void A_link_from_the_support_that_starts_a_new_installation_comes_before_all_questions_and_lessons()
    {
        int player = AuthServices.UserId;
        string secret = Server.Controls.CreateRecoverySecret(player);
        End();
        Folders.Data += " another";
        Links.Open("hollyrest://account/recovery?s=wrong");
        Bootstrap.Begin();
        Until(static () => CanvasManager.Instance is { ErrorPopupCount: > 0 });
        Tap(StringConstants.Ok);
        Links.Open($"hollyrest://account/recovery?s={secret}");
        Until(() => AuthServices.UserId == player);
        Arrive();
        Assert.Equal(player, AuthServices.UserId);
    }

    [Theory]
    [InlineData("Google", SsoType.GooglePlayGame, "device/open")]
    [InlineData("Google", SsoType.GooglePlayGame, "me/googleplaygames")]
    [InlineData("Facebook", SsoType.Facebook, "device/open")]
    [InlineData("Facebook", SsoType.Facebook, "me/profile")]
    public void Whose_sign_in_the_server_knows_is_signed_in_whichever_answer_is_lost(string provider, SsoType ssoType, string route)
    {
        using var line = BeginOnBadLine();
        (line.DropsResponsesOf, line.DropsOnce) = (route, true);
        SignIn(provider, "Ines Okafor");
        Until(() => line.DropsResponsesOf is null && !SSOUtilities.GetProvider(ssoType)!.IsPending);
        Assert.True(SSOUtilities.IsConnected(ssoType), PopupText);
        Until(static () => Canvas.PopupCount == 0);
        TakeErrors();
    }

    [Fact]
    public void Who_comes_from_Facebook_has_his_picture_also_when_the_answer_with_his_name_is_lost()
    {
        using var line = BeginOnBadLine();
        line.DelaysResponseOnce = "Facebook/me";
        SignIn("Facebook", "Ines Okafor");
        Until(() => line.DelaysResponseOnce is null && GlobalData.UserData?.Profile is { Image: not null });
    }

    [Fact]
    public void Whoever_has_chosen_a_name_and_a_picture_before_Facebook_answers_keeps_them()
    {
        using var line = BeginOnBadLine();
        line.DelaysResponseOnce = "Facebook/me";
        SignIn("Facebook", "Ines Okafor");
        Until(() => line.DelaysResponseOnce is null);
        var (user, profile) = (Engine.Get<UserManager>()!, GlobalData.UserData!.Profile!);
        profile.Name = "Rosie";
        Assert.True(Answer(user.SetName(profile)).IsSuccess);
        using var own = Picture.Broken.Resize(600, 600);
        Assert.NotNull(Answer(user.ChangeProfilePicture(own, UserManager.FromGallery)));
        string? chosen = profile.Image;

        line.LetGo();
        double lastCall = Loop.Now;
        Until(() =>
        {
            if (IsCalling) lastCall = Loop.Now;
            return Loop.Now > lastCall + 2;
        });
        Assert.Equal(("Rosie", chosen), (profile.Name, profile.Image));
    }

    [Fact]
    public void While_Facebook_doesnt_answer_the_game_begins_and_later_its_picture_can_be_used()
    {
        SignIn("Facebook", "Ines Okafor");
        Until(static () => GlobalData.UserData?.Profile is { Image: not null });
        End();
        using var line = new BadLine(() => Server.Address) { DelaysResponseOnce = "Facebook/sessions" };
        EnvironmentSettings.OwnServer = line.Entrance.Url;
        Begin();
        Assert.Null(line.DelaysResponseOnce);

        var popup = Canvas.OpenPopup<UploadPhotoPopup>()!;
        Until(() => popup.Below<Toggle>() is { IsOn: true });
        Tap("facebookImageToggle");
        Until(static () => GlobalData.UserData!.Profile!.Image is null && Engine.Get<UploadPhotoManager>()!.CanClick);
        line.DropsResponsesOf = "Facebook/me";
        Tap("facebookImageToggle");
        Until(static () => Texts.Contains("That didn’t work. Please try again."));
        line.DropsResponsesOf = null;
        Tap(StringConstants.Ok);
        Until(() => popup.Below<Toggle>() is { IsOn: false });
        Tap("facebookImageToggle");
        Until(static () => GlobalData.UserData!.Profile!.Image is not null);
    }

    [Fact]
    public void On_another_device_the_picture_from_Facebook_is_there_after_signing_in_once_more()
    {
        SignIn("Facebook", "Ines");
        Until(static () => GlobalData.UserData?.Profile is { Image: not null });
        string secret = Server.Controls.CreateRecoverySecret(AuthServices.UserId);
        BeginOnAnotherDevice();
        Links.Open($"hollyrest://account/recovery?s={secret}");
        Until(static () => !Engine.IsRunning);
        Arrive();

        var popup = Canvas.OpenPopup<UploadPhotoPopup>()!;
        Until(() => popup.Below<Toggle>() is { IsOn: true });
        Tap("facebookImageToggle");
        Until(static () => GlobalData.UserData!.Profile!.Image is null && Engine.Get<UploadPhotoManager>()!.CanClick);
        Tap("facebookImageToggle");
        Until(static () => Canvas.IsTopPopup<AccountPopup>());
        Canvas.TopPopup!.Below<TextField>()!.Text = "Ines";
        Tap("Continue");
        Until(static () => GlobalData.UserData!.Profile!.Image is not null);
        Photograph("photo", "from Facebook");
    }
}
