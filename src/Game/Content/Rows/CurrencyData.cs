using Microsoft.Data.Sqlite;

namespace Hollyrest;

/// A currency, such as coins or water, with its limit and images.
public sealed class CurrencyData : CMSData
{
    public string? NamePlural { get; private set; }
    public string? Icon { get; private set; }
    public string? SpriteIcon { get; private set; }
    public string? Image { get; private set; }
    public string? ImageSmall { get; private set; }
    public string? ImageMedium { get; private set; }
    public string? ImageLarge { get; private set; }
    public string? ImageChallengePrizeButton { get; private set; }

    /// The first image that exists; it replaces the missing ones.
    public string? FallbackImage { get; private set; }

    public List<CurrencyImageData> Images { get; private set; } = [];
    public bool SoftCapped { get; private set; }
    public bool HardCapped { get; private set; }

    /// Maximum balance of a player, or null without a limit.
    public int? Cap { get => SoftCapped || HardCapped ? field : null; private set; }

    protected override void Read(SqliteDataReader row)
    {
        (NamePlural, Icon, SpriteIcon) = (row.GetOptionalText("namePlural"), row.GetOptionalText("icon"), row.GetOptionalText("spriteIcon"));
        Image = row.GetOptionalText("image");
        (ImageSmall, ImageMedium, ImageLarge) = (row.GetOptionalText("imageSmall"), row.GetOptionalText("imageMedium"), row.GetOptionalText("imageLarge"));
        ImageChallengePrizeButton = row.GetOptionalText("imageChallengePrizeButton");
        Images = JSONUtils.ToSmallObjectList<CurrencyImageData>(row.GetText("images"));
        Cap = row.GetInt("cap");
        (SoftCapped, HardCapped) = (row.GetBool("softCapped"), row.GetBool("hardCapped"));
        SetFallbackImages();
    }

    void SetFallbackImages()
    {
        FallbackImage = GetImagePaths().Find(static path => !string.IsNullOrEmpty(path));
        Image ??= FallbackImage;
        ImageSmall ??= FallbackImage;
        ImageMedium ??= FallbackImage;
        ImageLarge ??= FallbackImage;
        ImageChallengePrizeButton ??= FallbackImage;
        if (Images.Count == 0) Images.Add(new() { Path = FallbackImage });
    }

    public List<string?> GetImagePaths() => [Image, ImageSmall, ImageMedium, ImageLarge, ImageChallengePrizeButton];

    /// Returns the image of the highest threshold that the amount reaches. An amount below all thresholds gets the image of the highest one.
    public string? GetImagePathBasedOnAmount(long amount)
    {
        if (Images.Count == 0) return Image;
        var highestFirst = Images.OrderByDescending(static image => image.Amount).ToList();
        string? path = (highestFirst.Find(image => image.Amount <= amount) ?? highestFirst[0]).Path;
        return string.IsNullOrEmpty(path) ? FallbackImage : path;
    }

    public override string ToString() => Name;
    public string? ToString(int count) => count < 2 ? Name : NamePlural;

    public sealed class CurrencyImageData
    {
        public long Amount { get; set; }
        public string? Path { get; set; }

        public override string ToString() => $"{Amount} : {Path}";
    }
}
