namespace Kinloft.Common.Modules.GameConfiguration;

/// Colours of store listings, written as the game's configuration writes them.
public class StoreListingStyle
{
    public string? BasicHeaderColor { get; set; }
    public string? BundleHeaderColor { get; set; }
    public string? PanelBackingColorOne { get; set; }
    public string? PanelBackingColorTwo { get; set; }
    public string? BorderColor { get; set; }
}
