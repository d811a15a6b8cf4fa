using System.Globalization;
using System.Numerics;

namespace Hollyrest;

/// The picture of a garden, with whose it is and how it did.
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

    /// The one that shows: the entry itself may know a newer one already.
    string? picture;

    public override void OnCreate()
    {
        this.Listen(GameEvent.OnRerender, url => OnRerender(url as string), whileEnabled: true);
        this.Listen(GameEvent.OnUnreadChanged, LookForResult, whileEnabled: true);
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        var former = entry;
        if (!CheckData(data, ref entry)) return;
        shareButton.ActiveSelf = NUFManager.IsOver;
        rerenderButton.ActiveSelf = NUFManager.IsOver && GameConstants.Configs.Challenges.ReRenderFeature && entry.UserId == GlobalData.UserId;
        if (entry != former || entry.ImagePath != picture) RevealPicture(entry);
        SetUser(entry.UserId);
    }

    /// The page is filled anew as soon as it stands, which mustn't end what has just begun.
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
        else _ = Engine.Get<UserManager>()?.AskForProfile(id, profile => { if (this.Exists() && userId == id) Show(profile); });

        void Show(ProfileData profile)
        {
            userNameLabel.Text = profile.Name;
            GameConstants.Images.SetUserProfileImage(profile, photo);
        }
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        // They are read in a letter.
        resultsButton.ActiveSelf = entry is { Rewarded: true, RewardsClaimed: false } && entry.UserId == GlobalData.UserId;
        scoreLabel.Text = TextFormat.ToDesignButtonTimeLabel(entry);
    }

    /// A letter that has just come may tell it.
    void LookForResult()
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

    /// The picture was taken anew. Nothing else can be done until it is there.
    void OnRerender(string? url)
    {
        if (entry is null || !ChallengeUtils.IsNewVersion(picture, url)) return;
        entry.SetImage(url);
        ShowPicture(entry, isRevealed: false);
        Engine.Get<PendingBlockManager>()?.BlockWhile(() => this.Exists() && animatedResultsImage.IsLoading);
    }

    /// How it did is told once the player has seen it himself.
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
