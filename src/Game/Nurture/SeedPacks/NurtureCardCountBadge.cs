using Tollmere.Transactions;

namespace Hollyrest;

/// Badge with a number of seed packs, drawn as one packet or, for several, as two. New ones have a highlight colour, and a banner can announce them once.
public class NurtureCardCountBadge : Layout
{
    public new sealed class Data
    {
        public bool IsNew { get; set; }
        public int Count { get; set; }

        /// Whether the banner slides out for a few seconds to say that the pack is new.
        public bool ShowNewBanner { get; set; }
    }

    const int SmallFontMinCount = 100;
    const float SmallFontSize = 22, TopLineAlpha = 0.5f;
    const double BannerSlideSeconds = 1, BannerHideDelay = 4;

    readonly Label label = null!;
    readonly Box mainCardOutline = null!, mainCardTopLine = null!;

    /// The packet behind the first one.
    readonly Box slantedCardOutline = null!;
    readonly Rectangle newBanner = null!;

    Data? data;
    float usualFontSize;
    Sequence? banner;

    public Color DefaultColor { get; set; } = new(0.8f, 0.765f, 0.725f);
    public Color HighlightedColor { get; set; } = new(0.314f, 0.686f, 0.561f);
    public float NewBannerFullWidth { get; set; } = 100;

    public override void OnCreate()
    {
        usualFontSize = label.Size;
        HideBanner();
    }

    public override void SetData(object? data)
    {
        bool hasBanner = this.data is { ShowNewBanner: true };
        if (!CheckData(data, ref this.data)) return;
        base.SetData(data);
        Object.ActiveSelf = this.data.Count > 0;
        label.Text = $"{this.data.Count}";
        label.Size = this.data.Count < SmallFontMinCount ? usualFontSize : Math.Min(usualFontSize, SmallFontSize);
        slantedCardOutline.Object.ActiveSelf = this.data.Count != 1;
        var color = this.data.IsNew ? HighlightedColor : DefaultColor;
        mainCardOutline.OutlineColor = slantedCardOutline.OutlineColor = color;
        mainCardTopLine.Color = color.WithAlpha(TopLineAlpha);
        // A banner that is already shown isn't animated again.
        if (this.data.ShowNewBanner && !hasBanner) SlideBanner();
    }

    /// Shows how many seed packs a box contains. The badge hides for rewards of any other kind.
    public void SetBox(LineItem reward) =>
        SetData(new Data { Count = reward.IsSeedPackBox() ? GlobalData.GameData?.SeedPackBoxes[reward.id]?.SeedPackQty ?? 0 : 0 });

    public override void Clear()
    {
        base.Clear();
        data = null;
        HideBanner();
    }

    void HideBanner()
    {
        TweenUtils.SafeKill(banner);
        newBanner.Width = 0;
    }

    void SlideBanner()
    {
        HideBanner();
        float height = newBanner.Height;
        banner = new Sequence()
            .Insert(0, newBanner.ResizeTo(new(NewBannerFullWidth, height), BannerSlideSeconds).Ease(Ease.InOutQuad))
            .Insert(BannerHideDelay, newBanner.ResizeTo(new(0, height), BannerSlideSeconds).Ease(Ease.InOutQuad));
    }
}
