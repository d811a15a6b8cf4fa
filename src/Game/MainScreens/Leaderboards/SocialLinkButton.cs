using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Button for a web page about the game, which opens in the player's browser.
public class SocialLinkButton : Layout<SocialLinkButton.Data>
{
    /// The link is an address, or the name of a page on the game's own server.
    public new sealed class Data
    {
        public string Label { get; set; } = "";
        public string Link { get; set; } = "";
        public int ImageId { get; set; }

        public string Address => Uri.IsWellFormedUriString(Link, UriKind.Absolute) ? Link : Configs.Page(Link);
    }

    readonly ImageLoader image = null!;
    readonly Label label = null!;
    readonly UIAnalytics analytics = null!;

    protected override void Take(Data data)
    {
        image.SetData(Images.GetImage(data.ImageId));
        label.Text = Loc.Get(data.Label, data.Label);
        (analytics.Data.InteractionType, analytics.Data.InteractionObject) = (UIAnalyticsEnums.UIInteractionType.Tap, label.Text.ToLowerInvariant());
    }

    public void OnPressed() => CanvasManager.Instance?.OpenWebView(Shown?.Address ?? "");

    public override void Clear()
    {
        base.Clear();
        image.Clear();
    }
}
