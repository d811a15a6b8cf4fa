namespace Hollyrest;

public static partial class StringConstants
{
    public static class OTP
    {
        public static string AboutTitle => Loc.Get("AboutTitle");
        public static string AboutTheProject => Loc.Get("AboutTheProject");
        public static string YourTrees => Loc.Get("YourTrees");
        public static string UserTrees => Loc.Get("UserTrees");
        public static string CommunityTitle => Loc.Get("CommunityTitle");
        public static string AboutInfoTitle => Loc.Get("OneTreePlanted_AboutInfoTitle");
        public static string AboutInfoBody => Loc.Get("OneTreePlanted_AboutInfoBody");
        public static string ReadMoreOnOneTreePlanted => Loc.Get("ReadMoreOnOneTreePlanted");
        public static string Africa => Loc.Get("OneTreePlanted_Africa");
        public static string Asia => Loc.Get("OneTreePlanted_Asia");
        public static string Europe => Loc.Get("OneTreePlanted_Europe");
        public static string LatinAmerica => Loc.Get("OneTreePlanted_LatinAmerica");
        public static string NorthAmerica => Loc.Get("OneTreePlanted_NorthAmerica");
        public static string ThePacific => Loc.Get("OneTreePlanted_ThePacific");
        public static string RegionInNeed => Loc.Get("RegionInNeed");
        public static string PlantWhereMostNeeded => Loc.Get("PlantWhereMostNeeded");
        public static string ALocationWhereIsMostNeeded => Loc.Get("ALocationWhereIsMostNeeded");
        public static string OrChoose => Loc.Get("OrChoose");
        public static string LetsPlantYourTree => Loc.Get("LetsPlantYourTree");
        public static string PurchaseInfo => Loc.Get("PurchaseInfo");
        public static string MadePossible => Loc.Get("MadePossible");
        public static string ThankYou => Loc.Get("ThankYou");
        public static string PlantedTreeUpdates => Loc.Get("PlantedTreeUpdates");
        public static string AlreadyPlanted => Loc.Get("OneTreePlanted_AlreadyPlanted");
        public static string PlantATree => Loc.Get("PlantATree");
        public static string PlantTrees => Loc.Get("PlantTrees");
        public static string PlantARealTree => Loc.Get("PlantARealTree");
        public static string PlantARealTreeTwoLines => Loc.Get("PlantARealTreeTwoLines");
        public static string PlantRealTrees => Loc.Get("PlantRealTrees");
        public static string PlantATreeWithHollyrest => Loc.Get("PlantATreeWithHollyrest");
        public static string Tree => Loc.Get("Tree");
        public static string Trees => Loc.Get("Trees");
        public static string LetsGrow => Loc.Get("LetsGrow");

        public static List<string> RegionSelectionNames => [RegionInNeed, Africa, Asia, Europe, LatinAmerica, NorthAmerica, TextFormat.Capitalize(ThePacific)];

        /// Asset ids of the regions' images.
        public static Dictionary<string, int> RegionImagesDict => new()
        {
            ["Unselected"] = 1041,
            ["Africa"] = 1016,
            ["Asia"] = 1017,
            ["Europe"] = 1018,
            ["LatinAmerica"] = 1019,
            ["NorthAmerica"] = 1020,
            ["ThePacifics"] = 1021,
        };

        public static Dictionary<string, string> RegionMap => new()
        {
            ["Unselected"] = ALocationWhereIsMostNeeded, ["Africa"] = Africa, ["Asia"] = Asia, ["Europe"] = Europe,
            ["LatinAmerica"] = LatinAmerica, ["NorthAmerica"] = NorthAmerica, ["ThePacifics"] = ThePacific,
        };
    }
}
