namespace Hollyrest;

/// Who made a challenge possible. It comes into sight with its picture, and leads to their page.
public class SponsorGroup : Layout
{
    readonly SceneObject root = null!;
    readonly ImageLoader image = null!;
    readonly CanvasGroup? canvasGroup;

    /// Where there is one, sponsors without a page aren't shown.
    readonly LayoutPressHandler? layoutPressHandler;

    SponsorData? sponsorData;

    /// The picture that is made for the list of challenges.
    public bool UseFeedImage { get; set; }

    bool HasUrl => !string.IsNullOrEmpty(sponsorData?.Url);

    public override void OnCreate()
    {
        image.OnImageLoaded += OnImageLoadedHandler;
        layoutPressHandler?.OnPressed += OnPressedHandler;
    }

    public override void SetData(object? data)
    {
        if (!SafeSet.CheckType(data, out sponsorData, allowNull: true)) return;
        if (sponsorData is null || layoutPressHandler is not null && !HasUrl)
        {
            Clear();
            return;
        }
        root.ActiveSelf = true;
        Get<UIAnalytics>()?.Data.InteractionObject = sponsorData.Name;
        image.SetData(AssetManager.GetPath(UseFeedImage ? sponsorData.FeedImageId : sponsorData.ImageId));
        OnImageLoadedHandler();
    }

    public void OnImageLoadedHandler() => canvasGroup.Set(image.HasImage);

    public void OnPressedHandler()
    {
        if (!HasUrl) return;
        Get<UIAnalytics>()?.Tell();
        CanvasManager.Instance?.OpenWebView(sponsorData!.Url);
    }

    public override void Clear()
    {
        image.Clear();
        canvasGroup.Set(false);
        root.ActiveSelf = false;
    }
}
