using Verrow.Common.Infrastructure;
using Verrow.Common.UserFlag;

public class FlagTests : ServerTest
{
    [Fact]
    public void Flags_stay_until_they_are_set_anew_and_belong_to_one_player()
    {
        var guest = NewGuest();
        void Set(string tag, string name, string text) =>
            Assert.True(guest.Put<UserFlagResponse>("verrow-user/flag", new SetUserFlagRequest { Tag = tag, Flags = new() { [name] = text } }).IsSuccess);
        Dictionary<string, Dictionary<string, string>>? Get(string query) => guest.Get<GetUserFlagResponse>("verrow-user/flag", query).Data?.UserFlags;

        Set("localization", "languageCode", "en_US");
        Set("localization", "languageCode", "de_DE");
        Set("localization", "more", "");
        Set("coop", "seen", "True");

        Assert.Equal(new() { ["languageCode"] = "de_DE", ["more"] = "" }, Get("&tag=localization")!.Single().Value);
        Assert.Equal(2, Get("")!.Count);
        Assert.Equal(VerrowErrors.UserFlag.TagNotFound.ErrorCode, NewGuest().Get<GetUserFlagResponse>("verrow-user/flag", "&tag=coop").Error?.ErrorCode);
        Assert.False(guest.Put<UserFlagResponse>("verrow-user/flag", new SetUserFlagRequest()).IsSuccess);
    }
}
