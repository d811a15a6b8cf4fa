namespace Hollyrest;

/// Asks how the player likes the game. Whoever loves it may tell others, and everybody else may tell us why.
public class RateAppPopup : Panel
{
    const string Screen = "rate_your_experience_";

    readonly Label titleLabel = null!, bodyLabel = null!, acceptLabel = null!, cancelLabel = null!;
    readonly List<RatingItem> ratingItems = [];
    readonly SceneObject rating = null!, answers = null!;
    readonly Button submitButton = null!, closeButton = null!;

    int selectedRating;

    /// Only all flowers are.
    public bool IsPositive => selectedRating == ratingItems.Count - 1;

    public override void SetData(object? data)
    {
        base.SetData(data);
        titleLabel.Text = StringConstants.RateApp.Title;
        bodyLabel.Text = StringConstants.RateApp.Body;
        ShowAnswers(false);
        for (int i = 0; i < ratingItems.Count; i++) ratingItems[i].SetData(new RatingItem.Data(i, OnRatingPressed));
        selectedRating = 0;
        submitButton.SetInteractable(false);
        Describe("flowers");
    }

    void OnRatingPressed(int index)
    {
        selectedRating = index;
        for (int i = 0; i < ratingItems.Count; i++) ratingItems[i].PlayColorAnimation(open: i == index);
        submitButton.SetInteractable(true);
    }

    void ShowAnswers(bool value)
    {
        answers.ActiveSelf = value;
        rating.ActiveSelf = !value;
        submitButton.SetActive(!value);
        closeButton.SetActive(!value);
        Get<PopupScrim>()?.ShouldClosePopupFromScrimTap = !value;
    }

    public void OnSubmitPressed()
    {
        bodyLabel.Text = IsPositive ? StringConstants.RateApp.RateUsBodyHigh : StringConstants.RateApp.RateUsBodyLow;
        acceptLabel.Text = IsPositive ? StringConstants.RateApp.RateUs : StringConstants.RateApp.Yes;
        cancelLabel.Text = IsPositive ? StringConstants.RateApp.Later : StringConstants.RateApp.NotNow;
        ShowAnswers(true);
        Describe(IsPositive ? "positive" : "negative");
        Get<UIAnalytics>()?.Tell();
    }

    void Describe(string page)
    {
        if (AnalyticsUtils.GetUIAnalyticsData(Object) is not { } record) return;
        record.SetScreen(Screen + page);
        record.ScreenContent = null;
    }

    void TellAnswer(string answer)
    {
        AnalyticsUtils.GetUIAnalyticsData(Object)?.ScreenContent = "pressed_" + answer;
        Get<UIAnalytics>()?.Tell();
    }

    /// Whoever has been asked answers.
    public override bool OnBackPressed() => answers.ActiveSelf;

    public void OnAcceptPressed()
    {
        OnClosePressed();
        LinkManager.OpenURL(IsPositive ? GameConstants.Configs.RateAppAndroidStoreUrl : GameConstants.Configs.RateAppSurveyUrl);
        TellAnswer(IsPositive ? "rate_us" : "yes");
    }

    public void OnCancelPressed()
    {
        TellAnswer(IsPositive ? "later" : "not_now");
        OnClosePressed();
    }
}
