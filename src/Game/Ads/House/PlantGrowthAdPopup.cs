using Hollyrest;

namespace Tollmere.Ads;

/// Shows a plant that reaches another growth stage each day, while the sun crosses the sky behind it.
public class PlantGrowthAdPopup : HouseAdPopup
{
    const float DaySeconds = 3.1f, SceneFadeSeconds = 0.3f;

    /// Time at which the last day stops, where 0 is sunrise and 1 is sunset.
    const float LastDayEnd = 0.62f;

    /// Opacity of the night, and the exponent that limits it to the time around sunrise and sunset.
    const float NightOpacity = 0.6f, NightExponent = 5;

    const float SunPathWidth = 900, SunPathHeight = 330;

    readonly ItemGroup plantGroup = null!;
    readonly Label stageLabel = null!;
    readonly CanvasGroup night = null!, sunlight = null!;
    readonly Rectangle sun = null!;

    PlantGrowthAd? ad;
    TimeLapse? timeLapse;

    protected override Task<IHouseAd?> Prepare() => PlantGrowthAd.Prepare(floorPrice: 0);

    protected override async Task Enter(HouseAd ad)
    {
        this.ad = (PlantGrowthAd)ad;
        if (await TimeLapse.Load(this.ad.Scenes) is not { } loaded) return;
        if (!IsShowing(ad))
        {
            loaded.Destroy();
            return;
        }
        timeLapse = loaded;
        Show(loaded.Camera, SceneFadeSeconds);
    }

    public override void Refresh()
    {
        base.Refresh();
        plantGroup.SetData(ad?.Item);
    }

    protected override void Go(float seconds)
    {
        if (ad is not { Stages.Count: > 0 and var days }) return;
        int day = Math.Min((int)(seconds / DaySeconds), days - 1);
        float since = seconds - day * DaySeconds, light = day < days - 1 ? since / DaySeconds : LastDayEnd * since / (DurationSeconds - day * DaySeconds);
        timeLapse?.Go(day, light, seconds / DurationSeconds);
        stageLabel.Text = ad.Stages[day].Name;
        float height = MathF.Sin(light * MathF.PI);
        night.Alpha = NightOpacity * MathF.Pow(MathF.Abs(2 * light - 1), NightExponent);
        sun.AnchoredPosition = new((light - 0.5f) * SunPathWidth, SunPathHeight * height);
        sunlight.Alpha = Math.Min(1, 2 * height);
    }

    protected override void Leave()
    {
        timeLapse?.Destroy();
        (ad, timeLapse) = (null, null);
    }
}
