namespace Hollyrest;

/// Images behind the steps of a season pass: the season's garden, the vine, and the beam that it hangs from. Scrolling moves them at different speeds
/// (parallax).
public class SeasonPassBackground : Layout<SeasonPassData>
{
    /// The same image twice: sharp at the top, and blurred behind the steps.
    readonly List<ImageLoader> backgroundImages = [];

    readonly List<ImageLoader> foregroundImages = [];
    readonly ImageLoader? midgroundImage;
    readonly ScrollView? scrollRect;
    readonly List<SeasonPassBackgroundAnimation> backgrounds = [];

    public override void OnEnable()
    {
        if (scrollRect is null) return;
        foreach (var layer in backgrounds) scrollRect.Moved += layer.Move;
    }

    public override void OnDisable()
    {
        if (scrollRect is null) return;
        foreach (var layer in backgrounds) scrollRect.Moved -= layer.Move;
    }

    protected override void Take(SeasonPassData seasonPass)
    {
        if (seasonPass.CMSData.Images.Exists(string.IsNullOrEmpty)) return;
        backgroundImages.ForEach(image => image.SetData(seasonPass.CMSData.BackgroundImage));
        midgroundImage?.SetData(seasonPass.CMSData.MidgroundImage);
        foregroundImages.ForEach(image => image.SetData(seasonPass.CMSData.ForegroundImage));
    }

    public override void Clear()
    {
        base.Clear();
        backgroundImages.ForEach(static image => image.Clear());
        midgroundImage?.Clear();
        foregroundImages.ForEach(static image => image.Clear());
    }
}
