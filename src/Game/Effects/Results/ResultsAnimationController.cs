namespace Hollyrest;

/// Reveals the challenge result on the screen, together with the change to the star score in the header. A touch skips to the end.
public class ResultsAnimationController : Component
{
    ResultsLayoutAnimation? layout;
    Sequence? mainSequence;

    public EffectsLayerAnimation ResultsAnimation(ProfileAnimationData data) => new() { Sequence = FullSequence(data), SkipAction = OnUserTap };

    public Sequence FullSequence(ProfileAnimationData data)
    {
        float score = data.ResultData?.Score ?? 0;
        layout = CanvasManager.Instance?.FindUITarget("ResultsLayout", showError: true)?.Object.Below<ResultsLayoutAnimation>();
        mainSequence = new Sequence().Append(layout?.FullSequence(score));
        if (layout is null) return mainSequence;
        if (data.StarScoreChanged)
        {
            var results = layout.Object.Above<ChallengeResultsLayout>();
            mainSequence.Append(results?.CollectStars(data.ResultData!, data.OldProfileData!.StarScore, data.NewProfileData!.StarScore));
        }
        layout.Rewards = data.Rewards;
        return mainSequence.Append(layout.FlyRewards).Append(layout.ShowMaximumScoreAnimation()).Append(layout.ShowShareButton);
    }

    public void OnUserTap()
    {
        mainSequence?.Complete();
        layout.OrNull()?.SkipAnimation();
    }
}
