using Hollyrest;
using Verrow.Common.Gifting;

sealed class SeedRequestSamples : Samples
{
    public SeedRequestSamples()
    {
        var friend = new FriendUserData(new ProfileData { UserId = 7, Name = "Maximiliane von der Wiesenburg" });
        Add("NurtureCurrentlyRequestingPopup", static () => new AskForGiftStatusData().Set(new AskForGiftStatusDto
        {
            IsActive = true,
            RequestedCommodityKey = "6_1001",
            CooldownExpiration = Tollmere.Time.ToUtcTime(Tollmere.Time.Now + 20_000),
        }));
        Add("NurtureRequestExpiredPopup", new NurtureData());
        Add("NurtureGotRequestedSeedPackPopup", 1001);
        Add("NurtureSendSeedPackConfirmationPopup", new NurtureSendSeedPackConfirmationPopup.Data(1001, 1, friend, null));
        Add("NurtureSendSeedPackSuccessfulPopup", new NurtureSendSeedPackSuccessfulPopup.Data(1001, 1, friend));
        Add("NurtureSeedPackRequestTimedOutPopup", new NurtureSeedPackRequestTimedOutPopup.Data(1001, friend));
        Add("SeedPackRequestPopup", 1001);
        foreach (string row in (string[])["SeedPackRequestAskFriendsLayout", "SeedPackRequestFacebookGroupLayout"]) Add(row, 1001);
        Add("NurtureSendSeedPackFriendLayout", () => new FriendButtonData { UserData = friend, LastLoginTime = Tollmere.Time.DateTimeNow.AddHours(-5) },
            ("long", new FriendButtonData { UserData = friend, Description = "Grows more orchids than anybody else in the whole of the valley" }));
        foreach (string bubble in (string[])["FriendAskForSeedsLayout", "FriendHelpMeOutLayout"]) Add(bubble, new FriendButtonData { UserData = friend });
    }
}
