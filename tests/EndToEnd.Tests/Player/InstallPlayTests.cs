using Hollyrest;
using Kinloft.Client.Services;
using Stage;

/// Install attribution: what the game reports about players for advertisers.
public class InstallPlayTests : PlayingTest
{
    [Fact]
    public void Whoever_hands_in_a_garden_is_worth_more_from_the_next_start_on()
    {
        Until(() => Server.Controls.ListInstalls().Exists(static one => (one.Name, one.Player) == ("player", $"{AuthServices.UserId}")));
        EnterChallenge();
        End();
        Begin();
        Until(static () => Preferences.Get("Aldervane.Attribution.SkanConversionValue", 0) == 1);
    }
}
