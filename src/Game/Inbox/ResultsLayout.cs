using System.Numerics;
using Tollmere.Transactions;
using Verrow.Common.Constants;

namespace Hollyrest;

/// How a garden did: its picture, its stars, and what it won. The first time all that is revealed bit by bit.
public class ResultsLayout : Layout<MailData>
{
    /// With the air above it.
    const float RoomForPrize = 244;

    readonly AnimatedResultsImage resultsImage = null!;
    readonly ResultsLayoutAnimation resultsLayoutAnimation = null!;
    readonly Label scoreLabel = null!, scoreCommentLabel = null!;
    readonly ChallengeTypeTag typeTag = null!;
    readonly SceneObject share = null!;
    readonly SponsorGroup sponsorGroup = null!;

    /// The finished garden sweeps over the empty one before its stars are told.
    public override void OnCreate() => resultsLayoutAnimation.Opening = () =>
    {
        resultsImage.SwipeAnimation.Initialize();
        return resultsImage.SwipeAnimation.FullSequence();
    };

    protected override void Take(MailData mail)
    {
        if (mail.ResultData is not { } result) return;
        var challenge = ChallengeOf(result);
        bool isSeries = ChallengeUtils.IsSeries(challenge, out _, out _);
        typeTag.SetActive(isSeries);
        if (isSeries) typeTag.SetData(challenge);
        share.ActiveSelf = NUFManager.IsOver;
        sponsorGroup.SetData(ChallengeUtils.GetSponsorData(challenge));
        AnalyticsUtils.SetUIAnalyticsMailSponsor(AnalyticsUtils.GetUIAnalyticsData(sponsorGroup.Object), mail);
        scoreLabel.Text = TextFormat.ToStarsScore(result.Score);
        var (letter, page) = (Object.Above<MessagePanel>(), Object.Above<ChallengeResultsLayout>());
        // A result that is new sweeps before its stars are told.
        resultsImage.PlayImmediately = letter?.IsResultToCome != true && page is { HasPlayedSwipe: false };
        page?.HasPlayedSwipe = true;
        resultsImage.SetData(result);
        int won = SetPrizes(challenge, result.Score);
        scoreCommentLabel.Text = StringConstants.Profile.ResultComments[won];
        resultsLayoutAnimation.Set(result.Score);
        letter?.Animate(() =>
        {
            Engine.Get<PushNotificationManager>()?.ShowChallengeResultsOptInPopup(mail);
            if (ShareTopDesignPopup.IsTimely(result)) CanvasManager.Instance?.QueuePopup<ShareTopDesignPopup>(result);
            // The lesson is about the letter, which may be closed by now.
            if (Object.IsActive && Shown == mail) CheckForOptionalLoss(result);
        });
    }

    /// A beginner who has left places empty may not know that it costs stars.
    static void CheckForOptionalLoss(EntryResultData result)
    {
        if (!NUFManager.DisableNUF && !NUFManager.HasTriggeredMissingOptional && NUFManager.IsNUFChallenge(result.EventId)
            && ConstEntry.CountPrizes(result.Score) == 0 && result.Items.Count(static item => item == 0) > 1) EventManager.Invoke(NUFEvent.MissingOptionalLoss);
    }

    public override Vector2 GetSize(Vector2 container, object? data)
    {
        int prizes = data is MailData { ResultData: { } result } ? Won(ChallengeOf(result), result.Score).Count() : 0;
        return Rectangle.Size with { Y = Rectangle.Height + RoomForPrize * prizes };
    }

    static ChallengeData? ChallengeOf(EntryResultData result) => GlobalData.GameData?.Challenges.GetLocalized(result.EventId);

    static IEnumerable<LineItem> Won(ChallengeData? challenge, float score) => (challenge?.Prizes ?? []).Take(ConstEntry.CountPrizes(score));

    /// Tells how many there are.
    int SetPrizes(ChallengeData? challenge, float score)
    {
        var prizes = Won(challenge, score).ToList();
        foreach (var (view, i) in Object.AllBelow<ResultsLayoutPrizeButton>(inactive: true).Select(static (view, i) => (view, i)))
        {
            view.Object.ActiveSelf = i < prizes.Count;
            if (i < prizes.Count) view.SetData(prizes[i]);
        }
        return prizes.Count;
    }

    public void OnSharePressed()
    {
        if (Shown?.ResultData is not { } result) return;
        EventManager.Invoke(AnalyticsEvent.OnSharingDesignProfileInbox);
        _ = DesignScreenshotManager.Share(DesignScreenshotData.Of(result));
    }

    public override void Clear()
    {
        base.Clear();
        resultsImage.Clear();
        sponsorGroup.Clear();
    }
}
