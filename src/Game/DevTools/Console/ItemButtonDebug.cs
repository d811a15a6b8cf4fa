using System.Globalization;
using System.Numerics;

namespace Hollyrest;

/// Debug overlay on an item of the picker, with its id, its release dates and the values by which the picker is sorted.
public class ItemButtonDebug : Component
{
    static readonly Color ink = new(1, 0, 0, 0.5f);

    Label releaseLabel = null!, sortValueLabel = null!, idLabel = null!;

    public override void OnCreate()
    {
        Rectangle.Fill();
        idLabel = Add(1, Alignment.BottomLeft, 24);
        idLabel.Rectangle.OffsetMin = new(12, 0);
        releaseLabel = Add(1, Alignment.Center, 30);
        sortValueLabel = Add(2, Alignment.Bottom, 20);
    }

    /// Adds a label that fills a third of the item's height. place counts from the bottom, from 0 on.
    Label Add(int place, Alignment align, float size)
    {
        var label = SceneObject.Flat($"DebugLabel{place}", Object).Add<Label>();
        (label.Align, label.Color, label.Size, label.ReceivesPointer) = (align, ink, size, false);
        label.Rectangle.Fill();
        (label.Rectangle.AnchorMin, label.Rectangle.AnchorMax) = (new Vector2(0, place / 3f), new Vector2(1, (place + 1) / 3f));
        return label;
    }

    public void Show(ItemData? item)
    {
        Object.ActiveSelf = GameDebugHelper.Overlays && item is not null;
        if (!Object.ActiveSelf) return;
        idLabel.Text = $"ID: {item!.Id}";
        releaseLabel.Text = DescribeRelease(item);
        sortValueLabel.Text = CanvasManager.Instance?.TopScreen?.Get<DesignScreenDebug>()?.GetSortValueFunc()(item) ?? "";
    }

    internal static string DescribeRelease(ItemData item) =>
        IsNoStart(item) ? "No Start Date"
        : IsFuture(item) ? $"Unreleased: {Show(item.GetStart())}"
        : IsPast(item) ? $"Ended: {Show(item.GetEnd())}"
        : IsReReleaseFuture(item) ? $"Rerelease: {Show(item.ReReleaseStart)}"
        : "";

    static string Show(long time) => Time.ToDateTime(time).ToString(CultureInfo.CurrentCulture);

    static bool HasPassed(long time) => time != 0 && time < Time.Now;

    public static bool IsNoStart(ItemData item) => item.Start == 0;
    public static bool IsFuture(ItemData item) => item.Start > Time.Now;
    public static bool IsPast(ItemData item) => HasPassed(item.End) && (item.ReReleaseEnd == 0 || HasPassed(item.ReReleaseEnd));
    public static bool IsReReleaseFuture(ItemData item) => item.ReReleaseStart > Time.Now && (item.End == 0 || HasPassed(item.End));
    public static bool IsReReleasePast(ItemData item) => HasPassed(item.ReReleaseEnd);
}
