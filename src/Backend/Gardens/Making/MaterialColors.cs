namespace Hollyrest.Backend.Gardens;

/// Colours that several models share. White is darker than pure white, which overexposes in the sun and vanishes on white cards.
static class MaterialColors
{
    public static readonly ColorRamp
        Teak = "#96592A #DB9A5A", Oak = "#8A7358 #D2B68E", Driftwood = "#8C8678 #D0CABC", Bark = "#5E4030 #8A6248",
        Iron = "#262E34 #56616A", White = "#9EA39A #DADCD4", Brass = "#A8741E #F2CB62", Copper = "#8E4A2C #E0966A", Steel = "#7A858C #D3DCE0",
        Clay = "#AE5230 #E4835A", Limestone = "#A99C84 #EBE1CD", Granite = "#6E7570 #B4BAB0", Basalt = "#3C4248 #767F86",
        Soil = "#4A2E1E #7A5034", Flame = "#FF9A2E #FFF0A8", Glow = "#FFB04A #FFDC98";
}
