using Microsoft.Data.Sqlite;

namespace Hollyrest;

/// What players own by the number, such as coins and water, and the pictures that show how much.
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

    /// The first picture there is, for those that are missing.
    public string? FallbackImage { get; private set; }

    public List<CurrencyImageData> Images { get; private set; } = [];
    public bool SoftCapped { get; private set; }
    public bool HardCapped { get; private set; }

    /// How much a player can have; null without a limit.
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
        FillGaps();
    }

    void FillGaps()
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

    /// A larger heap for a larger amount.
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
