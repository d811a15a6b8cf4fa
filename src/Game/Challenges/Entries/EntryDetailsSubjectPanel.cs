using System.Globalization;
using System.Numerics;

namespace Hollyrest;

/// Top of the entry details: the garden's picture, its owner and its score.
public class EntryDetailsSubjectPanel : Layout
{
    const float FooterHeight = 108;

    readonly AnimatedResultsImage animatedResultsImage = null!;
    readonly ImageLoader photo = null!;
    readonly Portrait portrait = null!;
    readonly Label scoreLabel = null!, userNameLabel = null!;
    readonly SceneObject shareButton = null!, rerenderButton = null!, resultsButton = null!;

    EntryResultData? entry;
    int userId;

    /// URL of the picture on display. The entry may already have a newer one.
    string? picture;

    public override void OnCreate()
    {
        this.Listen(GameEvent.OnRerender, url => OnRerender(url as string), whileEnabled: true);
        this.Listen(GameEvent.OnUnreadChanged, RequestResult, whileEnabled: true);
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        var former = entry;
        if (!CheckData(data, ref entry)) return;
        shareButton.ActiveSelf = NUFManager.IsOver;
        rerenderButton.ActiveSelf = NUFManager.IsOver && GameConstants.Configs.Challenges.ReRenderFeature && entry.UserId == GlobalData.UserId;
        // The list binds the same entry again right after opening. The picture must not load again, or its sweep would be cut off.
        if (entry != former || entry.ImagePath != picture) RevealPicture(entry);
        SetUser(entry.UserId);
    }

    /// Shows the picture. Once per visit, a sweep from the empty to the finished garden reveals it.
    void RevealPicture(EntryResultData entry)
    {
        var panel = Object.Above<EntryDetailsPanel>();
        ShowPicture(entry, isRevealed: panel is { HasPlayedSwipe: false });
        panel?.HasPlayedSwipe = true;
    }

    void ShowPicture(EntryResultData entry, bool isRevealed)
    {
        picture = entry.ImagePath;
        animatedResultsImage.PlayImmediately = isRevealed;
        animatedResultsImage.SetData(entry);
    }

    void SetUser(int id)
    {
        if (userId == id) return;
        (userId, userNameLabel.Text, portrait.Seed) = (id, "", id.ToString(CultureInfo.InvariantCulture));
        photo.Clear();
        if (id == GlobalData.UserId && GlobalData.UserData?.Profile is { } own) Show(own);
        else _ = Engine.Get<UserManager>()?.FetchProfileWithRetries(id, profile => { if (this.Exists() && userId == id) Show(profile); });

        void Show(ProfileData profile)
        {
            userNameLabel.Text = profile.Name;
            GameConstants.Images.SetUserProfileImage(profile, photo);
        }
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        // Results are shown in their message in the inbox, which this button opens.
        resultsButton.ActiveSelf = entry is { Rewarded: true, RewardsClaimed: false } && entry.UserId == GlobalData.UserId;
        scoreLabel.Text = TextFormat.ToDesignButtonTimeLabel(entry);
    }

    /// Fetches the entry's state when the inbox has changed, since a new message may contain its results.
    void RequestResult()
    {
        if (entry is not { Rewarded: false, EntryId: { } id } waiting || waiting.UserId != GlobalData.UserId || Engine.Get<ChallengeManager>() is not { } manager)
            return;
        manager.AddToCallbacks(id, judged => waiting.Rewarded = judged.Rewarded);
        manager.AddToQueue(id);
    }

    public override Vector2 GetSize(Vector2 container, object? data) => new(container.X, container.X + FooterHeight);

    public void OnResultsPressed()
    {
        if (entry is not null) ProfileScreen.OpenResult(entry);
    }

    public void OnRerenderPressed() => CanvasManager.Instance?.OpenPopup<RerenderPopup>(entry?.EntryId);

    /// Shows the picture that was rendered again, and blocks input until it has loaded.
    void OnRerender(string? url)
    {
        if (entry is null || !ChallengeUtils.IsNewVersion(picture, url)) return;
        entry.SetImage(url);
        ShowPicture(entry, isRevealed: false);
        Engine.Get<PendingBlockManager>()?.BlockWhile(() => this.Exists() && animatedResultsImage.IsLoading);
    }

    /// Shares a picture of the garden. Its score is left out until the player has seen the results.
    public void ShareButtonHandler()
    {
        if (entry is null) return;
        EventManager.Invoke(AnalyticsEvent.OnSharingDesignProfileDesigns);
        var garden = DesignScreenshotData.Of(entry, userNameLabel.Text);
        _ = DesignScreenshotManager.Share(entry.RewardsClaimed ? garden : garden with { Score = 0 });
    }

    public override void Clear()
    {
        base.Clear();
        animatedResultsImage.Clear();
        photo.Clear();
        (entry, userId) = (null, 0);
    }
}
