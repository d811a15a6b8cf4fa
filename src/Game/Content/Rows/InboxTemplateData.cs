using Microsoft.Data.Sqlite;
using Tollmere.Transactions;

namespace Hollyrest;

/// Template of an inbox message.
public sealed class InboxTemplateData : CMSData
{
    public static readonly List<string> Columns =
    [
        .. sharedColumns, "headline", "title", "productId", "body", "bodyImgUrl", "body_img_id",
        "linkText", "linkDestination", "type", "rewards", "layout", "showBuyCta",
    ];

    static readonly Dictionary<string, string> icons =
        new() { ["General"] = "\uE005", ["Challenge Results"] = "\uE003", ["Sale"] = "\uE002", ["Gift"] = "\uE00C" };

    public string? Headline { get; internal set; }
    public string? Title { get; internal set; }
    public string? ProductId { get; internal set; }
    public string? Body { get; internal set; }
    public string? ImageUrl { get; internal set; }
    public int ImageId { get; internal set; }
    public string? LinkText { get; internal set; }
    public string? LinkDestination { get; internal set; }
    public string? Type { get; internal set; }
    public List<LineItem> Rewards { get; internal set; } = [];
    public string? Layout { get; internal set; }
    public bool ShowBuyCta { get; internal set; }

    public Color Color { get; } = Color.Parse("#FF0000");
    public string? Icon => icons.GetValueOrDefault(Type ?? "");

    protected override void Read(SqliteDataReader row)
    {
        (Headline, Title, ProductId, Body) = (row.GetOptionalText(6), row.GetOptionalText(7), row.GetOptionalText(8), row.GetOptionalText(9));
        (ImageUrl, ImageId) = (row.GetOptionalText(10), row.GetInt(11));
        (LinkText, LinkDestination, Type) = (row.GetOptionalText(12), row.GetOptionalText(13), row.GetOptionalText(14));
        Rewards = JSONUtils.ToSmallObjectList<LineItem>(row.GetOptionalText(15));
        (Layout, ShowBuyCta) = (row.GetOptionalText(16), row.GetBool(17));
    }
}
