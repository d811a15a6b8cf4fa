using Aldervane.Common.Providers;

/// Tests how the player's answer on data sharing, which may have been given elsewhere, is fetched from the publisher's server.
public class PrivacyTests : ServiceTest
{
    string answer = "False";

    protected override FaultyServer.Reply Answer(FaultyServer.Request request) => request.Path.Contains("consent") ? new(200, answer) { Delay = 5 } : new(404);

    List<string> Asked => Requests("data_sharing_consent");

    static IDataSharingConsentProvider DataSharing => AldervaneServiceFactory.GetService<IDataSharingConsentProvider>();

    [Fact]
    public void The_publisher_knows_what_the_player_has_said_elsewhere()
    {
        CorrowinSdk.Start();
        Pass(60);
        Assert.Empty(Asked);
        AldervaneServiceFactory.GetService<UserIdProvider>().UserIdChanged("3/20");
        Pass(10);
        Assert.Equal(["GET /v1/apps/garden/user/3%2F20/data_sharing_consent"], Asked);
        Assert.False(DataSharing.IsConsentGranted);
    }

    [Fact]
    public void What_the_player_says_here_counts_for_more_than_an_older_answer()
    {
        CorrowinSdk.Start();
        AldervaneServiceFactory.GetService<UserIdProvider>().UserIdChanged("320");
        Pass(1);
        DataSharing.SetConsentGranted(true);
        Pass(200);
        Loop.SetFocused(false);
        Loop.SetFocused(true);
        Pass(10);
        Assert.True(DataSharing.IsConsentGranted);
        Assert.Single(Asked);

        Pass(100);
        Loop.SetFocused(false);
        Loop.SetFocused(true);
        Pass(10);
        Assert.False(DataSharing.IsConsentGranted);
        Assert.Equal(2, Asked.Count);
    }

    [Fact]
    public void What_one_player_has_said_is_not_taken_for_the_next_ones_word()
    {
        CorrowinSdk.Start();
        DataSharing.OnIsConsentGrantedChanged += static isGranted => Assert.True(isGranted);
        var users = AldervaneServiceFactory.GetService<UserIdProvider>();
        users.UserIdChanged("320");
        Pass(2);
        answer = "True";
        users.UserIdChanged("321");
        Pass(20);
        Assert.True(DataSharing.IsConsentGranted);
        Assert.Equal(["320", "321"], Asked.Select(static request => request.Split('/')[5]));
    }

    [Theory]
    [InlineData("""{"error":"no such user"}""")]
    [InlineData("<html>")]
    public void An_answer_that_makes_no_sense_changes_nothing(string nonsense)
    {
        answer = nonsense;
        CorrowinSdk.Start();
        AldervaneServiceFactory.GetService<UserIdProvider>().UserIdChanged("320");
        Pass(10);
        Assert.Single(Asked);
        Assert.True(DataSharing.IsConsentGranted);
    }
}
