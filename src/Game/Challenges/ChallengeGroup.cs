using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Shows a challenge: its picture, texts and remaining time, as far as the template has fields for them.
public class ChallengeGroup : Layout
{
    const int RewardIconSize = 18;

    readonly Label? title, location, climate, climateLocation, setting, description, descriptionShort, time, reward;
    readonly Graphic? timeIcon;
    readonly ImageLoader? image;

    ChallengeData? challengeData;
    bool isTimerEnabled;

    /// In the last ten minutes the time is red.
    public bool SetEndingTimerColorRed { get; set; }

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref challengeData);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (challengeData is not { } challenge) return;
        title?.Text = challenge.Name;
        location?.Text = $"{Icons.location} {challenge.Location}";
        climate?.Text = TextFormat.ToClimateLabel(challenge.Climate);
        climateLocation?.Text = TextFormat.ToClimateLocationLabel(challenge);
        setting?.Text = $"{Icons.setting} {challenge.Setting}";
        description?.Text = challenge.Description;
        descriptionShort?.Text = challenge.DescriptionShort;
        // Challenges of the tutorial have no time limit.
        isTimerEnabled = !NUFManager.IsNUFChallenge(challenge.Id);
        UpdateTimer();
        reward?.Text = TextFormat.ToLabelWithSizedIcon(ChallengeUtils.GetRewardsFiltered(challenge), RewardIconSize);
        image?.SetData(challenge.Image);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (isTimerEnabled) UpdateTimer();
    }

    public void UpdateTimer()
    {
        if (challengeData is not { } challenge) return;
        var color = SetEndingTimerColorRed && ChallengeUtils.IsAboutToEnd(challenge) ? Colors.NotificationRed : Colors.TextDefaultDarkBlue;
        time.SetActive(isTimerEnabled);
        time?.Text = TextFormat.ToRemainingTime(challenge.End);
        time.SetColor(color);
        timeIcon.SetColor(color);
    }

    /// Shows the full description, and makes its label as high as the text. Optionally hides the other labels inside that label.
    public void ExpandDescriptionHeight(bool disableAdditionalMeshes = false)
    {
        if (description is null || challengeData is null) return;
        if (disableAdditionalMeshes) DisableCondensedDescriptionTextMeshes();
        TmpUtils.SetTextAndHeight(description, challengeData.Description);
        Refresh();
    }

    public void DisableCondensedDescriptionTextMeshes()
    {
        if (description is null) return;
        foreach (var label in description.Object.AllBelow<Label>(inactive: true)) label.SetActive(label == description);
    }

    public void SetDescriptionHeight(float height)
    {
        description?.Rectangle.Height = height;
        Refresh();
    }

    public override void Clear()
    {
        base.Clear();
        (challengeData, isTimerEnabled) = (null, false);
        image?.Clear();
    }
}
