using Hollyrest;

sealed class SproutSamples : Samples
{
    public SproutSamples()
    {
        Add("YouFoundASproutPopup", () => new YouFoundASproutPopupData { WaterReward = 12, EndTime = Tollmere.Time.Now + 20_000 });
        Add("SuccessSproutInvitePopup", () => new SuccessSproutInvitePopupData { WaterReward = 12, ProfileData = new() { UserId = 7, Name = "Marguerite" } },
            ("long", new SuccessSproutInvitePopupData { WaterReward = 12, ProfileData = new() { UserId = 8, Name = "Maximiliane von der Wiesenburg" } }));
        Add("InviterNotificationPopup", new InviterNotificationPopup.Data("Maximiliane von der Wiesenburg"));
        Add("WelcomeWithSproutPopup", new WelcomePopupData
        {
            Title = "Welcome to Hollyrest", ButtonText = "Let’s grow",
            ProfileData = new() { UserId = 7, Name = "Marguerite" }, StringFormat = { ["plant"] = "daisy" },
            Paragraphs = ["Marguerite has given you a little {plant}.", "Water it, and it will bloom in your first garden."],
        });
    }
}
