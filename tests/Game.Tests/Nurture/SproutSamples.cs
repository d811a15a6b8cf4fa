using Hollyrest;

sealed class SproutSamples : Samples
{
    public SproutSamples()
    {
        Add("YouFoundASproutPopup", () => new YouFoundASproutPopupData { WaterReward = 12, EndTime = Tollmere.Time.Now + 20_000 });
        Add("SuccessSproutInvitePopup", () => new SuccessSproutInvitePopupData { WaterReward = 12, ProfileData = new() { UserId = 7, Name = "Marguerite" } },
            ("long", new SuccessSproutInvitePopupData { WaterReward = 12, ProfileData = new() { UserId = 8, Name = "Maximiliane von der Wiesenburg" } }));
    }
}
