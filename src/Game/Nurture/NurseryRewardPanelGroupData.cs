namespace Hollyrest;

/// The rewards for sharing a sprout, with a title and a description.
public sealed class NurseryRewardPanelGroupData
{
    public string Title { get; set; } = "";
    public string Description { get; set; } = "";
    public List<NurseryRewardGroupData> Rewards { get; set; } = [];
}

/// One reward. Its picture is given as an address or as an image.
public sealed class NurseryRewardGroupData
{
    public string? IconAddress { get; set; }
    public Picture? IconSprite { get; set; }
    public string Title { get; set; } = "";
    public string Description { get; set; } = "";
}
