using System.Collections;

namespace Hollyrest;

/// Lets a light run over the gifts of the week, one day after the other.
public class LoginRewardPopupSynchronizedShineController : Component
{
    const double First = 1.75, Apart = 0.45, Pause = 4.5;

    Routine? shining;

    public override void OnEnable() => shining = Run(Shine());
    public override void OnDisable() => shining?.Stop();

    IEnumerator Shine()
    {
        yield return Wait.Seconds(First);
        while (true)
        {
            for (int i = 0; Get<LoginRewardPopup>()?.Items.ElementAtOrDefault(i) is { } day; i++)
            {
                day.Shine();
                yield return Wait.Seconds(Apart);
            }
            yield return Wait.Seconds(Pause);
        }
    }
}
