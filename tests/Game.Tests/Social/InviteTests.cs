using Hollyrest;
using Hollyrest.Backend.Content;
using Kinloft.Client.Config;
using Stage;
using Verrow.Client;

public class InviteTests : PlayingTest
{
    static InviteManager Invites => Engine.Get<InviteManager>()!;

    static void BeginOn(string device, string? link = null)
    {
        End();
        Folders.Data = device;
        if (link is not null) Links.Open(link);
        Begin();
    }

    [Fact]
    public void Who_brings_a_friend_into_the_game_is_rewarded_and_so_is_the_friend()
    {
        string device = Folders.Data;
        Answer(UserServices.SetLevel(2));
        Invites.Invite("achievements");
        Invites.Invite("achievements");
        Until(static () => Canvas.PopupCount == 1);
        Assert.StartsWith("Come play with me! hollyrest://", Clipboard.Text);
        string link = Clipboard.Text[Clipboard.Text.IndexOf("hollyrest://")..];

        // The friend's data folder doesn't exist yet, so the link brings a new player.
        BeginOn(device + " friend", link);
        Until(static () => Coins == 37_000);
        BeginOn(device + " friend");
        Assert.Equal(37_000, Coins);

        BeginOn(device);
        Until(static () => Invites.ClaimableCount == 1);
        int before = Diamonds;
        Complete(Invites.Claim());
        Assert.Equal((before + 150, 0), (Diamonds, Invites.ClaimableCount));

        Canvas.ClearPopupStack();
        FriendsManager.OpenSearchPopup(true);
        Until(static () => Canvas.TopPopup?.Get<FriendsSearchPopup>() is { IsAnimating: false });
        Assert.Contains(StringConstants.Friends.InviteToHollyrest, PopupText);
    }

    [Fact]
    public void Both_friends_are_rewarded_also_when_the_line_is_down_as_one_arrives()
    {
        string device = Folders.Data;
        ReachLevel(2);
        string link = Complete(InviteServices.GetInviteLink("achievements", null, null)).Data!.InviteUrl!;

        End();
        Folders.Data = device + " friend";
        using (var line = BeginOnBadLine())
        {
            line.IsDown = true;
            Links.Open(link);
            Until(() => TakeErrors().Exists(static error => error.Contains("start-invite-flow")));
            line.IsDown = false;
            Until(static () => Coins == 37_000);
            TakeErrors();
        }

        EnvironmentSettings.OwnServer = Server.Address;
        BeginOn(device);
        Until(static () => Invites.ClaimableCount == 1);
    }

    [Fact]
    public void A_friend_who_has_closed_the_game_while_it_was_loading_is_rewarded_when_he_follows_the_link_again()
    {
        string device = Folders.Data;
        ReachLevel(2);
        string link = Complete(InviteServices.GetInviteLink("achievements", null, null)).Data!.InviteUrl!;
        End();
        Folders.Data = device + " friend";
        Bootstrap.Begin();
        Until(static () => NUFManager.Instance is not null);
        BeginOn(Folders.Data, link);
        Until(static () => Coins == 37_000);
    }

    [Fact]
    public void Whatever_was_won_by_inviting_flies_up_from_its_own_step_and_boxes_open()
    {
        ReachLevel(3);
        Complete(Invites.FetchProgress());
        Invites.DebugAddProgress(5);
        Until(static () => Invites.ClaimableCount == 3);
        Canvas.ClearPopupStack();
        Canvas.OpenPopup<InviteFriendsPopup>();
        var (before, flights) = (Diamonds, 0);
        Invites.Listen(GameEvent.OnCurrencyRewardAnimationEnded, () => flights++);
        Tap(StringConstants.Claim);
        Until(() =>
        {
            Assert.True(EffectsLayerController.Controller!.FlyUpRewardController.FindCurrencyButton().DiamondCount <= before + 950);
            return flights == 3;
        });
        Assert.Equal(before + 950, Diamonds);
        Until(static () => Canvas.HasOpenPopupOfType<NurtureSeedPackBoxPopup>());
    }

    [Fact]
    public void What_was_won_by_inviting_isnt_offered_again_by_news_of_before()
    {
        using var line = BeginOnBadLine();
        ReachLevel(3);
        Complete(Invites.FetchProgress());
        Invites.DebugAddProgress(1);
        Until(static () => Invites.ClaimableCount == 1);
        line.DelaysResponseOnce = "social-invites/status";
        var late = Invites.FetchProgress();
        Until(() => line.DelaysResponseOnce is null);
        Complete(Invites.Claim());
        line.LetGo();
        Complete(late);
        Assert.Equal(0, Invites.ClaimableCount);
    }

    [Fact]
    public void A_sprout_promises_a_step_towards_the_prizes_for_inviting_while_there_are_any()
    {
        ReachLevel(3);
        Complete(Invites.FetchProgress());
        Assert.True(IsPromised());
        Assert.All(Invites.Data.RewardTrackData!.CMSData!.Rewards, static step => Assert.Contains(step, static reward => reward.IsDiamonds()));
        Invites.DebugAddProgress(1000);
        Until(static () => Invites.ClaimableCount > 0);
        Complete(Invites.Claim());
        Assert.False(IsPromised());

        static bool IsPromised()
        {
            Canvas.ClearPopupStack();
            Canvas.OpenPopup<SuccessSproutInvitePopup>(new SuccessSproutInvitePopupData { WaterReward = 12, ProfileData = new() { UserId = 7, Name = "Marguerite" } });
            Assert.Contains(StringConstants.BabySproutSharing.YouReceive, PopupText);
            return PopupText.Contains(StringConstants.BabySproutSharing.InviteProgress);
        }
    }

    [Fact]
    public void Who_comes_with_a_friends_sprout_is_greeted_by_both()
    {
        string device = Folders.Data;
        var sprout = GlobalData.GameData!.Nurtures.SELECT([])[0];
        Invites.Invite("babySproutInvite", $"{sprout.Id}");
        Until(static () => Canvas.PopupCount == 1);
        Assert.StartsWith("I’ve got a little sprout for you! hollyrest://", Clipboard.Text);

        BeginOn(device + " friend", Clipboard.Text[Clipboard.Text.IndexOf("hollyrest://")..]);
        Greet();
        Until(static () => Canvas.IsTopPopup<WelcomeWithSproutPopup>());
        Assert.Equal(sprout.Id, Canvas.TopPopup!.Below<PlantAnimationView>()!.Data!.NurtureData!.Id);
        Assert.Contains(Canvas.TopPopup!.AllBelow<Label>(), static one => one.Text.EndsWith(" has given you a little sprout."));
        Assert.DoesNotContain(Canvas.TopPopup!.AllBelow<Label>(), static one => one.Text.Contains('{'));

        // With sharing switched off, the greeting is a plain message.
        ConfigService.Config["nursery_baby_sprout_share"] = """{"enabled": false}""";
        Greet();
        Until(static () => Canvas.IsTopPopup<MessagePopup>());
    }

    [Fact]
    public void Who_is_invited_into_a_team_reads_in_the_greeting_when_it_begins()
    {
        string device = Folders.Data;
        Invites.Invite("coop");
        Until(static () => Canvas.PopupCount == 1);
        Loop.UtcNow = Fair.Get(Fair.Of(Loop.UtcNow).Id + 1).From.AddHours(3);
        BeginOn(device + " friend", Clipboard.Text[Clipboard.Text.IndexOf("hollyrest://")..]);
        Greet();
        Until(static () => Canvas.IsTopPopup<WelcomePopup>());
        Assert.Contains($"From level {CoopManager.MinLevel} on", PopupText);
        Assert.DoesNotContain("{", PopupText);
        Assert.False(Engine.Get<CoopManager>()!.IsVisible);
    }

    static void Greet()
    {
        var lesson = JSONUtils.ProcessToDict<object?>("""{"contents": [{"type": "NUFWelcomePopup"}]}""")!;
        new NUFStep().LoadData(lesson).PerformStep(static () => { });
    }
}
