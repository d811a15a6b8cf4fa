namespace Hollyrest;

/// Picture of a challenge's sponsor, hidden until it has loaded. A tap opens the sponsor's website.
public class SponsorGroup : Layout
{
    readonly SceneObject root = null!;
    readonly ImageLoader image = null!;
    readonly CanvasGroup? canvasGroup;

    /// Optional. If the template has one, sponsors without a website are hidden.
    readonly LayoutPressHandler? layoutPressHandler;

    SponsorData? sponsorData;

    /// Whether to show the picture that the sponsor has for the challenge feed.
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
        Get<UIAnalytics>()?.Send();
        CanvasManager.Instance?.OpenWebView(sponsorData!.Url);
    }

    public override void Clear()
    {
        image.Clear();
        canvasGroup.Set(false);
        root.ActiveSelf = false;
    }
}
