using System.Globalization;

namespace Hollyrest;

/// One garden of a voting pair. Its owner and score are shown after the vote.
public class VoteLayout : Layout
{
    public sealed record LayoutData(EntryResultData Entry, ProfileData Profile);

    const float StarFillSeconds = 0.25f, HeartPopSeconds = 0.3f, ChosenBlur = 5, SignatureOutlineWidth = 6;
    const double SecondsBetweenAttempts = 3;

    public readonly VoteLayoutAnimation Animation = null!;

    readonly ImageLoader entryImage = null!, photo = null!;
    readonly Portrait portrait = null!;
    readonly Button button = null!;
    readonly Label nameLabel = null!, about = null!, score = null!;
    readonly List<ResultsStar> stars = [];
    readonly Box signature = null!;
    readonly UserTitleGroup titleGroup = null!;
    readonly ToggleAlpha ownerToggle = null!;
    readonly SceneObject owner = null!, border = null!, heart = null!, infoButton = null!;
    readonly Image garden = null!;

    LayoutData? shown;

    /// Whether the picture has loaded, so that the player can vote.
    public bool IsReady => shown is not null && entryImage.HasImage;
    public Action<EntryResultData>? OnChosen { get; set; }

    public override void OnCreate()
    {
        entryImage.Format = ImageLoader.AssetFormat.Render;
        entryImage.OnError = RetryImage;
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref shown)) return;
        Animation.SetInitialState();
        owner.ActiveSelf = false;
        ownerToggle.Set(false);
        Highlight(false);
        infoButton.ActiveSelf = true;
        ToggleEntryButton(false);
        NamedTargetTag.Set(this, $"voteLayout{Index}");
        portrait.Seed = shown.Profile.UserId.ToString(CultureInfo.InvariantCulture);
        GameConstants.Images.SetUserProfileImage(shown.Profile, photo);
        nameLabel.Text = shown.Profile.Name;
        about.Text = $"{StringConstants.Level} {shown.Profile.Level}";
        titleGroup.ShowTitleOf(shown.Profile);
        entryImage.SetData(shown.Entry.LargeImage);
    }

    /// Retries a failed picture at a fixed interval, since voting needs both. The image loader itself backs off, and gives up on missing files.
    /// The delay outlasts the image cache, which would return the same failure.
    async void RetryImage()
    {
        var wanted = shown;
        entryImage.Clear();
        await Wait.RealSeconds(SecondsBetweenAttempts);
        if (this.Exists() && shown == wanted) entryImage.SetData(wanted?.Entry.LargeImage);
    }

    public void ToggleEntryButton(bool enabled) => button.Interactable = enabled;

    public void OnPressed()
    {
        if (shown is null) return;
        Highlight(true);
        heart.LocalScale = System.Numerics.Vector3.Zero;
        heart.ScaleTo(1, HeartPopSeconds).Ease(Ease.OutBack).With(this);
        OnChosen?.Invoke(shown.Entry);
    }

    void Highlight(bool isChosen)
    {
        border.ActiveSelf = heart.ActiveSelf = isChosen;
        garden.Blur = isChosen ? ChosenBlur : 0;
        (signature.OutlineColor, signature.OutlineWidth) = (Styles.Get<Color>("leaf"), isChosen ? SignatureOutlineWidth : 0);
    }

    public void OnInfoButtonPressed() => CanvasManager.Instance?.OpenPopup<ItemInfoPopup>(shown?.Entry);

    public void ShowUser()
    {
        infoButton.ActiveSelf = false;
        if (shown is not { Entry.Score: var earned }) return;
        owner.ActiveSelf = true;
        ownerToggle.Play(true);
        score.Text = earned.ToString("0.00", TextFormat.GetCurrentCulture());
        FillStars(earned);
    }

    void FillStars(float earned)
    {
        var filling = new Sequence().With(this);
        foreach (var (i, star) in stars.Index())
        {
            star.Clear();
            float share = Math.Clamp(earned - i, 0, 1);
            if (share > 0) filling.Append(star.Fill(share, StarFillSeconds * share));
        }
    }

    public override void Clear()
    {
        base.Clear();
        entryImage.Clear();
        photo.Clear();
        titleGroup.Clear();
        NamedTargetTag.Set(this, "");
        shown = null;
    }
}
