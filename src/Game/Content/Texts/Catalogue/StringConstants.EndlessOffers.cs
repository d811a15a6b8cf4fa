namespace Hollyrest;

public static partial class StringConstants
{
    public static class EndlessOffers
    {
        public static string YouHaveCompletedThisOffer => Loc.Get("EndlessOffers_YouHaveCompletedThisOffer");
        public static string LastStoneTitle => Loc.Get("EndlessOffers_LastStone");
        public static string LastStoneBody => Loc.Get("EndlessOffers_GetHere");
        public static string ClaimPreviousToUnlock => Loc.Get("EndlessOffers_ClaimPreviousToUnlock");
        public static string GuaranteedNew => Loc.Get("EndlessOffers_GuaranteedNew");
        public static string Boost => Loc.Get("EndlessOffers_Boost");
        public static string RealTree => Loc.Get("EndlessOffers_RealTree");
        public static string PlantATree => Loc.Get("EndlessOffers_PlantATree");
    }
}
