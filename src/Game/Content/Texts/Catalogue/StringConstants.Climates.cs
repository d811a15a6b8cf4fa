namespace Hollyrest;

public static partial class StringConstants
{
    public static class Climates
    {
        public static string Label => Loc.Get("Climate_Label");

        public static Dictionary<string, string> ClimateKeyMap => new()
        {
            ["Temperate"] = ClimateDisplayStrings.Temperate, ["Tropical"] = ClimateDisplayStrings.Tropical, ["Arid"] = ClimateDisplayStrings.Arid,
        };

        public static class ClimateDisplayStrings
        {
            public static string Temperate => Loc.Get("Climate_Temperate");
            public static string Tropical => Loc.Get("Climate_Tropical");
            public static string Arid => Loc.Get("Climate_Arid");
        }

        public static class Tooltips
        {
            public static string Temperate => Loc.Get("ClimateUtils_Temperate");
            public static string Tropical => Loc.Get("ClimateUtils_Tropical");
            public static string Arid => Loc.Get("ClimateUtils_Arid");
        }
    }
}
