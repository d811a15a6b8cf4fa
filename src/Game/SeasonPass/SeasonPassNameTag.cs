using System.Numerics;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Tag on the image of a season pass: the pass's name or, for the new player's pass, the remaining time.
public class SeasonPassNameTag : Layout<SeasonPassData>
{
    readonly Pill pill = null!;

    const int NewUserPassDays = 7;

    Vector2 defaultPosition;
    string? shownTime;

    public float Min { get; set; } = 176;

    /// A wider tag moves to the upper right corner of its parent, at the distance Offset.
    public float Max { get; set; } = 200;
    public Vector2 Offset { get; set; } = new(-80, 0);

    /// Whether the new player's pass shows its total duration instead of the remaining time, for use in an offer.
    public bool ShouldShowDuration { get; set; }

    public override void OnCreate() => defaultPosition = Rectangle.AnchoredPosition;

    protected override void Take(SeasonPassData seasonPass)
    {
        if (seasonPass.IsNewUserPass)
        {
            shownTime = GetTime(seasonPass);
            pill.Set($"{Icons.clock} {shownTime}", Colors.SeasonPassBlue, setWidth: true);
        }
        else pill.Set(seasonPass.CMSData.Name.ToUpper(TextFormat.GetCurrentCulture()), Colors.SeasonPassGold, setWidth: true, Min);
        Rectangle.AnchoredPosition = defaultPosition;
        if (Rectangle.Width > Max) RectTransformUtilities.AlignWithRectCorner(Rectangle, Object.Parent?.Rectangle, 2, Offset);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (Shown is { IsNewUserPass: true } pass && GetTime(pass) != shownTime) Take(pass);
    }

    string GetTime(SeasonPassData pass) => ShouldShowDuration ? $"{NewUserPassDays} {StringConstants.Time.Days}" : NewUserPassRemainingTimeLabel(pass.End);

    /// In days at first, in hours towards the end.
    public static string NewUserPassRemainingTimeLabel(long timestamp)
    {
        var left = Time.ToTimeSpan(timestamp - Time.Now);
        if (left.TotalHours < 1) return TextFormat.ToRemainingTime(timestamp, Loc.Get("SeasonPass_Ended"));
        string days = $"{left.Days} {(left.Days == 1 ? StringConstants.Time.Day : StringConstants.Time.Days)}";
        string hours = $"{left.Hours} {(left.Hours == 1 ? StringConstants.Time.Hour : StringConstants.Time.Hours)}";
        return left.Days == 0 ? hours : left.Days >= 3 || left.Hours == 0 ? days : $"{days} {hours}";
    }
}
