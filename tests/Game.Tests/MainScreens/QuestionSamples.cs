using Hollyrest;

sealed class QuestionSamples : Samples
{
    public QuestionSamples()
    {
        Add("ForcedUpdatePopup", "2.0.0");
        Add("SuggestedUpdatePopup", "2.0.0");
        Add("WelcomePopup",
            new WelcomePopupData
            {
                Title = "Marigold says hello", ButtonText = "Let's grow", Images = ["sprout"],
                Paragraphs = ["She has a sprout for you.", "{image}", "Plant it in your first garden."],
            },
            ("long", new WelcomePopupData { Title = Tale, ButtonText = "Los geht's", Paragraphs = [Tale, Tale, Tale] }));
        Add("OptNotificationMessagePopup", static () => new OptNotificationData { Details = StringConstants.Notifications.NotificationPopupDailyReward },
            ("reward", new OptNotificationData { Details = Tale, GiveRewards = true }));
        Add("RateAppPopup", "");
    }
}
