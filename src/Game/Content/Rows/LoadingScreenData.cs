using Microsoft.Data.Sqlite;

namespace Hollyrest;

/// Images of a loading screen: the garden before and after it is designed, and optionally the logo of its series.
public sealed class LoadingScreenData : CMSData
{
    const int EmptyImageIndex = 0, FullImageIndex = 1, SeriesLogoImageIndex = 2;

    public List<string?> Images { get; private set; } = [];
    public float Weight { get; private set; }

    public string? EmptyImage => GetImage(EmptyImageIndex);
    public string? FullImage => GetImage(FullImageIndex);
    public string? SeriesLogo => GetImage(SeriesLogoImageIndex);
    public bool HasSeriesLogo => SeriesLogo is not null;
    public bool IsValid => Enabled && Images.Count > 1;

    public string? GetImage(int index) => Images.ElementAtOrDefault(index);

    protected override void Read(SqliteDataReader row)
    {
        Images = [.. JSONUtils.ToSmallObjectList<Picture>(row.GetText("images")).Select(static picture => picture.P)];
        Weight = row.GetNumber("weight");
        if (Images.Count > 0 && row.GetOptionalText("logo") is { Length: > 0 } logo) Images.Add(logo);
    }

    sealed class Picture
    {
        public string? N { get; set; }
        public string? P { get; set; }
    }
}
