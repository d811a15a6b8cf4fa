namespace Hollyrest;

/// What a shared sprout brings.
public sealed class NurseryRewardPanelGroupData
{
    public string Title { get; set; } = "";
    public string Description { get; set; } = "";
    public List<NurseryRewardGroupData> Rewards { get; set; } = [];
}

/// One reward, with its picture by address or at hand.
public sealed class NurseryRewardGroupData
{
    public string? IconAddress { get; set; }
    public Picture? IconSprite { get; set; }
    public string Title { get; set; } = "";
    public string Description { get; set; } = "";
}
