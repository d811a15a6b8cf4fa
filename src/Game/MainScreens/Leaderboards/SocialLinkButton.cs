using static Hollyrest.GameConstants;

namespace Hollyrest;

/// A page about the game, which opens in the player's browser.
public class SocialLinkButton : Layout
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

    Data? data;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref this.data)) return;
        image.SetData(Images.GetImage(this.data.ImageId));
        label.Text = Loc.Get(this.data.Label, this.data.Label);
        analytics.Tap = this.data.Label;
    }

    public void OnPressed() => Engine.Get<CanvasManager>()?.OpenWebView(data?.Address ?? "");

    public override void Clear()
    {
        base.Clear();
        image.Clear();
        data = null;
    }
}
