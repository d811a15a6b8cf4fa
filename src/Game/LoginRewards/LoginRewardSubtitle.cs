using System.Text;
using static Hollyrest.StringConstants;

namespace Hollyrest;

/// Subtitle that tells what the coming days bring. A highlight runs over its letters, and stays on the most important part.
public class LoginRewardSubtitle : Component
{
    const double LetterDelay = 0.02, LetterFadeSeconds = 0.1, HighlightSeconds = 0.8, Delay = 1;

    Label label = null!;
    string text = "", part = "";
    Sequence? light;

    public override void OnCreate() => label = Get<Label>()!;
    public override void OnDisable() => TweenUtils.SafeKill(light);

    /// Shows the text without the highlight.
    public void Show(UserLoginRewardData daily)
    {
        TweenUtils.SafeKill(light);
        (text, part) = GetParts(daily);
        label.Text = text;
    }

    static (string Text, string Part) GetParts(UserLoginRewardData daily)
    {
        int days = daily.TimeLeftInCycle.Days;
        if (!GameConstants.Configs.LoginRewards.ResetOnStreakBreak) return (LoginRewards.PopupSubTitle, LoginRewards.SevenDaysRow);
        if (days > 0 && !daily.CanReach(daily.RewardTrackData.MaxRequiredValue)) return (LoginRewards.LoginForMore, LoginRewards.Tomorrow);
        return days switch
        {
            0 => (LoginRewards.MoreRewards, LoginRewards.Tomorrow),
            1 => (LoginRewards.FinalReward, LoginRewards.Tomorrow),
            7 => (LoginRewards.SevenDaysAllRewards, LoginRewards.SevenDays),
            _ => (SafeSet.Format(LoginRewards.AllRewards, "daysLeft", $"{days}"), SafeSet.Format(LoginRewards.MoreDays, "daysLeft", $"{days}")),
        };
    }

    public void Flash()
    {
        TweenUtils.SafeKill(light);
        float seconds = (float)(text.Length * LetterDelay + HighlightSeconds + LetterFadeSeconds);
        light = new Sequence().With(this).Insert(Delay, Tweens.Run(0f, seconds, seconds, time => label.Text = GetHighlightedText(time)));
    }

    string GetHighlightedText(float time)
    {
        int start = text.IndexOf(part, StringComparison.Ordinal), end = start < 0 ? start : start + part.Length;
        Color dark = label.Color, bright = Styles.Get<Color>("leafDark");
        var words = new StringBuilder();
        Color? last = null;
        for (int i = 0; i < text.Length; i++)
        {
            double lit = Share(time - i * LetterDelay) - (i >= start && i < end ? 0 : Share(time - i * LetterDelay - HighlightSeconds));
            var color = Color.Lerp(dark, bright, (float)lit);
            if (color != last) words.Append(last is null ? "" : "</color>").Append($"<color=#{GameConstants.Colors.ToHex(color)}>");
            words.Append(text[i]);
            last = color;
        }
        return words.Append("</color>").ToString();

        static double Share(double since) => Math.Clamp(since / LetterFadeSeconds, 0, 1);
    }
}
