namespace Kinloft.Common.Collections;

/// All collection albums. The type arguments let each game use its own classes for albums, sets and items.
public class CollectionsAlbumsManifestResponse<TAlbum, TSet, TItem>
    where TAlbum : CollectionsAlbumDto<TSet, TItem>
    where TSet : CollectionsSetDto<TItem>
    where TItem : CollectionsItemDto
{
    public List<TAlbum>? Albums { get; set; }
}

public class CollectionsAlbumDto<TSet, TItem>
    where TSet : CollectionsSetDto<TItem>
    where TItem : CollectionsItemDto
{
    public string? Id { get; set; }
    public DateTime? StartTime { get; set; }
    public DateTime? EndTime { get; set; }
    public List<LineItemAdjustmentDto>? CompletionRewards { get; set; }
    public List<TSet>? Sets { get; set; }
    public string? DlcKey { get; set; }
    public string? Name { get; set; }
    public string? Description { get; set; }
}

public class CollectionsSetDto<TItem> where TItem : CollectionsItemDto
{
    public string? Id { get; set; }
    public List<LineItemAdjustmentDto>? CompletionRewards { get; set; }
    public List<CollectionsDuplicateExchangeRewardDto>? DuplicatesExchangeRewards { get; set; }
    public List<TItem>? Items { get; set; }
    public string? DlcKey { get; set; }
    public string? Name { get; set; }
    public string? Description { get; set; }
    public List<string>? ItemsIds { get; set; }
}

public class CollectionsItemsManifestResponse<TItem> where TItem : CollectionsItemDto
{
    public List<TItem>? Items { get; set; }
}

public class CollectionsItemPackManifestResponse<TPack> where TPack : CollectionsItemPackDto
{
    public List<TPack>? ItemPacks { get; set; }
}
