using Hollyrest;

namespace Tollmere.Ads;

/// Shows a plant that reaches another growth stage each day, while the sun crosses the sky behind it.
public class PlantGrowthAdPopup : HouseAdPopup
{
    const float Day = 3.1f, FilmFade = 0.3f;

    /// Time at which the last day stops, where 0 is sunrise and 1 is sunset.
    const float LastLight = 0.62f;

    /// Opacity of the night, and the exponent that limits it to the time around sunrise and sunset.
    const float Darkness = 0.6f, Shortness = 5;

    const float SunsWay = 900, SunsHeight = 330;

    readonly ItemGroup plantGroup = null!;
    readonly Label stageLabel = null!;
    readonly CanvasGroup night = null!, sunlight = null!;
    readonly Rectangle sun = null!;

    PlantGrowthAd? film;
    TimeLapse? lapse;

    protected override Task<IHouseAd?> Prepare() => PlantGrowthAd.Prepare(floorPrice: 0);

    protected override async Task Enter(HouseAd scene)
    {
        film = (PlantGrowthAd)scene;
        if (await TimeLapse.Load(film.Scenes) is not { } loaded) return;
        if (!IsShowing(scene))
        {
            loaded.Destroy();
            return;
        }
        lapse = loaded;
        Show(loaded.Camera, FilmFade);
    }

    public override void Refresh()
    {
        base.Refresh();
        plantGroup.SetData(film?.Item);
    }

    protected override void Go(float seconds)
    {
        if (film is not { Stages.Count: > 0 and var days }) return;
        int day = Math.Min((int)(seconds / Day), days - 1);
        float since = seconds - day * Day, light = day < days - 1 ? since / Day : LastLight * since / (Lasts - day * Day);
        lapse?.Go(day, light, seconds / Lasts);
        stageLabel.Text = film.Stages[day].Name;
        float height = MathF.Sin(light * MathF.PI);
        night.Alpha = Darkness * MathF.Pow(MathF.Abs(2 * light - 1), Shortness);
        sun.AnchoredPosition = new((light - 0.5f) * SunsWay, SunsHeight * height);
        sunlight.Alpha = Math.Min(1, 2 * height);
    }

    protected override void Leave()
    {
        lapse?.Destroy();
        (film, lapse) = (null, null);
    }
}
