namespace Hollyrest;

/// Asks for a rating from one to five flowers. The best one leads to the app store, all others to a survey.
public class RateAppPopup : Panel
{
    const string Screen = "rate_your_experience_";

    readonly Label titleLabel = null!, bodyLabel = null!;
    readonly List<RatingItem> ratingItems = [];
    readonly CanvasGroup rating = null!;
    readonly GenericButton cancelButton = null!, acceptButton = null!;
    readonly Button closeButton = null!;

    /// Colours the submit button: grey until a rating is chosen.
    readonly ToggleButtonColor acceptColor = null!;

    /// Fades the flowers out after the submission.
    readonly ToggleAlpha submitAnimation = null!;

    int selectedRating;

    /// Whether the follow-up question is open, which can only be closed by its two buttons.
    bool isFollowUpOpen;

    /// Time of the submission on the unscaled clock. The same button then opens a link, so the second tap of a double tap is ignored.
    double sentAt = double.NegativeInfinity;

    /// Whether the best rating is chosen.
    public bool IsPositive => selectedRating == ratingItems.Count - 1;

    public override void OnCreate() => (acceptColor.Open, acceptColor.Close) = (Styles.Get<Color>("grey"), GameConstants.Colors.EnabledGreen);

    public override void SetData(object? data)
    {
        base.SetData(data);
        titleLabel.Text = StringConstants.RateApp.Title;
        bodyLabel.Text = StringConstants.RateApp.Body;
        submitAnimation.Set(true);
        Ask(false);
        acceptButton.SetData(new GenericButton.Data { Label = StringConstants.RateApp.Submit, Action = OnSubmitPressed });
        acceptColor.Set(true);
        for (int i = 0; i < ratingItems.Count; i++) ratingItems[i].SetData(new RatingItem.Data(i, OnRatingPressed));
        selectedRating = 0;
        acceptButton.Get<Button>().SetInteractable(false);
        SetAnalyticsPage("flowers");
    }

    void OnRatingPressed(int index)
    {
        selectedRating = index;
        for (int i = 0; i < ratingItems.Count; i++) ratingItems[i].PlayColorAnimation(open: i == index);
        acceptColor.Play(false);
        acceptButton.Get<Button>().SetInteractable(true);
    }

    void Ask(bool value)
    {
        isFollowUpOpen = value;
        rating.BlocksPointer = !value;
        cancelButton.SetActive(value);
        closeButton.SetActive(!value);
        Get<PopupScrim>()?.ShouldClosePopupFromScrimTap = !value;
    }

    public void OnSubmitPressed()
    {
        sentAt = Loop.UnscaledNow;
        bodyLabel.Text = IsPositive ? StringConstants.RateApp.RateUsBodyHigh : StringConstants.RateApp.RateUsBodyLow;
        acceptButton.SetData(new GenericButton.Data { Label = IsPositive ? StringConstants.RateApp.RateUs : StringConstants.RateApp.Yes, Action = OnAcceptPressed });
        cancelButton.SetData(new GenericButton.Data
        {
            Label = IsPositive ? StringConstants.RateApp.Later : StringConstants.RateApp.NotNow, Color = Styles.Get<Color>("grey"), Action = OnCancelPressed,
        });
        var place = acceptButton.Rectangle.AnchoredPosition;
        Ask(true);
        MoveAside(acceptButton.Rectangle, place);
        submitAnimation.Play(false);
        SetAnalyticsPage(IsPositive ? "positive" : "negative");
        Get<UIAnalytics>()?.Send();
    }

    /// Slides a button from its earlier place to the one beside the new button.
    void MoveAside(Rectangle button, System.Numerics.Vector2 from)
    {
        var place = button.AnchoredPosition;
        button.AnchoredPosition = from;
        button.SlideTo(place, submitAnimation.Duration);
    }

    void SetAnalyticsPage(string page)
    {
        if (AnalyticsUtils.GetUIAnalyticsData(Object) is not { } record) return;
        record.SetScreen(Screen + page);
        record.ScreenContent = null;
    }

    void TrackAnswer(string answer)
    {
        AnalyticsUtils.GetUIAnalyticsData(Object)?.ScreenContent = "pressed_" + answer;
        Get<UIAnalytics>()?.Send();
    }

    public override bool OnBackPressed() => isFollowUpOpen;

    public void OnAcceptPressed()
    {
        if (Pointers.IsSecondTap(sentAt)) return;
        OnClosePressed();
        LinkManager.OpenURL(IsPositive ? GameConstants.Configs.RateAppAndroidStoreUrl : GameConstants.Configs.RateAppSurveyUrl);
        TrackAnswer(IsPositive ? "rate_us" : "yes");
    }

    public void OnCancelPressed()
    {
        TrackAnswer(IsPositive ? "later" : "not_now");
        OnClosePressed();
    }
}
