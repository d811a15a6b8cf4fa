using System.Numerics;
using Tollmere.Transactions;
using Verrow.Common.Constants;

namespace Hollyrest;

/// The result of a garden in a challenge: its picture, its stars and its prizes. They are revealed step by step the first time.
public class ResultsLayout : Layout<MailData>
{
    /// Height of a prize with the space above it.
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
        // A new result is wiped in by the opening animation, so the picture must not play the wipe itself.
        resultsImage.PlayImmediately = letter?.IsResultPending != true && page is { HasPlayedSwipe: false };
        page?.HasPlayedSwipe = true;
        resultsImage.SetData(result);
        int won = SetPrizes(challenge, result.Score);
        scoreCommentLabel.Text = StringConstants.Profile.ResultComments[won];
        resultsLayoutAnimation.Set(result.Score);
        letter?.Animate(() =>
        {
            Engine.Get<PushNotificationManager>()?.ShowChallengeResultsOptInPopup(mail);
            if (ShareTopDesignPopup.IsShareOfferDue(result)) CanvasManager.Instance?.QueuePopup<ShareTopDesignPopup>(result);
            // The tutorial explains this letter, which may have been closed meanwhile.
            if (Object.IsActive && Shown == mail) CheckForOptionalLoss(result);
        });
    }

    /// Starts a lesson for beginners who lost stars because they left optional places empty.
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

    /// Shows the prizes that the score has won, and returns their number.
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
