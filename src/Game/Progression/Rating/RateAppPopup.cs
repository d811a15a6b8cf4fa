namespace Hollyrest;

/// Asks how the player likes the game. Whoever loves it may tell others, and everybody else may tell us why.
public class RateAppPopup : Panel
{
    const string Screen = "rate_your_experience_";

    readonly Label titleLabel = null!, bodyLabel = null!, acceptLabel = null!, cancelLabel = null!;
    readonly List<RatingItem> ratingItems = [];
    readonly SceneObject rating = null!, answers = null!;
    readonly Button submitButton = null!;

    int selectedRating;

    public bool IsPositive => selectedRating == ratingItems.Count;

    public override void OnCreate()
    {
        for (int i = 0; i < ratingItems.Count; i++)
        {
            int flowers = i + 1;
            ratingItems[i].OnPressedAction = () => Choose(flowers);
        }
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        titleLabel.Text = StringConstants.RateApp.Title;
        bodyLabel.Text = StringConstants.RateApp.Body;
        ShowAnswers(false);
        Choose(0);
        AnalyticsUtils.GetUIAnalyticsData(Object)?.SetScreen(Screen + "flowers");
    }

    void Choose(int flowers)
    {
        selectedRating = flowers;
        for (int i = 0; i < ratingItems.Count; i++) ratingItems[i].SetBlooming(i < flowers);
        submitButton.SetInteractable(flowers > 0);
    }

    void ShowAnswers(bool value)
    {
        answers.ActiveSelf = value;
        rating.ActiveSelf = !value;
        submitButton.SetActive(!value);
    }

    public void OnSubmitPressed()
    {
        titleLabel.Text = StringConstants.RateApp.RateUsTitle;
        bodyLabel.Text = IsPositive ? StringConstants.RateApp.RateUsBodyHigh : StringConstants.RateApp.RateUsBodyLow;
        acceptLabel.Text = IsPositive ? StringConstants.RateApp.RateUs : StringConstants.RateApp.Yes;
        cancelLabel.Text = IsPositive ? StringConstants.RateApp.Later : StringConstants.RateApp.NotNow;
        ShowAnswers(true);
        AnalyticsUtils.GetUIAnalyticsData(Object)?.SetScreen(Screen + (IsPositive ? "positive" : "negative"));
        Get<UIAnalytics>()?.Tell();
    }

    public void OnAcceptPressed()
    {
        OnClosePressed();
        LinkManager.OpenURL(IsPositive ? GameConstants.Configs.RateAppAndroidStoreUrl : GameConstants.Configs.RateAppSurveyUrl);
    }
}
