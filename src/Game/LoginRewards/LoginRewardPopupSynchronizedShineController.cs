namespace Hollyrest;

/// Lets the week's diamonds shine and sparkle: one day after the other, then all at once.
public class LoginRewardPopupSynchronizedShineController : Component
{
    const int Days = 7;
    const double LightDelay = 1, LightSeconds = 2, SparkleDelay = 1.25, SparkleSeconds = 4, AllSparkleDelay = 3, RepeatDelay = 1.5;

    Sequence? shining;

    public override void OnEnable()
    {
        shining = new Sequence().With(this);
        for (int i = 0; i < Days; i++)
        {
            int day = i;
            shining.Insert(LightDelay + LightSeconds / Days * day, () => Find(day)?.Shine())
                .Insert(SparkleDelay + SparkleSeconds / Days * day, () => Find(day)?.Sparkle());
        }
        shining.AppendWait(AllSparkleDelay).Append(() => Get<LoginRewardPopup>()?.Items.ForEach(static day => day.Sparkle())).AppendWait(RepeatDelay).Repeat();
    }

    public override void OnDisable() => TweenUtils.SafeKill(shining);

    LoginRewardItem? Find(int day) => Get<LoginRewardPopup>()?.Items.ElementAtOrDefault(day);
}
