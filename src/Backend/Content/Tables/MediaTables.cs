namespace Hollyrest.Backend.Content;

/// Writes the tables of letters, loading screens and downloadable files.
static class MediaTables
{
    public static void WriteMedia(this Tables tables, DateTime month)
    {
        tables.Write("assets", Assets.All.Values.SelectMany(static asset => asset.Numbers.Select(number => new AssetFact(number, asset.Address))),
            static asset => new { path = Assets.Path(asset.Address), localized = false });
        tables.Write("audio_collections", SoundChoice.All, static choice => new
        {
            audios_ref = choice.Sounds.Select(static sound => Assets.Number($"sounds/{Assets.Slug(sound)}")),
        });
        // By its weight, a series appears as often as all gardens together.
        tables.Write("loading_screens", Setting.All.Concat<Fact>(Calendar.SeriesBetween(month, month.AddMonths(1))), static fact =>
        {
            var (setting, badge, weight) = fact is Series series ? (series.Setting, Assets.Path(series.Badge), Setting.All.Count) : ((Setting)fact, null, 1);
            return new
            {
                images = new[]
                {
                    new { N = "empty", P = Assets.Path($"gardens/{setting.Slug}-before") },
                    new { N = "full", P = Assets.Path($"gardens/{setting.Slug}-after") },
                },
                weight = (float)weight,
                logo = badge,
            };
        });
        tables.Write("inbox_messages", Letter.All, static letter => new
        {
            headline = letter.Name, title = letter.Subject, productId = letter.Product, body = letter.Body, bodyImgUrl = "",
            body_img_id = letter.Picture is { } picture ? Assets.Number(picture) : 0, linkText = letter.Button, linkDestination = letter.Link,
            type = letter.Type, rewards = letter.Rewards, layout = "MessageLayout", showBuyCta = letter.Product.Length > 0,
        });
    }

    sealed record AssetFact(int Id, string Address) : Fact(Id)
    {
        public override Words Name => Address;
    }
}
