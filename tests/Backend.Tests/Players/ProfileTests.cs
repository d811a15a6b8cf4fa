using Kinloft.Common;
using Stage;
using Verrow.Common.Dtos;
using Verrow.Common.Infrastructure;
using Verrow.Common.Inventory;
using Verrow.Common.User;
using HttpMethod = System.Net.Http.HttpMethod;

public class ProfileTests : ServerTest
{
    static byte[] Square(int size) => Picture.Broken.Resize(size, size).ToPng();

    [Fact]
    public void Players_get_their_whole_game_in_one_piece()
    {
        var guest = NewGuest();
        var game = guest.Get<SyncUserResponse>("verrow-user/sync").Data!;
        Assert.Equal(35_000, game.Inventory!.OwnedItems["1_2"].Count);
        var profile = Assert.Single(game.Profiles!.Users!);
        Assert.Equal((guest.PlayerId, 1), (profile.Id, profile.XpStatus!.Level));
    }

    [Fact]
    public void Others_are_shown_as_far_as_there_are_any()
    {
        var (one, other) = (NewGuest(), NewGuest());
        var request = new GetProfilesRequest { Ids = [other.PlayerId, 4711, other.PlayerId] };
        Assert.Equal(other.PlayerId, Assert.Single(one.Post<GetProfilesResponse>("verrow-user/get-profiles", request).Data!.Users!).Id);
    }

    [Theory]
    [InlineData("مريم 🌷👩‍🌾", true)]
    [InlineData("I <3 roses", true)]
    [InlineData("<size=500>Bob", false)]
    [InlineData("\u202Eesoriver", false)]
    [InlineData(" ", false)]
    [InlineData("\u3164", false)]
    [InlineData("\U0001D159", false)]
    [InlineData("\U00013441\U00013442", false)]
    [InlineData("Sage\u200B", false)]
    [InlineData("Sage\u200D", false)]
    [InlineData("Scunthorpe Rose", true)]
    [InlineData("A FUCKER 2", false)]
    [InlineData("Enculé", false)]
    [InlineData("Scheiße", false)]
    public void Names_may_be_in_any_script_but_neither_change_the_text_around_them_nor_insult(string name, bool isFit)
    {
        var answer = NewGuest().Put<UpdateProfileResponse>("verrow-user/me", new UpdateProfileRequest { Profile = new() { DisplayName = name } });
        Assert.Equal(isFit ? null : VerrowErrors.User.InvalidName.ErrorCode, answer.Error?.ErrorCode);
        Assert.Equal(isFit ? name : null, answer.Data?.Profile?.DisplayName);
    }

    [Fact]
    public void Whoever_has_a_name_keeps_it_when_something_else_about_him_changes()
    {
        var guest = NewGuest();
        Server.Data.Run($"UPDATE Players SET DisplayName = 'Arschloch' WHERE Id = {guest.PlayerId}");
        Assert.Null(guest.Put<UpdateProfileResponse>("verrow-user/me", new UpdateProfileRequest { Profile = new() { DisplayName = "Arschloch" } }).Error);
    }

    [Fact]
    public void Players_call_themselves_only_what_they_have_earned()
    {
        var guest = NewGuest();
        Response<UpdateProfileResponse> Choose() => guest.Put<UpdateProfileResponse>("verrow-user/me", new UpdateProfileRequest
        {
            Profile = new() { DisplayName = "Sage", SelectedTitleId = 1001 },
        });
        void Give(int number) => guest.Post<VerrowInventoryResponse>("titles/adjust", new VerrowInventoryAdjustRequest
        {
            Adjustments = [new() { CommodityKey = "4_1001", Quantity = number }],
        });

        Assert.Equal(VerrowErrors.User.InvalidUpdate.ErrorCode, Choose().Error?.ErrorCode);
        for (int i = 0; i < 2; i++) Give(1);
        Assert.Equal(1001, Choose().Data!.Profile!.SelectedTitleId);
        Give(-1);
        Assert.Equal(VerrowErrors.User.InvalidUpdate.ErrorCode, Choose().Error?.ErrorCode);
    }

    [Fact]
    public void Everybody_sees_a_players_picture_until_it_is_gone()
    {
        var (shown, other) = (NewGuest(), NewGuest());
        using var http = new HttpClient();
        UserPicture? Seen() => Assert.Single(
            other.Post<GetProfilesResponse>("verrow-user/get-profiles", new GetProfilesRequest { Ids = [shown.PlayerId] }).Data!.Users!).UserPicture;
        byte[] Load(string address) => http.Send(new(HttpMethod.Get, address)) is { IsSuccessStatusCode: true } answer
            ? new BinaryReader(answer.Content.ReadAsStream()).ReadBytes(1 << 20)
            : [];

        shown.Put<UserPicture>("me/picture", new ImageUpload { ImageStream = Square(300) });
        string address = Seen()!.Medium!;
        Assert.Equal((128, 128), (Picture.Read(Load(address)).Width, Picture.Read(Load(Seen()!.Medium!)).Height));

        shown.Delete<UserPicture>("me/picture");
        Assert.Null(Seen());
        Assert.Empty(Load(address));
    }

    [Fact]
    public void All_devices_of_a_player_know_his_picture()
    {
        var player = NewGuest();
        using var listener = new Listener(Server, player);

        string address = player.Put<UserPicture>("me/picture", new ImageUpload { ImageStream = Square(64) }).Data!.Medium!;
        Assert.Equal(address, listener.Receive<UserPictureUpdatedEvent>().Pictures?.Medium);
        Assert.Equal(address, player.Post<OpenResponse>("device/open", new OpenRequest()).Data!.User!.UserPicture?.Medium);

        player.Delete<UserPicture>("me/picture");
        Assert.Null(listener.Receive<UserPictureUpdatedEvent>().Pictures);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(3000)]
    public void What_is_no_picture_or_a_giant_is_refused(int size)
    {
        byte[] sent = size == 0 ? "<html>"u8.ToArray() : Square(size);
        Assert.NotNull(NewGuest().Put<UserPicture>("me/picture", new ImageUpload { ImageStream = sent }).Error);
    }
}
