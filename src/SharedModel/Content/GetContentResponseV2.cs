using System.Globalization;
using ProtoBuf;

namespace Kinloft.Common.Content.V2;

/// The compact listing of downloadable content. The client works with the <see cref="GetContentResponse"/> made from it.
[ProtoContract]
public class GetContentResponseV2 : IVersionedResponse
{
    [ProtoMember(1)] public ContentItemContext? Context { get; set; }
    [ProtoMember(2)] public List<ContentItemV2>? Items { get; set; }
    [ProtoMember(3)] public string? Version { get; set; }
    [ProtoMember(4)] public bool EnableCriticalPackages { get; set; }
    [ProtoMember(5)] public bool EnableDownloadConfirmation { get; set; }
    [ProtoMember(6)] public bool HandlesNonZippedContent { get; set; }
    [ProtoMember(7)] public string? Branch { get; set; }

    public GetContentResponse ToV1Response() => new()
    {
        Content = Items?.ConvertAll(ToV1Item),
        Version = Version,
        EnableCriticalPackages = EnableCriticalPackages,
        EnableDownloadConfirmation = EnableDownloadConfirmation,
        HandlesNonZippedContent = HandlesNonZippedContent,
        Branch = Branch,
    };

    public ContentItem ToV1Item(ContentItemV2 item)
    {
        var baseUrl = Context?.BaseUrls?.ElementAtOrDefault(item.BaseUrlIndex)
            ?? throw new InvalidDataException($"The content item {item.Item} has no base address {item.BaseUrlIndex}.");
        var path = item.Flags.HasFlag(ContentItemFlags.OsbrennUrl)
            ? string.Create(CultureInfo.InvariantCulture, $"/{item.Item}/{item.Id}/file")
            : string.Create(CultureInfo.InvariantCulture, $"{item.Id}/{item.TimeStamp}");

        string? Url(ContentItemFlags flag, string prefix) => item.Flags.HasFlag(flag) ? baseUrl + prefix + path : null;

        return new ContentItem
        {
            Item = item.Item,
            Url = Url(ContentItemFlags.WhitelistedUrl, ContentItemPrefixes.Whitelisted) ?? baseUrl + path,
            Metadata = item.Metadata,
            ThumbnailSmallUrl = Url(ContentItemFlags.SmallThumbnail, ContentItemPrefixes.ThumbnailSmall),
            ThumbnailMediumUrl = Url(ContentItemFlags.MediumThumbnail, ContentItemPrefixes.ThumbnailMedium),
            ThumbnailLargeUrl = Url(ContentItemFlags.LargeThumbnail, ContentItemPrefixes.ThumbnailLarge),
            TimeStamp = item.TimeStamp,
            ContentSizeBytes = item.ContentSizeBytes,
            IsBundledWithClient = item.Flags.HasFlag(ContentItemFlags.IsBundledWithClient),
            Id = item.Id,
            IsZipped = item.IsZipped,
            Dependencies = item.Dependencies,
            ContentHash = item.ContentHash,
        };
    }
}
