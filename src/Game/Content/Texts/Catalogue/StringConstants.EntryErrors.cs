namespace Hollyrest;

public static partial class StringConstants
{
    public static class EntryErrors
    {
        public static string DefaultTitle => Loc.Get("EntryError_DefaultTitle");
        public static string DefaultBody => Loc.Get("EntryError_DefaultBody");
        public static string ChallengeAlreadyEnded => Loc.Get("EntryError_ChallengeAlreadyEnded");
        public static string NotEnoughCurrencyForEntry => Loc.Get("EntryError_NotEnoughCurrencyForEntry");
        public static string NoEntriesInVoting => Loc.Get("EntryError_NoEntriesInVoting");
        public static string ChallengeAlreadySubmittedTitle => Loc.Get("EntryError_ChallengeAlreadySubmittedTitle");
        public static string ChallengeAlreadySubmittedBody => Loc.Get("EntryError_ChallengeAlreadySubmittedBody");
        public static string UnableToLocateItemID => Loc.Get("EntryError_UnableToLocateItemID");
        public static string ItemCountNotValid => Loc.Get("EntryError_ItemCountNotValid");
        public static string EntryIdNotValid => Loc.Get("EntryError_EntryIdNotValid");
        public static string UnableToAddEntry => Loc.Get("EntryError_UnableToAddEntry");
        public static string RequestedJobNotEnabled => Loc.Get("EntryError_RequestedJobNotEnabled");
        public static string PlayerIdDoesNotMatchFreeUse => Loc.Get("EntryError_PlayerIdDoesNotMatchFreeUse");
        public static string FreeUseLimited => Loc.Get("EntryError_FreeUseLimited");
        public static string EventTableNotFound => Loc.Get("EntryError_EventTableNotFound");
    }
}
