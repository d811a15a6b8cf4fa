using System.Net;
using Kinloft.Common;
using Kinloft.Common.Enums;
using Kinloft.Common.Infrastructure.ErrorResponses;

public class ServerControlsTests : ServerTest
{
    [Fact]
    public async Task A_closed_server_says_why_and_shows_no_sign_of_life()
    {
        using var http = new HttpClient();
        var guest = NewGuest();
        Assert.True((await http.GetAsync($"{Server.Address}/clientcheck")).IsSuccessStatusCode);

        Server.Controls.MaintenanceMessage = "Back at noon";
        var answer = guest.Post<OpenResponse>("device/open", new OpenRequest());

        Assert.Equal(("Back at noon", 569), (answer.Error!.Message, (int)guest.Status));
        Assert.False((await http.GetAsync($"{Server.Address}/clientcheck")).IsSuccessStatusCode);
    }

    [Fact]
    public void A_ban_keeps_one_player_out_until_it_ends()
    {
        Device banned = NewGuest(), other = NewGuest();
        var end = Server.Clock.Now.AddHours(1);
        Server.Controls.Ban(banned.PlayerId, end);

        var refusal = banned.Get<UnauthorizedResponse>("config");

        Assert.Equal(HttpStatusCode.Forbidden, banned.Status);
        Assert.Equal((UnauthorizedRequestType.UserIsBanned, end), (refusal.Data!.Type, refusal.Data.ExpiresOn!.Value));
        Assert.True(other.Get<SettingGetResponse>("config").IsSuccess);

        Server.Clock.Offset = TimeSpan.FromHours(2);
        Assert.True(banned.Get<SettingGetResponse>("config").IsSuccess);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_banned_device_lets_no_new_player_in_either_until_the_ban_is_lifted(bool isAccountDeleted)
    {
        var guest = NewGuest();
        Server.Controls.BanDevices(guest.PlayerId);
        if (isAccountDeleted) Server.Controls.Delete(guest.PlayerId);
        guest.Token = null;

        var refusal = guest.Post<UnauthorizedResponse>("users", new UserCreateRequest());

        Assert.Equal((UnauthorizedRequestType.DeviceIsBanned, null), (refusal.Data!.Type, refusal.Data.ExpiresOn));
        Server.Controls.LiftBans(guest.PlayerId);
        guest.Create();
    }

    [Fact]
    public void The_developer_menu_moves_the_clock_forward_only()
    {
        var guest = NewGuest();
        var tomorrow = Server.Clock.Now.AddDays(1);

        int? Set(DateTime time) => guest.Post<StringResponse>("debug-menu/set-time", null, $"&newDateTicks={time.Ticks}").Error?.ErrorCode;

        Assert.Null(Set(tomorrow));
        Assert.InRange(Server.Clock.Now, tomorrow, tomorrow.AddHours(1));
        Assert.Equal(Errors.DebugTime.TimeMustAdvance.ErrorCode, Set(tomorrow.AddDays(-1)));
    }

    [Fact]
    public void Settings_and_features_reach_the_game()
    {
        var guest = NewGuest();
        Server.Controls.SetSetting("sort_default_tab", "Shop");
        Server.Controls.SwitchFeature("Greenhouse", true);
        Server.Controls.SwitchFeature("Friends", false);

        Assert.Equal("Shop", guest.Get<SettingGetResponse>("config").Data!.Settings["sort_default_tab"]);
        var features = guest.Get<FeatureManifestResponse>("config/features", $"&sessionTokenUserId={guest.PlayerId}").Data!.Manifest!;
        Assert.Contains("Greenhouse", features);
        Assert.DoesNotContain("Friends", features);
    }
}
