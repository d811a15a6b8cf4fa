using Hollyrest.Backend.Operations;
using Kinloft.Common;
using Kinloft.Common.Infrastructure.ErrorResponses;

public class ServerConsoleTests : ServerTest
{
    [Fact]
    public void A_developer_closes_bans_and_sets_from_a_terminal()
    {
        var guest = NewGuest();
        var console = new ServerConsole(Server);

        Assert.Equal("Done", console.Answer("close Back at noon"));
        Assert.Equal("Back at noon", Server.Controls.MaintenanceMessage);
        console.Answer("open");

        console.Answer("set greeting Good morning to you");
        Assert.Equal("Good morning to you", guest.Get<SettingGetResponse>("config").Data!.Settings["greeting"]);

        console.Answer($"give {guest.PlayerId} 1_2 500");
        Assert.Equal(35_500, guest.Balance("1_2"));

        console.Answer($"ban {guest.PlayerId} 2");
        Assert.False(guest.Get<UnauthorizedResponse>("config").IsSuccess);
        console.Answer("later 3");
        Assert.True(guest.Get<SettingGetResponse>("config").IsSuccess);

        string link = console.Answer($"recover {guest.PlayerId}");
        Assert.StartsWith("hollyrest://account/recovery?s=", link);
        Assert.True(guest.Get<UserLoginResponse>($"account-recovery-info/{link.Split('=')[1]}").IsSuccess);

        Assert.Equal(ServerConsole.Help, console.Answer("ban somebody"));
    }

    [Theory]
    [InlineData("ban 99999")]
    [InlineData("ban-devices 99999")]
    [InlineData("unban 99999")]
    [InlineData("end-sessions 99999")]
    [InlineData("delete 99999")]
    [InlineData("recover 99999")]
    [InlineData("give 99999 1_2 500")]
    [InlineData("tune 99999 AdsSupplyConfig ads_enabled false")]
    [InlineData("answer 99999 Oil it")]
    public void Whoever_mistypes_a_players_number_hears_of_it(string order)
    {
        Assert.Equal("There is no player 99999", new ServerConsole(Server).Answer(order, out bool isDone));
        Assert.False(isDone);
    }

    [Fact]
    public void Whoever_mistypes_a_commodity_hears_of_it() =>
        Assert.Equal("There is no commodity coins", new ServerConsole(Server).Answer($"give {NewGuest().PlayerId} coins 500"));
}
